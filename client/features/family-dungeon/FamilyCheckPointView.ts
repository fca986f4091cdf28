import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { popup } from '../../ui/common/frames.ts';
import { field, onPaper, textButton } from '../../ui/common/styles.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { HealthBarView } from './controls.ts';
import { FEATURE_NAME } from './FamilyDungeonProxy.ts';

const GuardRewardUI = layout(
  'ui.FamilyCheckPoint.GuardRewardUI',
  { img_item: image({ width: 52, height: 52 }), lab_num: label({ ...onPaper(26), x: 54, centerY: 0 }) },
  { width: 132, height: 52 },
);

class GuardRewardView extends viewOf(() => GuardRewardUI) {
  show({ id, amount }: ItemInfo): void {
    this.img_item.skin = getItemIcon(id);
    this.lab_num.text = `${amount}`;
  }
}

const caption = (text: string, y: number) => label({ text, ...onPaper(26), x: 52, y });
const rewards = (y: number) => list(() => GuardRewardView, { repeatY: 1, gap: 20, x: 186, y });

const FamilyCheckPointUI = layout(
  'ui.FamilyCheckPoint.FamilyCheckPointUI',
  popup(FEATURE_NAME, 672, 580, {
    img_avatar: image({ skin: 'res/familycheckpoint/guard.png', x: 40, y: 56 }),
    lab_name: label({ ...onPaper(36), x: 196, y: 76 }),
    lab_desc: label({ ...onPaper(26), x: 196, y: 132 }),
    img_field: image({ ...field, left: 30, right: 30, y: 204, height: 226 }),
    lab_hpCaption: caption('生命值：', 230),
    box_hp: view(() => HealthBarView, { x: 188, y: 230, width: 420 }),
    lab_challenge: caption('挑战奖励：', 298),
    list_challenge: rewards(286),
    lab_kill: caption('击杀奖励：', 366),
    list_kill: rewards(354),
    btn_quick: scaleButton({ ...textButton('扫荡', 'blue'), width: 210, centerX: -135, bottom: 48 }),
    btn_challenge: scaleButton({ ...textButton('挑战', 'orange'), width: 210, centerX: 135, bottom: 48 }),
  }),
);

/** One guard's health and rewards, with the buttons that fight or sweep it. */
export class FamilyCheckPointView extends screen(() => FamilyCheckPointUI)<{ checkPointId: number }> {
  protected override createChildren(): void {
    const model = GameData.FamilyDungeonProxy;
    const close = () => UIManager.shutdown(this);
    const closeAfter = (request: (id: number) => void) => () => {
      request(this.params.checkPointId);
      close();
    };
    this.btn_close.clickHandler = close;
    this.img_maskbg.on('click', this, close);
    this.btn_challenge.clickHandler = closeAfter(id => model.requestPlay(id));
    this.btn_quick.clickHandler = closeAfter(id => model.requestQuick(id));
    if (GameData.RechargeProxy.isClosed && !model.maySweep) {
      this.btn_quick.visible = false;
      this.btn_challenge.centerX = 0;
    }
  }

  protected override onOpen(): void {
    this.refreshView();
  }

  refreshView(): void {
    const model = GameData.FamilyDungeonProxy;
    const checkpoint = model.getCheckPoint(this.params.checkPointId);
    this.lab_name.text = checkpoint.name;
    this.lab_desc.text = checkpoint.description;
    this.box_hp.show(model.healthOf([checkpoint]));
    this.list_challenge.show(checkpoint.challengeAward, (cell, item) => cell.show(item));
    this.list_kill.show(checkpoint.killAward, (cell, item) => cell.show(item));
  }
}

export class FamilyCheckPointViewMediator extends ScreenMediator<FamilyCheckPointView> {
  override interests = [on('s2c_family_dungeon_info_ret', () => this.view.refreshView())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyCheckPointView: { checkPointId: number };
  }
}
