import type { Tables } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { LocalKey } from '../../app/LocalKey.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { closeButton } from '../../ui/common/frames.ts';
import { HeroAniItemView } from '../../ui/common/HeroAniItemView.ts';
import { showSources, sources } from '../../ui/common/ItemSourceView.ts';
import { board, field, onPaper, shade, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The cat who looks over the board's edge. */
const ADVISER_HERO_ID = 901013;

/** `anyTemplate` lends its sources when no template is given. Id 0 stands for the one list of all equipment. */
const KINDS = {
  Equip: { title: '获取装备', anyTemplate: () => 0 },
  Talisman: { title: '获取宝物', anyTemplate: ({ magic_equip }: Tables) => magic_equip.templates.first() },
  Pet: { title: '获取宠物', anyTemplate: ({ pet_equip }: Tables) => pet_equip.templates.first() },
  Hero: { title: '获取英雄', anyTemplate: ({ hero }: Tables) => hero.information.first() },
} as const;
type GetEquipViewType = keyof typeof KINDS;

export interface Wanted {
  viewType?: GetEquipViewType;
  /** The talisman, pet or hero whose own sources are shown. */
  tplID?: number;
}

const GetEquipUI = layout('ui.Equip.GetEquipUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 640, height: 320, centerX: 0, centerY: 40 },
        {
          img_hero: view(() => HeroAniItemView, { x: 220, y: -262, scaleX: 0.5, scaleY: 0.5 }),
          img_board: image({ ...board, fill: true }),
          img_title: title(''),
          img_field: image({ ...field, left: 28, right: 28, top: 60, bottom: 34 }),
          lab_heading: label({ text: '获得途径', ...onPaper(28), centerX: 0, top: 76 }),
          list_source: sources(124),
          btn_close: closeButton(),
        },
      ),
    },
  ),
});

/** Where equipment, a talisman, a pet or a hero is to be found. */
export class GetEquipView extends screen(() => GetEquipUI)<Wanted> {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
    this.img_hero.reset(ADVISER_HERO_ID);
  }

  protected override onOpen(): void {
    const { viewType = 'Equip', tplID } = this.params;
    const { title, anyTemplate } = KINDS[viewType];
    this.lab_title.text = title;
    showSources(this.list_source, tplID ?? anyTemplate(GameData.tables), () => UIManager.shutdown(this));
  }

  /** The first time on this device, the hint finger points at the best source. */
  protected override onOpened(): void {
    const { LocalProxy, GuideProxy } = GameData;
    if (LocalProxy.get(LocalKey.WasOpenedGetEquip)) return;
    LocalProxy.set(LocalKey.WasOpenedGetEquip, true);
    GuideProxy.startupSpecialGuide(this.list_source.cellAt(0)!);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GetEquipView: Wanted;
  }
}
