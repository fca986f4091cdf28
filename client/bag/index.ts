/*
 * Declares a feature that registers nothing and starts at the default order.
 */
import type { Feature } from '../app/feature.ts';
export const bag: Feature = {};
