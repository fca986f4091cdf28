// The family's island, with its notice, the ways to the other family screens, and the managers' menu.
import { FamilyMemberType } from '../../../common/enums/family.ts';
import { isManager } from '../../../common/rules/family.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { backOut } from '../../engine/core/ease.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { mark } from '../../ui/badges.ts';
import { getUIEffectSkeleton } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { AlertInfoType, UIManager } from '../../ui/UIManager.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { FamilyUI, MENU_CELL_PX, MENU_PADDING_PX } from './FamilyUI.ts';

export const TURTLE_SKELETON = getUIEffectSkeleton('xuanwu');
const MENU_FOLD_MS = 100;
const NOTICE_LINES = 3;
const BUTTON_DOT = { y: 12, right: 18 };

interface MenuEntry {
  readonly icon: string;
  readonly act: () => unknown;
  readonly isShown?: () => boolean;
  readonly count?: () => number;
}

const countApplicants = () => GameData.ReminderProxy.getFamilyApply();

function confirmDissolution(): void {
  const hours = formatTime(GameData.tables.family.cancelDissolutionTime, 'h');
  const warning = `家族将在${hours}小时后解散，解散后将失去未使用的家族活跃度，请三思而后行！`;
  UIManager.showAlert(
    warning,
    () => SocketManager.sendMsg('c2s_destroy_family_req'),
    '家族',
    AlertInfoType.CANCEL_CONFIRM,
  );
}

/** Only managers can open the menu. */
const MENU: readonly MenuEntry[] = [
  { icon: 'res/family/notice.png', act: () => UIManager.startup('FamilyNoticeView') },
  { icon: 'res/family/staff.png', act: () => UIManager.startup('FamilyMemberView'), count: countApplicants },
  {
    icon: 'res/family/dissolve.png',
    act: confirmDissolution,
    isShown: () => !GameData.FamilyProxy.destroyTime && GameData.FamilyProxy.getMyType() === FamilyMemberType.Chief,
  },
  {
    icon: 'res/family/keep.png',
    act: () => SocketManager.sendMsg('c2s_cancel_destroy_family_req'),
    isShown: () => GameData.FamilyProxy.destroyTime !== 0,
  },
];

export class FamilyView extends screen(() => FamilyUI) {
  private isMenuOpen = false;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.btn_member.clickHandler = () => UIManager.startup('FamilyMemberView');
    this.btn_dynamic.clickHandler = () => UIManager.startup('FamilyEventView');
    this.brn_other.clickHandler = () => UIManager.startup('FamilyListView');
    this.btn_donate.clickHandler = () => UIManager.startup('FamilyDonateView');
    this.btn_shop.clickHandler = () => UIManager.startup('FamilyShopView');
    this.btn_dungeon.clickHandler = () => UIManager.startup('FamilyActivityView');
    this.btn_manage.clickHandler = () => this.toggleMenu(!this.isMenuOpen);
    onTap(this.img_dark, () => this.toggleMenu(false));
    for (const type of ['FamilyApply', 'FamilyDungeon'] as const) {
      GameData.ReminderProxy.registerReminder(this, type, () => this.refreshReminder());
    }
  }

  protected override onOpen(): void {
    this.ske_turtle.load(TURTLE_SKELETON);
    this.ske_turtle.play('swim', true);
    this.refreshView();
    GameData.FamilyProxy.initFamilyInfo();
    GameData.VisitProxy.backView = 'FamilyView';
  }

  protected override onClose(): void {
    UIManager.shutdown('FamilyMemberView');
    UIManager.shutdown('FamilyEventView');
  }

  refreshView(): void {
    const { FamilyProxy } = GameData;
    const { hasData, notice } = FamilyProxy.familyInfo;
    this.btn_manage.visible = isManager(FamilyProxy.getMyType());
    this.hideMenu();
    this.showNotice(hasData ? notice || '这个族长很懒，什么都没留下！' : '');
    this.refreshDestroyTime();
    this.refreshReminder();
  }

  refreshDestroyTime(): void {
    const { destroyTime } = GameData.FamilyProxy;
    this.lab_dismissTime.visible = destroyTime !== 0;
    this.lab_dismissTime.text = `家族解散倒计时：${formatTime(destroyTime - GameData.getNowTime())}`;
  }

  /** A notice of more lines than the board holds is shown without its line breaks. */
  private showNotice(notice: string): void {
    this.lab_notice.text = notice;
    if (this.lab_notice.lineCount > NOTICE_LINES) this.lab_notice.text = notice.replace(/\n+/g, ' ');
  }

  private refreshReminder(): void {
    const { ReminderProxy } = GameData;
    mark(this.btn_dungeon, ReminderProxy.getFamilyDungeon(), { y: 150, right: 44 });
    for (const button of [this.btn_manage, this.btn_member]) {
      mark(button, countApplicants(), BUTTON_DOT);
    }
    this.refreshMenu();
  }

  private refreshMenu(): void {
    const entries = MENU.filter(({ isShown }) => isShown?.() ?? true);
    this.list_manage.width = entries.length * MENU_CELL_PX;
    this.img_menu.width = this.list_manage.width + 2 * MENU_PADDING_PX;
    this.list_manage.show(entries, (button, { icon, act, count }) => {
      button.skin = icon;
      button.clickHandler = () => {
        act();
        this.toggleMenu(false);
      };
      mark(button, count?.() ?? 0, BUTTON_DOT);
    });
  }

  private toggleMenu(isOpen: boolean): void {
    const { img_menu, box_mask } = this;
    this.isMenuOpen = isOpen;
    tweens.stop(img_menu);
    if (isOpen) {
      img_menu.visible = box_mask.visible = true;
      tweens.to<Node>(img_menu.scale(0), { scaleX: 1, scaleY: 1 }, MENU_FOLD_MS, backOut(0.8));
    } else {
      tweens.to<Node>(img_menu, { scaleX: 0, scaleY: 0 }, MENU_FOLD_MS, 'linear', () => this.hideMenu());
    }
  }

  private hideMenu(): void {
    this.isMenuOpen = this.img_menu.visible = this.box_mask.visible = false;
  }
}

export class FamilyViewMediator extends ScreenMediator<FamilyView> {
  override interests = [
    on('SECOND_LOOP', () => this.view.refreshDestroyTime()),
    on(['s2c_family_info_ret', 's2c_syn_destroy_time', 's2c_destroy_family_ret', 's2c_set_family_notice_ret'], () =>
      this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyView: object;
  }
}
