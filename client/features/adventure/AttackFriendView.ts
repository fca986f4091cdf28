// The raid: the target's heroes line up, the player may choose another target, and fires the cannon once.
import { GuideId } from '../../../common/enums/guide.ts';
import { MessageEventID } from '../../../common/enums/inbox.ts';
import { SystemID } from '../../../common/ids.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { lootParams, raidLoot } from '../../../common/rules/adventure.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { Skeleton } from '../../engine/anim/skeleton.ts';
import { clock } from '../../engine/core/clock.ts';
import { Point } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { SIDE_SIZE } from '../../model/BattleInfo.ts';
import { isSelf } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { AdventureHeroView } from '../../ui/common/AdventureHeroView.ts';
import { onColor } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getUIEffectSkeleton } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { PoolManager } from '../../ui/widgets/PoolManager.ts';
import { FriendListView } from './FriendListView.ts';
import { blackBands, requestFinish, slideInBands, TargetEventMediator } from './target-event.ts';

/** Where each of the target's heroes arrives in the action area, and the mark to which it then moves. */
const PLACES = [
  { start: { x: 520, y: 150 }, mark: { x: 240, y: 400 } },
  { start: { x: 520, y: 300 }, mark: { x: 360, y: 400 } },
  { start: { x: 520, y: 450 }, mark: { x: 480, y: 400 } },
  { start: { x: 620, y: 100 }, mark: { x: 220, y: 250 } },
  { start: { x: 620, y: 300 }, mark: { x: 360, y: 250 } },
  { start: { x: 620, y: 500 }, mark: { x: 500, y: 250 } },
] as const;
/**
 * Counted from onOpened; the arrival, readiness and hero walk below are all counted from the end
 * of this wait.
 */
const OPENING_DELAY_MS = 1000;
const ARRIVAL_MS = 1000;
const READY_MS = 1300;
const SHOT_FLIGHT_MS = 200;
const CATCH_DELAY_MS = 500;
/**
 * Counted from the impact, not the click: the result comes 200 + 1500 = 1700 ms after the shot,
 * and the catch 200 + 500 = 700 ms after it.
 */
const RESULT_DELAY_MS = 1500;
const BLOW_AWAY_MS = 3000;

const banner = (name: string) => image({ skin: `res/attackfriend/${name}.png`, centerX: 0, y: 0 });

const AttackFriendUI = layout(
  'ui.Adventure.AttackFriendUI',
  {
    box_bands: blackBands(),
    box_actionarea: box({ width: 720, height: 500, centerX: 0, centerY: 10, mouseEnabled: false }),
    img_shield: image({ skin: 'res/effect/fgfdg.png', centerX: 0, centerY: 10, alpha: 0 }),
    btn_attack: scaleButton({ width: 370, height: 296, centerX: 0, bottom: -300, alpha: 0, mouseEnabled: false }),
    btn_work: scaleButton({ skin: 'res/home/dagong1.png', width: 150, height: 184, left: 10, bottom: -291, alpha: 0 }),
    box_tip: box(
      { width: 720, height: 200, centerX: 0, centerY: -200, visible: false },
      {
        img_success: banner('zhuaquchenggong'),
        img_defeat: banner('zhuaqushibai'),
        img_tip: image(
          { skin: 'res/attackfriend/zhuaqudi.png', centerX: 0, y: 120 },
          { lab_tip: label({ ...onColor(32), centerX: 0, centerY: 0 }) },
        ),
      },
    ),
    box_picker: view(() => FriendListView, { centerX: 0, y: 0, visible: false }),
  },
  {
    timelines: {
      showShieldAni: { fps: 24, keys: { img_shield: { alpha: { 0: 0, 4: 1, 8: 0.5, 12: 1, 55: 1, 75: 0 } } } },
    },
  },
);

