// A figure that can fight. It decides nothing: `BattleManager` tells it what happens, and it shows that with short tweens
// on real time, whatever the battle's speed. During a fight it is a portrait; its skeleton runs in before and cheers after.
import { BattleFieldHeroEffectPos as Anchor, HitType, OccupationType } from '../../../common/enums/battle.ts';
import { GameData } from '../../app/GameData.ts';
import { Point } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { Image } from '../../engine/widgets/image.ts';
import { type BattleHeroInfo, isOffense } from '../../model/BattleInfo.ts';
import {
  AdventureHeroView,
  FEET,
  HEIGHT_PX,
  NAME_GAP_PX,
  PORTRAIT_RISE_PX,
  SKELETON_SCALE,
} from '../common/AdventureHeroView.ts';
import { HeroAction } from '../widgets/hero-actions.ts';
import { BattleMarkView } from './BattleMarkView.ts';
import type { Place } from './StagePlaces.ts';
import { TalismanFlashView } from './TalismanFlashView.ts';

const ACT_MS = 100;
const ACT_PX = 20;
const DODGE_PX = 80;
const HIT_SCALE = 0.92;
const FALL_MS = 1000;
const GRAVE_MS = 1200;
const DASH_PX_PER_MS = 4;
const STEALTH_ALPHA = 0.5;
const RESIZE_MS = 200;
const ABOVE_NAME_PX = 80;
const TALISMAN_RISE_PX = 10;

/** Which way a fighter leans before it strikes, by occupation. */
const WIND_UPS: Readonly<Record<number, readonly [dx: number, dy: number]>> = {
  [OccupationType.WARRIOR]: [-ACT_PX, -ACT_PX],
  [OccupationType.SHOOTER]: [-ACT_PX, 0],
  [OccupationType.WIZARD]: [0, -ACT_PX],
};

/** Each anchor's x in the frame, and its rise above the feet as a share of the body's height. */
const ANCHORS: Readonly<Record<number, readonly [x: number, rise: number]>> = {
  [Anchor.CENTER]: [100, 0.5],
  [Anchor.TOP]: [100, 1],
  [Anchor.TOP_LEFT]: [0, 1],
  [Anchor.TOP_RIGHT]: [200, 1],
  [Anchor.LEFT]: [0, 0.5],
  [Anchor.RIGHT]: [200, 0.5],
  [Anchor.BOTTOM_LEFT]: [0, 0],
  [Anchor.BOTTOM_RIGHT]: [200, 0],
  [Anchor.BOTTOM]: [100, 0],
  [Anchor.ABOVE_NAME]: [100, 1],
  [Anchor.DAMAGE_CENTER]: [100, 0.25],
};

const picture = (skin: string, props: Partial<Image>) => Object.assign(new Image(), { skin }, props);

export class BattleHeroView extends AdventureHeroView {
  currHP = 1;
  currAnger = 0;
  /** Its place in the action area, to which it returns after a dash. */
  originPos: Place = { x: 0, y: 0 };
  readonly box_mark = this.box_entity.addChild(Object.assign(new BattleMarkView(), { centerX: 0, visible: false }));

  private readonly img_shadow = this.box_entity.addChildAt(
    picture('res/common/bg/yingzi.png', { ...FEET, anchorX: 0.5, anchorY: 0.6 }),
    0,
  );
  private box_talisman: TalismanFlashView | null = null;
  /** Exists while the fighter is in a running fight. */
  private img_grave: Image | null = null;
  private record: BattleHeroInfo | undefined;
  /** A wind-up or a recoil is playing, and no other starts meanwhile. */
  private isActing = false;
  private dashGoal: Place | null = null;

  override init(heroID: number, posID = 1): void {
    super.init(heroID, posID);
    this.box_mark.bottom = this.bodyHeight + 2;
    this.img_shadow.scale(this.bodyHeight / HEIGHT_PX);
    this.showSkeleton(true);
  }

