/*
 * Shows one list row for a kind of piece, with the owned count against the count that composing
 * needs. The owner calls `show` with a piece id, which looks up what the pieces compose into and
 * keeps it in `target`. The tap and button handlers are set once and read `target` when they fire,
 * so a row that is shown again with another id acts on the new one.
 */
import { canCompose, composeTarget } from '../../../common/rules/bag.ts';
import type { TreasureTemplateInfo } from '../../../common/tables/treasure.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { player } from '../../model/player.ts';
import { composeTreasure, openTreasureTip } from '../../model/treasure-actions.ts';
import { mark } from '../badges.ts';
import { getQualityColorOnPaper } from '../res/paths.ts';
import { maskProgress, scaleButton } from '../widgets/controls.ts';
import { onTap } from '../widgets/press.ts';
import { ROW_ICON, ROW_SIZE, ROW_TEXT_X, rowBackground, rowName } from './bag-rows.ts';
import { GetItemRenderView } from './GetItemRenderView.ts';
import { onColor, textButton } from './styles.ts';

const BagPieceItemUI = layout(
  'ui.Common.BagPieceItemUI',
  {
    box_detail: box(
      { fill: true, mouseEnabled: true },
      {
        img_bg: rowBackground(),
        box_getitem: view(() => GetItemRenderView, ROW_ICON),
        lab_name: rowName(),
        progress_piece: maskProgress(
          { skin: 'res/common/bg/jindu.png', sizeGrid: '0,16,0,16', x: ROW_TEXT_X + 16, y: 70, width: 280 },
          { lab_progress: label({ ...onColor(22), centerX: 0, centerY: 0 }) },
        ),
        img_badge: image({ skin: 'res/bag/baowu_02.png', x: ROW_TEXT_X - 10, y: 56 }),
      },
    ),
    btn_piece: scaleButton({ ...textButton('合 成', 'orange'), width: 152, right: 16, centerY: -2 }),
  },
  ROW_SIZE,
);

/** The pieces of one talisman or pet as a row of a list. Its button composes; a tap elsewhere opens the tip. */
export class BagPieceItemView extends viewOf(() => BagPieceItemUI) {
  /**
   * Undefined until the first `show`, and again whenever `composeTarget` finds nothing for the
   * piece. Both handlers then do nothing.
   */
  private target: TreasureTemplateInfo | undefined;

  protected override createChildren(): void {
    onTap(this.box_detail, () => this.target && openTreasureTip(this.target.id, this.target.pieceID));
    this.btn_piece.clickHandler = () => this.target && composeTreasure(this.target.id);
  }

  show(pieceID: number): void {
    const { tables, ItemProxy } = GameData;
    const { name = '', star } = tables.items.items.get(pieceID) ?? {};
    this.target = composeTarget(tables, pieceID);
    const owned = ItemProxy.getItemCount(pieceID);
    // Falls back to 1 without a target, so that the division below still gives a number. With 15
    // owned and 60 needed the bar gets 0.25 and the label reads 15/60; a surplus such as 90 gives
    // 1.5, as nothing caps it here.
    const needed = this.target?.pieceNum ?? 1;
    this.box_getitem.setItem(pieceID, 0, { noTip: true });
    this.lab_name.text = name;
    this.lab_name.color = getQualityColorOnPaper(star);
    this.progress_piece.value = owned / needed;
    this.lab_progress.text = `${owned}/${needed}`;
    const isComplete = canCompose(tables, player, pieceID);
    this.btn_piece.gray = !isComplete;
    mark(this.btn_piece, isComplete);
  }
}