export class AttackFriendView extends screen(() => AttackFriendUI) {
  /** True from the heroes' arrival to the shot. */
  private canAttack = false;
  /**
   * In the order of targetHeroIDs, so the index of a hero is also his index in PLACES. A winning
   * shot empties the list.
   */
  private heroViews: AdventureHeroView[] = [];
  private readonly cannon = PoolManager.getSkeleton(getUIEffectSkeleton('feichuandapao'), () =>
    this.playCannon('idle'),
  );

  /**
   * The picker only reports a chosen id; whether the choice counts is decided in selectTarget. The
   * work button does nothing here but show a hint, and also serves playCatch as the goal of the
   * caught avatar's flight.
   */
  protected override createChildren(): void {
    this.btn_attack.clickHandler = () => this.onBtnAttackClick();
    this.btn_work.clickHandler = () => UIManager.showToast('炮轰可以抓取伙计');
    this.box_picker.selectHandler = id => this.selectTarget(id);
  }

  protected override onOpened(): void {
    // The button has no skin of its own, so the cannon is its picture and slides in and fades with
    // it. 185 is half of the button's width of 370.
    this.btn_attack.addChild(this.cannon.scale(1.5).pos(185, 170));
    // The idle action loops, while the hit action plays once and stops; this brings the cannon
    // back to idle after the shot.
    this.cannon.on('stopped', this, () => this.playCannon('idle'));
    clock.after(OPENING_DELAY_MS, this, this.slideOpenView);
  }

  protected override onClosed(): void {
    // The cannon was borrowed from the pool, so it is handed back when the screen closes.
    PoolManager.recoverSkeleton(this.cannon);
  }

  private playCannon(action: 'idle' | 'hit'): void {
    // The pool may deliver something other than a Skeleton, which does not know these named
    // actions; it is then left alone.
    if (this.cannon instanceof Skeleton) this.cannon.play(action, action === 'idle');
  }

  /**
   * Starts everything that moves in. The picker, buttons and bands take the first 300 to 700 ms,
   * while the heroes come from the right in two legs: to their start within 1000 ms, then from
   * 1500 ms on to their mark.
   */
  private slideOpenView(): void {
    this.box_picker.visible = true;
    tweens.from<Node>(this.box_picker, { y: -UIManager.realH }, 300, 'strongOut');
    tweens.to(this.btn_attack, { bottom: 0, alpha: 1 }, 333, 'cubicOut', null, 333);
    tweens.to(this.btn_work, { bottom: 9, alpha: 1 }, 333, 'linear', null, 333);
    slideInBands(this, 300);
    // Must come before the loop, which takes the heroes off the marks where this puts them and
    // sends them in from outside.
    this.placeHeroes();
    for (const [index, hero] of this.heroViews.entries()) {
      const { start, mark } = PLACES[index]!;
      // The heroes begin one screen width to the right of their start. zOrder follows y
      // throughout, so that a hero standing lower on the screen is drawn in front of those behind
      // him.
      hero.pos(start.x + UIManager.realW, start.y).zOrder = start.y;
      tweens.to<Node>(hero, { x: start.x }, ARRIVAL_MS);
      tweens.to<Node>(hero, { ...mark, zOrder: mark.y }, 300, 'linear', null, ARRIVAL_MS + 500);
    }
    clock.after(ARRIVAL_MS, this, () => GameData.facade.sendNotification('HIDE_ADVENTURE_HEROES'));
    clock.after(READY_MS, this, this.onHeroOnMarks);
  }

