// The layout of the bombardment screen. The scene keeps the design's size and stays in the middle, like the rooftop
// that is drawn beneath it; the currency bar and the button row follow the edges of the window.

import { box, frames, image, label, row, stack } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { background, SCENE, topBar } from '../../ui/common/scene-controls.ts';
import { board, CREAM, onColor, onPaper, TEXT_POWER, textButton } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { maskProgress, scaleButton } from '../../ui/widgets/controls.ts';
import { WorldBossDamageItemView, WorldBossHeroListItemView } from './cells.ts';
import { PlanetView } from './PlanetView.ts';

const EFFECTS = ResManifest.worldbossAtlas;
const MIDDLE = { anchorX: 0.5, anchorY: 0.5 };
const PAGE = { fill: true, mouseThrough: true };
const GLASS = { skin: 'res/worldboss/boli.png', sizeGrid: '24,24,24,24' };
const YELLOW = '#ffe14d';

/** Where the next hero's feet stop on the roof. */
const HERO = { x: 130, y: 1062 };
/** The mouth of the cannon. */
const MUZZLE = { x: 360, y: 770 };

/** For text that keeps changing: a bitmap font is not rasterised anew for each value. */
const counter = (fontSize: number) => ({ ...onColor(fontSize), font: 'counter' });
const curledCat = (interval: number) =>
  frames({ source: EFFECTS.worldbosscat, interval, loop: true, ...MIDDLE, scaleX: 0.8, scaleY: 0.8 });
const roundButton = (name: string, centerX: number) =>
  scaleButton({ skin: `res/worldboss/${name}.png`, centerX, bottom: 8 });
const autoButton = (text: string, color: 'green' | 'blue') =>
  scaleButton({ ...textButton(text, color), labelStyle: { ...onColor(30), centerY: -3 }, width: 184, y: 32 });

/** What only a player who has joined sees. */
const gunnerControls = () => ({
  box_currhero: box({ ...HERO }),
  herotransformAni: frames({
    source: EFFECTS.worldbosstransform,
    x: HERO.x,
    y: HERO.y - 80,
    ...MIDDLE,
    visible: false,
  }),
  box_shell: box({ visible: false }, { catIntoShipAni: curledCat(30) }),
  box_ship: box(
    { x: MUZZLE.x - 130, y: MUZZLE.y, width: 280, height: 300, mouseEnabled: true },
    {
      inspireAni: frames({ source: EFFECTS.worldbossinspire, interval: 60, alpha: 0.6, loop: true, x: -10, y: 20 }),
    },
  ),
  fireAni: frames({ source: EFFECTS.worldbossfire, ...MUZZLE, ...MIDDLE, scaleX: 0.7, scaleY: 0.7, visible: false }),
  box_cursor: image(
    { skin: 'res/worldboss/miaozhun.png', x: MUZZLE.x, y: 1112, ...MIDDLE, scaleX: 1.4, scaleY: 1.4 },
    {
      box_track: box(
        { width: 230, height: 48, centerX: 0, centerY: 0 },
        { img_cursor: image({ skin: 'res/worldboss/guangbiao.png' }) },
      ),
    },
  ),
  box_herolist: image(
    { ...GLASS, width: 104, height: 462, right: 6, y: 226 },
    { list_hero: list(() => WorldBossHeroListItemView, { columns: 1, centerX: 0, y: 11 }) },
  ),
  box_refresh: box(
    { width: 184, height: 140, right: 10, y: 706 },
    {
      lab_refreshtimes: label({ ...onColor(22), centerX: 0 }),
      btn_refresh: scaleButton(
        { ...textButton('', 'orange'), width: 184, y: 30 },
        {
          row_refresh: row(
            { centerX: 0, centerY: -3, gap: 2, align: 'middle' },
            {
              lab_refresh_1: label({ ...onColor(30), text: '刷新' }),
              img_refreshItem1: image({ width: 40, height: 40 }),
              lab_refresh_2: label(onColor(28)),
            },
          ),
        },
      ),
      lab_refreshcountdown: label({ ...counter(20), color: YELLOW, right: 0, y: 112 }),
    },
  ),
  box_auto: box(
    { width: 184, height: 112, right: 10, y: 862 },
    {
      lab_autofight: label({ ...onColor(22), color: YELLOW, text: '自动战斗中...', centerX: 0 }),
      btn_autoon: autoButton('自动战斗', 'green'),
      btn_autooff: autoButton('取消战斗', 'blue'),
    },
  ),
});

