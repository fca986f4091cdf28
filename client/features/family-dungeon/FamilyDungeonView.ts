// The chapter map. It is a list of stretches of road with four chapters each, and reads from the bottom upwards.
import { FamilyMemberType } from '../../../common/enums/family.ts';
import { CHAPTER_BOX, CHAPTER_SLOTS, MAP_GROUP } from '../../../common/family-dungeon-map.ts';
import type { FamilyChapterInfo } from '../../../common/tables/family-dungeon.ts';
import { GameData } from '../../app/GameData.ts';
import { image } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { sideButton, topBar } from '../../ui/common/scene-controls.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { AlertInfoType, UIManager } from '../../ui/UIManager.ts';
import { FamilyDungeonChapterItemView } from './FamilyDungeonChapterItemView.ts';
import { FEATURE_NAME } from './FamilyDungeonProxy.ts';

export const MAP_BACKGROUNDS = ['res/scenebg/jiazumowangbz_01.png', 'res/scenebg/jiazumowangbz_02.png'];
const SLOTS_PER_GROUP = 4;

/** A stretch's chapters from top to bottom. The top stretch has empty slots. */
type Group = readonly (FamilyChapterInfo | undefined)[];

function groupsFromTop(): Group[] {
  const chapters = [...GameData.tables.family_chapter.chapter.values()];
  const count = Math.floor(chapters.length / SLOTS_PER_GROUP) + 1;
  return Array.from({ length: count }, (_, group) =>
    Array.from({ length: SLOTS_PER_GROUP }, (_, slot) => chapters[(count - group) * SLOTS_PER_GROUP - 1 - slot]),
  );
}

const slotsOf = (groupIndex: number) => CHAPTER_SLOTS[groupIndex % CHAPTER_SLOTS.length]!;
const chapterBox = () => view(() => FamilyDungeonChapterItemView);

const FamilyDungeonChapterUI = layout(
  'ui.FamilyDungeon.FamilyDungeonChapterUI',
  {
    // One px more than the stretch, so that no gap opens between two of them at a fractional scroll position.
    img_bg: image({ width: MAP_GROUP.width, height: MAP_GROUP.height + 1 }),
    box_chapter1: chapterBox(),
    box_chapter2: chapterBox(),
    box_chapter3: chapterBox(),
    box_chapter4: chapterBox(),
  },
  MAP_GROUP,
);

class FamilyDungeonGroupView extends viewOf(() => FamilyDungeonChapterUI) {
  show(group: Group, index: number): void {
    this.img_bg.skin = MAP_BACKGROUNDS[index % MAP_BACKGROUNDS.length]!;
    for (const [slot, box] of [this.box_chapter1, this.box_chapter2, this.box_chapter3, this.box_chapter4].entries()) {
      const { x, y } = slotsOf(index)[slot]!;
      box.pos(x, y).show(group[slot]);
    }
  }
}

const FamilyDungeonUI = layout('ui.FamilyDungeon.FamilyDungeonUI', {
  list_bg: list(() => FamilyDungeonGroupView, {
    columns: 1,
    width: MAP_GROUP.width,
    centerX: 0,
    top: 0,
    bottom: 0,
    overhang: 80,
    mouseEnabled: true,
  }),
  ...topBar(),
  btn_ranking: sideButton('res/familydungeon/ranking.png', 0),
  btn_reset: sideButton('res/familydungeon/reset.png', 1),
});

export class FamilyDungeonView extends screen(() => FamilyDungeonUI) {
  private readonly groups = groupsFromTop();

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.btn_ranking.clickHandler = () => UIManager.startup('FamilyDungeonRankingView');
    this.btn_reset.clickHandler = () => this.confirmReset();
    UIManager.addTipHelp(this.btn_help, GameData.tables.family_chapter.help);
    // The map is drawn only up to its ends.
    this.list_bg.scrollBar.elasticDistance = 0;
    GameData.FamilyDungeonProxy.requestInfo();
  }

  /** The first drawing waits for the screen's size, which decides the scroll position. */
  protected override onResize(isInit: boolean): void {
    if (isInit) this.refreshView();
  }

  refreshView(noChangeScroll = false): void {
    this.btn_reset.visible = GameData.FamilyProxy.getMyType() === FamilyMemberType.Chief;
    this.list_bg.show(this.groups, (cell, group, index) => cell.show(group, index));
    if (!noChangeScroll) this.scrollToChapter(GameData.FamilyDungeonProxy.getCurChapter());
  }

  /** Brings a chapter to the middle of the screen, as far as the map reaches. */
  scrollToChapter(chapter: FamilyChapterInfo): void {
    const index = this.groups.findIndex(group => group.includes(chapter));
    const { y } = slotsOf(index)[this.groups[index]!.indexOf(chapter)]!;
    this.list_bg.scrollBar.value = index * MAP_GROUP.height + y + (CHAPTER_BOX.height - this.list_bg.height) / 2;
  }

  private confirmReset(): void {
    const reset = () => GameData.FamilyDungeonProxy.requestReset();
    UIManager.showAlert('是否重置副本', reset, FEATURE_NAME, AlertInfoType.CANCEL_CONFIRM);
  }
}

export class FamilyDungeonViewMediator extends ScreenMediator<FamilyDungeonView> {
  override interests = [
    on('s2c_family_dungeon_info_ret', () => this.view.refreshView()),
    on(
      [
        's2c_family_dungeon_reward_info_ret',
        's2c_family_dungeon_chapter_reward_ret',
        // The family's level opens chapters, and the player's rank shows the reset.
        's2c_family_info_ret',
      ],
      () => this.view.refreshView(true),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyDungeonView: object;
  }
}
