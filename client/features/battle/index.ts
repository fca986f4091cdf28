// Plays back the fights that the server has decided.
import type { Feature } from '../../app/feature.ts';
import { BattleFieldProxy } from './BattleFieldProxy.ts';

export const battle: Feature = { proxies: [BattleFieldProxy] };
