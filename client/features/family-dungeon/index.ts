import type { Feature } from '../../app/feature.ts';
import { FamilyDungeonProxy } from './FamilyDungeonProxy.ts';

export const familyDungeon: Feature = { proxies: [FamilyDungeonProxy] };
