import { FamilyDungeonType } from '../../../common/enums/family.ts';
import { GuideActionCustom } from '../../../common/enums/guide.ts';
import { freeTries } from '../../../common/rules/family-dungeon.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { mark } from '../../ui/badges.ts';
import { onColor, onPaper, shade, textButton } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onTap } from '../../ui/widgets/press.ts';

const CARD = { width: 680, height: 470 };

const FamilyActivitytemUI = layout(
  'ui.FamilyActivity.FamilyActivitytemUI',
  {
    img_bg: image({ skin: 'res/familyactivity/mowangfuben.png' }),
    lab_name: label({ text: '魔 王 宝 藏', ...onColor(52), x: 40, y: 34 }),
    box_open: box(
      { left: 0, right: 0, bottom: 24, height: 96 },
      {
        lab_times: label({ ...onPaper(30), centerX: 0, y: 6 }),
        lab_reward: label({ text: '产出：家族贡献和养成材料', ...onPaper(26), centerX: 0, y: 52 }),
      },
    ),
    box_lock: box(
      { left: 0, right: 0, bottom: 24, height: 96 },
      {
        img_lock: image({ skin: 'res/common/icon/suo.png', centerX: -110, centerY: 0 }),
        lab_limit: label({ ...onPaper(34), centerX: 20, centerY: 0 }),
      },
    ),
  },
  CARD,
);

/** The family dungeon's card. */
class FamilyActivityItemView extends viewOf(() => FamilyActivitytemUI) {
  protected override createChildren(): void {
    onTap(this, () => UIManager.startup('FamilyDungeonView'));
  }

  show(): void {
    const { tables, UserProxy, FamilyDungeonProxy: model, ReminderProxy } = GameData;
    const { openLv } = tables.family_chapter;
    const isOpen = UserProxy.hasLv(openLv);
    this.box_open.visible = isOpen;
    this.box_lock.visible = this.gray = !isOpen;
    this.lab_limit.text = `${openLv}级开放`;
    this.lab_times.text = `今日已挑战次数：${model.times}/${model.buyTimes + freeTries(tables, UserProxy.userInfo.getVip())}`;
    mark(this, ReminderProxy.getFamilyDungeon() > 0);
  }
}

const FamilyActivityUI = layout('ui.FamilyActivity.FamilyActivityUI', {
  box_bg: box({}, { img_maskbg: shade(0.8) }),
  box_view: box(
    {},
    {
      list_activity: list(() => FamilyActivityItemView, { columns: 1, repeatY: 1, centerX: 0, centerY: -60 }),
      btn_close: scaleButton({ ...textButton('离 开', 'blue'), width: 220, centerX: 0, centerY: 270 }),
    },
  ),
});

interface Params {
  /** Makes the hint finger point at the first card. */
  guideAction?: GuideActionCustom;
}

/** The family's activities. The dungeon is the only one. */
export class FamilyActivityView extends screen(() => FamilyActivityUI)<Params> {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    GameData.ReminderProxy.registerReminder(this, 'FamilyDungeon', () => this.refreshView());
  }

  protected override onOpen(): void {
    this.refreshView();
    GameData.FamilyDungeonProxy.requestPlayInfo();
  }

  protected override onOpened(): void {
    const first = this.list_activity.cellAt(0);
    if (first && this.params.guideAction === GuideActionCustom.GetEquip) GameData.GuideProxy.startupSpecialGuide(first);
  }

  refreshView(): void {
    this.list_activity.show([FamilyDungeonType.Normal], card => card.show());
  }
}

export class FamilyActivityViewMediator extends ScreenMediator<FamilyActivityView> {
  override interests = [on(['NEW_DAY_COME', 's2c_family_dungeon_play_info_ret'], () => this.view.refreshView())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyActivityView: Params;
  }
}
