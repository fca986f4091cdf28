// The cells of the mine map: a site, a page number, and a mine kind to search for.
import type { MineSite } from '../../../common/rules/mine.ts';
import type { MineMessageInfo } from '../../../common/tables/mine.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { onColor, onPaper } from '../../ui/common/styles.ts';
import { getMineIcon } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { MineHolderView } from './MineHolderView.ts';

/** The middle of the plate within a site's cell. */
export const PLATE_CENTRE = { x: 100, y: 124 };

const MineIconUI = layout(
  'ui.GrabbingMine.MineIconUI',
  {
    img_plate: image({ skin: 'res/grabbingmine/plate.png', ...PLATE_CENTRE, anchorX: 0.5, anchorY: 0.5 }),
    img_mine: image({ width: 162, height: 144, centerX: 0, y: 0 }),
    box_player: view(() => MineHolderView, { y: 146 }),
  },
  { width: 200, height: 218 },
);

export class MineIconView extends viewOf(() => MineIconUI) {
  private site!: MineSite;

  protected override createChildren(): void {
    onTap(this, () => openMineDetail(this.site));
  }

  show(site: MineSite): void {
    this.site = site;
    this.img_mine.skin = getMineIcon(site.mine.mineIcon);
    this.box_player.show(GameData.GrabbingMineProxy.getHold(site), '战力:');
  }
}

export function openMineDetail({ chapterID, site }: MineSite): void {
  UIManager.startup('GrabbingMineMessageView', { page: chapterID, site });
}

const MinePageUI = layout(
  'ui.GrabbingMine.MinePageUI',
  {
    btn_page: scaleButton(
      { skin: 'res/grabbingmine/page.png' },
      {
        img_selected: image({ skin: 'res/grabbingmine/page_selected.png' }),
        lab_page: label({ ...onColor(26), centerX: 0, centerY: -5 }),
      },
    ),
  },
  { width: 58, height: 64 },
);

export class MinePageView extends viewOf(() => MinePageUI) {
  show(pageIndex: number, isSelected: boolean, turnTo: () => void): void {
    this.lab_page.text = `${pageIndex + 1}`;
    this.img_selected.visible = isSelected;
    this.btn_page.clickHandler = turnTo;
  }
}

const KIND_SIZE = { width: 110, height: 132 };
const MineKindUI = layout(
  'ui.GrabbingMine.MineKindUI',
  {
    btn_kind: scaleButton(KIND_SIZE, {
      img_mine: image({ width: 108, height: 96, centerX: 0 }),
      lab_name: label({ ...onPaper(24), centerX: 0, y: 100 }),
    }),
  },
  KIND_SIZE,
);

export class MineKindView extends viewOf(() => MineKindUI) {
  show({ mineID, mineName, mineIcon }: MineMessageInfo): void {
    this.img_mine.skin = getMineIcon(mineIcon);
    this.lab_name.text = mineName;
    this.btn_kind.clickHandler = () => SocketManager.sendMsg('c2s_mine_get_idle_request', { mine_id: mineID });
  }
}
