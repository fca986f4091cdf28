// The chapter map: a scene with the chapters as planets along a route, the first at the bottom.
//
// The list fills the screen and has an empty row at each end, so that every planet can scroll clear of the main
// screen's bars. The map works in the kind of its selected tab, whichever dungeon was opened over it meanwhile.
import { MAP_ROW } from '../../../common/dungeon-map.ts';
import { DungeonType } from '../../../common/enums/battle.ts';
import { descriptionLines } from '../../../common/rules/items.ts';
import type { ChapterInfo } from '../../../common/tables/dungeon.ts';
import { GameData } from '../../app/GameData.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import { clock } from '../../engine/core/clock.ts';
import { image, tabs } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { PlanetMapItemView, type PlanetRow } from './PlanetMapItemView.ts';
import { bindEliteTab, bindFirstPlanet, resumeTutorial } from './tutorial-steps.ts';

/** The tabs: each one's kind of dungeon, and the statistics event of selecting it. */
const TABS = [
  { type: DungeonType.NORMAL, trackingID: 102000 },
  { type: DungeonType.ELITE, trackingID: 104000 },
] as const;

/** After a change of tab, planets less than `CASCADE_REACH` chapters from the current one drop in, the lowest first. */
const CASCADE_REACH = 3;
const CASCADE_STEP_MS = 200;
const CASCADE_FRAMES = 10;
const ITEM_TIP_DELAY_FRAMES = 50;
/** The row that the map scrolls to begins here, which leaves its two neighbours in view. */
const FOCUS_TOP_PX = 430;

const tab = (name: string, x: number) => scaleButton({ skin: `res/planetmap/${name}.png`, stateNum: 2, x });

const PlanetMapUI = layout('ui.Dungeon.PlanetMapUI', {
  img_maskbg: image({ skin: 'res/scenebg/img_04.jpg', width: 1170, height: 1560, centerX: 0, centerY: 0 }),
  list_planet: list(() => PlanetMapItemView, { columns: 1, centerX: 0, top: 0, bottom: 0, overhang: MAP_ROW.height }),
  tab_type: tabs({ centerX: 0, top: 156 }, { item0: tab('putongmoshi', 0), item1: tab('yingxiongmoshi', 236) }),
});

interface Params {
  /** 0 for the normal dungeon, 1 for the elite one. */
  selectedIndex?: number;
  /** Leads to the checkpoint that drops this item. */
  findItemID?: number;
}

export class PlanetMapView extends screen(() => PlanetMapUI)<Params> {
  private rows: readonly (PlanetRow | undefined)[] = [];
  /** Rows that are drawn up to this frame drop in. */
  private cascadeEndFrame = -1;

  private get type(): DungeonType {
    return TABS[this.tab_type.selectedIndex]!.type;
  }

  protected override createChildren(): void {
    this.tab_type.selectHandler = index => this.onTabTypeSelect(index);
  }

  protected override onOpened(): void {
    GameData.SystemProxy.currPrimarySystemView = PrimarySystemView.DungeonView;
    this.onParams();
    bindEliteTab(this.item1);
    GameData.SoundProxy.refreshPrimaryMusic();
  }

  override onParams(): void {
    const { selectedIndex, findItemID } = this.params;
    this.tab_type.selectedIndex = selectedIndex ? 1 : 0;
    if (findItemID) this.findItem(findItemID);
    this.params.findItemID = undefined;
    for (const scene of ['HomeView', 'AdventureView'] as const) UIManager.shutdown(scene, false);
    UIManager.closeLayer(UIManager.secondLayer);
  }

  refreshView(): void {
    const { DungeonProxy } = GameData;
    const chapters = [...DungeonProxy.getDungeonInfo(this.type).chapter.values()];
    const current = DungeonProxy.getCurChapter(this.type);
    const currentIndex = chapters.indexOf(current);
    const planets = chapters.map((chapter, index) => ({
      chapter,
      index,
      isReached: index <= currentIndex,
      isNext: index === currentIndex && !DungeonProxy.isChapterPassed(chapter.id),
    }));
    this.rows = [undefined, ...planets.reverse(), undefined];
    this.list_planet.show(this.rows, (cell, planet) => this.showRow(cell, planet, currentIndex));
    this.scrollToChapter(current.id);
  }

