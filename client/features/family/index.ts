// Families: finding or founding one, its members, donations and shop.
import type { Feature } from '../../app/feature.ts';
import { commands } from './commands.ts';
import { DonateProxy } from './DonateProxy.ts';
import { FamilyProxy } from './FamilyProxy.ts';
import { FamilyShopProxy } from './FamilyShopProxy.ts';

export const family: Feature = { proxies: [FamilyProxy, DonateProxy, FamilyShopProxy], commands };
