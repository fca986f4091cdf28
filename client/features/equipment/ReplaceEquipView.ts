import { fittingEquips, sortEquips, wornEquips } from '../../../common/rules/equipment-best.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { player } from '../../model/player.ts';
import { EquipItemView } from '../../ui/common/EquipItemView.ts';
import { popup } from '../../ui/common/frames.ts';
import { field, onPaper } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';

const CANDIDATES_TOP_PX = { alone: 60, belowCard: 236 };

const ReplaceEquipUI = layout(
  'ui.Equip.ReplaceEquipUI',
  popup('', 684, 960, {
    box_current: box(
      { left: 0, right: 0, top: 58 },
      {
        lab_current: label({ text: '当前装备', ...onPaper(28), x: 44 }),
        box_card: view(() => EquipItemView, { centerX: 0, y: 40 }),
      },
    ),
    box_candidates: image(
      { ...field, left: 24, right: 24, bottom: 32 },
      {
        img_empty: image({ skin: 'res/bag/kong.png', centerX: 0, centerY: 0 }),
        list_equip: list(() => EquipItemView, { columns: 1, gap: 2, centerX: 0, top: 10, bottom: 8 }),
      },
    ),
  }),
);

export interface SlotChoice {
  /** The slot: 0 weapon, 1 clothes, 2 helmet, 3 ring. */
  type: number;
  /** The piece that is to be replaced; none for an empty slot. */
  equipID?: number;
}

/** Chooses what the hero of the hero hub wears in one slot. It closes when the server confirms the change. */
export class ReplaceEquipView extends screen(() => ReplaceEquipUI)<SlotChoice> {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
  }

  protected override onOpen(): void {
    this.refreshView();
  }

  refreshView(): void {
    const { tables, EquipProxy, HeroDetailProxy } = GameData;
    const { type, equipID = 0 } = this.params;
    const heroID = HeroDetailProxy.detailHero?.id ?? 0;
    const current = EquipProxy.getEquip(equipID);
    const candidates = sortEquips(tables, fittingEquips(tables, player, heroID, type)).filter(one => one !== current);
    this.lab_title.text = current ? '替 换' : '装 备';
    this.box_current.visible = !!current;
    if (current) this.box_card.show(current);
    this.box_candidates.top = current ? CANDIDATES_TOP_PX.belowCard : CANDIDATES_TOP_PX.alone;
    this.img_empty.visible = candidates.length === 0;
    this.list_equip.show(candidates, (cell, equip) =>
      cell.show(equip, () => EquipProxy.requestPutOn(equip.id, heroID)),
    );
  }

  /** After a reconnect. If the server's answer to the change was lost, nothing else closes the popup. */
  resume(): void {
    const { type, equipID } = this.params;
    const worn = wornEquips(GameData.tables, player, GameData.HeroDetailProxy.detailHero?.id ?? 0);
    if (worn.get(type)?.id !== equipID) UIManager.shutdown(this);
  }
}

export class ReplaceEquipViewMediator extends ScreenMediator<ReplaceEquipView> {
  override interests = [
    on(['s2c_equip_update', 's2c_equip_del'], () => this.view.refreshView()),
    on('s2c_player_login_complete_notify', () => this.view.resume()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ReplaceEquipView: SlotChoice;
  }
}
