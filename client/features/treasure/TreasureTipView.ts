import { getSystemType, type SystemIDType } from '../../../common/ids.ts';
import { composeTarget } from '../../../common/rules/bag.ts';
import type { TreasureState } from '../../../common/rules/player.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { popup } from '../../ui/common/frames.ts';
import { onColor } from '../../ui/common/styles.ts';
import { getHeroQuality, getHeroQualityColor, getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { maskProgress } from '../../ui/widgets/controls.ts';
import { type Kind, PET, TALISMAN } from './kinds.ts';
import { sampleOf, templateOf } from './presentation.ts';
import { TreasureFactsView } from './TreasureFactsView.ts';

const headerOf = (quality: number) => `res/bagtalismantip/zhuanbeixingxi-${5 - quality}.png`;
const glowOf = (quality: number) => `res/bagtalismantip/zhuanbeixingxi-${10 - quality}.png`;
const TEXT_X = 240;

const TreasureTipUI = layout(
  'ui.Treasure.TreasureTipUI',
  popup('', 676, 1000, {
    img_bg: image(
      { skin: headerOf(3), centerX: 0, y: 56 },
      {
        img_effect: image({ skin: glowOf(3), x: 20, centerY: 0 }),
        img_item: image({ width: 150, height: 150, x: 45, centerY: 0 }),
        row_name: row(
          { x: TEXT_X, y: 30, gap: 10, align: 'middle' },
          { lab_name: label(onColor(38)), img_quality: image({ scaleX: 0.7, scaleY: 0.7 }) },
        ),
        lab_lv_step: label({ ...onColor(28), x: TEXT_X, y: 102, leading: 10 }),
        box_piece: row(
          { x: TEXT_X, y: 120, gap: 10, align: 'middle' },
          {
            lab_caption: label({ text: '碎片', ...onColor(28) }),
            progress_piece: maskProgress(
              { skin: 'res/common/bg/jindu.png', sizeGrid: '0,16,0,16', width: 280 },
              { lab_piece: label({ ...onColor(22), centerX: 0, centerY: 0 }) },
            ),
          },
        ),
      },
    ),
    box_facts: view(() => TreasureFactsView, { left: 26, right: 26, top: 286, bottom: 32 }),
  }),
);

export interface TipParams {
  /** A serial id or the item id of a piece; with `type`, a template id or the item id of a piece. */
  itemID: number;
  /** Given by the shops, whose goods the player does not own. */
  type?: SystemIDType;
}

/** Describes an owned talisman or pet, one that is on sale, or the one that a piece makes. */
abstract class TreasureTipView extends screen(() => TreasureTipUI)<TipParams> {
  protected abstract readonly kind: Kind;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
  }

  protected override onOpen(): void {
    const { kind } = this;
    const { itemID, type } = this.params;
    const isPiece = getSystemType(itemID) === kind.pieceType;
    this.lab_title.text = isPiece ? '碎片信息' : `${kind.name}信息`;
    this.box_piece.visible = isPiece;
    this.lab_lv_step.visible = !isPiece;
    if (isPiece) this.showPieces(itemID);
    else this.showTreasure(type ? sampleOf(itemID) : GameData[kind.proxy].owned.get(itemID));
  }

  private showPieces(pieceID: number): void {
    const { id, pieceNum } = composeTarget(GameData.tables, pieceID)!;
    const held = GameData.ItemProxy.getItemCount(pieceID);
    this.progress_piece.value = held / pieceNum;
    this.lab_piece.text = `${held}/${pieceNum}`;
    this.showTreasure(sampleOf(id));
  }

  private showTreasure(treasure: TreasureState | undefined): void {
    if (!treasure) return;
    const { icon, name, quality } = templateOf(treasure.tplId);
    // Unlike the detail screen, the tip rounds its cap up, and uses the talisman's words for pets too.
    const cap = Math.ceil(GameData.UserProxy.userInfo.lv / 2);
    this.img_bg.skin = headerOf(quality);
    this.img_effect.skin = glowOf(quality);
    this.img_item.skin = getItemIcon(icon);
    this.img_quality.skin = getHeroQuality(quality);
    this.lab_name.text = name;
    this.lab_name.color = getHeroQualityColor(quality);
    this.lab_lv_step.text = `培养等级：${treasure.lv}/${cap}\n修炼等级：${treasure.step}阶`;
    this.box_facts.show(this.kind, treasure, 'tip');
  }
}

export class BagTalismanTipView extends TreasureTipView {
  protected override readonly kind = TALISMAN;
}

export class BagPetTipView extends TreasureTipView {
  protected override readonly kind = PET;
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    BagTalismanTipView: TipParams;
    BagPetTipView: TipParams;
  }
}
