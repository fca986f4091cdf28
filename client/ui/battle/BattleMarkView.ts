import { image } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { maskProgress } from '../widgets/controls.ts';

const ANGER_PER_PIP = 10;

const pip = (index: number) => image({ x: 3 + index * 20, y: 18 });

const BattleMarkUI = layout(
  'ui.Battle.BattleMarkUI',
  {
    box_progresshp: image({ skin: 'res/common/bg/xuetiaodi.png' }),
    progress_hp: maskProgress({ x: 4, y: 4, width: 78, height: 13 }),
    img_anger0: pip(0),
    img_anger1: pip(1),
    img_anger2: pip(2),
    img_anger3: pip(3),
  },
  { width: 86, height: 31 },
);

function barSkin(share: number): string {
  if (share > 2 / 3) return 'res/common/bg/xuetiao.png';
  return share > 1 / 3 ? 'res/common/bg/xuetiao-1.png' : 'res/common/bg/xuetiao-2.png';
}

/** An HP bar with four pips of anger: above a fighter's head, and wherever wounds outlast a fight. */
export class BattleMarkView extends viewOf(() => BattleMarkUI) {
  private readonly pips = [this.img_anger0, this.img_anger1, this.img_anger2, this.img_anger3];

  show(share: number, anger: number): void {
    this.showHp(share);
    this.showAnger(anger);
  }

  showHp(share: number): void {
    this.progress_hp.bar.skin = barSkin(share);
    this.progress_hp.value = share;
  }

  showAnger(anger: number): void {
    for (const [index, img] of this.pips.entries()) {
      img.skin = anger > index * ANGER_PER_PIP ? 'res/common/icon/nuqi.png' : 'res/common/icon/nuqi1.png';
    }
  }
}
