// The popup that compares a hero or a piece of equipment before and after it gained a star or a step.
import { getSystemType } from '../../../common/ids.ts';
import { equipStatistics } from '../../../common/rules/equipment.ts';
import type { Statistics } from '../../../common/rules/player.ts';
import { heroStatistics } from '../../../common/rules/statistics.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { player } from '../../model/player.ts';
import { ResManifest } from '../res/manifest.ts';
import { screen } from '../Screen.ts';
import { UIManager } from '../UIManager.ts';
import { GetItemRenderView } from './GetItemRenderView.ts';
import { shade, tapToCloseHint } from './styles.ts';

/** The duration of the opening movement. Each star and each row then takes `STEP_MS`. */
const INTRO_MS = 300;
const STEP_MS = 200;
/** The delay between the starts of two rows. */
const ROW_DELAY_MS = 100;
/** The speed at which stars slide in. */
const STAR_PX_PER_MS = 0.5;
/** Wider rows of stars are scaled down to this width. */
const MAX_STARS_WIDTH_PX = 280;

const figure = (x: number, color: string) =>
  row(
    { x, centerY: 0, gap: 10, align: 'middle' },
    { img_attribute: image(), lab_value: label({ font: '6-export', fontSize: 40, color }) },
  );
const UpgradeSuccessItemUI = layout(
  'ui.Common.UpgradeSuccessItemUI',
  {
    box_before: figure(4, ''),
    img_arrow: image({ skin: 'res/common/icon/jiantou_1.png', centerX: 0, centerY: 0, scaleX: 0.8, scaleY: 0.8 }),
    box_after: figure(356, '#8ff05a'),
  },
  { width: 600, height: 58 },
);
class UpgradeSuccessItem extends viewOf(() => UpgradeSuccessItemUI) {
  show(icon: string, before: number, after: number): void {
    const sides = [
      [this.box_before, before],
      [this.box_after, after],
    ] as const;
    for (const [side, value] of sides) {
      side.in.img_attribute.skin = icon;
      // Computed statistics may have fractions; only the displayed text is rounded.
      side.in.lab_value.text = `${Math.round(value)}`;
    }
  }
}

const star = () => image({ skin: 'res/common/icon/xingxing.png' });
/**
 * The anchor keeps the row centred on `x` however many stars it holds, and also when it is scaled
 * down.
 */
const stars = (x: number) => list(star(), { repeatY: 1, gap: 6, x, y: 462, anchorX: 0.5 });
/**
 * A `scaleX` of -1 mirrors the picture, so one file serves both sides: 60 and 660 lie equally far
 * from the edges of the 720 px box.
 */
const ornament = (x: number, scaleX: number) => image({ skin: 'res/upgradesuccess/shilian.png', x, y: 262, scaleX });

const UpgradeSuccessUI = layout('ui.Common.UpgradeSuccessUI', {
  box_bg: box({}, { img_dark: shade(0.8) }),
  box_view: box(
    {},
    {
      box_result: box(
        { width: 720, height: 900, centerX: 0, centerY: 0 },
        {
          img_light: image({ skin: 'res/effect/texiao.png', x: 360, y: 280, anchorX: 0.5, anchorY: 1 }),
          img_text: image({
            skin: 'res/upgradesuccess/shengjichengg.png',
            x: 360,
            y: 190,
            anchorX: 0.5,
            anchorY: 0.5,
          }),
          img_left: ornament(60, 1),
          img_right: ornament(660, -1),
          box_icon1: view(() => GetItemRenderView, { x: 121, y: 290, scaleX: 1.2, scaleY: 1.2 }),
          img_arrow: image({ skin: 'res/common/icon/jiantou_1.png', centerX: 0, y: 346 }),
          box_icon2: view(() => GetItemRenderView, { x: 441, y: 290, scaleX: 1.2, scaleY: 1.2 }),
          list_star1: stars(200),
          list_star2: stars(520),
          list_property: list(() => UpgradeSuccessItem, { columns: 1, gap: 8, centerX: 0, y: 540 }),
        },
      ),
      box_hint: tapToCloseHint(420),
    },
  ),
});

/**
 * The meaning of `oldValue` and `newValue` depends on `id`: star counts for a hero, template ids
 * for a piece of equipment.
 */
