import type { Feature } from '../app/feature.ts';
import { VitalityProxy } from './VitalityProxy.ts';

export const adventure: Feature = { proxies: [VitalityProxy] };
