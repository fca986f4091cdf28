// The pictures of the inbox, of a mail and of the push dialog.
import type { Atlases } from '../kit/atlas.ts';
import { block, flat, oval, place, solid, stroke } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { drawCat } from '../parts/cat.ts';
import { fish, icons } from '../parts/icons.ts';
import { paper } from '../parts/widgets.ts';
import {
  catAsGift,
  catInMailbox,
  mirrorFriend,
  openedLetter,
  parcel,
  sealedLetter,
  silentTelephone,
  writingPaper,
} from './inbox-post-office.ts';
import { checkBox, tabPicture } from './shapes.ts';

const megaphone = () =>
  solid('M0,-13L92,-44V44L0,13Z', '#e8564f', { inside: flat('M34,-60H56V60H34Z', '#fff3dc') }) +
  solid(oval(92, 0, 15, 44), '#7a2f24', { shade: null, shine: null });

/** The town crier looks over the dialog's edge. He shouts so hard that his lunch flies out of the megaphone. */
const crier = picture(
  420,
  230,
  place(
    112,
    249,
    drawCat(
      () => ({
        fur: '#ffb45c',
        coat: 'tabby',
        coatColor: '#e08a2e',
        eyes: 'squeezed',
        mouth: 'shout',
        turn: 0.7,
        tilt: -4,
        cloth: '#5cc0ff',
        armR: [84, -84, 66, -62],
        frontR: place(62, -104, megaphone(), { turn: -14 }),
      }),
      { outer: 3, shadow: false },
    ) +
      stroke('M186,-178L206,-196M196,-96L222,-90', 6, '#fff3a0') +
      place(238, -150, fish('#8fd0ff', 1.25), { turn: 160 }),
  ),
);

export const inboxAtlases: Atlases = {
  push: { crier, check: checkBox },
  message: {
    yeqian: tabPicture(168, 88),
    youjian: centred(116, 104, sealedLetter()),
    youjiankai: centred(116, 104, openedLetter()),
    fujian: centred(116, 104, place(0, 4, parcel())),
    shalou: centred(44, 48, place(0, 0, icons.hourglass(), { scale: 0.66 })),
    kong_shenqing: mirrorFriend(),
    kong_liwu: catAsGift(),
    kong_xiaoxi: silentTelephone(),
    kong_youjian: catInMailbox(),
  },
  mail: { shurukuan: picture(56, 56, flat(block(1, 1, 54, 54, 14), paper.band)), xinzhi: writingPaper(576, 280) },
};
