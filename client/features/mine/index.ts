import type { Feature } from '../../app/feature.ts';
import { GrabbingMineProxy } from './GrabbingMineProxy.ts';

export const mine: Feature = { proxies: [GrabbingMineProxy] };
