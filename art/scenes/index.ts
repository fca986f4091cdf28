// Backgrounds, the layers of the home town, and the worlds that the campaign leads through.
import { achievementSky } from '../interface/achievement.ts';
import { arenaStadium } from '../interface/arena.ts';
import { planetMapPictures } from '../interface/dungeon.ts';
import { cardWallpaper, fundWallpaper, vipWallpaper } from '../interface/recharge.ts';
import { limitDrawStage } from '../interface/recruit.ts';
import { atlas, type Pictures } from '../kit/atlas.ts';
import { bold, flat, oval, place } from '../kit/draw.ts';
import { centred, cutFile, file, type Picture } from '../kit/picture.ts';
import type { Products } from '../kit/product.ts';
import { move, type Puppet, skeleton } from '../kit/puppet.ts';
import { stagePicture } from '../parts/landscape.ts';
import { planet, THEMES, type Theme } from '../parts/themes.ts';
import { arenaRing } from './arena-ring.ts';
import { bakery } from './bakery.ts';
import { banquetHall } from './banquet.ts';
import { cave } from './cave.ts';
import { bedroom, dream, planetSky } from './expedition.ts';
import { donationHall, familySea, turtle } from './family.ts';
import { familyDungeonBackgrounds } from './family-dungeon.ts';
import { caveLight, homeGround, homeHouses } from './home.ts';
import { hubWallpaper } from './hub.ts';
import { mineValley } from './mine.ts';
import { heavens } from './night-sky.ts';
import { park } from './park.ts';
import { rebirthGarden, workshop } from './recycle.ts';
import { rooftop } from './rooftop.ts';
import { den, dojo } from './rooms.ts';
import { meadow, signIn, title } from './signin.ts';
import { petGarden, shrine } from './treasure.ts';
import { endless, HOURS, valley, worldOf } from './valley.ts';

/**
 * The keys become file names under `res/scenebg/` in `products`, extension included, so renaming a
 * key renames the output. Entries wrapped in `stagePicture` are drawings as strings that still
 * need the stage's frame; the bare ones, such as `workshop()`, are pictures with a size of their
 * own. The themes are spread in with numbers from 1, so THEMES[0] becomes `fubenmap_1.jpg`. In an
 * object literal a later key replaces an equal earlier one, so a fixed name written below the
 * spread must not repeat a numbered one.
 */
const scenes = (): Readonly<Record<string, Picture>> => ({
  'neicheng.jpg': homeGround,
  'loading2.jpg': meadow(),
  'splashscreen.png': signIn(),
  'logo_03.png': centred(760, 280, title(0, 56, 168)),
  'miaoshe.jpg': stagePicture(den()),
  'maochangjing2.jpg': stagePicture(dojo()),
  'img_04.jpg': stagePicture(heavens()),
  'lumaluleyuan.jpg': stagePicture(park()),
  'limit_recruit.jpg': stagePicture(limitDrawStage()),
  'guaji_04.jpg': stagePicture(bakery()),
  'hub.jpg': stagePicture(hubWallpaper()),
  'yanhui.jpg': stagePicture(banquetHall()),
  'jiazu.jpg': stagePicture(familySea()),
  'juanxian.jpg': stagePicture(donationHall()),
  'yuekacjjj1.jpg': stagePicture(cardWallpaper()),
  'vip_01.jpg': stagePicture(vipWallpaper()),
  'growfund_1.png': stagePicture(fundWallpaper()),
  'huishou.jpg': workshop(),
  'huishou3.jpg': rebirthGarden(),
  'baowu_01.jpg': shrine(),
  'chongwu_01.jpg': petGarden(),
  'maoxian.jpg': endless(960),
  'zhandoudi.jpg': stagePicture(valley(HOURS.day)),
  'jingjichang.jpg': stagePicture(arenaRing()),
  'jingjichang_01.jpg': stagePicture(arenaStadium()),
  'chengjiu.jpg': achievementSky(),
  'worldboss.jpg': stagePicture(rooftop()),
  ...Object.fromEntries(THEMES.map((theme, i) => [`fubenmap_${i + 1}.jpg`, stagePicture(worldOf(theme))])),
  'dream01.jpg': stagePicture(bedroom()),
  'dream.jpg': stagePicture(dream()),
  'xingqiutanxian.jpg': stagePicture(planetSky()),
  'fubenmap_dream.jpg': stagePicture(valley(HOURS.night)),
  'fubenmap_planet.jpg': stagePicture(valley(HOURS.dusk)),
  'fubenmap3_4.jpg': stagePicture(valley(HOURS.winter)),
  'kuangqu.jpg': stagePicture(mineValley()),
  'fubenmap2_4.jpg': stagePicture(cave('#a5968c', '#ffcb5e')),
  'fubenmap2_5.jpg': stagePicture(cave('#8a86b8', '#7fe0ff')),
});

