import { MineType } from '../../../common/enums/mine.ts';
import { findSite } from '../../../common/rules/mine.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { BattleInfo } from '../../model/BattleInfo.ts';
import { UIManager } from '../../ui/UIManager.ts';

const MAP = 'GrabbingMineView';
/** A site so far back that no simulated player wants it. */
const QUIET_SITE = { chapterID: 1050, site: 5 };

const openMap: Step = ({ until }) => {
  UIManager.startup(MAP);
  return until(MAP);
};

const fromMap =
  (control: string): Step =>
  async tools => {
    await openMap(tools);
    await tools.tap(MAP, control);
  };

const takeMine: Step = async tools => {
  await openMap(tools);
  GameData.GrabbingMineProxy.toGrabbingMine(findSite(GameData.tables, QUIET_SITE)!);
  await tools.until('GrabbingBattleVictoryView');
};

/** Simulated players attack until one of them has the mine. Those who hold one already are refused. */
const beAttacked: Step = async ({ command }) => {
  const holdsMine = () => GameData.GrabbingMineProxy.playerMineDic.has(MineType.NORMAL);
  for (let number = 1; number < 12 && holdsMine(); number++) await command(`mine_attack ${number}`).catch(() => {});
};

const learnScience: Step = async ({ command, until }) => {
  await command('mine_hours 532');
  GameData.GrabbingMineProxy.toStartScience([]);
  await until(() => GameData.GrabbingMineProxy.scienceLV);
};

const lostFight = () => ({
  battleInfo: Object.assign(new BattleInfo(), GameData.BattleFieldProxy.battleInfo, { isWin: false }),
});

export const gallery: Gallery = {
  screens: {
    GrabbingMineView: [{}, { name: 'search', act: ({ tap }) => tap(MAP, 'btn_prospecting'), tabs: false }],
    CloudView: { open: openMap, waitMs: 20_000 },
    GrabbingBattleVictoryView: [{ open: takeMine }, { name: 'lost', params: lostFight }],
    GrabbingScienceView: { before: learnScience, open: fromMap('btn_science') },
    GrabbingMineMessageView: [
      { name: 'own', open: fromMap('btn_nomal') },
      { name: 'first site', open: fromMap('box_mine0') },
    ],
    GrabbingEnemyView: [
      { name: 'empty', open: fromMap('btn_enemy') },
      { before: beAttacked, open: fromMap('btn_enemy') },
    ],
    GrabbingMineNoticeView: { open: fromMap('btn_grabbingInfo') },
  },
};
