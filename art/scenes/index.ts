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
import { type Puppet, skeleton } from '../kit/puppet.ts';
import { planet, THEMES, type Theme } from '../parts/themes.ts';
import { bakery } from './bakery.ts';
import { banquetHall } from './banquet.ts';
import { bedroom, dream, planetSky } from './expedition.ts';
import { donationHall, familySea, turtle } from './family.ts';
import { familyDungeonBackgrounds } from './family-dungeon.ts';
import { caveLight, homeGround, homeHouses } from './home.ts';
import { hubWallpaper } from './hub.ts';
import { mineValley } from './mine.ts';
import { rebirthGarden, workshop } from './recycle.ts';
import { covering, den, dojo, heavens, mine, park, rooftop } from './rooms.ts';
import { meadow, signIn, title } from './signin.ts';
import { petGarden, shrine } from './treasure.ts';
import { endless, HOURS, ring, valley, worldOf } from './valley.ts';

const scenes = (): Readonly<Record<string, Picture>> => ({
  'neicheng.jpg': homeGround,
  'loading2.jpg': meadow(),
  'splashscreen.png': signIn(),
  'logo_03.png': centred(760, 280, title(0, 56, 168)),
  'miaoshe.jpg': covering(den()),
  'maochangjing2.jpg': covering(dojo()),
  'img_04.jpg': covering(heavens()),
  'lumaluleyuan.jpg': covering(park()),
  'limit_recruit.jpg': covering(limitDrawStage()),
  'guaji_04.jpg': covering(bakery()),
  'hub.jpg': covering(hubWallpaper()),
  'yanhui.jpg': covering(banquetHall()),
  'jiazu.jpg': covering(familySea()),
  'juanxian.jpg': covering(donationHall()),
  'yuekacjjj1.jpg': covering(cardWallpaper()),
  'vip_01.jpg': covering(vipWallpaper()),
  'growfund_1.png': covering(fundWallpaper()),
  'huishou.jpg': workshop(),
  'huishou3.jpg': rebirthGarden(),
  'baowu_01.jpg': shrine(),
  'chongwu_01.jpg': petGarden(),
  'maoxian.jpg': endless(960),
  'zhandoudi.jpg': covering(valley(HOURS.day)),
  'jingjichang.jpg': covering(ring()),
  'jingjichang_01.jpg': covering(arenaStadium()),
  'chengjiu.jpg': achievementSky(),
  'worldboss.jpg': covering(rooftop()),
  ...Object.fromEntries(THEMES.map((theme, i) => [`fubenmap_${i + 1}.jpg`, covering(worldOf(theme))])),
  'dream01.jpg': covering(bedroom()),
  'dream.jpg': covering(dream()),
  'xingqiutanxian.jpg': covering(planetSky()),
  'fubenmap_dream.jpg': covering(valley(HOURS.night)),
  'fubenmap_planet.jpg': covering(valley(HOURS.dusk)),
  'fubenmap3_4.jpg': covering(valley(HOURS.winter)),
  'kuangqu.jpg': covering(mineValley()),
  'fubenmap2_4.jpg': covering(mine('#a5968c', '#ffcb5e')),
  'fubenmap2_5.jpg': covering(mine('#8a86b8', '#7fe0ff')),
});

/** A strip of a world, for the row that leads into its fight: 660 wide, 190 high. */
const GLIMPSE = { x: 9, y: 304, width: 660, height: 190 };
/** Small enough for the whole landmark. */
const fromAfar = (world: string, scale = 0.58): Picture => {
  const { width, height, originX = 0, originY = 0 } = covering(world);
  return {
    width: width * scale,
    height: height * scale,
    originX: originX * scale,
    originY: originY * scale,
    drawing: place(0, 0, world, { scale }),
  };
};

/** A planet that turns a little, and starts when it is hit. */
const living = (theme: Theme): Puppet => ({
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
        [
          'planet',
          'rotation',
          [
            [0, -4, 'sineInOut'],
            [1500, 4, 'sineInOut'],
            [3000, -4],
          ],
        ],
        [
          'planet',
          'y',
          [
            [0, 0, 'sineInOut'],
            [1500, -8, 'sineInOut'],
            [3000, 0],
          ],
        ],
      ],
    },
    {
      name: 'hit',
      duration: 600,
      moves: [
        [
          'planet',
          'x',
          [
            [0, 0],
            [60, -14],
            [140, 13],
            [220, -10],
            [300, 8],
            [400, -4],
            [520, 0],
          ],
        ],
        [
          'planet',
          'scaleY',
          [
            [0, 1, 'cubicOut'],
            [90, 0.86, 'backOut'],
            [520, 1],
          ],
        ],
        [
          'planet',
          'scaleX',
          [
            [0, 1, 'cubicOut'],
            [90, 1.12, 'backOut'],
            [520, 1],
          ],
        ],
      ],
    },
  ],
});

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

export const products: Products = () => [
  ...Object.entries(scenes()).map(([name, image]) => file(`res/scenebg/${name}`, image, 82)),
  ...THEMES.map((theme, i) => cutFile(`res/checkpointbg/fuben-${i + 1}.png`, fromAfar(worldOf(theme)), GLIMPSE, 84)),
  skeleton('res/uieffect/skeleton/xuanwu', turtle()),
  ...familyDungeonBackgrounds(),
  atlas('home', homeHouses),
  atlas('uieffect/cave', caveLight),
  atlas('planetmap', { ...planets(), ...planetMapPictures }),
  ...THEMES.map((theme, i) => skeleton(`res/planet/Planet${String(i + 1).padStart(2, '0')}`, living(theme))),
];
