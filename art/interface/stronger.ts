// The pictures of the become-stronger guide: every card and every piece of advice is a little scene.
import { wheel } from '../effects/frames.ts';
import { cowboy, cupid } from '../heroes/archers.ts';
import { seer } from '../heroes/mages.ts';
import { box, boxer, courier, lion, mop, pirate } from '../heroes/warriors.ts';
import type { Atlases } from '../kit/atlas.ts';
import { block, flat, mix, oval, place, solid } from '../kit/draw.ts';
import { centred, picture, standing } from '../kit/picture.ts';
import type { Cat } from '../parts/cat.ts';
import { icons } from '../parts/icons.ts';
import { ribbon, shadow, wooden } from '../parts/widgets.ts';
import { master, smith } from './equipment-cats.ts';
import { buttonPicture, castMember } from './shapes.ts';

/** A window on a scene, whose drawing has its origin in the middle of the ground. */
const scene = (color: string, drawing: string) =>
  picture(
    132,
    132,
    solid(block(6, 4, 120, 124, 16), mix(color, '#ffffff', 0.5), {
      line: 3.4,
      shade: null,
      shine: null,
      inside: flat(oval(66, 138, 100, 36), color),
    }) + place(66, 118, drawing),
  );
/**
 * The cat stands left of the middle and the prop is painted after it, so the prop lies in front
 * where they meet. The cat is passed on as a function, which is what `castMember` takes.
 */
const catWith = (cat: () => Cat, prop: string) => castMember(cat, -8, 0, 0.38) + place(36, -16, prop, { scale: 0.68 });
/** An offer has no window, so that the card's turning light shows round it. */
const offer = (drawing: string) => picture(132, 132, place(66, 124, drawing));

/**
 * The card ends at 187 and its shadow, 6 px lower, at 193, so 3 px of the frame stay free below,
 * as on the other sides.
 */
const card = (color: string) =>
  picture(
    146,
    196,
    shadow(block(3, 9, 140, 184, 20)) + solid(block(3, 3, 140, 184, 20), color, { shade: [0, -6], shine: [0, 4] }),
  );

/**
 * `master` and `smith` give finished drawings and not cats, so they are placed by hand; the smith
 * gets the 0.38 that `catWith` uses, to match the other scenes. In `renwu` the two small cats come
 * first and stand 35 px higher, so the boxer in front overlaps them. Names made only of digits are
 * ordinary keys, but JavaScript lists them before the others and in rising order, so nothing
 * should count on the order written here.
 */
export const strongerAtlases: Atlases = {
  strong: {
    ruhebianqiang: picture(
      420,
      204,
      place(210, 164, master(), { scale: 0.66 }) + place(30, 128, ribbon(360, 74, '如何变强')),
    ),
    woyaobianqiangdi: card(wooden.face),
    woyaobianqiangdi1: card('#ffb53a'),
    guang: centred(136, 136, wheel(12, 0, 64, '#fff6b8', 0, 0.85)),
    renwuqianwan: buttonPicture(144, 72, 'green', '前往', { size: 30 }),
    renwu: scene(
      '#58b8f7',
      castMember(cowboy, -23, -33, 0.24) + castMember(lion, 23, -33, 0.24) + castMember(boxer, 0, 2, 0.33),
    ),
    zhuangbeijiaqiang1: scene('#8fd55a', catWith(box, icons.armor())),
    shengxing: scene('#b98cff', catWith(cupid, icons.star())),
    maoxian: scene('#8fd55a', catWith(courier, icons.flag())),
    lumalu: scene('#ff8ab0', catWith(seer, icons.ticket())),
    richang: scene('#58b8f7', catWith(pirate, icons.chest())),
    duanzao: scene(
      '#ff8a6b',
      place(-14, 0, smith(true), { scale: 0.38 }) + place(34, -18, icons.anvil(), { scale: 0.72 }),
    ),
    902028: standing(castMember(mop, 0, 0, 0.4), 132),
    142: offer(place(0, -56, icons.card(), { scale: 1.6 })),
    622: offer(place(0, -56, icons.shop(), { scale: 1.6 })),
  },
};
