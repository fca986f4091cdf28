// The picture book of the codices and the roster: a tab for each quality, nine cards to a page.
import { box, image, label, tabs } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { getHeroBgByQuality, getHeroQualityText } from '../res/paths.ts';
import { UIManager } from '../UIManager.ts';
import { scaleButton } from '../widgets/controls.ts';
import { onTap } from '../widgets/press.ts';
import { onColor, onPaper, shade, title } from './styles.ts';

const [COLUMNS, ROWS] = [3, 3];
const CARDS_PER_PAGE = COLUMNS * ROWS;
/** The quality of the first tab; each further tab shows the next lower one. */
const BEST_QUALITY = 3;

export interface BookCard {
  readonly id: number;
  readonly name: string;
  readonly quality: number;
  /** A cat's portrait, which stands on the card's stage, or else an icon, which floats above it. */
  readonly portrait?: string;
  readonly icon?: string;
  /** A small picture in the card's corner, such as the career. */
  readonly emblem?: string;
  /** Other cards are grey. */
  readonly isOwned: boolean;
}

export interface BookContents {
  /** All cards of a quality, in their order. */
  cards(quality: number): readonly BookCard[];
  onTap(id: number): void;
  /** Shows both arrows even on the first and the last page. */
  readonly keepsArrows?: boolean;
}

const BookCardUI = layout(
  'ui.Common.BookCardUI',
  {
    img_bg: image({ fill: true }),
    img_hero: image({ x: 95, y: 216, anchorX: 0.5, anchorY: 0.95, scaleX: 0.72, scaleY: 0.72 }),
    img_icon: image({ width: 128, height: 128, centerX: 0, y: 72 }),
    img_career: image({ width: 40, height: 40, right: 14, y: 14 }),
    lab_quality: label({ ...onColor(26), x: 20, y: 16 }),
    lab_name: label({ ...onPaper(24), centerX: 0, centerY: 105 }),
  },
  { width: 190, height: 280 },
);

class BookCardView extends viewOf(() => BookCardUI) {
  tapHandler = () => {};

  protected override createChildren(): void {
    onTap(this, () => this.tapHandler());
  }

  show({ name, quality, portrait = '', icon = '', emblem = '', isOwned }: BookCard): void {
    this.gray = !isOwned;
    this.img_bg.skin = getHeroBgByQuality(quality);
    this.img_hero.skin = portrait;
    this.img_icon.skin = icon;
    this.img_career.skin = emblem;
    this.lab_quality.text = getHeroQualityText(quality);
    this.lab_name.text = name;
  }
}

const tab = (name: string, place: number) =>
  scaleButton({ skin: `res/herolist/${name}.png`, stateNum: 2, x: 198 * place });

const PagedBookUI = layout(
  'ui.Common.PagedBookUI',
  {
    img_book: image({ skin: 'res/herolist/shu.png', mouseEnabled: true }),
    tab_quality: tabs(
      { x: 80, y: 62, selectedIndex: 0 },
      { item0: tab('ssr', 0), item1: tab('sr', 1), item2: tab('R', 2) },
    ),
    img_empty: image({ skin: 'res/herolist/kong.png', centerX: 12, y: 736 }),
    list_hero: list(() => BookCardView, { repeatX: COLUMNS, repeatY: ROWS, gap: 8, x: 75, y: 150 }),
    btn_prev: scaleButton({ skin: 'res/herolist/tujian.png', centerX: -108, y: 1018, scaleX: -1 }),
    lab_page: label({ ...onPaper(34), centerX: 12, y: 1032 }),
    btn_next: scaleButton({ skin: 'res/herolist/tujian.png', centerX: 132, y: 1018 }),
  },
  { width: 712, height: 1150 },
);

class PagedBookView extends viewOf(() => PagedBookUI) {
  private contents: BookContents | undefined;
  private pageIndex = 0;
  private pageCount = 1;

  protected override createChildren(): void {
    this.tab_quality.selectHandler = () => this.showPage(0);
    this.btn_prev.clickHandler = () => this.turn(-1);
    this.btn_next.clickHandler = () => this.turn(1);
  }

  /** Opens the book at its first page. */
  show(contents: BookContents): void {
    this.contents = contents;
    this.showPage(0);
  }

  /** Redraws the current page without sliding the cards in. */
  refreshList(): void {
    const { contents, pageIndex } = this;
    if (!contents) return;
    const cards = contents.cards(BEST_QUALITY - this.tab_quality.selectedIndex);
    const shown = cards.slice(pageIndex * CARDS_PER_PAGE, (pageIndex + 1) * CARDS_PER_PAGE);
    this.pageCount = Math.max(1, Math.ceil(cards.length / CARDS_PER_PAGE));
    this.img_empty.visible = shown.length <= CARDS_PER_PAGE - COLUMNS;
    this.list_hero.show(shown, (cell, card) => {
      cell.show(card);
      cell.tapHandler = () => contents.onTap(card.id);
    });
    this.lab_page.text = `${pageIndex + 1}/${this.pageCount}`;
    this.btn_prev.visible = !!contents.keepsArrows || pageIndex > 0;
    this.btn_next.visible = !!contents.keepsArrows || pageIndex < this.pageCount - 1;
  }

  private turn(by: 1 | -1): void {
    const index = this.pageIndex + by;
    if (index >= 0 && index < this.pageCount) this.showPage(index);
  }

  private showPage(index: number): void {
    this.pageIndex = index;
    this.refreshList();
    UIManager.listItemSlide(this.list_hero);
  }
}

/** The layout of a screen that holds the book, as `box_book`, and its `btn_close`. */
export const bookScreenUI = (name: string, heading: string) =>
  layout(name, {
    img_scene: image({ skin: 'res/scenebg/img_04.jpg', centerX: 0, centerY: 0 }),
    img_maskbg: shade(0.3),
    box_view: box(
      {},
      {
        box_frame: box(
          { width: 712, height: 1150, centerX: 0, centerY: 14 },
          {
            box_book: view(() => PagedBookView),
            img_title: title(heading),
            btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', right: 0, top: -28 }),
          },
        ),
      },
    ),
  });
