// The roster of the screens that edit a line-up: its cell, and the list of such cells.
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { List } from '../../engine/widgets/list.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { onColor } from '../common/styles.ts';
import { getHeroAvatar, getHeroDetailQualityItemBg, getHeroQuality, getOccupationPath } from '../res/paths.ts';
import { addPressEffect } from '../widgets/press.ts';
import { onRowTap } from '../widgets/row-tap.ts';

const FRAME = { width: 116, height: 130, centerX: 0, y: 10 };

const cover = (mark: string) =>
  box(
    { fill: true },
    {
      img_shade: image({ skin: 'res/battlearray/zhezhao.png', ...FRAME }),
      img_mark: image({ skin: `res/battlearray/${mark}.png`, right: -2, y: 2 }),
    },
  );

const HeroPickItemUI = layout(
  'ui.Hero.HeroPickItemUI',
  {
    img_bg_star: image(FRAME),
    img_avatar: image({ width: 98, height: 98, centerX: 0, y: 20 }),
    img_selected: image({ skin: 'res/battlearray/xuanzhong.png', centerX: 0, y: 4 }),
    box_isSelected: cover('shangzhen'),
    box_assistant: cover('zhuzhen'),
    img_strip: image({ skin: 'res/battlearray/dengjidi.png', centerX: 0, y: 108 }),
    img_occupation: image({ width: 34, height: 34, x: 4, y: 105 }),
    lab_lv: label({ ...onColor(22), centerX: 15, centerY: 51 }),
    img_quality: image({ x: 2, y: 2, scaleX: 0.78, scaleY: 0.78 }),
  },
  { width: 126, height: 144 },
);

export interface HeroPickMarks {
  /** The hero is in the line-up that the screen edits. */
  readonly isInLineup: boolean;
  readonly isAssistant?: boolean;
  /** The screen shows this hero. */
  readonly isChosen?: boolean;
}

export class HeroPickItemView extends viewOf(() => HeroPickItemUI) {
  protected override createChildren(): void {
    addPressEffect(this);
  }

  show(hero: HeroInfo, { isInLineup, isAssistant = false, isChosen = false }: HeroPickMarks): void {
    const { res_id, quality, occupation } = GameData.tables.hero.information.named(hero.id)!;
    this.img_bg_star.skin = getHeroDetailQualityItemBg(quality);
    this.img_avatar.skin = getHeroAvatar(res_id);
    this.img_occupation.skin = getOccupationPath(occupation);
    this.img_quality.skin = getHeroQuality(quality);
    this.lab_lv.text = `LV.${hero.lv}`;
    this.box_isSelected.visible = isInLineup;
    this.box_assistant.visible = isAssistant;
    this.img_selected.visible = isChosen;
  }
}

/** Fills a list with heroes, once for each opening. `list.refresh()` draws the cells anew and keeps their order. */
export function showRoster<Cell>(
  list: List<Cell>,
  heroes: readonly HeroInfo[],
  render: (cell: Cell, hero: HeroInfo) => void,
  onTap: (hero: HeroInfo) => void,
): void {
  list.show(heroes, render);
  onRowTap(list, index => {
    const hero = heroes[index];
    if (hero) onTap(hero);
  });
}
