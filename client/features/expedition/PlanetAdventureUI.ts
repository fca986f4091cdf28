/*
 * Lays out the planet adventure's scene: three boss nodes and a chest on the map, a status board
 * with the run's stars and bonuses, and the buttons around them. A node's own view switches
 * between the boss and the stamp with stars. The rest is plain layout that the screen built on it
 * fills in, including positions and visibility that depend on live data.
 */
import { PLANET_CHEST, PLANET_TOPS } from '../../../common/expedition-map.ts';
import { SystemID } from '../../../common/ids.ts';
import { MAX_STARS } from '../../../common/rules/dungeon.ts';
import type { CheckPointInfo } from '../../../common/tables/dungeon.ts';
import { box, image, label, movie, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { background, SCENE, sideButton, topBar } from '../../ui/common/scene-controls.ts';
import { showStars, stars } from '../../ui/common/stars.ts';
import { board, onColor, onPaper, TEXT_POWER } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getHeroPath, getItemIcon } from '../../ui/res/paths.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { chest, smallStar } from './controls.ts';
import { BonusTotalsView } from './planet-bonuses.ts';

/** The boss's feet are at the bottom middle of this box. */
const BOSS = { width: 220, height: 230 };
/**
 * At 30 frames a second the cycle takes 4 seconds, with its peak after 2. The first and last
 * values are equal, so the loop has no jump.
 */
const BREATH = { 0: 0.95, 60: 1.02, 120: 0.95 };

/**
 * The picture's anchor lies near its bottom edge, so the breathing scales the boss upwards and
 * sideways while its feet stay almost in place.
 */
const PlanetAdventureItemUI = layout(
  'ui.PlanetAdventure.PlanetAdventureItemUI',
  {
    btn_challenge: scaleButton(BOSS, {
      img_hero: image({ x: BOSS.width / 2, y: BOSS.height, anchorX: 0.5, anchorY: 0.95 }),
    }),
    img_pass: image({ skin: 'res/planetadventure/defeat.png', centerX: 0, y: BOSS.height - 176 }),
    ani_fighting: movie({ x: BOSS.width / 2, y: -10, mouseEnabled: false }),
    lab_name: label({ ...onColor(34), centerX: 0, y: BOSS.height + 26 }),
    list_star: stars(1, { centerX: 0, y: BOSS.height + 20 }),
  },
  {
    ...BOSS,
    timelines: { breathAni: { fps: 30, loop: true, keys: { img_hero: { scaleX: BREATH, scaleY: BREATH } } } },
  },
);

/** One checkpoint: its boss until it is beaten, and then a stamp and the stars won. */
class PlanetAdventureItemView extends viewOf(() => PlanetAdventureItemUI) {
  protected override createChildren(): void {
    const { url, atlas } = ResManifest.planetAdventureSwf;
    this.ani_fighting.load(url, atlas);
    this.breathAni.play();
  }

  /**
   * `starsWon` alone decides between the two looks. With 0 stars the boss and its name show, plus
   * the fighting animation if this is the current checkpoint; with 2 stars the stamp and the star
   * row replace them. A won checkpoint shows no fighting animation even if it is passed as
   * current.
   */
  show({ name, icon }: CheckPointInfo, starsWon: number, isCurrent: boolean): void {
    const isWon = starsWon > 0;
    this.img_pass.visible = this.list_star.visible = isWon;
    this.btn_challenge.visible = this.lab_name.visible = !isWon;
    this.ani_fighting.visible = isCurrent && !isWon;
    this.img_hero.skin = getHeroPath(icon);
    this.lab_name.text = name;
    showStars(this.list_star, starsWon, MAX_STARS);
  }
}

/**
 * The map gives the point where the boss stands, while a view is placed by its top left corner. A
 * point at (300, 500) therefore puts the 220 by 230 box at (190, 270). The index must exist in
 * `PLANET_TOPS`.
 */
function node(index: number) {
  const { x, y } = PLANET_TOPS[index]!;
  return view(() => PlanetAdventureItemView, { x: x - BOSS.width / 2, y: y - BOSS.height });
}

const starLine = (x: number) => ({ x, y: 30, gap: 4, align: 'middle' }) as const;
const starCount = () => label(onPaper(26, TEXT_POWER));

/**
 * Two parts rely on the screen's code. `lab_free` and `row_cost` share the centre of `box_price`,
 * so one must be hidden while the other shows. `box_star3` has no x here, because its place
 * depends on the width of the text in `lab_status`.
 */
export const PlanetAdventureUI = layout('ui.PlanetAdventure.PlanetAdventureUI', {
  img_sky: background('res/scenebg/xingqiutanxian.jpg'),
  box_map: box(SCENE, { box_reward: chest(PLANET_CHEST), box_node2: node(2), box_node1: node(1), box_node0: node(0) }),
  box_status: image(
    { ...board, width: 456, height: 250, left: 4, bottom: 8 },
    {
      row_best: row(starLine(26), {
        lab_bestCaption: label({ ...onPaper(24), text: '最高战绩:' }),
        lab_best: starCount(),
        img_star1: smallStar(),
      }),
      row_curr: row(starLine(234), {
        lab_currCaption: label({ ...onPaper(24), text: '本轮获得:' }),
        lab_curr: starCount(),
        img_star2: smallStar(),
      }),
      lab_status: label({ ...onPaper(24), x: 26, y: 74 }),
      box_star3: box({ y: 70 }, { img_star3: smallStar() }),
      box_property: view(() => BonusTotalsView, { centerX: 0, y: 116 }),
    },
  ),
  btn_reset: scaleButton({ skin: 'res/planetadventure/abandon.png', right: 132, bottom: 14 }),
  box_price: box(
    { width: 120, height: 36, right: 132, bottom: 136 },
    {
      lab_free: label({ ...onColor(24), text: '本次免费', color: '#b6f56a', centerX: 0, centerY: 0 }),
      row_cost: row(
        { centerX: 0, centerY: 0, gap: 2, align: 'middle' },
        { img_cost: image({ skin: getItemIcon(SystemID.MONEY), width: 36, height: 36 }), lab_cost: label(onColor(26)) },
      ),
    },
  ),
  btn_quick: scaleButton({ skin: 'res/planetadventure/sweep.png', right: 8, bottom: 14 }),
  btn_shop: sideButton('res/planetadventure/chongwushangdian.png', 0),
  btn_ranking: sideButton('res/planetadventure/paihangbang.png', 1),
  ...topBar(),
});