/** The part of a small world picture that is shown in the row of its checkpoint. */
const CHECKPOINT_STRIP = { x: 9, y: 304, width: 660, height: 190 };
/** A world so small that the strip shows the whole landmark. */
const smallWorld = (world: string): Picture => {
  // Size, origin and drawing must shrink by the same factor, or the world would slide out of its
  // frame. `CHECKPOINT_STRIP` is cut from the shrunken picture, so changing the scale also changes
  // what the strip shows: at 0.58 its 660 by 190 cover about 1138 by 328 units of the full world.
  const scale = 0.58;
  // `stagePicture` is called here just for its measurements; its drawing is left aside, and the
  // world is placed afresh at the smaller scale. The origin may be absent from a picture and then
  // counts as 0, which keeps the products below from becoming NaN.
  const { width, height, originX = 0, originY = 0 } = stagePicture(world);
  return {
    width: width * scale,
    height: height * scale,
    originX: originX * scale,
    originY: originY * scale,
    drawing: place(0, 0, world, { scale }),
  };
};

/** An animated planet, which sways and shakes when it is hit. */
const animatedPlanet = (theme: Theme): Puppet => ({
  scale: 1.6,
  canvas: { width: 420, height: 420, x: 210, y: 250 },
  joints: [
    { name: 'root', x: 0, y: 0 },
    { name: 'planet', parent: 'root', x: 0, y: 0 },
  ],
  parts: [{ name: 'ball', joint: 'planet', drawing: bold(planet(theme), 2.4) }],
  clips: [
    {
      name: 'idle',
      duration: 3000,
      moves: [
        move('planet', 'rotation', [0, -4, 'sineInOut'], [1500, 4, 'sineInOut'], [3000, -4]),
        move('planet', 'y', [0, 0, 'sineInOut'], [1500, -8, 'sineInOut'], [3000, 0]),
      ],
    },
    {
      name: 'hit',
      duration: 600,
      moves: [
        move('planet', 'x', [0, 0], [60, -14], [140, 13], [220, -10], [300, 8], [400, -4], [520, 0]),
        move('planet', 'scaleY', [0, 1, 'cubicOut'], [90, 0.86, 'backOut'], [520, 1]),
        move('planet', 'scaleX', [0, 1, 'cubicOut'], [90, 1.12, 'backOut'], [520, 1]),
      ],
    },
  ],
});

/** The world boss has its own order: its seventh planet is the one of mushrooms, and its ninth the one of toys. */
const bossPlanets = THEMES.toSpliced(6, 3, THEMES[8]!, THEMES[7]!, THEMES[6]!);

/**
 * These still planets follow the order of THEMES, not that of `bossPlanets`, and their names count
 * from 1. The shadow comes first in the string so that the planet, moved down by 30, is painted
 * over it. Each theme is drawn again here, so a change to `planet` shows both in these pictures
 * and in the animated ones.
 */
const planets = (): Pictures =>
  Object.fromEntries(
    THEMES.map((theme, i) => [
      `xinqiuxxiao_${i + 1}`,
      centred(
        200,
        220,
        flat(oval(0, 92, 62, 10), '#2a2350', 0.25) + place(0, 30, bold(planet(theme), 3), { scale: 0.62 }),
      ),
    ]),
  );

/**
 * The two orders of planets meet here, and the numbers in the names don't always mean the same
 * theme. THEMES[6] gives `fubenmap_7.jpg` and `fuben-7.png`, but its animated planet is
 * `Planet09`, because `bossPlanets` swaps the seventh and the ninth. The boss numbers are padded
 * to two digits, as in `Planet01`, while the others are not. In the `planetmap` atlas the imported
 * pictures are spread last, so one of them would replace a planet of the same name.
 */
export const products: Products = () => [
  ...Object.entries(scenes()).map(([name, image]) => file(`res/scenebg/${name}`, image, 82)),
  ...THEMES.map((theme, i) =>
    cutFile(`res/checkpointbg/fuben-${i + 1}.png`, smallWorld(worldOf(theme)), CHECKPOINT_STRIP, 84),
  ),
  skeleton('res/uieffect/skeleton/xuanwu', turtle()),
  ...familyDungeonBackgrounds(),
  atlas('home', homeHouses),
  atlas('uieffect/cave', caveLight),
  atlas('planetmap', { ...planets(), ...planetMapPictures }),
  ...bossPlanets.map((theme, i) =>
    skeleton(`res/planet/Planet${String(i + 1).padStart(2, '0')}`, animatedPlanet(theme)),
  ),
];
