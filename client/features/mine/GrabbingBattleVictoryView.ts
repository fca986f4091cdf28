import { GameData } from '../../app/GameData.ts';
import { box, image, label, movie, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import type { BattleInfo } from '../../model/BattleInfo.ts';
import { onColor, shade, tapToCloseHint } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { DIM_ALPHA } from './controls.ts';

/** The film's entrance plays once, and then these frames repeat. */
const LOOP = { start: 5, end: 24 };
/** How far each side's texts stand from the middle. */
const SIDE_PX = 206;

const name = (centerX: number, color: string) => label({ ...onColor(34), color, centerX, y: 44 });
const powerRow = (centerX: number) => ({ centerX, y: 96, gap: 4, align: 'middle' }) as const;
const powerIcon = () => image({ skin: 'res/common/icon/zhanlibipin.png' });
const power = () => label({ ...onColor(32), color: '#ffe14d' });

const GrabbingBattleUI = layout('ui.GrabbingMine.GrabbingBattleUI', {
  box_bg: box({}, { img_black: shade(DIM_ALPHA) }),
  box_view: box(
    {},
    {
      box_show: box(
        { left: 0, right: 0, height: 190, centerY: 70, mouseEnabled: true },
        {
          box_film: box({ centerX: 0, y: -110, width: 0, height: 0 }, { ani_result: movie({ mouseEnabled: false }) }),
          img_band: image({ skin: 'res/grabbingmine/versus.png', centerX: 0 }),
          lab_name: name(-SIDE_PX, '#8fdcff'),
          row_power: row(powerRow(-SIDE_PX), { img_power: powerIcon(), lab_fighting: power() }),
          lab_enemyNme: name(SIDE_PX, '#ff9a8a'),
          row_enemyPower: row(powerRow(SIDE_PX), { img_enemyPower: powerIcon(), lab_enemyFighting: power() }),
        },
      ),
      box_hint: tapToCloseHint(250),
    },
  ),
});

/** The end of a fight for a mine, won or lost. Closing it ends the fight. */
export class GrabbingBattleVictoryView extends screen(() => GrabbingBattleUI)<{ battleInfo: BattleInfo }> {
  protected override onOpen(): void {
    const { isWin, atkCampInfo, defCampInfo } = this.params.battleInfo;
    const { url, atlas } = isWin ? ResManifest.minevictorySwf : ResManifest.mineFailSwf;
    this.img_black.on('click', this, () => UIManager.shutdown(this));
    this.lab_name.text = atkCampInfo.cmderName;
    this.lab_fighting.text = formatNum2Str(atkCampInfo.cmderCombat);
    this.lab_enemyNme.text = defCampInfo.cmderID ? defCampInfo.cmderName : '矿场守卫';
    this.lab_enemyFighting.text = formatNum2Str(defCampInfo.cmderCombat);
    this.ani_result.load(url, atlas);
    this.ani_result.setupLoop(LOOP.start, LOOP.end);
  }

  protected override onClose(): void {
    GameData.BattleFieldProxy.endBattle();
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GrabbingBattleVictoryView: { battleInfo: BattleInfo };
  }
}
