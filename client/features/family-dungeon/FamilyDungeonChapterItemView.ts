import { FamilyChapterViewType } from '../../../common/enums/family.ts';
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { CHAPTER_BOX } from '../../../common/family-dungeon-map.ts';
import { checkpointsOf, isChapterPassed } from '../../../common/rules/family-dungeon.ts';
import type { FamilyChapterInfo } from '../../../common/tables/family-dungeon.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label, movie } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { onColor } from '../../ui/common/styles.ts';
import { TreasureBoxView } from '../../ui/common/TreasureBoxView.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { HealthBarView, loadFilm } from './controls.ts';

const { width, height, footY } = CHAPTER_BOX;

const FamilyDungeonChapterItemUI = layout(
  'ui.FamilyDungeon.FamilyDungeonChapterItemUI',
  {
    box_chapter: box(
      { fill: true },
      {
        img_chapter: image({ x: width / 2, y: footY, anchorX: 0.5, anchorY: 0.9 }),
        img_pass: image({ skin: 'res/familydungeon/cleared.png', centerX: 0, y: 118, scaleX: 0.85, scaleY: 0.85 }),
        lab_name: label({ ...onColor(28), centerX: 0, y: footY + 2 }),
        box_hp: view(() => HealthBarView, { centerX: 0, y: footY + 38 }),
      },
    ),
    img_lock: image({ skin: 'res/familydungeon/lock.png', x: 22, y: 112 }),
    ani_fighting: movie({ x: width / 2, y: -26, scaleX: 0.7, scaleY: 0.7, mouseEnabled: false }),
    box_reward: view(() => TreasureBoxView, { right: -20, y: 78 }),
  },
  { width, height },
);

/** A chapter on the map: cleared, being fought, reached in the last round, or locked. */
export class FamilyDungeonChapterItemView extends viewOf(() => FamilyDungeonChapterItemUI) {
  private chapter: FamilyChapterInfo | undefined;

  protected override createChildren(): void {
    loadFilm(this.ani_fighting, ResManifest.planetAdventureSwf);
    this.box_reward.setState(TaskStatus.FinishNotRewarded);
    onTap(this, () => this.enter(this.chapter!));
  }

  show(chapter: FamilyChapterInfo | undefined): void {
    this.chapter = chapter;
    this.visible = !!chapter;
    if (!chapter) return;
    const { tables, FamilyDungeonProxy: model } = GameData;
    const { id, name, icon } = chapter;
    const currentID = model.getCurChapter().id;
    const isCleared = isChapterPassed(tables, id, model.passed);
    const isClosed = id > currentID || (id === currentID && !model.canChallenge(chapter));
    this.lab_name.text = name;
    this.img_chapter.skin = `res/familydungeon/${icon}.png`;
    this.box_chapter.gray = isClosed;
    this.img_lock.visible = isClosed && (id === currentID || !model.wasReachedLastRound(id));
    this.img_pass.visible = isCleared;
    this.ani_fighting.visible = id === currentID && !isCleared;
    this.box_hp.visible = !isCleared;
    this.box_hp.show(model.healthOf(checkpointsOf(tables, id)));
    this.box_reward.visible = model.countBoxes(id) > 0;
  }

  private enter(chapter: FamilyChapterInfo): void {
    const model = GameData.FamilyDungeonProxy;
    const open = (viewType: FamilyChapterViewType) =>
      UIManager.startup('FamilyChapterView', { chapterID: chapter.id, viewType });
    if (model.wasReachedLastRound(chapter.id) && !model.canChallenge(chapter)) open(FamilyChapterViewType.Preview);
    else if (model.canChallenge(chapter, true)) open(FamilyChapterViewType.Normal);
  }
}
