/*
 * Describes a feature that supplies one proxy and no screens.
 */
import type { Feature } from '../app/feature.ts';
import { FamilyShopProxy } from './FamilyShopProxy.ts';

export const family: Feature = { proxies: [FamilyShopProxy] };
