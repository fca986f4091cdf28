// The four recycle screens. Each has a resolve tab with five slots, and all but equipment a rebirth tab with a showcase.
// A screen only chooses and shows the fee: `RecycleRewardView` previews the returns and sends the request.
import { RecycleType } from '../../../common/enums/recycle.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import {
  isReborn,
  pickRecyclables,
  RESOLVE_SLOTS,
  type Recyclable,
  recycleFee,
  recycleHelp,
} from '../../../common/rules/recycle.ts';
import { GameData } from '../../app/GameData.ts';
import type { FrameAnimation } from '../../engine/anim/frame-animation.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getItemIcon, lookOf } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { Choice } from './Choice.ts';
import { KINDS } from './kinds.ts';
import { RecycleUI, SCENES } from './RecycleUI.ts';

interface Params {
  /** The tab to open on; the resolve tab by default. */
  viewType?: RecycleType;
}

/** How far right of the middle the action button stands when it shares its row with the auto-add button. */
const PAIRED_BUTTON_X_PX = 140;

abstract class RecycleScreen extends screen(() => RecycleUI)<Params> {
  protected abstract readonly heading: string;
  /** The kinds of the tabs. */
  abstract readonly types: readonly [resolve: RecycleType, reborn?: RecycleType];
  private readonly resolveChoice = new Choice(RESOLVE_SLOTS);
  private readonly rebornChoice = new Choice(1);
  private readonly slots = [this.box_equip1, this.box_equip2, this.box_equip3, this.box_equip4, this.box_equip5];

  private get type(): RecycleType {
    return this.types[this.tab_type.selectedIndex] ?? this.types[0];
  }

  private get choice(): Choice {
    return isReborn(this.type) ? this.rebornChoice : this.resolveChoice;
  }

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.box_bg.on('click', this, () => this.leave());
    this.btn_auto.clickHandler = () => this.autoAdd();
    this.btn_recycle.clickHandler = () => this.confirm();
    this.btn_shop.clickHandler = () => this.goTo(this.shop.screen);
    for (const [index, slot] of this.slots.entries()) {
      slot.box_add.tapHandler = () => this.toggle(this.choice.idAt(index));
    }
    this.box_topmenu.setItem(SystemID.GOLD, SystemID.MONEY, false, true);
    UIManager.addTipHelp(this.btn_help, () => recycleHelp(GameData.tables, this.type));
  }

  private get shop() {
    return KINDS[this.types[0]].shop!;
  }

  protected override onOpen(): void {
    this.lab_title.text = this.heading;
    this.btn_shop.skin = this.shop.skin;
    for (const [index, tab] of this.tab_type.items.entries()) {
      const type = this.types[index];
      tab.visible = type !== undefined;
      if (type !== undefined) tab.label = KINDS[type].tab;
    }
    this.tab_type.selectedIndex = Math.max(0, this.types.indexOf(this.params.viewType ?? this.types[0]));
    this.tab_type.selectHandler = () => this.changeTab();
    GameData.ReminderProxy.registerItemChgReminder(this, this.shop.currency, () => this.showBalance());
    this.refreshView();
  }

  protected override onClose(): void {
    GameData.RecycleProxy.releaseReturns();
  }

  refreshView(): void {
    const { type, choice } = this;
    const { hint, needsChoice = false, marks } = KINDS[type];
    const isRebornTab = isReborn(type);
    const candidates = GameData.RecycleProxy.getCandidates(type);
    choice.keep(id => candidates.some(candidate => candidate.id === id));
    const chosen = pickRecyclables(candidates, choice.ids);

    this.img_bg.skin = isRebornTab ? SCENES.reborn : SCENES.resolve;
    this.box_workshop.visible = this.btn_auto.visible = !isRebornTab;
    this.box_showcase.visible = isRebornTab;
    if (isRebornTab) this.box_showcase.show(chosen[0]);
    else this.showSlots(chosen);

    const [fee = { id: isRebornTab ? SystemID.MONEY : SystemID.GOLD, amount: 0 }] = recycleFee(chosen);
    this.lab_cost.text = `消耗：${formatNum2Str(fee.amount)}`;
    this.img_cost.skin = getItemIcon(fee.id);
    this.btn_recycle.label = isRebornTab ? '重生' : '分解';
    this.btn_recycle.centerX = isRebornTab ? 0 : PAIRED_BUTTON_X_PX;
    this.btn_recycle.disabled = chosen.length === 0 && needsChoice;
    this.btn_recycle.gray = chosen.length === 0;
    this.lab_hint.text = hint;

    // A cell may be drawn much later, while the list scrolls, so its marks are read from the models now.
    const cells = candidates.map(thing => ({ ...thing, marks: marks(thing, false) }));
    this.list_candidates.show(cells, (cell, thing) => {
      cell.show(thing.tplId, thing.marks, choice.has(thing.id));
      cell.tapHandler = () => this.toggle(thing.id);
    });
    this.img_nothing.visible = candidates.length === 0;
    this.showBalance();
    this.box_topmenu.refreshView();
  }

  /** Plays the burst wherever the shown tab holds something. The reward popup waits for its end. */
  showGetAni(): void {
    const bursts = isReborn(this.type)
      ? [this.box_showcase.ani_reborn]
      : this.slots.filter((_, index) => this.choice.idAt(index) !== undefined).map(slot => slot.ani_equip);
    this.choice.clear();
    this.rebornChoice.clear();
    this.refreshView();
    if (bursts.length === 0) return;
    GameData.RecycleProxy.holdReturns();
    GameData.SoundProxy.playSound(ResManifest.getBuffSound);
    for (const burst of bursts) this.playBurst(burst);
  }

  private playBurst(burst: FrameAnimation): void {
    burst.visible = true;
    burst.once('complete', this, () => {
      burst.visible = false;
      GameData.RecycleProxy.releaseReturns();
    });
    burst.play();
  }

  private showSlots(chosen: readonly Recyclable[]): void {
    for (const [index, slot] of this.slots.entries()) {
      const thing = chosen.find(({ id }) => id === this.choice.idAt(index));
      slot.show(thing && { tplId: thing.tplId, marks: KINDS[this.type].marks(thing, true) });
    }
  }

  private showBalance(): void {
    const { currency } = this.shop;
    this.img_icon.skin = getItemIcon(currency);
    this.lab_balance.text = `${lookOf(currency)?.name}：${formatNum2Str(GameData.ItemProxy.getItemCount(currency))}`;
  }

  private changeTab(): void {
    // A burst on the tab that is now hidden cannot be seen, so the returns need not wait for it.
    GameData.RecycleProxy.releaseReturns();
    this.refreshView();
    this.list_candidates.scrollBar.value = 0;
  }

  private toggle(id: number | undefined): void {
    if (id !== undefined) this.choice.toggle(id);
    this.refreshView();
  }

  private autoAdd(): void {
    for (const { id } of GameData.RecycleProxy.getCandidates(this.type)) this.choice.add(id);
    this.refreshView();
  }

  private confirm(): void {
    // Redrawing drops from the choice what the player no longer has.
    this.refreshView();
    const { type, choice } = this;
    const { emptyToast } = KINDS[type];
    if (choice.ids.length > 0) UIManager.startup('RecycleRewardView', { type, items: choice.ids });
    else if (emptyToast) UIManager.showToast(emptyToast);
  }
}

