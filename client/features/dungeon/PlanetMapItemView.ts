import { MAP_ROW, PLANET_PLACES, placementOf, ROUTE_TOP_PX } from '../../../common/dungeon-map.ts';
import { TaskStatus } from '../../../common/enums/welfare.ts';
import type { ChapterInfo } from '../../../common/tables/dungeon.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { onColor } from '../../ui/common/styles.ts';
import { TreasureBoxView } from '../../ui/common/TreasureBoxView.ts';
import { intToChinese } from '../../ui/numbers.ts';
import { getPlanetMini } from '../../ui/res/paths.ts';
import { onTap } from '../../ui/widgets/press.ts';

const ITEM = { width: 320, height: 300 };
/** The centre of the planet's ball within the item. */
const BALL = { x: 160, y: 150 };
const ROUTE_FADE_MS = 200;
const stamp = (name: string) => image({ skin: `res/common/icon/${name}.png`, x: 196, y: 150 });
const breath = { 0: [1.2, 'sineInOut'], 30: [1.17, 'sineInOut'], 60: 1.2 } as const;

const PlanetMapItemUI = layout(
  'ui.Dungeon.PlanetMapItemUI',
  {
    img_line: image({ y: ROUTE_TOP_PX, mouseEnabled: false }),
    box_planet: box(ITEM, {
      box_fall: box(
        { ...ITEM, x: BALL.x, y: BALL.y, pivotX: BALL.x, pivotY: BALL.y },
        {
          img_halo: image({ skin: 'res/planetmap/halo.png', x: BALL.x, y: BALL.y, anchorX: 0.5, anchorY: 0.5 }),
          img_planet: image({ x: BALL.x, y: BALL.y - 36, width: 200, height: 220, anchorX: 0.5, anchorY: 0.5 }),
          img_lock: image({ skin: 'res/common/icon/suo.png', centerX: 50, y: 172, width: 66, height: 66 }),
          box_pass: box(
            { fill: true },
            {
              img_plate: image(
                { skin: 'res/planetmap/xingqiudi.png', centerX: 0, y: 214 },
                {
                  lab_name: label({ ...onColor(28), centerX: 0, y: 8 }),
                  row_stars: row(
                    { centerX: 0, y: 45, gap: 4, align: 'middle' },
                    {
                      img_star: image({ skin: 'res/common/icon/xingxing.png', width: 30, height: 30 }),
                      lab_num: label(onColor(24)),
                    },
                  ),
                },
              ),
              img_chapter: image(
                { skin: 'res/planetmap/xingqiudi1.png', sizeGrid: '20,14,24,16', x: 18, y: 44 },
                {
                  lab_chapter: label({ ...onColor(22), width: 28, wordWrap: true, align: 'center', centerX: 0, y: 14 }),
                },
              ),
              img_pass: stamp('tongguan'),
              img_perfect: stamp('wanmei'),
              box_reward: view(() => TreasureBoxView, { x: 200, y: 6, mouseEnabled: false }),
            },
          ),
        },
      ),
    }),
  },
  {
    ...MAP_ROW,
    timelines: {
      ani_planetIdle: { fps: 30, keys: { img_planet: { scaleX: breath, scaleY: breath } } },
      fallAni: {
        fps: 60,
        keys: {
          box_fall: {
            y: { 0: BALL.y - 144, 6: BALL.y, 9: BALL.y - 44, 12: BALL.y },
            alpha: { 0: 0, 6: 1 },
            rotation: { 0: 0, 6: 0, 9: -5, 12: 0 },
          },
        },
      },
    },
  },
);

export interface PlanetRow {
  readonly chapter: ChapterInfo;
  /** The chapter's position in its kind, from 0. */
  readonly index: number;
  readonly isReached: boolean;
  /** The chapter that the player has to win next. */
  readonly isNext: boolean;
}

/** One row of the chapter map: a planet, and the route that leads up to it from the row beneath. */
export class PlanetMapItemView extends viewOf(() => PlanetMapItemUI) {
  /** Unset in the empty rows at the ends of the list. */
  planet: PlanetRow | undefined;
  tapHandler: (() => void) | undefined;

  protected override createChildren(): void {
    onTap(this.box_planet, () => this.tapHandler?.());
  }

  /** With a delay, the row stays empty for so long, and then the planet drops in. */
  show(planet: PlanetRow | undefined, delayMs?: number): void {
    this.planet = planet;
    clock.cancel(this, this.dropIn);
    tweens.stop(this.img_line);
    this.fallAni.index = this.fallAni.count - 1;
    this.box_planet.visible = !!planet && delayMs === undefined;
    this.img_line.alpha = Number(this.box_planet.visible);
    this.img_line.visible = !!planet?.index;
    if (!planet) return;
    if (delayMs !== undefined) clock.after(delayMs, this, this.dropIn);

    const { chapter, index, isReached, isNext } = planet;
    const { x, y } = PLANET_PLACES[placementOf(index)]!;
    this.box_planet.pos(x - BALL.x, y - BALL.y);
    this.box_planet.mouseEnabled = isReached;
    if (index) this.img_line.skin = `res/planetmap/route/${placementOf(index - 1) + 1}${isReached ? '-1' : ''}.png`;
    this.img_planet.skin = getPlanetMini(chapter.icon);
    this.img_planet.gray = this.img_lock.visible = !isReached;
    this.img_halo.visible = isNext;
    this.box_pass.visible = isReached;
    this.ani_planetIdle.index = 0;
    if (isReached) this.showProgress(chapter, index);
  }

  private showProgress({ id, name }: ChapterInfo, index: number): void {
    const { DungeonProxy } = GameData;
    const { stars, maxStars, boxes } = DungeonProxy.getChapterStars(id);
    this.ani_planetIdle.play(0, true);
    this.lab_name.text = name;
    this.lab_num.text = `${stars}/${maxStars}`;
    this.lab_chapter.text = `第${intToChinese(index + 1)}章`;
    this.img_chapter.height = this.lab_chapter.height + 40;
    this.img_perfect.visible = stars === maxStars;
    this.img_pass.visible = stars < maxStars && DungeonProxy.isChapterPassed(id);
    this.box_reward.visible = boxes.some(({ status }) => status === TaskStatus.FinishNotRewarded);
    this.box_reward.setState(this.box_reward.visible ? TaskStatus.FinishNotRewarded : TaskStatus.Running);
  }

  private dropIn(): void {
    this.box_planet.visible = true;
    this.fallAni.play();
    tweens.to(this.img_line, { alpha: 1 }, ROUTE_FADE_MS);
  }
}
