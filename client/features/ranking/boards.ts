// The boards of the ranking screen: how they are grouped, and how each one finds and writes a player's score.
import { DungeonType } from '../../../common/enums/battle.ts';
import { RankingType } from '../../../common/enums/ranking.ts';
import { SystemID } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import type { PlayerInfo } from '../../model/PlayerInfo.ts';
import { isSelf } from '../../model/player.ts';
import type { ShownPlayer } from '../../ui/common/player-head.ts';
import { formatNum2Str, numberFormat } from '../../ui/numbers.ts';

export interface Board {
  readonly type: number;
  readonly tab: string;
  /** The word beside each score. */
  readonly unit: string;
  /** Writes a score; with thousands separators unless given. */
  readonly format?: (score: number) => string | undefined;
  /** Set on the boards that the client works out from the friends' profiles. */
  readonly amongFriends?: { readonly own: () => number; readonly field: 'battleValue' | 'heroAmount' | 'money' };
}

export interface BoardEntry {
  readonly player: ShownPlayer;
  /** Undefined while it is not known. */
  readonly score: number | undefined;
}

const checkpointName = (id: number, type: DungeonType) => GameData.DungeonProxy.getCheckPoint(id, type)?.name;

/** The checkpoint "喵乃伊沙漠 1-5" is written "关卡1-5". */
function checkpointNumber(id: number): string | undefined {
  const number = checkpointName(id, DungeonType.NORMAL)?.split(' ')[1];
  return number && `关卡${number}`;
}

const ownPower = () => GameData.UserProxy.userInfo.battlevalue;
const power = { type: RankingType.battleValue, tab: '战斗力', unit: '战力' };
const heroes = { type: RankingType.Hero, tab: '英雄', unit: '英雄' };

/** The boards of the server, of the friends and of the dungeons. */
export const BOARD_GROUPS: readonly (readonly Board[])[] = [
  [power, heroes, { type: RankingType.race, tab: '竞技场', unit: '战力' }],
  [
    { ...power, amongFriends: { own: ownPower, field: 'battleValue' } },
    { ...heroes, amongFriends: { own: () => GameData.RoleProxy.heroInfos.length, field: 'heroAmount' } },
    {
      type: RankingType.Money,
      tab: '金币',
      unit: '金币',
      format: numberFormat,
      amongFriends: { own: () => GameData.ItemProxy.getItemCount(SystemID.GOLD), field: 'money' },
    },
  ],
  [
    { type: RankingType.dungeon, tab: '喵星副本', unit: '喵星', format: checkpointNumber },
    { type: RankingType.dream, tab: '梦境寻宝', unit: '梦境', format: id => checkpointName(id, DungeonType.DRAEM) },
    { type: RankingType.planet, tab: '星球探险', unit: '星数' },
  ],
];

/** The arena is ordered by its ladder, but shows the fighting power. */
function scoreOnServer(player: PlayerInfo, type: number): number | undefined {
  if (type !== RankingType.race) return player.RankingValue.get(type);
  return isSelf(player.id) ? ownPower() : player.battleValue || player.RankingValue.get(RankingType.battleValue);
}

/** The rows of a board, best first. Among friends the player stands behind those with an equal score. */
export function entriesOf({ type, amongFriends }: Board): BoardEntry[] {
  const { FriendProxy, RankingProxy, UserProxy } = GameData;
  const ids = amongFriends ? FriendProxy.friends : RankingProxy.getRanking(type).ranking;
  const players = ids.map(id => FriendProxy.getOrCreatePlayer(id));
  if (!amongFriends) return players.map(player => ({ player, score: scoreOnServer(player, type) }));
  // A friend without a level is one whose profile has not arrived yet.
  const friends = players.map(player => ({ player, score: player.lv ? player[amongFriends.field] : undefined }));
  const own = { player: UserProxy.userInfo, score: amongFriends.own() };
  return [...friends, own].sort((a, b) => (b.score ?? 0) - (a.score ?? 0));
}

export const formatScore = ({ format = formatNum2Str }: Board, score: number | undefined): string =>
  score === undefined ? '' : (format(score) ?? '');
