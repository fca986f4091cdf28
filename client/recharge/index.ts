/*
 * Declares a feature that brings in one proxy and nothing else.
 */
import type { Feature } from '../app/feature.ts';
import { MonthCardProxy } from './MonthCardProxy.ts';

export const recharge: Feature = { proxies: [MonthCardProxy] };