  /** Puts the target's heroes on their marks. */
  private placeHeroes(): void {
    // Also runs when the target changes, so the former target's heroes are removed first. The new
    // ones then stand on their marks at once, without the walk of the opening.
    for (const hero of this.heroViews) hero.destroy();
    // Heroes beyond the six places are dropped, which keeps every PLACES[index] in this class
    // within range.
    this.heroViews = GameData.AdventureProxy.targetHeroIDs.slice(0, PLACES.length).map((id, index) => {
      const { x, y } = PLACES[index]!.mark;
      const hero = this.box_actionarea.addChild(new AdventureHeroView());
      // The second argument counts on from SIDE_SIZE + 1, so none of these heroes gets a number
      // that is SIDE_SIZE or lower.
      hero.init(id, SIDE_SIZE + 1 + index);
      return Object.assign(hero, { x, y, zOrder: y, isHideHp: true });
    });
    // Keeps the name, level and avatar in the header in step with the heroes just placed.
    this.box_picker.refreshView();
  }

  private onHeroOnMarks(): void {
    const { GuideProxy } = GameData;
    // The button was laid out with the mouse disabled, so both the flag and the button open here
    // together.
    this.canAttack = this.btn_attack.mouseEnabled = true;
    const isTutorialOn = GameTool.GUIDE_FLAG && GameTool.NORMAL_GUIDE_FLAG;
    if (isTutorialOn && !GuideProxy.hasFinishGuide(GuideId.Rescue))
      GuideProxy.startupSpecialGuide(this.btn_attack, { isOptional: false });
  }

  private selectTarget(target_id: PlayerId): void {
    // Refuses a choice before the cannon is ready, after the shot, and when the target would stay
    // the same. Nothing on screen changes here: the heroes are replaced when the target
    // notification reaches the mediator.
    if (!this.canAttack || target_id === GameData.AdventureProxy.adventureTargetInfo.id) return;
    SocketManager.sendMsg('c2s_adventure_select_target_request', { target_id });
  }

  refreshHeroViews(): void {
    // The handler is called by the scene switch, by which time this view may have been destroyed;
    // placing heroes into it must then be skipped.
    UIManager.startup('SwitchSceneView', { switchHandler: () => this.destroyed || this.placeHeroes() });
  }

  private onBtnAttackClick(): void {
    if (!this.canAttack) return;
    // Cleared before the request goes out, so that a second click, or a change of target, cannot
    // slip in while the answer is awaited.
    this.canAttack = false;
    requestFinish(this, () => this.calResult());
  }

  private calResult(): void {
    const { AdventureProxy, SoundProxy } = GameData;
    SoundProxy.playSound(ResManifest.shipFireSound);
    SoundProxy.playSound(AdventureProxy.isWin ? ResManifest.greatResultSound : ResManifest.goodResultSound);
    this.playCannon('hit');
    // On a loss the shield timeline runs 75 frames at 24 fps, about 3.1 s, so the result message
    // appears while the shield is still showing.
    clock.after(SHOT_FLIGHT_MS, this, AdventureProxy.isWin ? this.blowUpHeroes : () => this.showShieldAni.play());
    clock.after(SHOT_FLIGHT_MS + RESULT_DELAY_MS, this, this.showResult);
  }

  private blowUpHeroes(): void {
    // The screen's diagonal, so a hero is thrown clear of the screen whatever the angle. For 720
    // by 1280 it is about 1469.
    const distance = Math.hypot(UIManager.realW, UIManager.realH);
    // splice(0) takes the heroes out of the list, so each is destroyed by his own tween and not a
    // second time by placeHeroes.
    for (const hero of this.heroViews.splice(0)) {
      const angle = Math.random() * 2 * Math.PI;
      const [x, y] = [hero.x + distance * Math.cos(angle), hero.y + distance * Math.sin(angle)];
      const goals = { x, y, alpha: 0, rotation: 360 + Math.random() * 360 };
      // The walk to the mark ends 1800 ms after the opening, yet a shot is possible from 1300 ms.
      // Left running, it would pull against the flight.
      tweens.stop(hero);
      tweens.to<Node>(hero, goals, BLOW_AWAY_MS, 'exponentialOut', () => hero.destroy());
    }
    this.box_picker.attackAni.play();
    this.showTip();
    clock.after(CATCH_DELAY_MS, this, this.playCatch);
  }

