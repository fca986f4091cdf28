// Words that flash over a fighter: what happens to a blow, and the name of each skill, by its icon's number.

import { skill } from '../../content/battle-skills.ts';
import type { Pictures } from '../kit/atlas.ts';
import { centred } from '../kit/picture.ts';
import { caption, type Lettering, textWidth } from '../kit/text.ts';

/**
 * Outline and shadow grow with the size, so both sizes of word look alike: at 52 they are 12.48
 * and 3.64. `style` comes last and may override them.
 */
const word = (label: string, size: number, style: Lettering) => {
  const width = Math.ceil(textWidth(label, size) + size * 0.5);
  return centred(
    width,
    Math.ceil(size * 1.5),
    caption(0, 0, label, size, { outline: size * 0.24, drop: size * 0.07, ...style }),
  );
};
/**
 * The keys become picture names unchanged, so respelling one renames its picture.
 */
const CALLS: Readonly<Record<string, readonly [label: string, fill: string, top: string]>> = {
  mianyi: ['免疫', '#7fd0ff', '#e6f9ff'],
  shanbi: ['闪避', '#b8f58a', '#f2ffe0'],
  zhuiji: ['追击', '#ff9a5a', '#ffe2c4'],
  lianji: ['连击', '#ffb53a', '#fff3b0'],
  fanji: ['反击', '#ff7f8f', '#ffe0e4'],
  chonsheng: ['重生', '#ffe14d', '#fffbd0'],
};

/**
 * Skills lacking an icon or a name are skipped. When two share an icon, the later name wins. Only
 * the first `·` of a name is removed.
 */
export const battleWords = (): Pictures =>
  Object.fromEntries([
    ...Object.entries(CALLS).map(([name, [label, fill, top]]) => [name, word(label, 52, { fill, top })]),
    ...(skill.skills ?? [])
      .filter(({ icon, name }) => icon && name)
      .map(({ icon, name }) => [icon, word(name!.replace('·', ''), 44, { fill: '#ffe98a', top: '#ffffff' })]),
  ]);
