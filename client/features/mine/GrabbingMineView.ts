// The mine map: one page of nine sites. A page is drawn at once from what the model knows, and again when the server
// has sent its holders.
import { MineType } from '../../../common/enums/mine.ts';
import { findPage, minePages, sitesOfPage } from '../../../common/rules/mine.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { clamp } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { GrabbingMineUI } from './GrabbingMineUI.ts';
import { type MineIconView, openMineDetail } from './map-cells.ts';

const PICKER_MS = 200;

/** The id of a page that another screen wants shown; 0 for none. */
interface Jump {
  page: number;
}

export class GrabbingMineView extends screen(() => GrabbingMineUI)<object, Jump> {
  private mineAreaType: number = MineType.NORMAL;
  private pageIndex = 0;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.btn_science.clickHandler = () => UIManager.startup('GrabbingScienceView');
    this.btn_enemy.clickHandler = () => UIManager.startup('GrabbingEnemyView');
    this.btn_grabbingInfo.clickHandler = () => UIManager.startup('GrabbingMineNoticeView');
    this.btn_nomal.clickHandler = () => this.showOwnMine(MineType.NORMAL);
    this.btn_diamond.clickHandler = () => this.showOwnMine(MineType.DIAMOND);
    this.btn_left.clickHandler = () => this.turnTo(this.pageIndex - 1);
    this.btn_right.clickHandler = () => this.turnTo(this.pageIndex + 1);
    this.btn_pageOne.clickHandler = () => this.turnTo(0);
    this.btn_pageLast.clickHandler = () => this.turnTo(this.pages.length - 1);
    this.btn_turnPage.clickHandler = () => this.turnToTypedPage();
    this.btn_prospecting.clickHandler = () => this.togglePicker(true);
    this.img_black.on('click', this, () => this.togglePicker(false));
    this.tab_type.selectHandler = index => this.selectArea(index + 1);
  }

  protected override onOpen(): void {
    this.tab_type.selectedIndex = 0;
    UIManager.cloudLayer = this.box_cloud;
    UIManager.startup('CloudView');
    this.refreshChapter();
  }

  protected override onClose(): void {
    UIManager.shutdown('CloudView');
    UIManager.cloudLayer = null;
  }

  /** Turns to the page that a jump or the search has left, or else fetches the current page again. */
  refreshChapter(): void {
    const mines = GameData.GrabbingMineProxy;
    const wanted = findPage(GameData.tables, this.viewData.page || mines.findMinePosition);
    this.viewData.page = mines.findMinePosition = 0;
    if (wanted) this.turnTo(wanted.pageIndex, wanted.area);
    else this.refreshData();
  }

  refreshData(): void {
    SocketManager.sendMsg('c2s_mine_get_chapter_request', { chapter_id: this.pages[this.pageIndex]!.chapterId });
    this.refreshView();
  }

  refreshView(): void {
    const { tables } = GameData;
    this.list_page.show(this.pages, (cell, _, index) =>
      cell.show(index, index === this.pageIndex, () => this.turnTo(index)),
    );
    for (const site of sitesOfPage(tables, this.mineAreaType, this.pageIndex)) {
      (this.box_sites.children[site.site - 1] as MineIconView).show(site);
    }
    const kinds = [...tables.mine_grabbing.mineType.get(this.mineAreaType)!.values()];
    this.list_mine.show(
      kinds.sort((a, b) => b.mineID - a.mineID),
      (cell, kind) => cell.show(kind),
    );
    this.refreshTime();
  }

  refreshTime(): void {
    const timeLeft = (area: number) => {
      const leftMs = GameData.GrabbingMineProxy.getCumulativeTime(area);
      return leftMs > 0 ? formatTime(leftMs) : '未开采';
    };
    this.lab_nomal.text = timeLeft(MineType.NORMAL);
    this.lab_diamond.text = timeLeft(MineType.DIAMOND);
  }

  togglePicker(isOpen: boolean): void {
    const { box_mine } = this;
    this.box_black.visible = isOpen;
    tweens.stop(box_mine);
    if (isOpen) box_mine.scale(0);
    tweens.to<Node>(box_mine, { scaleX: Number(isOpen), scaleY: Number(isOpen), visible: isOpen }, PICKER_MS);
  }

  private get pages() {
    return minePages(GameData.tables, this.mineAreaType);
  }

  private selectArea(area: number): void {
    if (area !== this.mineAreaType) this.turnTo(this.pageIndex, area);
  }

  private turnTo(pageIndex: number, area = this.mineAreaType): void {
    this.mineAreaType = area;
    this.pageIndex = clamp(pageIndex, 0, this.pages.length - 1);
    this.tab_type.selectedIndex = area - 1;
    this.input_pageNum.text = '';
    this.refreshData();
    this.list_page.scrollTo(this.pageIndex);
  }

  private turnToTypedPage(): void {
    const pageIndex = Number.parseInt(this.input_pageNum.text, 10) - 1;
    this.input_pageNum.text = '';
    if (this.pages[pageIndex]) this.turnTo(pageIndex);
    else UIManager.showToast('喵没找到这页');
  }

  private showOwnMine(area: number): void {
    const hold = GameData.GrabbingMineProxy.playerMineDic.get(area);
    if (!hold) return;
    this.turnTo(hold.pageIndex, area);
    openMineDetail(hold);
  }
}

export class GrabbingMineViewMediator extends ScreenMediator<GrabbingMineView> {
  override interests = [
    on('s2c_mine_get_chapter_response', () => this.view.refreshView()),
    on(['s2c_mine_occupy_response', 's2c_mine_give_up_response'], () => this.view.refreshData()),
    on(['s2c_mine_info_notify', 's2c_mine_buy_extend_response', 'refreshGrabbingMineView'], () =>
      this.view.refreshChapter(),
    ),
    on('s2c_mine_get_idle_response', () => {
      this.view.refreshChapter();
      this.view.togglePicker(false);
    }),
    on('SECOND_LOOP', () => this.view.refreshTime()),
  ];
}

declare module '../../facade/facade.ts' {
  interface Notifications {
    /** Asks the mine map to take a pending jump, or to fetch its page again. */
    refreshGrabbingMineView: undefined;
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GrabbingMineView: object;
  }
}