export const WorldBossUI = layout(
  'ui.WorldBoss.WorldBossUI',
  {
    img_sky: background('res/scenebg/worldboss.jpg'),
    box_scene: box(SCENE, {
      box_boss: view(() => PlanetView, { x: 210, y: 370 }),
      box_rank: image(
        { ...GLASS, width: 282, height: 172, x: 6, y: 612 },
        {
          lab_ranktitle: label({ ...onColor(22), color: YELLOW, x: 16, y: 12 }),
          lab_norank: label({ ...onPaper(26, CREAM), text: '暂无排名', centerX: 0, centerY: 0 }),
          list_damage: list(() => WorldBossDamageItemView, { columns: 1, x: 8, y: 44, width: 266, height: 120 }),
        },
      ),
      stack_view: stack(PAGE, {
        item0: box(PAGE, {
          img_notice: image(
            { ...board, width: 500, height: 176, centerX: 0, y: 850 },
            {
              lab_opentime: label({ ...onPaper(38), centerX: 0, y: 36 }),
              lab_opencountdown: label({ ...onPaper(32, TEXT_POWER), centerX: 0, y: 96 }),
            },
          ),
        }),
        item1: box(PAGE, {
          progress_bosshp: maskProgress(
            { skin: 'res/worldboss/xuetiao.png', sizeGrid: '0,20,0,20', width: 440, centerX: 0, y: 146 },
            { lab_bosshp: label({ ...counter(24), centerX: 0, centerY: -1 }) },
          ),
          lab_leftbosstime: label({ ...counter(24), centerX: 0, y: 192 }),
          btn_join: scaleButton({ skin: 'res/worldboss/canjia.png', centerX: 0, y: 890 }),
          box_gunner: box(PAGE, gunnerControls()),
        }),
      }),
      box_bullet: box(
        { visible: false },
        {
          trailingAni: frames({ source: EFFECTS.worldbosstrailing, interval: 100, anchorX: 1, anchorY: 0.5 }),
          catAni: curledCat(125),
        },
      ),
      img_perfect: image({ skin: 'res/worldboss/perfect.png', x: 360, y: 290, ...MIDDLE, visible: false }),
      lab_activitycountdown: label({ ...onColor(110), x: 360, y: 480, ...MIDDLE, visible: false }),
    }),
    btn_rewardrank: roundButton('paiming', -240),
    btn_combatinspire: roundButton('guwu', -80),
    ani_boxCanReward: frames({
      source: ResManifest.boxCanRewardAni,
      loop: true,
      width: 180,
      height: 180,
      centerX: 80,
      bottom: -14,
    }),
    btn_tresureboxreward: roundButton('baoxiang', 80),
    btn_battlearray: roundButton('buzhen', 240),
    ...topBar(),
  },
  {
    timelines: {
      reloadAni: {
        fps: 60,
        keys: {
          box_shell: {
            visible: { 0: false, 3: true },
            x: { 3: HERO.x, 20: MUZZLE.x },
            y: { 3: [HERO.y - 80, 'cubicOut'], 20: MUZZLE.y - 70, 40: [MUZZLE.y - 70, 'backIn'], 60: MUZZLE.y + 80 },
            rotation: { 3: 0, 20: 360 },
            scaleX: { 3: 1, 20: 0.9 },
            scaleY: { 3: 1, 20: 0.9 },
          },
        },
      },
      switchFireCursorAni: { fps: 60, keys: { box_cursor: { alpha: { 0: 1, 20: 0 } } } },
      perfectAni: {
        fps: 60,
        keys: {
          img_perfect: {
            visible: { 0: false, 1: true, 30: false },
            scaleX: { 0: 0, 10: 1.1, 15: 0.9, 20: 1 },
            scaleY: { 0: 0, 10: 1.1, 15: 0.9, 20: 1 },
            alpha: { 25: 1, 30: 0 },
          },
        },
      },
      activityCountDownAni: {
        fps: 60,
        keys: {
          lab_activitycountdown: {
            visible: { 0: false, 1: true, 50: false },
            scaleX: { 0: 1, 20: 1.5 },
            scaleY: { 0: 1, 20: 1.5 },
            alpha: { 35: 1, 50: 0 },
          },
        },
      },
    },
  },
);
