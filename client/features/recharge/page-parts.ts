// The pieces that the pages of the paid offers share: a scene at the top, and a board or a list below it.
import type { ItemInfo } from '../../../common/tables.ts';
import { image } from '../../engine/layout/controls.ts';
import type { List } from '../../engine/widgets/list.ts';
import type { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { board } from '../../ui/common/styles.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The page inside the hub's margins. It grows with a tall screen. */
export const tallPage = { width: 700, centerX: 0, top: 4, bottom: 0 } as const;
/** A page of fixed height, in the middle of the hub. */
export const fixedPage = { width: 700, height: 1010, centerX: 0, centerY: 0 } as const;

/** A scene is 700 wide, and on most pages 300 high. */
export const scene = (skin: string) => image({ skin, x: 0, y: 0 });
export const boardBelowScene = (top = 304) => image({ ...board, left: 0, right: 0, top, bottom: 0 });
export const listOnBoard = { width: 642, centerX: 0, top: 330, bottom: 28, gap: 6 } as const;

export function showNamedGifts(list: List<GetItemRenderView>, gifts: readonly (ItemInfo & { effect: number })[]): void {
  list.repeatX = gifts.length;
  list.show(gifts, (cell, { id, amount, effect }) =>
    cell.setItem(id, amount, { showName: true, isOnPaper: true, isShowEffect: effect === 1 }),
  );
}

export const previewHero = (heroID: number) => UIManager.startup('HeroPreviewView', { heroID });
