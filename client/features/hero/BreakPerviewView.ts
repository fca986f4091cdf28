/*
 * A popup that takes a quality and a career from its opener, looks up the matching talents in the
 * `hero_break` table and fills its list once, on creation. It keeps no state and listens for no
 * changes. The close button and the shade around the panel both end it through
 * `UIManager.shutdown`.
 */
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { board, field, onPaper, shade, TEXT_POWER, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { type Screens, UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const talent = box(
  { width: 610, height: 112 },
  {
    img_icon: image({ skin: 'res/common/icon/xingxing.png', width: 38, height: 38, x: 6 }),
    lab_step: label({ ...onPaper(30, TEXT_POWER), x: 52, y: 2 }),
    img_bar: image({ ...field, left: 0, right: 0, top: 44, bottom: 0 }),
    lab_content: label({ ...onPaper(23), x: 18, centerY: 22 }),
  },
);

const BreakPerviewUI = layout('ui.Hero.BreakPerviewUI', {
  box_bg: box({}, { img_shade: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 680, height: 510, centerX: 0, centerY: 0 },
        {
          list_content: list(talent, { columns: 1, gap: 30, centerX: 0, top: 64, bottom: 36 }),
          img_title: title('天赋预览'),
          btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', right: -10, top: -30 }),
        },
      ),
    },
  ),
});

/** Lists the talents that breakthroughs unlock for the heroes of one quality and career. */
export class BreakPerviewView extends screen(() => BreakPerviewUI)<Screens['BreakPerviewView']> {
  protected override createChildren(): void {
    const { quality, career } = this.params;
    // A quality or career without an entry falls back to an empty array, so the spread below gets
    // something it can walk through and the list is simply empty.
    const talents = GameData.tables.hero_break.ExtraAttribute.get(quality)?.get(career)?.values() ?? [];
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.img_shade.on('click', this, () => UIManager.shutdown(this));
    this.list_content.show([...talents], ({ in: cell }, { lv, desc }, index) => {
      cell.lab_step.text = `第${lv}阶`;
      // The talent number comes from the place in the table's order, not from the step: a second
      // entry with `lv` 5 reads 天赋2 【5阶解锁】.
      cell.lab_content.text = `天赋${index + 1} 【${lv}阶解锁】 ${desc}`;
    });
  }
}

/**
 * The class takes its parameter type from this entry, so a field added here appears in
 * `this.params`.
 */
declare module '../../ui/UIManager.ts' {
  interface Screens {
    BreakPerviewView: { quality: number; career: number };
  }
}
