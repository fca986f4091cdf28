import { GameData } from '../../app/GameData.ts';
import { backOut } from '../../engine/core/ease.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { mark } from '../../ui/badges.ts';
import { board, shade } from '../../ui/common/styles.ts';
import { fade } from '../../ui/effects.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { type ScreenName, UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const FOLD_MS = 100;

interface Entry {
  readonly icon: string;
  /** The screen to open. It is a function because the answer may depend on the player's state. */
  readonly leadsTo: () => ScreenName;
  readonly count?: () => number;
}
const to = (icon: string, name: ScreenName, count?: () => number): Entry => ({ icon, leadsTo: () => name, count });

const entries: readonly Entry[] = [
  to('huishou', 'RecycleEntranceView'),
  to('huodyoujian', 'MessageView', () => GameData.ReminderProxy.getMenuMessage()),
  to('paihangbang', 'RankingView'),
  to('tujian1', 'ManualEntranceView'),
  to('woyaobianqiang', 'StrongerView'),
  {
    icon: 'jiazhu_15',
    leadsTo: () => GameData.FamilyProxy.entrance,
    count: () => GameData.ReminderProxy.getFamilyApply(),
  },
  to('baowu_03', 'TalismanListView', () => GameData.ReminderProxy.getTalismanPiece()),
  to('chongwu_02', 'PetListView', () => GameData.ReminderProxy.getPetPiece()),
  to('quan', 'ServiceView'),
  to('shezhi', 'SettingView'),
];

export const MoreUI = layout(
  'ui.Main.MoreUI',
  {
    box_bg: box({ visible: false }, { img_dark: shade() }),
    box_view: box(
      {},
      {
        /** The panel, which grows out of the button. */
        box_function: box(
          { right: 48, bottom: 150, width: 620, height: 290, anchorX: 1, anchorY: 1, visible: false },
          {
            img_board: image({ ...board, fill: true }),
            list_functionBtn: list(scaleButton({ width: 110, height: 112 }), {
              columns: 5,
              spaceX: 4,
              spaceY: 4,
              centerX: 0,
              centerY: -4,
            }),
          },
        ),
        btn_more: scaleButton({ skin: 'res/more/gengduo.png', right: 6, bottom: 112, anchorX: 0.5, anchorY: 0.5 }),
        img_more: image({ skin: 'res/more/gengduo1.png', right: 6, bottom: 100 }),
      },
    ),
  },
  { timelines: { functionBtnAni: { keys: { btn_more: { rotation: { 0: 0, 5: 180 } } } } } },
);

/** The "more" button and its panel of less used features. */
export class MoreView extends screen(() => MoreUI) {
  /** Whether the panel is open. */
  private isShow = false;

  protected override createChildren(): void {
    // Lie above the bottom menu, so that the panel's backdrop covers it.
    this.zOrder = 1;
    this.btn_more.clickHandler = () => this.toggle();
    this.box_bg.on('click', this, this.toggle);
    this.list_functionBtn.show(entries, (button, { icon, leadsTo, count = () => 0 }) => {
      button.skin = `res/mainactivitymenu/${icon}.png`;
      button.clickHandler = () => {
        UIManager.startup(leadsTo());
        this.toggle();
      };
      mark(button, count(), { y: 4, right: 8 });
    });
    GameData.ReminderProxy.registerReminder(this, 'any', () => this.refreshList());
  }

  protected override onClose(): void {
    if (this.isShow) this.toggle();
  }

  /** Hides the button while a screen is open over the town. */
  toggleUI(): void {
    fade(this.box_view, UIManager.getNeedShowMainUI());
  }

  refreshList(): void {
    this.list_functionBtn.refresh();
  }

  private toggle(): void {
    this.isShow = !this.isShow;
    GameData.facade.sendNotification('MorePanelToggled', this.isShow);
    const { box_function, box_bg, functionBtnAni } = this;
    tweens.stop(box_function);
    if (this.isShow) {
      this.refreshList();
      box_function.visible = box_bg.visible = true;
      tweens.to<Node>(box_function.scale(0), { scaleX: 1, scaleY: 1 }, FOLD_MS, backOut(0.8));
      functionBtnAni.play();
    } else {
      const hide = () => {
        box_function.visible = box_bg.visible = false;
      };
      tweens.to<Node>(box_function, { scaleX: 0, scaleY: 0 }, FOLD_MS, 'linear', hide);
      functionBtnAni.playBack();
    }
  }
}

export class MoreViewMediator extends ScreenMediator<MoreView> {
  override interests = [
    on(['ON_VIEW_OPEN', 'ON_VIEW_CLOSED'], () => this.view.toggleUI()),
    on(['s2c_add_player_item_notify', 's2c_magic_equip_compose_response', 's2c_pet_compose_response'], () =>
      this.view.refreshList(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    MoreView: object;
  }
}
