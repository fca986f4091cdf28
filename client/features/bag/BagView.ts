/*
 * Lists what the player owns, one kind at a time, with main tabs and sub-tabs to change the kind.
 * Everything is drawn from the field kind: showKind sets it, redraws and then scrolls, while
 * BAG_KINDS supplies the rows and BAG_TABS the tabs. Server notices and reminders ask for a redraw
 * without choosing another kind. On closing, the kind and the scroll position are handed to
 * UIManager, and onOpen takes such saved values from viewData.
 */
import { treasureOpenLv } from '../../../common/rules/equipment-best.ts';
import { GameData } from '../../app/GameData.ts';
import { mark } from '../../ui/badges.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { BagUI } from './BagUI.ts';
import { BAG_KINDS, BAG_TABS, type BagTab, type BagViewType } from './bag-kinds.ts';

/** Where the count stands: at the left edge, or right of the sub-tabs. */
const COUNT_X = { alone: 42, besideSubTabs: 384 };

/** What the bag remembers when it closes: the kind shown and the list's scroll position. */
interface SavedState {
  viewType: BagViewType;
  list_bag: number;
}

/**
 * A tab without a treasure asks for level 0, so only treasure tabs can be closed to a player.
 */
const openLvOf = ({ treasure }: BagTab) => (treasure ? treasureOpenLv(GameData.tables, treasure.kind) : 0);
const isOpen = (tab: BagTab) => GameData.UserProxy.hasLv(openLvOf(tab));
/**
 * Relies on each kind being listed in some tab, so a new kind must be added to BAG_TABS as well.
 */
const tabOf = (kind: BagViewType) => BAG_TABS.find(({ kinds }) => kinds.includes(kind))!;

/** Everything that the player owns, one kind at a time. */
export class BagView extends screen(() => BagUI)<{ viewType?: BagViewType }, SavedState> {
  private kind: BagViewType = 'Prop';

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
    this.btn_sell.clickHandler = () => this.goTo('RecycleEntranceView');
    this.tab_piece.selectHandler = index => this.selectSubTab(index);
    for (const type of ['TalismanPiece', 'PetPiece'] as const) {
      GameData.ReminderProxy.registerReminder(this, type, () => this.refreshSoon());
    }
  }

  /**
   * A kind asked for by the caller wins over the saved one and starts at the top, as the saved
   * position belongs to the saved kind. After closing on 'Prop' at 300, opening with 'PetPiece'
   * starts at 0, and opening without a kind returns to 'Prop' at 300.
   */
  protected override onOpen(): void {
    const { viewType: savedKind = 'Prop', list_bag: savedScroll = 0 } = this.viewData;
    const { viewType } = this.params;
    const kind = viewType ?? savedKind;
    // The saved kind may be that of another account, with a higher level.
    if (isOpen(tabOf(kind))) this.showKind(kind, viewType ? 0 : savedScroll);
    else this.showKind('Prop');
    // Comes last because the selection is set by the refresh inside showKind.
    this.box_type.scrollToSelection();
  }

  protected override onClose(): void {
    UIManager.updateAdditionData(this, { viewType: this.kind, list_bag: this.list_bag.scrollBar.value });
  }

  refreshView(): void {
    const { entries, limit, isRecyclable = false } = BAG_KINDS[this.kind];
    const rows = entries();
    this.list_bag.show(rows, (cell, entry) => cell.show(entry));
    this.img_empty.visible = rows.length === 0;
    // A kind with a limit shows something like 37/100, and one without shows just 37.
    this.lab_num.text = limit ? `${rows.length}/${GameData.tables.items.bag_limit[limit]}` : `${rows.length}`;
    this.btn_sell.visible = isRecyclable;
    this.box_topmenu.refreshView();
    this.box_type.show(BAG_TABS, BAG_TABS.indexOf(tabOf(this.kind)), tab => this.selectTab(tab));
    this.showSubTabs();
  }

  /**
   * Sub-tabs exist only for treasure tabs. Their labels are matched by position, so subTabs must
   * follow the order of kinds and have a text for each button.
   */
  private showSubTabs(): void {
    const { kinds, treasure, count } = tabOf(this.kind);
    this.tab_piece.visible = !!treasure;
    this.row_num.x = treasure ? COUNT_X.besideSubTabs : COUNT_X.alone;
    if (!treasure) return;
    // Should this assignment call selectHandler, selectSubTab finds the kind unchanged and stops.
    this.tab_piece.selectedIndex = kinds.indexOf(this.kind);
    for (const [i, button] of this.tab_piece.items.entries()) button.label = treasure.subTabs[i]!;
    // Only the second sub-tab is marked, when the tab has a count function and it returns more
    // than 0.
    mark(this.item1, !!count?.());
  }

  private showKind(kind: BagViewType, scrollPx = 0): void {
    this.kind = kind;
    this.refreshView();
    // Set after the refresh, so that the position applies to the new rows and not to those of the
    // former kind.
    this.list_bag.scrollBar.value = scrollPx;
    UIManager.listItemSlide(this.list_bag);
  }

  /**
   * Opens the tab's first kind. The toast can read the treasure's name because tabs without one
   * ask for level 0.
   */
  private selectTab(tab: BagTab): void {
    if (isOpen(tab)) this.showKind(tab.kinds[0]!);
    else UIManager.showToast(`${tab.treasure?.name}系统${openLvOf(tab)}级开启`);
  }

  private selectSubTab(index: number): void {
    const kind = tabOf(this.kind).kinds[index]!;
    // Tapping the selected sub-tab again keeps the scroll position and does not replay the slide.
    if (kind !== this.kind) this.showKind(kind);
  }
}

export class BagViewMediator extends ScreenMediator<BagView> {
  /** The server announces every change of what the player owns by one of these notices, before any reply. */
  override interests = [
    on(
      [
        's2c_add_player_item_notify',
        's2c_del_player_item_notify',
        's2c_equip_update',
        's2c_equip_del',
        's2c_magic_equip_add_notify',
        's2c_magic_equip_rem_notify',
        's2c_magic_equip_update_notify',
        's2c_pet_add_notify',
        's2c_pet_rem_notify',
        's2c_pet_update_notify',
      ],
      () => this.view.refreshSoon(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    BagView: { viewType?: BagViewType };
  }
}
