// What the rows of the bag and of the equipment, talisman and pet lists are built from.
import type { Statistics } from '../../../common/rules/player.ts';
import { STATISTICS } from '../../../common/rules/statistics-sum.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getAttributeIcon, getHeroAvatar, getHeroRing } from '../res/paths.ts';
import { AvatarUI } from './AvatarUI.ts';
import { onPaper } from './styles.ts';

export const ROW_SIZE = { width: 616, height: 128 } as const;
/** Where the texts begin, right of the icon. */
export const ROW_TEXT_X = 128;
/** The place of a 132 px item cell in a row. */
export const ROW_ICON = { x: 16, y: 12, scaleX: 0.74, scaleY: 0.74 } as const;

export const rowBackground = () => image({ skin: 'res/common/bg/huodongdi1.png', sizeGrid: '24,24,28,24', fill: true });
export const rowName = () => label({ ...onPaper(28), x: ROW_TEXT_X, y: 20 });

const StatisticUI = layout(
  'ui.Common.StatisticUI',
  { img_property: image({ centerY: 0 }), lab_num: label({ ...onPaper(26), x: 44, centerY: 0 }) },
  { width: 150, height: 40 },
);

/** The icon and the value of one statistic. */
export class StatisticView extends viewOf(() => StatisticUI) {
  show(statistics: Statistics, which: keyof Statistics): void {
    this.img_property.skin = getAttributeIcon(STATISTICS.indexOf(which));
    this.lab_num.text = `${statistics[which]}`;
  }
}

const WearerUI = layout(
  'ui.Common.WearerUI',
  {
    lab_hero: label({ text: '装备于：', ...onPaper(22), right: 46, centerY: 0 }),
    img_hero: view(() => AvatarUI, { x: 92, scaleX: 0.25, scaleY: 0.25 }),
  },
  { width: 142, height: 50 },
);

/** Who wears a piece; hidden while it is free. */
export class WearerView extends viewOf(() => WearerUI) {
  show(heroID: number): void {
    const wearer = GameData.tables.hero.information.get(heroID);
    this.visible = !!wearer;
    if (!wearer) return;
    this.img_hero.img_frame.skin = getHeroRing(wearer.quality);
    this.img_hero.img_avatar.skin = getHeroAvatar(wearer.res_id);
  }
}
