import { canCompose, sortPieces } from '../../../common/rules/bag.ts';
import { sortTreasures } from '../../../common/rules/equipment-best.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label, row, tabs } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { player } from '../../model/player.ts';
import { mark } from '../../ui/badges.ts';
import { BagPieceItemView } from '../../ui/common/BagPieceItemView.ts';
import { popup } from '../../ui/common/frames.ts';
import { field, onColor, onPaper } from '../../ui/common/styles.ts';
import { TreasureItemView } from '../../ui/common/TreasureItemView.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { type Kind, PET, TALISMAN } from './kinds.ts';
import { changesOf, spaced } from './presentation.ts';

const tab = (x: number) =>
  scaleButton({ skin: 'res/bag/paihang.png', stateNum: 2, x, labelStyle: { ...onColor(28), centerY: -3 } });
const rows = { columns: 1, gap: 2, centerX: 0, top: 144, bottom: 40 };

const TreasureListUI = layout(
  'ui.Treasure.TreasureListUI',
  popup('', 684, 1020, {
    tab_treasure: tabs({ x: 28, y: 60 }, { item0: tab(0), item1: tab(172) }),
    row_num: row(
      { x: 380, y: 78, align: 'middle' },
      { lab_caption: label({ text: '数量：', ...onPaper(26) }), lab_num: label(onPaper(28)) },
    ),
    btn_sell: scaleButton({ skin: 'res/itembag/huishou.png', right: 34, y: 42 }),
    img_field: image({ ...field, left: 24, right: 24, top: 134, bottom: 32 }),
    img_empty: image({ skin: 'res/bag/kong.png', centerX: 0, centerY: 30 }),
    list_treasure: list(() => TreasureItemView, rows),
    list_piece: list(() => BagPieceItemView, rows),
  }),
);

export interface ListParams {
  /** 1 opens the tab of the pieces. */
  selectedIndex?: number;
}

/** The player's talismans or pets on one tab, and their pieces on the other. */
abstract class TreasureListView extends screen(() => TreasureListUI)<ListParams> {
  protected abstract readonly kind: Kind;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
    this.btn_sell.clickHandler = () => this.goTo(this.kind.recycle);
    this.tab_treasure.selectHandler = () => this.showTab();
  }

  protected override onOpen(): void {
    const { name, reminder } = this.kind;
    this.lab_title.text = spaced(name, ' ');
    this.item0.label = spaced(name);
    this.item1.label = `${name}碎片`;
    GameData.ReminderProxy.registerReminder(this, reminder, () => this.refreshReminder());
    this.onParams();
  }

  override onParams(): void {
    this.tab_treasure.selectedIndex = this.params.selectedIndex ?? 0;
  }

  private showTab(): void {
    this.refreshView();
    if (this.list_piece.visible) UIManager.listItemSlide(this.list_piece);
    else UIManager.listItemSlide(this.list_treasure);
  }

  refreshView(): void {
    const { tables } = GameData;
    const { kind, pieceIDs } = this;
    const { owned } = GameData[kind.proxy];
    const isPieces = this.tab_treasure.selectedIndex !== 0;
    this.list_piece.visible = isPieces;
    this.list_treasure.visible = !isPieces;
    if (isPieces) this.list_piece.show(sortPieces(tables, player, pieceIDs), (cell, id) => cell.show(id));
    else this.list_treasure.show(sortTreasures(tables, owned.values()), (cell, treasure) => cell.show(treasure));
    this.lab_num.text = isPieces ? `${pieceIDs.length}` : `${owned.size}/${tables.items.bag_limit[kind.bagLimit]}`;
    this.img_empty.visible = (isPieces ? pieceIDs.length : owned.size) === 0;
    this.refreshReminder();
  }

  private refreshReminder(): void {
    const canComposeAny = this.pieceIDs.some(id => canCompose(GameData.tables, player, id));
    mark(this.item1, canComposeAny);
  }

  private get pieceIDs(): number[] {
    return GameData.ItemProxy.getItemIDs(this.kind.pieceType);
  }
}

export class TalismanListView extends TreasureListView {
  protected override readonly kind = TALISMAN;
}

export class TalismanListViewMediator extends ScreenMediator<TalismanListView> {
  override interests = [on(changesOf(TALISMAN), () => this.view.refreshSoon())];
}

export class PetListView extends TreasureListView {
  protected override readonly kind = PET;
}

export class PetListViewMediator extends ScreenMediator<PetListView> {
  override interests = [on(changesOf(PET), () => this.view.refreshSoon())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    TalismanListView: ListParams;
    PetListView: ListParams;
  }
}
