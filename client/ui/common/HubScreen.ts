// The frame of a hub: a title above, a menu strip below, and between them one page at a time.
// A page is an ordinary screen whose `layer` is the hub's `host`. The hub opens and closes it through the screen manager;
// requests from elsewhere reach the hub as a `PageRequest` (see ../hubs.ts).

import { clock } from '../../engine/core/clock.ts';
import { box, image } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import type { PageRequest } from '../hubs.ts';
import { screen } from '../Screen.ts';
import { type HostName, type ScreenName, type ScreenParams, UIManager } from '../UIManager.ts';
import { backButton } from './frames.ts';
import { type HubMenuEntry, HubMenuView } from './HubMenuView.ts';
import { background } from './scene-controls.ts';
import { title } from './styles.ts';

export interface HubPage extends HubMenuEntry {
  readonly view: ScreenName;
  readonly title: string;
  /** The picture behind the page, in place of the hub's wallpaper. */
  readonly background?: string;
}

export const HubUI = layout('ui.Activity.HubUI', {
  img_wallpaper: background('res/scenebg/hub.jpg'),
  img_bg: image({ centerX: 0, centerY: 0 }),
  box_show: box({ fill: true }),
  box_menu: view(() => HubMenuView, { left: 0, right: 0, bottom: 0 }),
  img_awning: image({ skin: 'res/hub/awning.png', centerX: 0, top: 0 }),
  img_title: title('', { width: 440, top: 10 }),
  btn_close: backButton(),
});

export abstract class HubScreen<Page extends HubPage = HubPage> extends screen(() => HubUI)<object, PageRequest> {
  /** The layer that the pages name in their registration. */
  protected abstract readonly host: HostName;
  protected selected: Page | undefined;
  /** What the selected page was opened with. */
  private pageParams: ScreenParams = {};

  /** The pages of the menu, in order. Asked again at each selection; a page must be the same object each time. */
  protected abstract listPages(): readonly Page[];

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
  }

  protected override onOpen(): void {
    UIManager[this.host] = this.box_show;
    this.selectRequested();
  }

  override onParams(): void {
    if (this.viewData.status) this.selectRequested();
  }

  protected override onClose(): void {
    this.closePage();
    UIManager[this.host] = null;
  }

  /** Replaces the selected page. Without a page the hub stands empty. */
  protected showView(page: Page | undefined, params?: ScreenParams | null): void {
    if (this.selected) {
      // Whoever opened the hub, or the former page, expects to be called back only from that page.
      this.params.closeHandler = this.pageParams.closeHandler = null;
      this.closePage();
    }
    this.selected = page;
    this.pageParams = { ...params, isOpenedByHub: true };
    clock.atFrameEnd(this, this.openPage);
    this.refreshView();
  }

  refreshView(): void {
    const pages = this.listPages();
    const { selected } = this;
    this.lab_title.text = selected?.title ?? '';
    this.img_title.visible = !!selected?.title;
    this.img_bg.skin = selected?.background ?? '';
    this.box_menu.show(pages, selected ? pages.indexOf(selected) : -1, page => this.showView(page));
  }

  protected findRequested(pages: readonly Page[], { status }: Partial<PageRequest>): Page | undefined {
    return pages.find(page => page.view === status);
  }

  /** A request for a page that is not listed, like no request, selects the first page. */
  private selectRequested(): void {
    const { status, subViewData } = this.viewData;
    UIManager.clearAdditionData(this);
    const pages = this.listPages();
    this.showView(this.findRequested(pages, { status, subViewData }) ?? pages[0], subViewData);
    this.box_menu.scrollToSelection();
  }

  private openPage(): void {
    if (this.selected) UIManager.startup(this.selected.view, this.pageParams as never);
  }

  private closePage(): void {
    if (this.selected) UIManager.shutdown(this.selected.view);
    this.selected = undefined;
  }
}
