// The pictures of the adventure screens.
import type { Atlases, Pictures } from '../kit/atlas.ts';
import { centred } from '../kit/picture.ts';
import { icons } from '../parts/icons.ts';
import { medallion } from '../parts/widgets.ts';
import { motifs } from '../skills/motifs.ts';

/** What may happen on the road, by the number of its icon. */
const event = (icon: string, color: string) => centred(100, 104, medallion(icon, '', color, { radius: 42 }));
const adventure = {
  1: event(icons.flag(), '#b7e88f'),
  21: event(icons.chest(), '#ffe2a8'),
  22: event(icons.piggy(), '#ffd3c4'),
  23: event(icons.luck(), '#ff8a7a'),
  31: event(motifs.drumstick(), '#ffd078'),
  32: event(motifs.bubbles(), '#9bd8ff'),
  51: event(icons.gift(), '#d6b4f7'),
} satisfies Pictures;

export const adventureAtlases: Atlases = { adventure };
