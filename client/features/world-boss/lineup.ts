// The editor of the world boss line-up, and the prompt before joining.
import { BattleArrayType } from '../../../common/rules/player.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { Point } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { Image } from '../../engine/widgets/image.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { LineupEditorView } from '../../ui/formation/LineupEditorView.ts';
import type { LineupKind } from '../../ui/formation/LineupKind.ts';
import { LineupPromptView } from '../../ui/formation/LineupPromptView.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { BOARDING, type WorldBossView } from './WorldBossView.ts';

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

  /** Flies the heroes' heads into the hero list of the screen beneath, and closes. */
  private board(): void {
    const beneath = GameData.facade.retrieveMediator('WorldBossViewMediator')?.viewComponent as
      | WorldBossView
      | undefined;
    for (const [index, position] of [...formation().battleHeroes.keys()].entries()) {
      const from = this.seats.get(position)?.img_hero;
      const to = beneath?.list_hero.cells[index]?.img_avatar;
      if (!from || !to) continue;
      const head = UIManager.toastLayer.addChild(Object.assign(new Image(), { skin: from.skin }, boundsOf(from)));
      from.visible = false;
      tweens.to<Node>(head, boundsOf(to), BOARDING.flightMs, 'linear', () => head.destroy(), index * BOARDING.stepMs);
    }
    UIManager.shutdown(this);
  }
}

/** The place and size of a picture, in the coordinates of the toast layer. */
function boundsOf(picture: Node) {
  const { x, y } = UIManager.toastLayer.fromStage(picture.toStage(new Point()));
  return { x, y, width: picture.width, height: picture.height };
}

export class WorldBossBattleArrayPromptViewMediator extends ScreenMediator<WorldBossBattleArrayPromptView> {
  override interests = [
    on(['s2c_player_battlearray_notify', 's2c_update_player_battlearray_notify'], () => this.view.refreshView()),
    on(['s2c_world_boss_join_response', 's2c_world_boss_data_response'], () => this.view.updateJoinState()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    WorldBossBattleArrayView: object;
    WorldBossBattleArrayPromptView: object;
  }
}
