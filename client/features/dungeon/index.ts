import type { Feature } from '../../app/feature.ts';
import { DungeonProxy } from './DungeonProxy.ts';

export const dungeon: Feature = { proxies: [DungeonProxy] };
