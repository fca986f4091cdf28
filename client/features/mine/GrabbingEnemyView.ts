import type { mining_enemy_info } from '../../../common/messages.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { listField } from '../../ui/common/frames.ts';
import { PlayerHeadView } from '../../ui/common/player-head.ts';
import { onColor, onPaper, TEXT_BAD, TEXT_POWER } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { closeOnTaps, emptyNote, listPlace, panelFrame, ROW_WIDTH_PX } from './controls.ts';

/** The middles of the columns, from the middle of the panel. */
const COLUMN = { player: -150, attacks: 86, mine: 226 };

const GrabbingEnemyItemUI = layout(
  'ui.GrabbingMine.GrabbingEnemyItemUI',
  {
    img_row: rowBackground(),
    box_head: view(() => PlayerHeadView, { x: 14, centerY: -2 }),
    lab_name: label({ ...onPaper(27), x: 134, y: 20 }),
    lab_lv: label({ ...onPaper(22), x: 134, y: 58 }),
    lab_fighting: label({ ...onPaper(22, TEXT_POWER), x: 134, y: 90 }),
    lab_attackTimes: label({ ...onPaper(38, TEXT_BAD), centerX: COLUMN.attacks, centerY: -2 }),
    lab_none: label({ ...onPaper(28), text: '无', centerX: COLUMN.mine, centerY: -2 }),
    box_mine: scaleButton(
      { width: 120, height: 112, centerX: COLUMN.mine, centerY: -2 },
      {
        img_mine: image({ skin: 'res/grabbingmine/shikuang_1.png', width: 108, height: 96, centerX: 0 }),
        lab_go: label({ ...onColor(26), text: '前往', x: 10, y: 76 }),
        img_arrow: image({ skin: 'res/common/icon/jiantou_1.png', width: 47, height: 30, x: 68, y: 76 }),
      },
    ),
  },
  { width: ROW_WIDTH_PX, height: 140 },
);

class GrabbingEnemyItemView extends viewOf(() => GrabbingEnemyItemUI) {
  show({ player_info, atk_times = 0, chapter_id = 0 }: mining_enemy_info, goTo: (chapterID: number) => void): void {
    const enemy = GameData.FriendProxy.getOrCreatePlayer(player_info?.player_id ?? 0);
    const fill = () => {
      this.box_head.show(enemy, { withLevel: false });
      this.lab_name.text = enemy.name;
      this.lab_lv.text = `等级:${enemy.lv || ''}`;
      this.lab_fighting.text = `战力:${enemy.battleValue ? formatNum2Str(enemy.battleValue) : ''}`;
    };
    enemy.showIn(this, fill);
    this.lab_attackTimes.text = `${atk_times}`;
    this.lab_none.visible = !chapter_id;
    this.box_mine.visible = !!chapter_id;
    this.box_mine.clickHandler = () => goTo(chapter_id);
  }
}

const LIST_TOP_PX = 112;
const columnHead = (text: string, centerX: number) => label({ ...onPaper(26), text, centerX, y: 68 });

const GrabbingEnemyUI = layout(
  'ui.GrabbingMine.GrabbingEnemyUI',
  panelFrame('敌对玩家', 1000, {
    lab_playerHead: columnHead('玩家信息', COLUMN.player),
    lab_attacksHead: columnHead('抢夺次数', COLUMN.attacks),
    lab_mineHead: columnHead('占领信息', COLUMN.mine),
    img_field: listField(LIST_TOP_PX),
    box_empty: emptyNote('还没有喵惦记您的矿'),
    list_enemy: list(() => GrabbingEnemyItemView, listPlace(LIST_TOP_PX)),
  }),
);

/** Those who have attacked the player's mines, and the way to their own. */
export class GrabbingEnemyView extends screen(() => GrabbingEnemyUI) {
  protected override createChildren(): void {
    closeOnTaps(this);
    SocketManager.sendMsg('c2s_mine_get_enemy_list_request');
    this.refreshView();
  }

  refreshView(): void {
    const enemies = GameData.GrabbingMineProxy.enemyMessage.toSorted((a, b) => (b.atk_times ?? 0) - (a.atk_times ?? 0));
    this.box_empty.visible = !enemies.length;
    this.list_enemy.show(enemies, (cell, enemy) => cell.show(enemy, page => this.showOnMap(page)));
  }

  private showOnMap(page: number): void {
    UIManager.updateAdditionData('GrabbingMineView', { page });
    GameData.facade.sendNotification('refreshGrabbingMineView');
    UIManager.shutdown(this);
  }
}

export class GrabbingEnemyViewMediator extends ScreenMediator<GrabbingEnemyView> {
  override interests = [on('s2c_mine_get_enemy_list_response', () => this.view.refreshView())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GrabbingEnemyView: object;
  }
}
