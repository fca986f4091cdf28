// The editor of the world boss line-up, and the prompt before joining.
import { BattleArrayType } from '../../../common/rules/player.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import type { Image } from '../../engine/widgets/image.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { LineupEditorView } from '../../ui/formation/LineupEditorView.ts';
import type { LineupKind } from '../../ui/formation/LineupKind.ts';
import { LineupPromptView } from '../../ui/formation/LineupPromptView.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';

const formation = () => GameData.BattleArrayProxy.getBattleArray(BattleArrayType.WorldBoss);
const qualityOf = ({ id }: HeroInfo) => GameData.tables.hero.information.get(id)?.quality ?? 0;

const GUN_LINEUP: LineupKind = {
  type: BattleArrayType.WorldBoss,
  editorTitle: '星  球  布  阵',
  question: '是否确定根据当前阵法位英雄参加本次活动？',
  totalCaption: '总攻击力：',
  total: () => formation().getAtk(),
  prepare: () => formation().checkBossBattleArray(),
  detailOf: hero => ({ attack: Math.round(hero.getStatistics().atk) }),
  compare: (a, b) => qualityOf(b) - qualityOf(a) || b.star - a.star || b.lv - a.lv || a.id - b.id,
};

export class WorldBossBattleArrayView extends LineupEditorView {
  protected override readonly kind = GUN_LINEUP;
}

export class WorldBossBattleArrayPromptView extends LineupPromptView {
  protected override readonly kind = GUN_LINEUP;

  protected override confirm(): void {
    GameData.WorldBossProxy.requestJoin();
  }

  protected override openEditor(): void {
    UIManager.startup('WorldBossBattleArrayView');
  }

  /** Waits a frame, in which the bombardment screen lays out its hero list. */
  updateJoinState(): void {
    if (GameData.WorldBossProxy.isJoin) clock.afterFrames(1, this, this.board);
  }

  /** Leaves the heroes' heads to the bombardment screen, and closes. */
  private board(): void {
    const heads = [...formation().battleHeroes.keys()].map(position => this.seats.get(position)!.img_hero);
    GameData.facade.sendNotification('GunnersBoard', heads);
    UIManager.shutdown(this);
  }
}

export class WorldBossBattleArrayPromptViewMediator extends ScreenMediator<WorldBossBattleArrayPromptView> {
  override interests = [
    on(['s2c_player_battlearray_notify', 's2c_update_player_battlearray_notify'], () => this.view.refreshView()),
    on(['s2c_world_boss_join_response', 's2c_world_boss_data_response'], () => this.view.updateJoinState()),
  ];
}

declare module '../../facade/facade.ts' {
  interface Notifications {
    /** The heroes have joined the bombardment. Comes with their heads in the join prompt, in the line-up's order. */
    GunnersBoard: readonly Image[];
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    WorldBossBattleArrayView: object;
    WorldBossBattleArrayPromptView: object;
  }
}
