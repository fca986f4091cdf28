/*
 * Fills a centred row from a hero's ID alone: the table supplies name, quality and occupation,
 * which set the text, its colour, both icons and the tip on the career icon.
 */
import { OccupationType } from '../../../common/enums/battle.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getHeroQuality, getHeroQualityColor, getOccupationPath } from '../res/paths.ts';
import { UIManager } from '../UIManager.ts';
import { forPaper, onPaper } from './styles.ts';

/**
 * An occupation added to the hero table needs an entry here too, because `show` asserts that the
 * lookup succeeds.
 */
const CAREERS: Readonly<Record<number, string>> = {
  [OccupationType.WARRIOR]: '战士',
  [OccupationType.SHOOTER]: '射手',
  [OccupationType.WIZARD]: '法师',
};

const HeroNameUI = layout(
  'ui.Common.HeroNameUI',
  {
    row_name: row(
      { centerX: 0, centerY: 0, gap: 20, align: 'middle' },
      {
        img_occupation: image({ mouseEnabled: true }),
        lab_name: label({ ...onPaper(32), bold: true }),
        img_quality: image(),
      },
    ),
  },
  { width: 390, height: 50 },
);

/** A hero's name between the icons of its career and its quality. */
export class HeroNameView extends viewOf(() => HeroNameUI) {
  show(heroID: number): void {
    // The ID must be in the table: destructuring an undefined result would throw before the row
    // has changed.
    const { name, quality, occupation } = GameData.tables.hero.information.named(heroID)!;
    this.lab_name.text = name;
    this.lab_name.color = forPaper(getHeroQualityColor(quality));
    this.img_quality.skin = getHeroQuality(quality);
    this.img_occupation.skin = getOccupationPath(occupation);
    UIManager.addTipText(this.img_occupation, CAREERS[occupation]!);
  }
}
