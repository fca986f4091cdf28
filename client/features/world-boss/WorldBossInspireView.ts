import { inspirePrice, isInspireUsedUp } from '../../../common/rules/world-boss.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { popup } from '../../ui/common/frames.ts';
import { onColor, onPaper, TEXT_GOOD, textButton } from '../../ui/common/styles.ts';
import { numberFormat } from '../../ui/numbers.ts';
import { getAttributeIcon, getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const BUTTON = { width: 212, right: 16, y: 22 };

const WorldBossInspireItemUI = layout(
  'ui.WorldBoss.WorldBossInspireItemUI',
  {
    img_row: rowBackground(),
    img_cheerer: image({ x: 8, centerY: -2 }),
    lab_desc: label({ ...onPaper(28), x: 144, y: 34 }),
    img_bufficon: image({ skin: getAttributeIcon(1), x: 142, y: 82 }),
    lab_buff: label({ ...onPaper(30, TEXT_GOOD), x: 188, y: 86 }),
    btn_inspire: scaleButton(
      { ...textButton('', 'orange'), ...BUTTON },
      {
        box_btninspire: row(
          { centerX: 0, centerY: -3, gap: 2, align: 'middle' },
          {
            lab_inspirebtn_item1: label({ ...onColor(30), text: '鼓舞' }),
            img_costitem: image({ width: 40, height: 40 }),
            lab_inspirebtn_item2: label(onColor(26)),
          },
        ),
      },
    ),
    btn_inspired: scaleButton({ ...textButton('已鼓舞', 'orange'), ...BUTTON, gray: true }),
    lab_hasinspiretimes: label({ ...onPaper(24), width: 212, align: 'center', right: 16, y: 108 }),
  },
  { width: 620, height: 160 },
);

class WorldBossInspireItemView extends viewOf(() => WorldBossInspireItemUI) {
  show(kind: number): void {
    const { tables, WorldBossProxy: model, ItemProxy, UserProxy } = GameData;
    const { attribute, number } = tables.world_boss.inspire.get(kind)!;
    const price = inspirePrice(tables, kind, UserProxy.userInfo.lv);
    this.img_cheerer.skin = `res/worldbossreward/laladui${kind}.png`;
    this.lab_desc.text = `使用${ItemProxy.getItemTemplate(price.id)?.name}进行鼓舞`;
    this.lab_buff.text = `战力+${attribute / 100}%`;
    this.img_costitem.skin = getItemIcon(price.id);
    this.lab_inspirebtn_item2.text = numberFormat(price.amount);
    this.lab_hasinspiretimes.text = `今日鼓舞:${model.inspireTimes.get(kind) ?? 0}/${number}`;
    this.btn_inspired.visible = isInspireUsedUp(tables, kind, model.inspireTimes);
    this.btn_inspire.visible = !this.btn_inspired.visible;
    this.btn_inspire.clickHandler = this.btn_inspired.clickHandler = () => model.requestInspire(kind);
  }
}

const WorldBossInspireUI = layout(
  'ui.WorldBoss.WorldBossInspireUI',
  popup('鼓 舞', 692, 440, {
    list_inspire: list(() => WorldBossInspireItemView, { columns: 1, gap: 8, centerX: 0, top: 66, bottom: 40 }),
  }),
);

/** The kinds of inspire, each of which raises the line-up's attack for the day. */
export class WorldBossInspireView extends screen(() => WorldBossInspireUI) {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.refreshView();
  }

  refreshView(): void {
    this.list_inspire.show([...GameData.tables.world_boss.inspire.keys()], (cell, kind) => cell.show(kind));
  }
}

export class WorldBossInspireViewMediator extends ScreenMediator<WorldBossInspireView> {
  override interests = [
    on(['s2c_world_boss_inspire_response', 's2c_world_boss_data_response'], () => this.view.refreshView()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    WorldBossInspireView: object;
  }
}
