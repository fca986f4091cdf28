/*
 * Lists the codices from a fixed table, one cell per entry. On opening, each cell gets its
 * picture, text, colour and tap handler from its entry; a tap then either goes to the entry's
 * codex or shows a toast that it is not open yet.
 */
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { board, onPaper, shade, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onTap } from '../../ui/widgets/press.ts';

/**
 * Serves both as the text of the grey entry and as the toast for a tap on it.
 */
const NOT_OPEN = '暂未开放，请耐心等待呦！';

interface Entry {
  readonly description: string;
  /** An entry without a codex is grey. */
  readonly codex?: 'HeroManualView' | 'MagicEquipManualView' | 'PetManualView';
}

/**
 * The order is tied to the picture files: the entry at index 2 uses `tujian_03.png`. Moving an
 * entry without renaming its picture would put the wrong name above its text.
 */
const entries: readonly Entry[] = [
  { description: '可以查看所有喵喵的属性和信息', codex: 'HeroManualView' },
  { description: '可以查看所有宝物的属性和信息', codex: 'MagicEquipManualView' },
  { description: '可以查看所有宠物的属性和信息', codex: 'PetManualView' },
  { description: NOT_OPEN },
];

/** An entry's picture carries its name. */
const pictureOf = (index: number) => `res/manualentrance/tujian_0${index + 1}.png`;

const ManualEntranceListItemUI = layout(
  'ui.Manual.ManualEntranceListItemUI',
  {
    btn_entrance: image({ skin: pictureOf(0) }),
    lab_desc: label({ ...onPaper(25), x: 46, y: 116, width: 214, wordWrap: true, align: 'center', leading: 6 }),
  },
  { width: 600, height: 220 },
);

class EntryView extends viewOf(() => ManualEntranceListItemUI) {
  /**
   * Replaced each time the list fills the cell; until then a tap does nothing.
   */
  tapHandler = () => {};

  protected override createChildren(): void {
    // The arrow function looks up `tapHandler` at the moment of the tap. Passing the field itself
    // would bind the empty default for good, as this runs before the list assigns the real one.
    onTap(this, () => this.tapHandler());
  }
}

const ManualEntranceUI = layout('ui.Manual.ManualEntranceUI', {
  box_bg: box({}, { img_shade: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 668, height: 1016, centerX: 0, centerY: 10 },
        {
          list_recycle: list(() => EntryView, { columns: 1, gap: 12, centerX: 0, top: 58, bottom: 32 }),
          img_title: title('图  鉴'),
          btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', right: -14, top: -30 }),
        },
      ),
    },
  ),
});

/** The doors to the codices of heroes, talismans and pets. */
export class ManualEntranceView extends screen(() => ManualEntranceUI) {
  protected override onOpen(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.list_recycle.show(entries, (cell, { description, codex }, index) => {
      cell.btn_entrance.skin = pictureOf(index);
      cell.lab_desc.text = description;
      // Set for open entries too, so a cell that was grey before does not stay so. A grey cell
      // still takes taps, and answers with the toast.
      cell.gray = !codex;
      cell.tapHandler = () => (codex ? this.goTo(codex) : UIManager.showToast(NOT_OPEN));
    });
    UIManager.listItemSlide(this.list_recycle);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ManualEntranceView: object;
  }
}
