import { rankTreasures } from '../../../common/rules/equipment-best.ts';
import { GameData } from '../../app/GameData.ts';
import { image } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { popup } from '../../ui/common/frames.ts';
import { field } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { type Kind, PET, TALISMAN } from './kinds.ts';
import { changesOf, spaced } from './presentation.ts';
import { TreasureChoiceView } from './TreasureChoiceView.ts';

/** `Replace` shows the hero's present treasure on top; `Normal` is for an empty slot. */
export const ReplaceMode = { Replace: 0, Normal: 1 } as const;

const LIST_TOP_PX = { alone: 60, belowCurrent: 196 };

const TreasureReplaceUI = layout(
  'ui.Treasure.TreasureReplaceUI',
  popup('', 684, 960, {
    box_curr: view(() => TreasureChoiceView, { centerX: 0, y: 58 }),
    box_list: image(
      { ...field, left: 24, right: 24, bottom: 32 },
      {
        img_empty: image({ skin: 'res/bag/kong.png', centerX: 0, centerY: 0 }),
        list_treasure: list(() => TreasureChoiceView, { columns: 1, gap: 2, centerX: 0, top: 10, bottom: 8 }),
      },
    ),
  }),
);

export interface ReplaceParams {
  mode: (typeof ReplaceMode)[keyof typeof ReplaceMode];
  talismanID?: number;
  petID?: number;
}

/** Chooses the talisman or pet that the hero of the hero hub wears. */
abstract class TreasureReplaceView extends screen(() => TreasureReplaceUI)<ReplaceParams> {
  protected abstract readonly kind: Kind;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
  }

  protected override onOpen(): void {
    this.refreshView();
  }

  refreshView(): void {
    const { kind, current } = this;
    const others = rankTreasures(GameData.tables, GameData[kind.proxy].owned.values()).filter(one => one !== current);
    this.lab_title.text = spaced(current ? '替换' : kind.name, ' ');
    this.box_curr.visible = !!current;
    this.box_curr.lab_curr.text = kind.currentText;
    if (current) this.box_curr.show(current);
    this.box_list.top = current ? LIST_TOP_PX.belowCurrent : LIST_TOP_PX.alone;
    this.img_empty.visible = others.length === 0;
    this.list_treasure.show(others, (cell, treasure) => cell.show(treasure, () => this.wear(treasure.id)));
  }

  private get current() {
    const { kind, params } = this;
    if (params.mode !== ReplaceMode.Replace) return undefined;
    return GameData[kind.proxy].owned.get(params[kind.serialParam] ?? 0);
  }

  private wear(id: number): void {
    const { current } = this;
    const proxy = GameData[this.kind.proxy];
    if (current) proxy.requestTakeOff(current.id);
    proxy.requestPutOn(id, GameData.HeroDetailProxy.detailHero?.id ?? 0);
    UIManager.shutdown(this);
  }
}

export class TalismanReplaceView extends TreasureReplaceView {
  protected override readonly kind = TALISMAN;
}

export class TalismanReplaceViewMediator extends ScreenMediator<TalismanReplaceView> {
  override interests = [on(changesOf(TALISMAN), () => this.view.refreshSoon())];
}

export class PetReplaceView extends TreasureReplaceView {
  protected override readonly kind = PET;
}

export class PetReplaceViewMediator extends ScreenMediator<PetReplaceView> {
  override interests = [on(changesOf(PET), () => this.view.refreshSoon())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    TalismanReplaceView: ReplaceParams;
    PetReplaceView: ReplaceParams;
  }
}
