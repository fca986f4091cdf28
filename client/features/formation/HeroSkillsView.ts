import { skillStar } from '../../../common/rules/hero-growth.ts';
import { GameData } from '../../app/GameData.ts';
import { image, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { HeroNameView } from '../../ui/common/HeroNameView.ts';
import { RankedHeroView } from '../../ui/common/RankedHeroView.ts';
import { SkillItemView } from '../../ui/common/SkillItemView.ts';
import { showHeroStars, stars } from '../../ui/common/stars.ts';
import { board } from '../../ui/common/styles.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const skill = () => view(() => SkillItemView);

const HeroSkillsUI = layout(
  'ui.BattleArray.HeroSkillsUI',
  {
    box_hero: view(() => RankedHeroView, { x: 251, y: 180, scaleX: 0.44, scaleY: 0.44 }),
    img_plate: image(
      { skin: 'res/herodetail/mingzi.png', centerX: 0 },
      { box_name: view(() => HeroNameView, { centerX: 0, centerY: -3 }) },
    ),
    list_star: stars(0.8, { centerX: 0, y: 66 }),
    img_skills: image(
      { ...board, width: 620, height: 184, centerX: 0, y: 492 },
      {
        row_skills: row(
          { centerX: 0, y: 20, gap: 36 },
          { img_skill1: skill(), img_skill2: skill(), img_skill3: skill(), img_skill4: skill() },
        ),
      },
    ),
    btn_back: scaleButton({ skin: 'res/battlearray/fanhui.png', right: 10, y: 690 }),
  },
  { width: 678, height: 756 },
);

/** One hero with its four skills; those that its star has not opened are grey. */
export class HeroSkillsView extends viewOf(() => HeroSkillsUI) {
  private heroID = 0;

  protected override createChildren(): void {
    for (const icon of this.icons) icon.enlarge(1.4);
  }

  private get icons(): SkillItemView[] {
    return [this.img_skill1, this.img_skill2, this.img_skill3, this.img_skill4];
  }

  show({ id, star }: HeroInfo): void {
    const { tables } = GameData;
    const { skills } = tables.hero.information.named(id)!;
    for (const [index, icon] of this.icons.entries()) {
      const neededStar = skillStar(tables, index + 1);
      icon.show(skills[index]!, neededStar > star ? neededStar : 0);
    }
    showHeroStars(this.list_star, star);
    if (id === this.heroID) return;
    this.heroID = id;
    this.box_name.show(id);
    this.box_hero.reset(id);
  }
}