export class RecycleHeroView extends RecycleScreen {
  protected readonly heading = '喵 喵 回 收';
  readonly types = [RecycleType.HeroPieceResolve, RecycleType.HeroReborn] as const;
}

export class RecycleEquipView extends RecycleScreen {
  protected readonly heading = '装 备 回 收';
  readonly types = [RecycleType.EquipResolve] as const;
}

export class RecycleMagicEquipView extends RecycleScreen {
  protected readonly heading = '宝 物 回 收';
  readonly types = [RecycleType.MagicEquipResolve, RecycleType.MagicEquipReborn] as const;
}

export class RecyclePetView extends RecycleScreen {
  protected readonly heading = '宠 物 回 收';
  readonly types = [RecycleType.PetResolve, RecycleType.PetReborn] as const;
}

/** The reply to each kind of recycle. */
export const REPLIES = [
  [RecycleType.EquipResolve, 's2c_equip_resolve_ret'],
  [RecycleType.HeroReborn, 's2c_hero_reset_response'],
  [RecycleType.HeroPieceResolve, 's2c_hero_soul_resolve_ret'],
  [RecycleType.MagicEquipResolve, 's2c_magic_equip_decompose_response'],
  [RecycleType.MagicEquipReborn, 's2c_magic_equip_reset_response'],
  [RecycleType.PetResolve, 's2c_pet_decompose_response'],
  [RecycleType.PetReborn, 's2c_pet_reset_response'],
] as const;

class RecycleScreenMediator extends ScreenMediator<RecycleScreen> {
  override interests = [
    ...REPLIES.map(([type, reply]) =>
      on(reply, ({ result }) => {
        if (result === MSG_ERROR_CODE.eEC_Sucess && this.view.types.includes(type)) this.view.showGetAni();
      }),
    ),
    on('s2c_random_shop_refresh_response', () => this.view.refreshView()),
  ];
}

// Views that share a mediator class count as one screen, so each recycle screen has its own.
export class RecycleHeroViewMediator extends RecycleScreenMediator {}
export class RecycleEquipViewMediator extends RecycleScreenMediator {}
export class RecycleMagicEquipViewMediator extends RecycleScreenMediator {}
export class RecyclePetViewMediator extends RecycleScreenMediator {}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    RecycleHeroView: Params;
    RecycleEquipView: Params;
    RecycleMagicEquipView: Params;
    RecyclePetView: Params;
  }
}
