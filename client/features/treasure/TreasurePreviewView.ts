import { treasureMaxLv, treasureMaxStep } from '../../../common/rules/treasure.ts';
import { GameData } from '../../app/GameData.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { type Kind, PET, TALISMAN } from './kinds.ts';
import { sampleOf, spaced, templateOf } from './presentation.ts';
import { TreasurePreviewUI } from './TreasureUI.ts';

export interface PreviewParams {
  talismanTplID?: number;
  petTplID?: number;
}

/** A template of the codex at its highest level and step. */
abstract class TreasurePreviewView extends screen(() => TreasurePreviewUI)<PreviewParams> {
  protected abstract readonly kind: Kind;

  protected override createChildren(): void {
    this.btn_close.clickHandler = this.btn_back.clickHandler = () => UIManager.shutdown(this);
    this.img_maskbg.on('click', this, () => UIManager.shutdown(this));
  }

  protected override onOpen(): void {
    const { kind } = this;
    const table = GameData.tables[kind.table];
    const template = templateOf(this.params[kind.templateParam]!);
    const best = sampleOf(template.id, treasureMaxLv(table, template.quality), treasureMaxStep(table, template.id));
    this.lab_title.text = spaced(kind.name);
    this.box_scene.show(kind, template);
    this.box_nomral.show(kind, best, 'preview');
  }
}

export class MagicEquipPreviewView extends TreasurePreviewView {
  protected override readonly kind = TALISMAN;
}

export class PetPreviewView extends TreasurePreviewView {
  protected override readonly kind = PET;
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    MagicEquipPreviewView: PreviewParams;
    PetPreviewView: PreviewParams;
  }
}
