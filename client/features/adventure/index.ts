// The adventure outside the town.
import type { Feature } from '../../app/feature.ts';
import { AdventureProxy } from './AdventureProxy.ts';

export const adventure: Feature = { proxies: [AdventureProxy] };