  /** Points an idle player at the planet to be won next, unless it needs another chapter first. */
  checkCustomGuide(): void {
    const { DungeonProxy, GuideProxy } = GameData;
    const cell = this.list_planet.cells.find(
      ({ planet }) => planet?.isNext && DungeonProxy.isChapterPassed(planet.chapter.limit),
    );
    if (cell) GuideProxy.startupSpecialGuide(cell.box_planet, { isIdle: true });
  }

  private onTabTypeSelect(index: number): void {
    clock.cancelAll(this);
    this.cascadeEndFrame = this.params.findItemID ? -1 : clock.frame + CASCADE_FRAMES;
    this.refreshView();
    GameData.SDKProxy.statEventTracking(TABS[index]!.trackingID, 0);
  }

  private showRow(cell: PlanetMapItemView, planet: PlanetRow | undefined, currentIndex: number): void {
    GameData.GuideProxy.unregisterGuide(cell.box_planet);
    if (!planet) {
      cell.show(undefined);
      return;
    }
    const { chapter, index } = planet;
    const dropsIn = clock.frame <= this.cascadeEndFrame && Math.abs(index - currentIndex) < CASCADE_REACH;
    cell.show(planet, dropsIn ? CASCADE_STEP_MS * (index - Math.max(currentIndex - CASCADE_REACH, 0)) : undefined);
    cell.tapHandler = () => this.onImgPlanetClick(chapter);
    if (index > 0) return;
    bindFirstPlanet(cell.box_planet, cell.tapHandler);
    clock.afterFrames(1, this, resumeTutorial);
  }

  private scrollToChapter(chapterID: number): void {
    const position = this.rows.findIndex(row => row?.chapter.id === chapterID);
    this.list_planet.scrollBar.value = position * MAP_ROW.height - FOCUS_TOP_PX;
  }

  private onImgPlanetClick({ id, limit }: ChapterInfo): void {
    const { DungeonProxy } = GameData;
    if (DungeonProxy.isChapterPassed(limit)) this.openChapter(id);
    else UIManager.showToast(`请先通过关卡:${DungeonProxy.getChapter(limit, DungeonType.NORMAL)?.name}`);
  }

  private openChapter(chapterID: number, checkpointID?: number): void {
    GameData.DungeonProxy.detailLV = chapterID;
    UIManager.startup('DungeonView', { findItemID: checkpointID });
  }

  /** Scrolls to the planet that drops an item. Opens its ladder if it can be played, or else explains the item. */
  private findItem(itemID: number): void {
    const { DungeonProxy, SoundProxy } = GameData;
    const { type } = this;
    const checkpoint = DungeonProxy.getCheckPoint(DungeonProxy.getFindItemCheckPointId(itemID, type) ?? 0, type);
    if (!checkpoint) return;
    const { chapter, isReached } = this.rows.find(row => row?.chapter.id === checkpoint.chapterID)!;
    this.scrollToChapter(chapter.id);
    if (!isReached) clock.afterFrames(ITEM_TIP_DELAY_FRAMES, this, this.showItemTip, [chapter, itemID]);
    else if (DungeonProxy.isChapterPassed(chapter.limit)) {
      // Opening the map closes the screens above it, so the ladder has to wait until that is done.
      clock.afterFrames(1, this, this.openChapter, [chapter.id, checkpoint.id]);
      SoundProxy.playClickSound();
    }
  }

  private showItemTip(chapter: ChapterInfo, itemID: number): void {
    const cell = this.list_planet.cells.find(({ planet }) => planet?.chapter === chapter);
    const { name = '' } = GameData.tables.items.items.get(itemID) ?? {};
    const { mapTip } = descriptionLines(GameData.tables, itemID);
    if (cell) GameData.GuideProxy.startupSpecialGuide(cell.img_planet, { description: `${name}\n${mapTip}` });
  }
}

export class PlanetMapViewMediator extends ScreenMediator<PlanetMapView> {
  override interests = [
    on(['s2c_play_dungeon_ret', 's2c_get_dungeon_star_reward_ret', 's2c_syn_dungeon_times'], () =>
      this.view.refreshView(),
    ),
    on('StartWeakUI', () => this.view.checkCustomGuide()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    PlanetMapView: Params;
  }
}
