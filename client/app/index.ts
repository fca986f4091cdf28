/*
 * Starts `AppProxy` ahead of features with the default order of 0.
 */
import { AppProxy } from './AppProxy.ts';
import type { Feature } from './feature.ts';

export const app: Feature = { order: -200, services: [AppProxy] };