  private showTip(): void {
    // A won raid may still catch nobody, which leaves catchEmployee empty. The tip then shows the
    // defeat banner and a grey text, though the heroes are blown away all the same.
    const { catchEmployee: caught, adventureTargetInfo: target } = GameData.AdventureProxy;
    this.img_success.visible = !!caught;
    this.img_defeat.visible = this.lab_tip.gray = !caught;
    if (!caught) this.lab_tip.text = `${target.name}甜品屋内没有伙计`;
    else this.lab_tip.text = isSelf(caught.id) ? '恭喜你！成功赎回自己' : `恭喜你！成功抓取${caught.name}`;
    this.box_tip.visible = true;
    tweens.from(this.box_tip, { centerX: -800, alpha: 0 }, 500, 'linear', null, 200);
  }

  private playCatch(): void {
    const { catchEmployee: caught, adventureTargetInfo: target } = GameData.AdventureProxy;
    const { box_picker, btn_work } = this;
    const { box_avatar, lab_lv, box_ani, winAni } = box_picker;
    box_avatar.visible = lab_lv.visible = false;
    box_ani.visible = true;
    // With nobody caught, the target's own avatar makes the hop and stays in the header.
    (caught ?? target).setAvatar(box_ani.img_avatar);
    winAni.play();
    if (!caught) return;
    // box_ani is placed in the picker's coordinates and the button is not, so the middle of the
    // button goes through stage coordinates.
    const { x, y } = box_picker.fromStage(btn_work.toStage(new Point(btn_work.width / 2, btn_work.height / 2)));
    // The delay of 500 ms is the length of winAni, 12 frames at 24 fps. Both drive y, so the
    // flight has to wait until the hop is over.
    tweens.to<Node>(box_ani, { x, y, scaleX: 0, scaleY: 0 }, 500, 'linear', null, 500);
  }

  private showResult(): void {
    const { AdventureProxy, MessageProxy } = GameData;
    const gold = AdventureProxy.getRewardGold();
    const [eventID, params] = AdventureProxy.isWin
      ? winMessage()
      : [MessageEventID.ATTACK_FAIL, [AdventureProxy.adventureTargetInfo.name, SystemID.GOLD, gold]];
    // Only a win goes through addMsg; the push message below is sent for both results, and its
    // callback closes the screen and bursts the coins.
    if (AdventureProxy.isWin) MessageProxy.addMsg(eventID, params);
    MessageProxy.addPushMsg(eventID, null, params, () => {
      UIManager.shutdown(this);
      UIManager.showGoldSplash(gold);
    });
  }
}

/**
 * Picks the message by who was caught. Nobody is tested first because the later cases read
 * caught.id. The parameters are the target's name, then the worker's name in the last case only,
 * then the loot.
 */
function winMessage(): [eventID: number, params: (string | number)[]] {
  const { catchEmployee: caught, adventureTargetInfo: target, goldMul } = GameData.AdventureProxy;
  const loot = lootParams(raidLoot(GameData.tables, GameData.UserProxy.userInfo.lv, goldMul));
  if (!caught) return [MessageEventID.RAID_CAUGHT_NOBODY, [target.name, ...loot]];
  if (isSelf(caught.id)) return [MessageEventID.RAID_FREED_SELF, [target.name, ...loot]];
  if (caught.id === target.id) return [MessageEventID.RAID_CAUGHT_TARGET, [target.name, ...loot]];
  return [MessageEventID.RAID_CAUGHT_WORKER, [target.name, caught.name, ...loot]];
}

export class AttackFriendViewMediator extends TargetEventMediator<AttackFriendView> {
  override interests = [on('s2c_adventure_target_info_notify', () => this.view.refreshHeroViews())];
}

/**
 * Adds the screen's name to the UIManager's typed list of screens.
 */
declare module '../../ui/UIManager.ts' {
  interface Screens {
    AttackFriendView: object;
  }
}
