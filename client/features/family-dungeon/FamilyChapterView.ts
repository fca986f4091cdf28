// One chapter: its five guards in their cave, the day's tries, and the way to the chapter's boxes.
import { FamilyChapterViewType } from '../../../common/enums/family.ts';
import { CHAPTER_CHEST, GUARD_SPOTS } from '../../../common/family-dungeon-map.ts';
import { checkpointsOf } from '../../../common/rules/family-dungeon.ts';
import type { FamilyCheckpointInfo } from '../../../common/tables/family-dungeon.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label, movie } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { background, SCENE, topBar } from '../../ui/common/scene-controls.ts';
import { onColor } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getHeroPath } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { HealthBarView, loadFilm } from './controls.ts';
import { NORMAL } from './FamilyDungeonProxy.ts';

const CELL = { width: 220, height: 270 };
const FOOT_Y = 196;
const BREATH = { 0: 1, 48: 1.05, 96: 1 };

const FamilyChapterItemUI = layout(
  'ui.FamilyChapter.FamilyChapterItemUI',
  {
    box_guard: box(
      { x: CELL.width / 2, y: FOOT_Y, scaleX: 0.8, scaleY: 0.8 },
      { img_checkPoint: image({ anchorX: 0.5, anchorY: 0.95, mouseEnabled: false }) },
    ),
    img_pass: image({ skin: 'res/familychapter/defeated.png', centerX: 0, y: FOOT_Y - 110 }),
    ani_fighting: movie({ x: CELL.width / 2, y: -30, scaleX: 0.8, scaleY: 0.8, mouseEnabled: false }),
    lab_name: label({ ...onColor(28), centerX: 0, y: FOOT_Y + 6 }),
    box_hp: view(() => HealthBarView, { centerX: 0, y: FOOT_Y + 42 }),
    lab_player: label({ ...onColor(22), color: '#ffe122', centerX: 0, y: FOOT_Y + 44 }),
  },
  {
    ...CELL,
    timelines: { breathAni: { fps: 24, loop: true, keys: { img_checkPoint: { scaleX: BREATH, scaleY: BREATH } } } },
  },
);

/** One guard: defeated, being fought, or untouched. */
class FamilyChapterItemView extends viewOf(() => FamilyChapterItemUI) {
  private checkPointId = 0;

  protected override createChildren(): void {
    loadFilm(this.ani_fighting, ResManifest.planetAdventureSwf);
    onTap(this, () => this.openGuard());
  }

  private get isDefeated(): boolean {
    return this.checkPointId <= GameData.FamilyDungeonProxy.passed;
  }

  show(checkpoint: FamilyCheckpointInfo, isPreview: boolean): void {
    const { FamilyDungeonProxy: model, FriendProxy } = GameData;
    const { id, name, icon } = checkpoint;
    this.checkPointId = id;
    const { isDefeated } = this;
    const best = model.checkPointStatus.get(id)?.[0];
    this.gray = isPreview;
    this.mouseEnabled = !isPreview;
    this.lab_name.text = name;
    this.img_checkPoint.skin = getHeroPath(icon);
    this.img_checkPoint.gray = this.img_pass.visible = this.lab_player.visible = isDefeated;
    this.lab_player.text = `最高伤害：${best ? FriendProxy.getOrCreatePlayer(best).name : '魔王大人'}`;
    this.ani_fighting.visible = id === model.passed + 1;
    this.box_hp.visible = !isDefeated;
    this.box_hp.show(model.healthOf([checkpoint]));
    if (isDefeated) this.breathAni.stop();
    else if (!this.breathAni.isPlaying) this.breathAni.play();
  }

  private openGuard(): void {
    if (this.isDefeated) UIManager.showToast('已击败当前关卡，不可重复挑战');
    else UIManager.startup('FamilyCheckPointView', { checkPointId: this.checkPointId });
  }
}

function guard(index: number) {
  const { x, y } = GUARD_SPOTS[index]!;
  return view(() => FamilyChapterItemView, { x: x - CELL.width / 2, y: y - FOOT_Y });
}

const { box_topmenu, btn_close } = topBar();

const FamilyChapterUI = layout('ui.FamilyChapter.FamilyChapterUI', {
  img_bg: background('res/scenebg/jiazumowangbz.png'),
  box_map: box(SCENE, {
    btn_reward: scaleButton(
      { skin: 'res/familychapter/chest.png', x: CHAPTER_CHEST.x - 85, y: CHAPTER_CHEST.y - 90 },
      { treasureAni: movie({ x: 85, y: 80, mouseEnabled: false }) },
    ),
    box_checkpoint3: guard(2),
    box_checkpoint4: guard(3),
    box_checkpoint5: guard(4),
    box_checkpoint1: guard(0),
    box_checkpoint2: guard(1),
  }),
  box_topmenu,
  btn_close,
  box_times: image(
    { skin: 'res/familychapter/plate.png', centerX: 0, bottom: 28 },
    {
      lab_times: label({ ...onColor(30), x: 32, centerY: -2 }),
      btn_add: scaleButton({ skin: 'res/familychapter/add.png', right: 4, centerY: 0 }),
    },
  ),
});

interface Params {
  chapterID: number;
  viewType: FamilyChapterViewType;
}

export class FamilyChapterView extends screen(() => FamilyChapterUI)<Params> {
  private get checkpoints(): FamilyCheckpointInfo[] {
    return checkpointsOf(GameData.tables, this.params.chapterID);
  }

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.btn_add.clickHandler = () => GameData.FamilyDungeonProxy.buyAlert();
    this.btn_reward.clickHandler = () =>
      UIManager.startup('FamilyDungeonRewardView', { chapterId: this.params.chapterID });
    loadFilm(this.treasureAni, ResManifest.treasureTwinkleSwf);
    GameData.FamilyDungeonProxy.requestPlayInfo();
  }

  protected override onOpen(): void {
    this.refreshView();
    const currentID = GameData.FamilyDungeonProxy.getCurCheckPoint().id;
    for (const { id: level } of this.checkpoints) {
      if (level <= currentID) SocketManager.sendMsg('c2s_family_dungeon_level_damage_req', { ...NORMAL, level });
    }
  }

  refreshView(): void {
    const model = GameData.FamilyDungeonProxy;
    const { chapterID, viewType } = this.params;
    const cells = [
      this.box_checkpoint1,
      this.box_checkpoint2,
      this.box_checkpoint3,
      this.box_checkpoint4,
      this.box_checkpoint5,
    ];
    for (const [index, checkpoint] of this.checkpoints.entries()) {
      cells[index]?.show(checkpoint, viewType === FamilyChapterViewType.Preview);
    }
    this.lab_times.text = `今日可挑战次数：${model.hasTimes()}`;
    this.treasureAni.visible = model.countBoxes(chapterID) > 0;
  }
}

export class FamilyChapterViewMediator extends ScreenMediator<FamilyChapterView> {
  override interests = [
    on(
      [
        'NEW_DAY_COME',
        's2c_family_dungeon_info_ret',
        's2c_family_dungeon_play_ret',
        's2c_family_dungeon_play_info_ret',
        's2c_family_dungeon_level_damage_ret',
        's2c_family_dungeon_buy_ret',
        's2c_family_dungeon_reward_info_ret',
        's2c_family_dungeon_chapter_reward_ret',
      ],
      () => this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyChapterView: Params;
  }
}
