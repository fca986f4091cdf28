// The screen on which a fight plays by itself: a ground, the stage, and for duels the two players above it.
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import type { BattleCampInfo } from '../../model/BattleInfo.ts';
import { BattleControlsView } from '../../ui/battle/BattleControlsView.ts';
import { BattleStage } from '../../ui/battle/BattleStage.ts';
import { StagePlaces } from '../../ui/battle/StagePlaces.ts';
import { AvatarUI } from '../../ui/common/AvatarUI.ts';
import { onColor, onPaper } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { currentGround, currentKind } from './kinds.ts';

const RUN_IN_MS = 1100;
const PLACES = new StagePlaces([
  [250, 320],
  [240, 410],
  [230, 500],
  [120, 240],
  [100, 410],
  [80, 580],
]);
const MAX_NAME_WIDTH_PX = 150;

/** One player in the header. `side` is -1 on the left and 1 on the right. */
const commander = (side: -1 | 1, skin: string) =>
  image(
    { skin, centerX: side * 214, centerY: 0 },
    {
      box_avatar: view(() => AvatarUI, { centerX: side * 88, centerY: -2, scaleX: 0.54, scaleY: 0.54 }),
      lab_name: label({ ...onPaper(25), centerX: side * -44, centerY: -17 }),
      lab_lv: label({ ...onColor(24), font: 'mingci1', centerX: side * -44, centerY: 19 }),
    },
  );

const AdventureBattleAloneUI = layout('ui.Battle.AdventureBattleAloneUI', {
  /** Keeps taps from the screens beneath. */
  scenebg: box({ fill: true, mouseEnabled: true }, { img_bg: image({ anchorX: 0.5, centerY: 0 }) }),
  box_actionarea: box({ width: 720, height: 400, centerX: 0, centerY: 100, mouseEnabled: false }),
  box_battle: view(() => BattleControlsView, { fill: true }),
  box_header: box(
    { width: 720, height: 130, centerX: 0, top: 130 },
    {
      box_attack: commander(-1, 'res/battlefield/plate_attack.png'),
      box_defense: commander(1, 'res/battlefield/plate_defense.png'),
      img_vs: image({ skin: 'res/battlefield/vs.png', centerX: 0, centerY: 0 }),
    },
  ),
});

export class BattleFieldView extends screen(() => AdventureBattleAloneUI) {
  readonly battleStage = new BattleStage(this.box_actionarea, this.box_battle, PLACES);
  /** How far the ground can move to either side without baring an edge of the screen. */
  private groundSlackPx = 0;

  protected override onOpen(): void {
    const { battleInfo, hasBattle } = GameData.BattleFieldProxy;
    const { hasHeader = false, trackingID } = currentKind();
    BattleStage.liftLayers(UIManager.secondLayer);
    this.img_bg.on('loaded', this, this.onResize);
    this.img_bg.skin = currentGround();
    this.box_header.visible = hasHeader;
    if (hasHeader) {
      this.showCommander(this.box_attack, battleInfo.atkCampInfo);
      this.showCommander(this.box_defense, battleInfo.defCampInfo);
    }
    if (hasBattle) this.battleStage.prepareForBattle(RUN_IN_MS);
    else this.battleStage.setHeroes(battleInfo.atkCampInfo.heroInfos.map(({ pos, id }) => [pos, id]));
    if (trackingID) GameData.SDKProxy.statEventTracking(trackingID, 0);
  }

  protected override onResize(): void {
    const { img_bg, width, height } = this;
    if (!img_bg.sourceWidth) return;
    const coverHeight = Math.max(height, GameData.designHeight);
    const scale = Math.max(coverHeight / img_bg.sourceHeight, GameData.maxWidth / img_bg.sourceWidth);
    img_bg.scale(scale);
    this.groundSlackPx = (img_bg.sourceWidth * scale - width) / 2;
    this.scrollGround();
  }

  protected override onClosed(): void {
    this.battleStage.destroy();
    GameData.facade.sendNotification('StartNormalGuide');
  }

  /** The ground slides to the middle while the heroes run in. */
  scrollGround(): void {
    this.img_bg.x = this.width / 2 + this.groundSlackPx * this.battleStage.runInLeft;
  }

  battleOver(atOnce = false): void {
    this.battleStage.endStaging();
    if (atOnce) UIManager.shutdown(this);
    else UIManager.startup('SwitchSceneView', { switchHandler: () => this.closeBehindCurtain() });
  }

  private closeBehindCurtain(): void {
    const isClosed = UIManager.shutdown(this);
    if (isClosed && GameData.RaceProxy.upRankingReward.length) UIManager.startup('RaceRankRewardView');
  }

  private showCommander(plate: BattleFieldView['box_attack'], camp: BattleCampInfo): void {
    const { box_avatar, lab_name, lab_lv } = plate.in;
    lab_name.text = camp.cmderName;
    lab_name.scale(Math.min(1, MAX_NAME_WIDTH_PX / lab_name.width));
    lab_lv.text = `LV ${camp.cmderLv}`;
    camp.setAvatar(box_avatar.img_avatar);
  }
}

export class BattleFieldViewMediator extends ScreenMediator<BattleFieldView> {
  override interests = [
    ...this.view.battleStage.interests,
    on('FRAME_LOOP', () => this.view.scrollGround()),
    on('BATTLE_OVER', atOnce => this.view.battleOver(atOnce)),
  ];

  override onRegister(): void {
    super.onRegister();
    this.sendNotification('HIDE_ADVENTURE_HEROES');
  }

  override onRemove(): void {
    this.sendNotification('SHOW_ADVENTURE_HEROES');
    super.onRemove();
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    BattleFieldView: object;
  }
}
