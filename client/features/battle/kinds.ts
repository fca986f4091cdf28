// All that differs between the kinds of fight: where one plays, on which ground, and what its result screen shows.
import { type BattleType, DungeonType } from '../../../common/enums/battle.ts';
import { isExpedition } from '../../../common/rules/expedition.ts';
import type { ItemInfo } from '../../../common/tables/shared.ts';
import { GameData } from '../../app/GameData.ts';
import type { BattleInfo } from '../../model/BattleInfo.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getBattleFieldBG } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';
import type { ExpeditionProxy } from '../expedition/ExpeditionProxy.ts';

/** What a result popup shows. Without rewards or stars it shows its usual words. */
export interface ResultContent {
  readonly rewards?: readonly ItemInfo[];
  /** All rewards stand in one row, however many. Otherwise a row holds four. */
  readonly isSingleRow?: boolean;
  readonly stars?: number;
  /** Says what earns all three stars. */
  readonly showsStarCondition?: boolean;
  /** Says that the lamp's guard is beaten. */
  readonly showsSealTip?: boolean;
}

export interface BattleKind {
  /** On the battle screen, inside the adventure scene, or unseen: then only the result shows. */
  readonly playsIn: 'screen' | 'adventure' | 'nowhere';
  /** The feature goes on with the fight when the reply comes. If the reply is lost, so is the fight. */
  readonly waitsForReply?: boolean;
  /** The server sends the record after its reply, where it usually sends it before. */
  readonly recordFollowsReply?: () => boolean;
  /** The name of the ground picture on the battle screen. */
  readonly ground?: () => string | undefined;
  /** The battle screen shows both players. */
  readonly hasHeader?: boolean;
  /** The statistics point that the battle screen reports when it opens. */
  readonly trackingID?: number;
  readonly isDreamFight?: () => boolean;
  /** The model whose quick run these fights belong to. */
  readonly quickRun?: () => ExpeditionProxy;
  /** Opens a result screen in place of the victory and defeat popups. Returns what `UIManager.startup` returns. */
  readonly openResult?: (record: BattleInfo) => unknown;
  /** Called once for each popup, so it may empty the lists that it shows. */
  readonly victory?: (record: BattleInfo) => ResultContent;
  readonly defeat?: () => ResultContent;
}

const inArena = { playsIn: 'screen', ground: () => 'jingjichang', hasHeader: true } as const;
const takeArenaReward = () => GameData.RaceProxy.reward.splice(0);
const openFamilyResult = ({ isWin }: BattleInfo) => UIManager.startup('FamilyDungeonBattleView', { isKill: isWin });

function quickRunOf(quickRun: () => ExpeditionProxy): BattleKind {
  const result = () => ({ rewards: quickRun().takeQuickReward() });
  return { playsIn: 'nowhere', recordFollowsReply: () => true, quickRun, victory: result, defeat: result };
}

export const battleKinds: Readonly<Record<BattleType, BattleKind>> = {
  ADVENTURE: {
    playsIn: 'adventure',
    waitsForReply: true,
    victory: ({ dropItems }) => ({ rewards: dropItems, isSingleRow: true }),
  },
  LAMP: { playsIn: 'adventure', victory: () => ({ showsSealTip: true }) },
  PK: { ...inArena, trackingID: 111000 },
  ARENA: {
    ...inArena,
    victory: () => ({ rewards: takeArenaReward(), isSingleRow: true }),
    defeat: () => ({ rewards: takeArenaReward() }),
  },
  COPY: {
    playsIn: 'screen',
    ground() {
      const { type, challengeCheckPoint } = GameData.DungeonProxy;
      return GameData.tables.chapter.dungeons.get(type)?.checkPoint.get(challengeCheckPoint)?.mapID;
    },
    recordFollowsReply: () => isExpedition(GameData.DungeonProxy.type),
    isDreamFight: () => GameData.DungeonProxy.type === DungeonType.DRAEM,
    victory({ star }) {
      const { type, reward: rewards } = GameData.DungeonProxy;
      if (type === DungeonType.PLANET) return { rewards, stars: GameData.PlanetAdventureProxy.challengeStar };
      return { rewards, stars: star, showsStarCondition: true };
    },
  },
  DUNGEON: { playsIn: 'nowhere', victory: () => ({ rewards: GameData.DungeonProxy.reward }) },
  DREAM: quickRunOf(() => GameData.DreamLandProxy),
  PLANET: quickRunOf(() => GameData.PlanetAdventureProxy),
  FamilyDungeon: {
    playsIn: 'screen',
    ground: () => GameData.tables.family_chapter.checkpoint.get(GameData.FamilyDungeonProxy.challengeLv)?.mapID,
    openResult: openFamilyResult,
  },
  // The reply to the quick play opens the result screen.
  FamilyDungeonQuick: { playsIn: 'nowhere', waitsForReply: true },
  GrabbingMIne: {
    playsIn: 'screen',
    ground() {
      const { battleAreaType, battleMineID } = GameData.GrabbingMineProxy;
      return GameData.tables.mine_grabbing.mineType.get(battleAreaType)?.get(battleMineID)?.mapId;
    },
    openResult: battleInfo => UIManager.startup('GrabbingBattleVictoryView', { battleInfo }),
  },
};

export const currentKind = (): BattleKind => battleKinds[GameData.BattleFieldProxy.battleType];

/** The picture behind the fight on show. */
export function currentGround(): string {
  const name = currentKind().ground?.();
  return name ? getBattleFieldBG(name) : ResManifest.adventureBg;
}

export const openResultPopup = ({ isWin }: BattleInfo): unknown =>
  UIManager.startup(isWin ? 'BattleVictoryView' : 'BattleDefeatView');