  /** The fighter's entry in the record. Setting it, or taking it away, resets HP and anger; a fallen figure grows back. */
  get battleHeroInfo(): BattleHeroInfo | undefined {
    return this.record;
  }
  set battleHeroInfo(record: BattleHeroInfo | undefined) {
    this.record = record;
    this.showHP(record?.initHp ?? 1);
    this.refreshAnger(record?.initAnger ?? 0);
    this.visible = !this.isDead();
    if (this.box_entity.scaleX !== 1 || this.box_entity.gray) this.growBack();
  }

  isDead(): boolean {
    return this.currHP <= 0;
  }

  goHome(): void {
    const { x, y } = this.originPos;
    this.dashGoal = null;
    this.pos(x, y);
    this.zOrder = y;
  }

  startBattle(): void {
    const grave = picture('res/battlefield/mubei.png', { ...FEET, anchorX: 0.5, anchorY: 0.92, visible: false });
    this.img_grave ??= this.addChildAt(grave, 0);
    this.shrinkToPortrait();
    this.setMarkBox(true);
  }

  battleOver(): void {
    this.img_grave?.destroy();
    this.img_grave = null;
    tweens.stop(this.img_hero);
    this.img_hero.alpha = 1;
    this.showSkeleton(true);
    this.setMarkBox(false);
    this.action = HeroAction.STAND;
    this.act();
  }

  /** The portrait of a cat with a tall hat is smaller than its skeleton, which takes on that size before it makes way. */
  private shrinkToPortrait(): void {
    const rise = -(this.skeleton?.contentBounds().y ?? 0) * SKELETON_SCALE;
    this.resizeSkeleton(rise > PORTRAIT_RISE_PX ? PORTRAIT_RISE_PX / rise : 1, () => this.showSkeleton(false));
  }

  private resizeSkeleton(share: number, done?: () => void): void {
    if (!this.skeleton) return;
    const scale = SKELETON_SCALE * share;
    tweens.stop(this.skeleton);
    tweens.to<Node>(this.skeleton, { scaleX: scale, scaleY: scale }, RESIZE_MS, 'linear', done);
  }

  /** A figure without a skeleton is always its portrait. */
  showSkeleton(isWanted: boolean): void {
    const isPortrait = !isWanted || !this.skeleton;
    if (isWanted) this.resizeSkeleton(1);
    if (this.skeleton) this.skeleton.visible = !isPortrait;
    if (isPortrait) this.showPortrait();
    this.img_hero.visible = this.img_shadow.visible = isPortrait;
  }

  cheer(): void {
    this.action = Math.random() < 0.5 ? HeroAction.IDLE1 : HeroAction.IDLE2;
    this.act();
  }

  refreshHP(value: number): void {
    const wasAlive = !this.isDead();
    this.showHP(value);
    if (wasAlive && this.isDead()) this.actDie();
  }

  refreshAnger(value: number): void {
    this.currAnger = value;
    this.box_mark.showAnger(value);
  }

  /** Leans back for `ms`. A hit that lands meanwhile still shows. */
  actAttack(ms: number): void {
    if (this.isActing) return;
    const [dx, dy] = WIND_UPS[GameData.RoleProxy.getRoleTemplate(this.heroID)?.occupation ?? 0] ?? [0, 0];
    this.sway(dx, dy, 1, ms - ACT_MS);
  }

  actHit(hitType: number): void {
    if (this.isActing) return;
    const back = isOffense(this.posID) ? -1 : 1;
    if (hitType === HitType.DODGE) this.sway(back * DODGE_PX, 0, 1, 2 * ACT_MS);
    else this.sway(back * ACT_PX, 0, HIT_SCALE, 2 * ACT_MS);
    this.isActing = true;
  }

  actStealth(toStealth: boolean): void {
    tweens.stop(this.img_hero);
    tweens.to<Node>(this.img_hero, { alpha: toStealth ? STEALTH_ALPHA : 1 }, ACT_MS);
  }

