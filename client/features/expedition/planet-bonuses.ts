// How the planets' bonuses look: the name and card of each statistic, and the totals that two screens show.
import type { Statistics } from '../../../common/rules/player.ts';
import { STATISTICS } from '../../../common/rules/statistics-sum.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { field, onPaper, TEXT_GOOD } from '../../ui/common/styles.ts';
import { getAttributeIcon } from '../../ui/res/paths.ts';

/** The three coloured cards, each with the colour of the title on it. */
export const CARDS = {
  green: { skin: 'res/planetadventure/card_green.png', color: '#d4ff9a' },
  blue: { skin: 'res/planetadventure/card_blue.png', color: '#c4ecff' },
  red: { skin: 'res/planetadventure/card_red.png', color: '#ffd9b0' },
} as const;
export const CARD_SIZE = { width: 206, height: 440 };

export const BONUS_LOOKS = {
  hp: { name: '生命', card: CARDS.green },
  atk: { name: '攻击', card: CARDS.red },
  def: { name: '防御', card: CARDS.blue },
} as const;

const TotalUI = layout(
  'ui.PlanetAdventure.BonusTotalUI',
  {
    img_icon: image({ width: 34, height: 34, x: 16, y: 8 }),
    lab_property: label({ ...onPaper(26), x: 54, y: 12 }),
    lab_num: label({ ...onPaper(28, TEXT_GOOD), centerX: 0, y: 52 }),
  },
  { width: 130, height: 92 },
);

const BonusTotalsUI = layout(
  'ui.PlanetAdventure.BonusTotalsUI',
  {
    img_field: image({ ...field, fill: true }),
    list_property: list(() => TotalUI, { repeatY: 1, centerX: 0, centerY: 0 }),
  },
  { width: 406, height: 104 },
);

/** What the run's bonuses add to every hero. */
export class BonusTotalsView extends viewOf(() => BonusTotalsUI) {
  show(totals: Statistics): void {
    this.list_property.show(STATISTICS, (cell, statistic, index) => {
      cell.img_icon.skin = getAttributeIcon(index);
      cell.lab_property.text = BONUS_LOOKS[statistic].name;
      cell.lab_num.text = `+${totals[statistic]}`;
    });
  }
}
