/*
 * Declares a feature made of three proxies, without screens or commands of its own.
 */
import type { Feature } from '../app/feature.ts';
import { DrawProxy } from './DrawProxy.ts';
import { GlobalShopProxy } from './GlobalShopProxy.ts';
import { LimitDrawProxy } from './LimitDrawProxy.ts';

export const recruit: Feature = { proxies: [DrawProxy, GlobalShopProxy, LimitDrawProxy] };