  /** Flashes a talisman above the head; 0 is none. */
  actTalisman(talismanID: number): void {
    if (!talismanID) return;
    this.box_talisman ??= this.box_entity.addChild(new TalismanFlashView());
    this.box_talisman.pos(FEET.x, FEET.y - this.bodyHeight - TALISMAN_RISE_PX).flash(talismanID);
  }

  actDie(): void {
    const { box_entity, img_grave } = this;
    tweens.stop(box_entity);
    Object.assign(box_entity, { gray: true, alpha: 0.5 });
    tweens.to<Node>(box_entity, { alpha: 0, visible: false }, FALL_MS, 'strongInOut');
    tweens.to<Node>(box_entity, { scaleX: 0, scaleY: 0 }, FALL_MS, 'elasticInOut', () => this.goHome());
    if (!img_grave) return;
    tweens.stop(img_grave);
    Object.assign(img_grave, { visible: true, alpha: 0 }).scale(1, 0);
    tweens.to<Node>(img_grave, { alpha: 1 }, GRAVE_MS, 'strongInOut');
    tweens.to<Node>(img_grave, { scaleY: 1 }, GRAVE_MS, 'elasticInOut');
  }

  actRevive(): void {
    if (!this.img_grave) return;
    this.visible = true;
    this.growBack();
    tweens.stop(this.img_grave);
    tweens.to<Node>(this.img_grave, { alpha: 0, visible: false }, FALL_MS, 'strongInOut');
  }

  /** Dashes in a straight line to a point of the action area. */
  jump(goal: Place): void {
    this.dashGoal = goal;
  }

  override update(ms: number): void {
    const goal = this.dashGoal;
    if (!goal) return;
    const { x, y } = this;
    const share = Math.min(1, (ms * DASH_PX_PER_MS) / Math.hypot(goal.x - x, goal.y - y));
    this.pos(x + (goal.x - x) * share, y + (goal.y - y) * share);
    this.zOrder = this.y;
    if (share === 1) this.dashGoal = null;
  }

  /** A `BattleFieldHeroEffectPos` in the figure's own coordinates. An unknown one is the centre. */
  getEffectPoint(anchor: number): Point {
    const [x, rise] = ANCHORS[anchor] ?? ANCHORS[Anchor.CENTER]!;
    return new Point(x, FEET.y - rise * this.bodyHeight - (anchor === Anchor.ABOVE_NAME ? ABOVE_NAME_PX : 0));
  }

  getStagePoint(anchor: number): Point {
    return this.toStage(this.getEffectPoint(anchor));
  }

  private showHP(value: number): void {
    this.currHP = value;
    this.box_mark.showHp(value / (this.record?.hp || 1));
  }

  private setMarkBox(inBattle: boolean): void {
    this.box_mark.visible = inBattle;
    this.lab_heroname.bottom = this.bodyHeight + (inBattle ? this.box_mark.height : NAME_GAP_PX);
  }

  private growBack(): void {
    const { box_entity } = this;
    tweens.stop(box_entity);
    Object.assign(box_entity, { gray: false, visible: true });
    tweens.to<Node>(box_entity, { alpha: 1 }, FALL_MS, 'strongInOut');
    tweens.to<Node>(box_entity, { scaleX: 1, scaleY: 1 }, FALL_MS, 'elasticInOut');
  }

  /** Moves the figure off its feet point, and back again from `backAtMs` on. */
  private sway(dx: number, dy: number, scale: number, backAtMs: number): void {
    const { box_hero } = this;
    const facing = Math.sign(box_hero.scaleX);
    const rest = () => {
      this.isActing = false;
    };
    tweens.stop(box_hero);
    tweens.to<Node>(box_hero, { x: FEET.x + dx, y: FEET.y + dy, scaleX: facing * scale, scaleY: scale }, ACT_MS);
    tweens.to<Node>(box_hero, { ...FEET, scaleX: facing, scaleY: 1 }, ACT_MS, 'linear', rest, backAtMs);
  }
}
