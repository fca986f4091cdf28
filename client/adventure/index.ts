/*
 * Groups the adventure's proxy classes, not instances, into one feature.
 */
import type { Feature } from '../app/feature.ts';
import { AdventureProxy } from './AdventureProxy.ts';
import { VitalityProxy } from './VitalityProxy.ts';

export const adventure: Feature = { proxies: [AdventureProxy, VitalityProxy] };
