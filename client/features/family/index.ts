import type { Feature } from '../../app/feature.ts';
import { FamilyProxy } from './FamilyProxy.ts';
import { FamilyShopProxy } from './FamilyShopProxy.ts';

export const family: Feature = { proxies: [FamilyProxy, FamilyShopProxy] };
