// The arena ladder.
import type { Feature } from '../../app/feature.ts';
import { RaceProxy } from './RaceProxy.ts';

export const arena: Feature = { proxies: [RaceProxy] };
