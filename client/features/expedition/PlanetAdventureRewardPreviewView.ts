/*
 * Lists what a chapter's box gives at each star threshold, under the number of stars that the
 * caller passes in. It draws once on opening, from the params and the dungeon tables, and sends no
 * request of its own.
 */
import { checkpointsOf } from '../../../common/rules/dungeon.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { DungeonRewardItemView } from '../../ui/common/DungeonRewardItemView.ts';
import { popup } from '../../ui/common/frames.ts';
import { onPaper } from '../../ui/common/styles.ts';
import { format } from '../../ui/richText.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { STAR_ICON } from './controls.ts';

interface Params {
  /**
   * A chapter id of the planet dungeon. It must exist in the tables and have at least one
   * checkpoint, since `onOpen` reads both without a fallback.
   */
  chapter: number;
  /** The stars that this run has won in the chapter. */
  star: number;
}

const PlanetAdventureRewardPreviewUI = layout(
  'ui.PlanetAdventure.PlanetAdventureRewardPreviewUI',
  popup('奖励预览', 660, 596, {
    box_star: row(
      { centerX: 0, y: 58, gap: 4, align: 'middle' },
      {
        lab_owned: label({ ...onPaper(28), text: '当前拥有：' }),
        img_star: image({ skin: STAR_ICON }),
        lab_num: label(onPaper(32)),
      },
    ),
    lab_desc: label({ ...onPaper(24), centerX: 0, y: 118 }),
    list_rewards: list(() => DungeonRewardItemView, { columns: 1, repeatY: 3, gap: 10, centerX: 0, y: 162 }),
  }),
);

/** What a planet chapter's box holds at each number of stars. */
export class PlanetAdventureRewardPreviewView extends screen(() => PlanetAdventureRewardPreviewUI)<Params> {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
  }

  protected override onOpen(): void {
    const { chapter, star } = this.params;
    const { dungeonInfo } = GameData.PlanetAdventureProxy;
    // The chapter's last checkpoint gives the name in the description, because the box is earned
    // by completing the chapter.
    const end = checkpointsOf(dungeonInfo, chapter).at(-1)!.name;
    // Spreading turns the config into an array of [threshold, rewards] pairs for the list. The
    // rows keep the order of the config; nothing sorts them here.
    const tiers = [...dungeonInfo.chapter.named(chapter)!.starRewardConfig];
    this.lab_num.text = `${star}`;
    this.lab_desc.text = format('通关{end}后，获得星数达到以下数量时，可以获得：', { end });
    this.list_rewards.show(tiers, (cell, [threshold, rewards]) => cell.show(threshold, rewards));
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    PlanetAdventureRewardPreviewView: Params;
  }
}
