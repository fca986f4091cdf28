import { GameData } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import { Point } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { mark } from '../../ui/badges.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import type { ScaleButton } from '../../ui/widgets/ScaleButton.ts';

const FADE_MS = 150;
const DOT = { y: 10, right: 20 };

const entry = (skin: string) => scaleButton({ skin: `res/mainmenu/${skin}.png`, anchorX: 0.5, centerY: -6 });
const nail = () => image({ skin: 'res/mainmenu/ding.png', anchorX: 0.5, centerY: 14 });

export const MainMenuUI = layout('ui.Main.MainMenuUI', {
  box_btns: box(
    { left: 0, right: 0, bottom: 0, height: 90, mouseThrough: true },
    {
      img_bar: image({ skin: 'res/mainmenu/di.png', centerX: 0, bottom: 0, mouseEnabled: true }),
      img_nail1: nail(),
      img_nail2: nail(),
      img_nail3: nail(),
      img_nail4: nail(),
      btn_home: entry('jiayuan'),
      btn_back: entry('fanhui'),
      btn_battlearray: entry('buzhen'),
      btn_herolist: entry('yingxiong'),
      btn_bag: entry('beibao'),
      btn_friend: entry('haoyou'),
    },
  ),
});

/** The scenes in which the tutorial goes on once the menu has faded in. */
const tutorialScenes: readonly PrimarySystemView[] = [
  PrimarySystemView.HomeView,
  PrimarySystemView.AdventureView,
  PrimarySystemView.DungeonView,
];

/** The bottom menu: home, formation, heroes, bag and friends. */
export class MainMenuView extends screen(() => MainMenuUI) {
  private isShown = true;

  protected override createChildren(): void {
    const taps: readonly [ScaleButton, () => unknown][] = [
      [this.btn_home, () => GameData.facade.sendNotification('HomeTapped')],
      [this.btn_back, goHome],
      [this.btn_battlearray, () => UIManager.startup('BattleArrayView')],
      [this.btn_herolist, () => UIManager.startup('HeroDetailView')],
      [this.btn_bag, () => UIManager.startup('BagView')],
      [this.btn_friend, () => UIManager.startup('FriendView')],
    ];
    for (const [button, act] of taps) {
      button.clickHandler = () => {
        // Ignore the menu during an adventure step or a fight.
        if (!GameData.AdventureProxy.isAdventuring && !GameData.BattleFieldProxy.inBattle) act();
      };
    }
    GameData.ReminderProxy.registerReminder(this, 'any', () => this.updateReminder());
    for (const [step, button] of [
      ['menu.heroes', this.btn_herolist],
      ['menu.friends', this.btn_friend],
      ['menu.back', this.btn_back],
    ] as const) {
      // A lesson that was resumed at home after a reload ends there, where the way home is hidden.
      GameData.GuideProxy.registerGuide(step, button, { needWait: true, isNeedless: () => !button.visible });
    }
  }

  protected override onOpened(): void {
    this.updateReminder();
    this.updatePrimarySystemView();
    GameData.facade.sendNotification(EnumCoreNotify.StartNormalGuide);
  }

  protected override onResize(): void {
    const slots = [this.btn_home, this.btn_battlearray, this.btn_herolist, this.btn_bag, this.btn_friend];
    const nails = [this.img_nail1, this.img_nail2, this.img_nail3, this.img_nail4];
    const width = this.width / slots.length;
    for (const [i, button] of slots.entries()) button.x = (i + 0.5) * width;
    for (const [i, nail] of nails.entries()) nail.x = (i + 1) * width;
    this.btn_back.x = this.btn_home.x;
  }

  protected override onDestroy(): void {
    super.onDestroy();
    // If this view is destroyed during a fade, the fade never re-enables the scene's input, so do it here.
    UIManager.adventureLayer.mouseEnabled = true;
  }

  updatePrimarySystemView(): void {
    const isHome = GameData.SystemProxy.currPrimarySystemView === PrimarySystemView.HomeView;
    this.btn_home.visible = isHome;
    this.btn_back.visible = !isHome;
  }

  updateReminder(): void {
    const { ReminderProxy } = GameData;
    mark(this.btn_battlearray, ReminderProxy.getMenuBattleArray(), DOT);
    mark(this.btn_herolist, ReminderProxy.getMenuHeroList(), DOT);
    mark(this.btn_bag, ReminderProxy.getTalismanPiece() + ReminderProxy.getPetPiece(), DOT);
  }

  /**
   * Fades the menu out while a screen covers the scene, and back in afterwards. The scene takes no taps during the
   * fade.
   */
  toggleUI(): void {
    const isShown = UIManager.getNeedShowMainUI();
    if (isShown === this.isShown) return;
    this.isShown = isShown;
    UIManager.adventureLayer.mouseEnabled = false;
    tweens.stop(this.box_btns);
    tweens.to<Node>(this.box_btns, { alpha: Number(isShown), mouseEnabled: isShown }, FADE_MS, 'linear', () => {
      const hasTutorial = tutorialScenes.includes(GameData.SystemProxy.currPrimarySystemView);
      if (isShown && hasTutorial) GameData.facade.sendNotification(EnumCoreNotify.StartGuide);
      UIManager.adventureLayer.mouseEnabled = true;
    });
  }

  /** Moves the popup of a new hero into the hero button while it shrinks. */
  takeHero(popup: Node, durationMs: number): void {
    const { width, height } = this.btn_herolist;
    const { x, y } = popup.parent!.fromStage(this.btn_herolist.toStage(new Point(width / 2, height / 2)));
    tweens.to(popup, { x, y }, durationMs);
  }
}

function goHome(): void {
  if (GameData.VisitProxy.isVisiting) GameData.VisitProxy.endVisit();
  const onOpening = () => {
    UIManager.shutdown('AdventureView', true);
    UIManager.shutdown('PlanetMapView', true);
  };
  UIManager.startup('HomeView', { onOpening });
}

export class MainMenuViewMediator extends ScreenMediator<MainMenuView> {
  override interests = [
    on('PrimarySystemViewChanged', () => this.view.updatePrimarySystemView()),
    on(['ON_VIEW_OPEN', 'ON_VIEW_CLOSED'], () => this.view.toggleUI()),
    on('RescuedHeroLeaves', ({ popup, durationMs }) => this.view.takeHero(popup, durationMs)),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    MainMenuView: object;
  }
}
