// The pictures of the shops: their keepers, the six fronts of the entrance, and the awning over a shop's window.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { block, both, flat, hoop, INK, light, oval, place, solid, star, stroke } from '../kit/draw.ts';
import { picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import type { Cat } from '../parts/cat.ts';
import { smallCat } from '../parts/cat.ts';
import { icons, PART } from '../parts/icons.ts';
import { paper, shadow, sign, wooden } from '../parts/widgets.ts';
import { tabPicture } from './shapes.ts';

/**
 * The right end is notched like a ribbon: the edge runs in from x 75 to 65 at half height. The
 * label is therefore centred at 34, midway between the left edge at 3 and the notch, and not at
 * the frame's middle of 39.
 */
const corner = (label: string, color: string) =>
  picture(
    78,
    40,
    solid('M3,3H75L65,19L75,35H3Z', color, { line: 3.4, shade: [0, -4], shine: [0, 3] }) +
      caption(34, 19, label, 20, { outline: 4.5 }),
  );

/** Striped cloth with round flaps, which hang down from `drop`. It keeps 4 px from each side of its width. */
export function awning(width: number, drop: number, color: string, stripes = 10): string {
  // With a width of 712 and 11 stripes this gives (712 - 8) / 11 = 64, so the last stripe ends at
  // 4 + 11 * 64 = 708.
  const step = (width - 8) / stripes;
  // Each flap is half an ellipse, as its radius across is half the stripe, and it hangs a third of
  // the stripe below `drop`. A step of 64 and a drop of 50 reach about 71, which the picture must
  // have room for. Even stripes take the colour, so an odd count gives coloured stripes at both
  // ends.
  return Array.from({ length: stripes }, (_, i) =>
    solid(
      `M${4 + i * step},4H${4 + (i + 1) * step}V${drop}A${step / 2},${step / 3},0,0,1,${4 + i * step},${drop}Z`,
      i % 2 ? '#ffffff' : color,
      { line: 4, shade: [0, -5], shine: null },
    ),
  ).join('');
}

/**
 * The origin of a cat is at its feet, so -218 lifts the drawing to the top of the head. The
 * keepers below call this while the module loads, so it has to stand above them.
 */
const onHead = (drawing: string, scale = 1.1) => place(0, -218, drawing, { scale });

/**
 * Each costume is used twice, behind the counter of a shop's front and peeking out of its window,
 * so a change here shows in both. `satisfies` checks the entries as cats and still keeps the exact
 * keys, so a misspelt keeper fails to compile.
 */
const keepers = {
  item: {
    fur: '#f9a642',
    coat: 'tabby',
    eyes: 'big',
    mouth: 'smirk',
    cloth: '#7fd04a',
    hat: onHead(icons.fish(), 1.3),
  },
  /** Tests the helmets with a hammer: this keeper has a bump on the head and sees stars. */
  equip: {
    fur: '#b9b4c4',
    eyes: 'spiral',
    mouth: 'o',
    tilt: 6,
    cloth: '#8a5a2e',
    hat: solid(oval(6, -208, 17, 20), '#ff9ab0') + both(side => solid(star(6 + side * 36, -232, 13), '#ffd23f', PART)),
  },
  hero: { fur: '#fff1dc', coat: 'patch', eyes: 'wink', mouth: 'grin', cloth: '#e8564f', hat: onHead(icons.crown()) },
  family: { fur: '#d9a066', eyes: 'closed', mouth: 'smile', tilt: -6, cloth: '#ff7fa8', hat: onHead(icons.heart()) },
  talisman: {
    fur: '#6b6896',
    eyes: 'big',
    mouth: 'w',
    cloth: '#ffcb3d',
    mask: hoop(oval(36, -134, 29), 5, '#ffcb3d'),
    hat: onHead(icons.gem()),
  },
  /** One of the chicks on sale nests on this keeper's head. */
  pet: {
    fur: '#ffffff',
    coat: 'spots',
    eyes: 'sleepy',
    mouth: 'flat',
    cloth: '#5cc0ff',
    hat: onHead(icons.chick(), 1.2),
  },
} satisfies Record<string, Cat>;

/**
 * The wares stand 52 apart from x 46, so three end at 150. A fourth at 202 would run into the
 * keeper, who stands at 240.
 */
function front(name: string, color: string, keeper: Cat, wares: readonly string[]) {
  // The shadow repeats these numbers with its top at 20 instead of 12, so that it shows below the
  // wall. Change both together.
  const wall = block(9, 12, 297, 172, 14);
  // Stripes 18 wide with gaps of 20; the last runs from 284 to 302, just inside the wall's edge at
  // 306. They end at y 152, hidden by the counter, whose top board starts at 141.
  const wallpaper = Array.from({ length: 8 }, (_, i) => flat(block(18 + i * 38, 12, 18, 140, 0), '#ffffff', 0.3)).join(
    '',
  );
  // The counter is painted after the keeper and the wares, so it hides the cat's lower half, whose
  // feet are at 180, and the shop seems to have depth.
  return picture(
    315,
    194,
    shadow(block(9, 20, 297, 172, 14)) +
      solid(wall, light(color, 0.62), {
        inside: wallpaper + flat(block(0, 0, 315, 42, 0), INK, 0.14),
        shade: null,
        shine: null,
      }) +
      awning(315, 22, color, 9) +
      smallCat(240, 180, 0.56, keeper) +
      sign(98, 68, name, { size: 30, face: paper.face }) +
      wares.map((ware, i) => place(46 + i * 52, 121, ware, { scale: 0.76 })).join('') +
      solid(block(9, 150, 297, 36, 8), wooden.face, {
        shine: null,
        inside: stroke('M0,170H315', 2.6, wooden.dark, 0.4),
      }) +
      solid(block(3, 141, 309, 12, 5), wooden.light, { ...PART, line: 4 }),
  );
}

const shopentrance = {
  shop01: front('道具商店', '#ff6f61', keepers.item, [icons.food(), icons.ticket(), icons.gem()]),
  shop02: front('装备商店', '#4aa8f5', keepers.equip, [icons.sword(), icons.helmet(), icons.armor()]),
  shop03: front('英雄商店', '#ffa62e', keepers.hero, [icons.soul(), icons.catFace(), icons.medal()]),
  shop04: front('家族商店', '#ff7fa8', keepers.family, [icons.flag(), icons.gift(), icons.house()]),
  shop05: front('宝物商店', '#a56be8', keepers.talisman, [icons.lantern(), icons.chest(), icons.wand()]),
  shop06: front('宠物商店', '#6fc73f', keepers.pet, [icons.chick(), icons.fish(), icons.bell()]),
} satisfies Pictures;

/** The window's awning hides the keeper from the chin down. */
const peeking = (keeper: Cat) => picture(170, 180, smallCat(85, 170, 0.64, keeper));

/**
 * `tab` comes out 148 high, because it holds both states of a tab of 74, one above the other.
 */
const shop = {
  remai: corner('热卖', '#ff5a4a'),
  tuijian: corner('推荐', '#5fb32a'),
  shuangbei: corner('双倍', '#a24be0'),
  tab: tabPicture(224, 74),
  shangdianding_2: picture(712, 80, awning(712, 50, '#ff6f61', 11)),
  'keeper-item': peeking(keepers.item),
  'keeper-equip': peeking(keepers.equip),
  'keeper-hero': peeking(keepers.hero),
  'keeper-talisman': peeking(keepers.talisman),
  'keeper-family': peeking(keepers.family),
  'keeper-pet': peeking(keepers.pet),
} satisfies Pictures;

export const shopAtlases: Atlases = { shop, shopentrance };