export class UpgradeSuccessView extends screen(() => UpgradeSuccessUI)<{
  id: number;
  oldValue: number;
  newValue: number;
}> {
  protected override onOpened(): void {
    const [before, after] = this.compared();
    // Only the array's length matters, as it sets the number of stars; the zeros are fillers.
    this.list_star1.array = Array(before.stars).fill(0);
    this.list_star2.array = Array(after.stars).fill(0);
    this.box_icon1.setItem(before.id, 0, { noTip: true });
    this.box_icon2.setItem(after.id, 0, { noTip: true });
    const rows = [
      ['gongji-1', 'atk'],
      ['fanyu-1', 'def'],
      ['xue-1', 'hp'],
    ] as const;
    this.list_property.show(rows, (cell, [icon, key]) =>
      cell.show(`res/common/icon/${icon}.png`, before.statistics[key], after.statistics[key]),
    );
    GameData.SoundProxy.playSound(ResManifest.lvUpSound);
    // Comes after the lists are filled, because the animation measures the star rows and later
    // walks through the cells.
    this.appear(after.stars);
  }

  /** The states before and after, computed from the parameters because the models may not be updated yet. */
  private compared(): readonly { id: number; stars: number; statistics: Statistics }[] {
    const { tables, RoleProxy, EquipProxy } = GameData;
    const { id, oldValue, newValue } = this.params;
    // Any id that is not a hero's is treated as equipment.
    if (getSystemType(id) === 'HERO') {
      const hero = RoleProxy.getHero(id)!;
      // Each state is a copy with only the star replaced, so the stored hero stays as it is.
      return [oldValue, newValue].map(star => ({
        id,
        stars: star,
        statistics: heroStatistics(tables, player, { ...hero, star }, true),
      }));
    }
    const equip = EquipProxy.equipInfoDic.get(id)!;
    // A piece changes its template when it is upgraded, so the two icons get different ids, and
    // the star count is read from each template. A hero keeps one id on both sides.
    return [oldValue, newValue].map(tplId => ({
      id: tplId,
      stars: tables.equipment_basics.templates.get(tplId)?.star ?? 0,
      statistics: equipStatistics(tables, { ...equip, tplId }),
    }));
  }

  /**
   * Runs the opening as a timeline: title and icons first, then the stars, then the statistics.
   * With three new stars, the stars start at 300 ms and the rows at 300 + 3 * 200 = 900 ms.
   */
  private appear(starCount: number): void {
    const { img_light, img_text, img_arrow, box_icon1, box_icon2, list_star1, list_star2, list_property } = this;
    const small = { scaleX: 0, scaleY: 0 };
    const later = [img_arrow, list_star1, list_star2, list_property];
    for (const each of later) each.visible = false;
    // A row 350 px wide is scaled to 280 / 350 = 0.8; rows that already fit keep their size, since
    // the factor is capped at 1.
    for (const stars of [list_star1, list_star2]) stars.scale(Math.min(1, MAX_STARS_WIDTH_PX / stars.width));

    tweens.from(img_light, small, INTRO_MS, 'backOut');
    tweens.from(img_text, small, STEP_MS, 'linear', null, ROW_DELAY_MS);
    // With the icons laid out at 121 and 441, both start at 281 and move apart to their places.
    const middle = (box_icon1.x + box_icon2.x) / 2;
    for (const cell of [box_icon1, box_icon2]) tweens.from(cell, { x: middle }, INTRO_MS);
    clock.after(INTRO_MS, this, this.showStars);
    clock.after(INTRO_MS + starCount * STEP_MS, this, this.showStatistics);
  }

  private showStars(): void {
    const { img_arrow, list_star1, list_star2 } = this;
    img_arrow.visible = list_star1.visible = list_star2.visible = true;
    // The duration grows with the distance, so all old stars move equally fast: one placed at 100
    // px takes 200 ms, and those further right arrive later.
    for (const star of list_star1.cells) tweens.from(star, { x: 0 }, star.x / STAR_PX_PER_MS);
    for (const [i, star] of list_star2.cells.entries()) {
      star.visible = false;
      // New stars drop in one after another, shrinking from triple size. The third starts at 400
      // ms and settles at 600 ms, just when the statistics are due for three stars.
      clock.after(i * STEP_MS, star, () => {
        star.visible = true;
        star.zoom = 3;
        tweens.to(star, { zoom: 1 }, STEP_MS, 'backInOut');
      });
    }
  }

  private showStatistics(): void {
    const { list_property } = this;
    list_property.visible = true;
    const { cells } = list_property;
    for (const [i, cell] of cells.entries()) {
      // Each row slides in from two of its own widths to the left of its final place, 100 ms after
      // the row above it.
      tweens.from(cell, { x: cell.x - 2 * cell.width }, STEP_MS, 'linear', null, i * ROW_DELAY_MS);
    }
    // Three rows have stopped after 2 * 100 + 200 = 400 ms, but this waits 3 * 200 = 600 ms, which
    // leaves a short pause before a tap counts.
    clock.after(cells.length * STEP_MS, this, this.listenForTouch);
  }

  private listenForTouch(): void {
    // Added only at the end, so that a tap during the animation doesn't trigger this handler and
    // cut it short.
    this.on('click', this, () => UIManager.shutdown(this));
  }
}
