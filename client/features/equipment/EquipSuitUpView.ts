import type { EquipSuitInfo } from '../../../common/tables/equipment.ts';
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { showGain } from '../../model/gains.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { UPGRADE_SHOW_TIME_MS } from './presentation.ts';

const STAMP_MS = 400;

const EquipSuitUpUI = layout('ui.Equip.EquipSuitUpUI', {
  box_banner: image(
    { skin: 'res/equipsuitup/hengfu.png', centerX: 0, centerY: -380 },
    {
      row_level: row(
        { centerX: 0, centerY: 62, gap: 6, align: 'middle' },
        {
          img_master: image({ skin: 'res/equipsuitup/qianghuadashi2.png' }),
          lab_lv: label({ font: 'zhandouli-1-export', fontSize: 80 }),
          img_lv: image({ skin: 'res/equipsuitup/ji2.png' }),
        },
      ),
    },
  ),
});

/** The fanfare for a hero's new strengthen-master level. It takes no taps and closes by itself. */
export class EquipSuitUpView extends screen(() => EquipSuitUpUI)<{ bonus: EquipSuitInfo }> {
  protected override onOpen(): void {
    this.mouseEnabled = false;
    this.onParams();
  }

  /** Also runs when a further level comes while the banner still shows. */
  override onParams(): void {
    const { bonus } = this.params;
    this.lab_lv.text = `${bonus.lv}`;
    tweens.complete(this.lab_lv);
    tweens.from(this.lab_lv, { zoom: 3 }, STAMP_MS, 'backOut');
    showGain(bonus, ResManifest.masterUpSound);
    clock.after(UPGRADE_SHOW_TIME_MS, this, this.dismiss);
  }

  private dismiss(): void {
    UIManager.shutdown(this);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    /** `bonus` is the row of the new level in the strengthen-master table. */
    EquipSuitUpView: { bonus: EquipSuitInfo };
  }
}
