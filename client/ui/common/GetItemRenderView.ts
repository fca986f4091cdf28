import { getSystemType } from '../../../common/ids.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { frames, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { List } from '../../engine/widgets/list.ts';
import { getLimitShowTextLength, numberFormat } from '../numbers.ts';
import { ResManifest } from '../res/manifest.ts';
import { getHeroQuality, lookOf } from '../res/paths.ts';
import { UIManager } from '../UIManager.ts';
import { forPaper, onColor } from './styles.ts';

const YELLOW = '#ffe122';
/** The longest name shown in full, in Latin letters. Other characters count as two. */
const LONGEST_NAME = 12;
/** Counts above this are abbreviated. */
const MAX_FULL_COUNT = 100_000;
/** A wider count, such as one of six digits, is squeezed to stay inside the frame. */
const COUNT_WIDTH_PX = 116;
const NAME_STYLE = onColor(24);

const GetItemListItemUI = layout(
  'ui.Common.GetItemListItemUI',
  {
    img_itemBg: image({ width: 132, height: 132 }),
    img_item: image({ width: 108, height: 108, centerX: 0, centerY: 0 }),
    img_heroquality: image({ right: 2, bottom: 2, scaleX: 0.8, scaleY: 0.8, visible: false }),
    // A bitmap font makes text changes cheap, which matters because lists refill their cells constantly.
    lab_num: label({ font: '7-export', fontSize: 32, right: 9, bottom: 5 }),
    lab_name: label({ ...NAME_STYLE, centerX: 0, y: 134, visible: false }),
    ani_itemEffect: frames({ interval: 100, loop: true, centerX: 0, centerY: 0, scaleX: 1.2, scaleY: 1.2 }),
  },
  { width: 132, height: 132 },
);

export interface ItemCellOptions {
  /** Shows the name below the frame. It takes 34 px that the cell's height does not include. */
  showName?: boolean;
  /** The cell stands on paper, where the name is darker and has no outline. */
  isOnPaper?: boolean;
  /** Turns off the tooltip. */
  noTip?: boolean;
  numberColor?: string;
  /** Shows lights running round the frame. */
  isShowEffect?: boolean;
}

/** The cell for any item, hero or piece of equipment, framed in the colour of its quality. */
export class GetItemRenderView extends viewOf(() => GetItemListItemUI) {
  /** The id of the item whose tooltip is registered on the frame; 0 for none. */
  private tipID = 0;

  protected override createChildren(): void {
    for (const each of [this.img_item, this.img_heroquality, this.lab_num, this.lab_name, this.ani_itemEffect]) {
      each.mouseEnabled = false;
    }
  }

  /** Shows an item. A count of 0 shows no number; an id of 0 leaves the cell unchanged. */
  setItem(id: number, count = 0, options: ItemCellOptions = {}): void {
    if (!id) return;
    const { showName = false, isOnPaper, noTip, numberColor, isShowEffect } = options;
    const { img_heroquality, lab_num, lab_name } = this;
    this.setTip(noTip ? 0 : id);
    const look = lookOf(id);
    this.img_itemBg.skin = look?.frame ?? '';
    this.img_item.skin = look?.icon ?? '';

    const kind = getSystemType(id);
    const isRole = kind === 'HERO' || kind === 'MONSTER';
    img_heroquality.visible = isRole;
    if (isRole) img_heroquality.skin = getHeroQuality(GameData.tables.hero.information.get(id)?.quality);

    lab_num.visible = !isRole && count !== 0;
    if (lab_num.visible) {
      lab_num.text = count > MAX_FULL_COUNT ? numberFormat(count) : `${count}`;
      lab_num.color = numberColor || YELLOW;
      lab_num.scaleX = Math.min(1, COUNT_WIDTH_PX / lab_num.width);
    }
    lab_name.visible = showName;
    if (showName) {
      lab_name.text = getLimitShowTextLength(look?.name ?? '', LONGEST_NAME);
      const color = look?.color ?? '#ffffff';
      lab_name.color = isOnPaper ? forPaper(color) : color;
      lab_name.stroke = isOnPaper ? 0 : NAME_STYLE.stroke;
    }
    this.setGlow(!!isShowEffect);
  }

  protected override onDestroy(): void {
    this.setTip(0);
  }

  private setTip(id: number): void {
    if (id === this.tipID) return;
    this.tipID = id;
    if (id) UIManager.addTipItem(this.img_itemBg, id);
    else UIManager.removeTip(this.img_itemBg);
  }

  private setGlow(isOn: boolean): void {
    const { ani_itemEffect } = this;
    if (isOn === !!ani_itemEffect.source) return;
    ani_itemEffect.source = isOn ? ResManifest.getItemEffectAni : '';
    if (isOn) ani_itemEffect.play();
    else ani_itemEffect.clear();
  }
}

/** Fills a list of item cells with rewards and their amounts. */
export function showRewards(list: List<GetItemRenderView>, rewards: readonly ItemInfo[]): void {
  list.show(rewards, (cell, { id, amount }) => cell.setItem(id, amount));
}
