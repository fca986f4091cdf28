/*
 * Shows one skill as an icon with its name below and a tooltip on the icon. A single number, the
 * star still needed, drives the grey icon, the lock and the tooltip together, and 0 means
 * unlocked.
 */
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getSkillIcon } from '../res/paths.ts';
import { UIManager } from '../UIManager.ts';
import { onPaper } from './styles.ts';

const SkillItemUI = layout(
  'ui.Hero.SkillItemUI',
  {
    img_skill: image({ width: 70, height: 70, centerX: 0 }),
    img_lock: image({ skin: 'res/common/icon/suo.png', centerX: 0, y: 10, mouseEnabled: false }),
    lab_name: label({ ...onPaper(18), centerX: 0, y: 74 }),
  },
  { width: 76, height: 100 },
);

/** A skill's icon with its tooltip, locked if the hero needs more stars for it. */
export class SkillItemView extends viewOf(() => SkillItemUI) {
  /** Grows by a factor. Scaling the view would blur the name. */
  enlarge(factor: number): void {
    // Works from the current sizes, so repeated calls multiply. A factor of 1.5 turns the 76 x 100
    // view into 114 x 150, the icon into 105 x 105, and moves the name from 74 to 111 with its
    // font going from 18 to 27.
    const { img_skill, img_lock, lab_name } = this;
    for (const node of [this, img_skill]) node.size(node.width * factor, node.height * factor);
    // The lock keeps its own size, so it is centred again on the resized icon.
    img_lock.y = (img_skill.height - img_lock.height) / 2;
    lab_name.y *= factor;
    lab_name.fontSize = Math.round(lab_name.fontSize * factor);
  }

  show(skillID: number, neededStar = 0): void {
    this.img_skill.skin = getSkillIcon(skillID);
    this.img_skill.gray = this.img_lock.visible = neededStar > 0;
    // An id that the skill table lacks leaves the name blank.
    this.lab_name.text = GameData.tables.skill.skills.get(skillID)?.name ?? '';
    UIManager.addTipSkill(this.img_skill, skillID, neededStar);
  }
}
