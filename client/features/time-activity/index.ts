import type { Feature } from '../../app/feature.ts';
import { TimeActivityProxy } from './TimeActivityProxy.ts';

export const timeActivity: Feature = { proxies: [TimeActivityProxy] };
