import { BONUS_PRICES } from '../../../common/rules/expedition.ts';
import { STATISTICS } from '../../../common/rules/statistics-sum.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { popup } from '../../ui/common/frames.ts';
import { onColor, onPaper, TEXT_BAD, TEXT_GOOD, TEXT_POWER, textButton } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onRowTap } from '../../ui/widgets/row-tap.ts';
import { smallStar } from './controls.ts';
import { BONUS_LOOKS, BonusTotalsView, CARD_SIZE } from './planet-bonuses.ts';

const starPrice = (text: string, y: number) =>
  row(
    { centerX: 0, y, gap: 4, align: 'middle' },
    { lab_caption: label({ ...onPaper(26), text }), lab_star: label(onPaper(30, TEXT_POWER)), img_star: smallStar() },
  );

const SelectBuffItemUI = layout(
  'ui.PlanetAdventure.SelectBuffItemUI',
  {
    img_bg: image({ fill: true }),
    lab_buff: label({ ...onColor(38), centerX: 0, y: 54 }),
    img_icon: image({ centerX: 0, y: 122 }),
    lab_property: label({ ...onPaper(28), centerX: 0, y: 266 }),
    lab_num: label({ ...onPaper(38, TEXT_GOOD), centerX: 0, y: 302 }),
    box_cost: starPrice('消耗:', 368),
    img_selected: image({ skin: 'res/planetadventure/card_selected.png', fill: true }),
  },
  CARD_SIZE,
);

const SelectBuffUI = layout(
  'ui.PlanetAdventure.SelectBuffUI',
  popup('选择加成', 692, 900, {
    lab_hint: label({ ...onPaper(26), text: '点击选择所需要的属性加成', centerX: 0, y: 60 }),
    box_star: starPrice('当前可用：', 100),
    list_select: list(() => SelectBuffItemUI, { repeatY: 1, gap: 6, centerX: 0, y: 144 }),
    lab_totals: label({ ...onPaper(26), text: '当前加成（阵上所有英雄）', centerX: 0, y: 606 }),
    box_property: view(() => BonusTotalsView, { centerX: 0, y: 648 }),
    btn_go: scaleButton({ ...textButton('继续挑战', 'orange'), width: 250, centerX: 0, bottom: 44 }),
  }),
);

/** The choice of one bonus after a planet chapter. It cannot be dismissed: the server's reply closes it. */
export class SelectBuffView extends screen(() => SelectBuffUI)<{ chapter: number }> {
  private selected = 0;

  protected override createChildren(): void {
    this.btn_close.visible = false;
    this.btn_go.clickHandler = () => this.confirm();
    onRowTap(this.list_select, index => this.select(index));
  }

  protected override onOpen(): void {
    const { dungeonInfo, canUseStar, extraAttribute } = GameData.PlanetAdventureProxy;
    const bonuses = [...dungeonInfo.chapter.named(this.params.chapter)!.starAttributeConfig.values()];
    this.lab_star.text = `${canUseStar}`;
    this.box_property.show(extraAttribute);
    this.list_select.show(bonuses, (cell, bonus, index) => {
      const statistic = STATISTICS.find(each => bonus[each]) ?? 'hp';
      const { name, card } = BONUS_LOOKS[statistic];
      cell.img_bg.skin = card.skin;
      cell.img_icon.skin = `res/planetadventure/bonus_${statistic}.png`;
      cell.lab_buff.text = cell.lab_property.text = name;
      cell.lab_buff.color = card.color;
      cell.lab_num.text = `+${bonus[statistic]}`;
      cell.lab_star.text = `${bonus.star_number}`;
      cell.lab_star.color = bonus.star_number > canUseStar ? TEXT_BAD : TEXT_GOOD;
      cell.img_selected.visible = index === this.selected;
    });
  }

  private select(index: number): void {
    this.selected = index;
    this.list_select.refresh();
  }

  private confirm(): void {
    const { PlanetAdventureProxy: model } = GameData;
    const price = BONUS_PRICES[this.selected]!;
    if (model.canUseStar < price) UIManager.showToast('星星不够啊');
    else if (!SocketManager.isAwaited('c2s_dungeon_extra_attr_got_req')) model.requestBonus(this.params.chapter, price);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    SelectBuffView: { chapter: number };
  }
}
