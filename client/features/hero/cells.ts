// Plain hero layouts without behaviour. A screen that embeds one fills it.
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { HeroNameView } from '../../ui/common/HeroNameView.ts';
import { SkillItemView } from '../../ui/common/SkillItemView.ts';
import { stars } from '../../ui/common/stars.ts';
import { onColor } from '../../ui/common/styles.ts';

/**
 * The 68 px icon is centred on an 80 px plate, which leaves a border of 6 px on each side.
 */
export const HeroSkillItemUI = layout(
  'ui.Hero.HeroSkillItemUI',
  {
    img_bg: image({ skin: 'res/common/bg/touxiandi.png', fill: true }),
    img_skill: image({ width: 68, height: 68, centerX: 0, centerY: 0 }),
  },
  { width: 80, height: 80 },
);

/**
 * A function, so that each of the four places in the row gets a view definition of its own.
 */
const skill = () => view(() => SkillItemView);
/**
 * The distance between the centres of two neighbouring skills. It has to follow the skill width
 * and the gap of 36 in `row_skills`, because the notes are placed on their own and do not move
 * with that row.
 */
const SKILL_PITCH_PX = 112;
/**
 * Subtracting 1.5 centres the four places around the middle: 0 to 3 give a `centerX` of -168, -56,
 * 56 and 168.
 */
const lockNote = (place: number) =>
  label({ ...onColor(20), text: '一星\n激活', centerX: (place - 1.5) * SKILL_PITCH_PX, y: 1002 });
const figure = () => label({ font: '7-export', fontSize: 32 });

/** A hero's name, stars, figures and skills, to lay over a scene. */
export const HeroDetailItemUI = layout(
  'ui.Hero.HeroDetailItemUI',
  {
    img_occupation_bg: image({ skin: 'res/herodetail/mingzi.png', centerX: 0, y: 120 }),
    box_name: view(() => HeroNameView, { centerX: 0, y: 125 }),
    list_star: stars(1, { centerX: 0, y: 196 }),
    row_grades: row({ centerX: 0, y: 860, gap: 60 }, { lab_lv: figure(), lab_fighting: figure() }),
    row_statistics: row(
      { centerX: 0, y: 920, gap: 60 },
      { lab_hp: label(onColor(28)), lab_atk: label(onColor(28)), lab_defence: label(onColor(28)) },
    ),
    row_skills: row(
      { centerX: 0, y: 990, gap: 36 },
      {
        img_skill1: skill(),
        img_skill2: skill(),
        img_skill3: skill(),
        img_skill4: skill(),
      },
    ),
    lab_noskill1: lockNote(0),
    lab_noskill2: lockNote(1),
    lab_noskill3: lockNote(2),
    lab_noskill4: lockNote(3),
  },
  { width: 720, height: 1280 },
);
