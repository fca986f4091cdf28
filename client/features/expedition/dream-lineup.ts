// The dream land's line-up editor, and the prompt before a run.
import { BattleArrayType } from '../../../common/rules/player.ts';
import { GameData } from '../../app/GameData.ts';
import { LineupEditorView } from '../../ui/formation/LineupEditorView.ts';
import type { LineupKind } from '../../ui/formation/LineupKind.ts';
import { LineupPromptView } from '../../ui/formation/LineupPromptView.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** Outside a run the line-up starts as a copy of the default one. During a run its heroes can only change places. */
const DREAM_LINEUP: LineupKind = {
  type: BattleArrayType.DreamLand,
  editorTitle: '梦  境  寻  宝',
  question: '是否根据当前阵法位英雄参加本次活动？',
  totalCaption: '总战斗力：',
  total: () => GameData.DreamLandProxy.battleArray.getFighting(),
  prepare() {
    const { isInBattle, battleArray } = GameData.DreamLandProxy;
    if (!isInBattle) battleArray.replaceHeroes(GameData.BattleArrayProxy.getBattleArray().battleHeroes);
  },
  detailOf: ({ id }) => ({ health: GameData.DreamLandProxy.getHealth(id) }),
  compare: (a, b) => b.star - a.star || b.lv - a.lv || a.id - b.id,
  lockReason: () => (GameData.DreamLandProxy.isInBattle ? '梦境中不可上下阵英雄哦' : undefined),
  onSwapped(from, to) {
    if (GameData.DreamLandProxy.isInBattle) GameData.DreamLandProxy.requestExchange(from, to);
  },
};

export class DreamLandBattleArrayView extends LineupEditorView {
  protected override readonly kind = DREAM_LINEUP;
}

export class DreamLandPromptView extends LineupPromptView {
  protected override readonly kind = DREAM_LINEUP;

  protected override confirm(): void {
    GameData.DreamLandProxy.requestGo();
    UIManager.shutdown(this);
  }

  protected override openEditor(): void {
    UIManager.startup('DreamLandBattleArrayView');
  }
}

export class DreamLandPromptViewMediator extends ScreenMediator<DreamLandPromptView> {
  override interests = [on('c2s_update_battlearray_response', () => this.view.refreshView())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    DreamLandBattleArrayView: object;
    DreamLandPromptView: object;
  }
}
