/*
 * Shows what a hero wears in one slot, or an empty frame that says whether something could go
 * there. `show()` may be called repeatedly with another kind or hero: it looks up the worn item
 * among the player's and then draws one of the two looks.
 */
import {
  betterTreasure,
  type TreasureKind,
  treasureOpenLv,
  treasureSlot,
} from '../../../common/rules/equipment-best.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { player } from '../../model/player.ts';
import { CommonTreasureItemView } from '../../ui/common/CommonTreasureItemView.ts';
import { onColor } from '../../ui/common/styles.ts';
import { lookOf } from '../../ui/res/paths.ts';

/**
 * Needs an entry for each `TreasureKind`, as `show` indexes it directly. `shape` is part of an
 * image path and `wanted` is the text for an empty slot.
 */
const looks = {
  talismans: { shape: 'baowu', wanted: '获取宝物' },
  pets: { shape: 'chongwu', wanted: '获取宠物' },
} as const;

const TreasureSlotUI = layout(
  'ui.Hero.TreasureSlotUI',
  {
    box_empty: box(
      { fill: true },
      {
        img_frame: image({ skin: 'res/common/bg/kongkuang.png' }),
        img_shape: image({ centerX: 0, centerY: 0 }),
        img_lock: image({ skin: 'res/common/icon/suo.png', right: 4, bottom: 4 }),
      },
    ),
    box_item: view(() => CommonTreasureItemView),
    lab_title: label({ ...onColor(31), centerX: 0, y: 132 }),
  },
  { width: 132, height: 132 },
);

/** A hero's slot for a talisman or a pet. */
export class TreasureSlotView extends viewOf(() => TreasureSlotUI) {
  protected override createChildren(): void {
    this.mouseEnabled = true;
  }

  show(kind: TreasureKind, hero: HeroInfo): void {
    const { box_empty, box_item, lab_title } = this;
    // `kind` picks both the player's collection and the hero's field that holds the id. An id with
    // no match there counts as an empty slot.
    const worn = player[kind].get(hero[treasureSlot[kind]]);
    box_empty.visible = !worn;
    box_item.visible = !!worn;
    if (worn) {
      const look = lookOf(worn.tplId);
      box_item.setItem(worn);
      lab_title.text = look?.name ?? '';
      lab_title.color = '#ffffff';
      return;
    }
    const canEquip = !!betterTreasure(GameData.tables, player, kind, hero);
    const { shape, wanted } = looks[kind];
    this.img_shape.skin = `res/herodetail/${shape}.png`;
    // One comparison sets both the lock and the gray frame. If the slot opens at level 30, a
    // player at 29 sees both and a player at 30 sees neither.
    this.img_lock.visible = box_empty.gray = player.user.lv < treasureOpenLv(GameData.tables, kind);
    lab_title.text = canEquip ? '可装备' : wanted;
    lab_title.color = canEquip ? '#72ff00' : '#fffcec';
  }
}
