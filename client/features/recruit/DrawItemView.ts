/*
 * Draws the card of one park and lets a tap on it ask for a draw. The fixed looks come from PARKS,
 * while the price, the free draw and the waiting time are read from DrawProxy each time show is
 * called. The card keeps no state of its own, so calling show again is how it is refreshed, and it
 * may be given another park each time.
 */
import { Pool } from '../../../common/rules/recruit.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { mark } from '../../ui/badges.ts';
import { onColor } from '../../ui/common/styles.ts';
import { getHeroQuality, getItemIcon, getPlanetMini } from '../../ui/res/paths.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

/** Each park's picture, its planet, and the best quality that it may give or surely gives. */
const PARKS: Readonly<Record<number, { skin: string; planet: number; quality: number; promise: string }>> = {
  [Pool.Clowns]: { skin: 'res/draw/leyuan-xiaochou.png', planet: 10, quality: 2, promise: '最高出' },
  [Pool.Forest]: { skin: 'res/draw/leyuan-senlin.png', planet: 9, quality: 3, promise: '最高出' },
  [Pool.Ocean]: { skin: 'res/draw/leyuan-haiyang.png', planet: 3, quality: 3, promise: '必出' },
};

/**
 * ENOUGH and SHORT set the same two properties, so assigning one fully undoes the other when the
 * card is refreshed.
 */
const ENOUGH = { color: '#ffffff', strokeColor: onColor(30).strokeColor };
const SHORT = { color: '#f20606', strokeColor: '#ffffff' };
/**
 * The scale of the planet by key frame. It shrinks to 97% at 30 and is back at 1 at 60, so the
 * loop restarts without a jump.
 */
const BREATH = { 0: 1, 30: 0.97, 60: 1 };
/**
 * Shared by the layout and its button, so the whole card can be tapped.
 */
const SIZE = { width: 672, height: 310 };

const DrawItemUI = layout(
  'ui.components.DrawItemUI',
  {
    box_draw: scaleButton(SIZE, {
      img_gradeBg: image({ skin: 'res/draw/leyuan-xiaochou.png' }),
      img_planet: image({ x: 120, y: 146, width: 164, height: 180, anchorX: 0.5, anchorY: 0.5 }),
      lab_limit: label({ ...onColor(28), right: 544, y: 249 }),
      img_quality: image({ x: 174, y: 264, anchorX: 0.5, anchorY: 0.5 }),
      lab_cats: label({ text: '喵喵', ...onColor(28), x: 220, y: 249 }),
      box_cost: box(
        { x: 420, y: 240, width: 230, height: 50 },
        {
          lab_cost: label({ text: '消耗', ...onColor(28), y: 9 }),
          img_icon: image({ x: 62, y: -2, width: 52, height: 52 }),
          lab_num: label({ ...onColor(30), x: 120, y: 8 }),
        },
      ),
      lab_free: label({ text: '本次免费', ...onColor(32), color: '#d6ff8a', centerX: 190, y: 246 }),
      lab_time: label({ ...onColor(26), centerX: -26, y: 196 }),
    }),
  },
  { ...SIZE, timelines: { ani_planetIdle: { loop: true, keys: { img_planet: { scaleX: BREATH, scaleY: BREATH } } } } },
);

/** The card of one park. A tap on it draws. */
export class DrawItemView extends viewOf(() => DrawItemUI) {
  show(type: number): void {
    const { DrawProxy, ItemProxy } = GameData;
    // Each pool number passed in needs an entry in PARKS. DrawView passes all values of Pool, so a
    // new pool must be added there too.
    const { skin, planet, quality, promise } = PARKS[type]!;
    this.img_gradeBg.skin = skin;
    this.img_planet.skin = getPlanetMini(planet);
    this.img_quality.skin = getHeroQuality(quality);
    this.lab_limit.text = promise;
    this.box_draw.clickHandler = () => DrawProxy.onIsDraw(type);

    // Only the first item of the cost is displayed, so the list must not be empty. canDrawFrom
    // checks the whole list.
    const { id, amount } = DrawProxy.getCost(type)[0]!;
    const owned = ItemProxy.getItemCount(id);
    this.img_icon.skin = getItemIcon(id);
    // Owning 3 where 10 are needed shows 3/10 in red, and 10/10 turns white.
    Object.assign(this.lab_num, { text: `${owned}/${amount}` }, owned >= amount ? ENOUGH : SHORT);

    // The card shows the free label, or the cost, or the cost with the time until the next free
    // draw.
    const isFree = DrawProxy.isFree(type);
    this.box_cost.visible = !isFree;
    this.lab_free.visible = isFree;
    // When no free draw is left today the wait is infinite. hasFreeTimes is then false, and
    // formatTime is never given that value.
    this.lab_time.visible = !isFree && DrawProxy.hasFreeTimes(type);
    if (this.lab_time.visible) this.lab_time.text = `${formatTime(DrawProxy.getDetailTime(type))}后免费`;
    mark(this.box_draw, DrawProxy.canDrawFrom(type));
  }
}
