// The features of the game, one line each.
import type { Feature } from './app/feature.ts';

export const features: readonly Feature[] = [];
