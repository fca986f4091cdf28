import { getSystemType } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { type Callback, call } from '../../engine/core/handler.ts';
import { image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getCatMiaow, getHeroAnim, getHeroPath } from '../res/paths.ts';
import { HeroAnimation } from '../widgets/HeroAnimation.ts';
import { HeroAction } from '../widgets/hero-actions.ts';
import { type Animation, PoolManager } from '../widgets/PoolManager.ts';

/** Where the hero's feet stand within the view. */
export const FEET = { x: 200, y: 580 };

const HeroAniItemUI = layout('ui.Common.HeroAniItemUI', { img_hero: image() }, { width: 400, height: 600 });

/** Sent whenever a hero's animation has loaded and can be shown. */
const HeroAniItemViewEvent = { LOAD_COMPELET: 'LOAD_COMPELET' } as const;

const anyIdle = () => (Math.random() > 0.5 ? HeroAction.IDLE1 : HeroAction.IDLE2);

/** A large animated hero that plays a funny idle clip when tapped. */
export class HeroAniItemView extends viewOf(() => HeroAniItemUI) {
  private hero: Animation | null = null;
  private greets = false;
  private clickHandler: Callback | null = null;

  protected override createChildren(): void {
    this.on('click', this, this.onClick);
  }

  /** Shows a hero. With `isAuto` it plays an idle clip on loading, and taps go to `clickHandler` instead. */
  reset(heroID: number, isAuto = false, clickHandler: Callback | null = null): void {
    this.greets = isAuto;
    this.clickHandler = clickHandler;
    PoolManager.recoverSkeleton(this.hero);
    this.hero = null;
    // Monsters have a still picture only.
    if (GameTool.EnableSkeleton && getSystemType(heroID) !== 'MONSTER') this.loadSkeleton(heroID);
    else this.showPortrait(heroID);
  }

  /** Plays a random idle clip unless one is already playing. Returns whether it did. */
  act(): boolean {
    if (HeroAnimation.getAction(this.hero) !== HeroAction.STAND) return false;
    HeroAnimation.play(this.hero!, anyIdle());
    return true;
  }

  protected override onDestroy(): void {
    PoolManager.recoverSkeleton(this.hero);
  }

  private loadSkeleton(heroID: number): void {
    const hero = PoolManager.getSkeleton(getHeroAnim(heroID), () => {
      if (hero !== this.hero) return;
      HeroAnimation.play(hero, this.greets ? anyIdle() : HeroAction.STAND, !this.greets);
      GameData.facade.sendNotification(HeroAniItemViewEvent.LOAD_COMPELET);
    });
    this.hero = this.img_hero.addChild(hero.scale(2).pos(FEET.x, FEET.y));
    hero.on('stopped', this, this.stand);
  }

  private showPortrait(heroID: number): void {
    const { res_id = heroID } = GameData.RoleProxy.getRoleTemplate(heroID) ?? {};
    Object.assign(this.img_hero.scale(2.6).pos(FEET.x, FEET.y), {
      skin: getHeroPath(res_id),
      anchorX: 0.5,
      anchorY: 0.95,
    });
  }

  private stand(): void {
    if (this.hero) HeroAnimation.play(this.hero, HeroAction.STAND, true);
  }

  private onClick(): void {
    if (this.greets) call(this.clickHandler);
    else if (this.act()) GameData.SoundProxy.playSound(getCatMiaow());
  }
}

declare module '../../facade/facade.ts' {
  interface Notifications {
    LOAD_COMPELET: undefined;
  }
}
