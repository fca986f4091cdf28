/*
 * Registers `AppProxy` as a program-long service, ahead of features with a higher order.
 */
import type { Feature } from '../app/feature.ts';
import { AppProxy } from './AppProxy.ts';

export const startup: Feature = { order: -200, services: [AppProxy] };
