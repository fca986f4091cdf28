import { SystemID } from '../../../common/ids.ts';
import { treasureLimitLv } from '../../../common/rules/treasure.ts';
import { GameData } from '../../app/GameData.ts';
import { mark } from '../../ui/badges.ts';
import { onSingleTap } from '../../ui/common/single-tap.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { type Kind, PET, TALISMAN } from './kinds.ts';
import { changesOf, spaced, stepText, templateOf } from './presentation.ts';
import { ReplaceMode } from './TreasureReplaceView.ts';
import { TreasureUI } from './TreasureUI.ts';

const Tab = { Information: 0, Level: 1, Step: 2 } as const;

/** One worn talisman or pet: here it gains levels and steps, is taken off or changed. */
abstract class TreasureView extends screen(() => TreasureUI)<{ talismanID?: number; petID?: number }> {
  protected abstract readonly kind: Kind;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.img_maskbg.on('click', this, () => UIManager.shutdown(this));
    this.btn_takeoff.clickHandler = () => this.takeOff();
    this.btn_change.clickHandler = () => this.change();
    this.box_lv.btn_up.clickHandler = () => this.afterGrowing(this.proxy.requestLvUp(this.serialID));
    onSingleTap(this.box_step.btn_up, () => this.afterGrowing(this.proxy.requestStepUp(this.serialID)));
    this.tab_type.selectedIndex = Tab.Information;
    this.tab_type.selectHandler = () => this.refreshView();
  }

  protected override onOpen(): void {
    const { name, levelWord, stepWord, levelItemID, reminder } = this.kind;
    this.lab_title.text = spaced(name);
    for (const [i, word] of ['信息', levelWord, stepWord].entries()) this.tab_type.items[i]!.label = spaced(word);
    this.box_lv.btn_up.label = spaced(levelWord, ' ');
    this.box_step.btn_up.label = spaced(stepWord, ' ');
    this.box_topmenu.setItem(levelItemID, SystemID.MONEY);
    GameData.ReminderProxy.registerReminder(this, reminder, () => this.refreshReminder());
    this.onParams();
  }

  override onParams(): void {
    if (this.treasure) this.box_scene.show(this.kind, templateOf(this.treasure.tplId));
    this.refreshView();
  }

  refreshView(): void {
    const { kind, treasure } = this;
    const { table } = this.proxy;
    this.box_main.visible = !!treasure;
    if (!treasure) return;
    const tab = this.tab_type.selectedIndex;
    const level = `${kind.levelWord}等级：${treasure.lv}/${treasureLimitLv(table, GameData.UserProxy.userInfo.lv)}`;
    const step = stepText(kind, treasure.step);
    for (const [i, area] of [this.box_nomral, this.box_lv, this.box_step].entries()) area.visible = i === tab;
    this.lab_lv_step.visible = tab === Tab.Information;
    this.lab_lv_step.text = `${level}\n${step}`;
    this.lab_growth.text = ['', level, step][tab]!;
    this.box_scene.setPose(tab === Tab.Information ? 'large' : 'small');
    if (tab === Tab.Level) this.box_lv.showLevel(table, treasure);
    else if (tab === Tab.Step) this.box_step.showStep(table, treasure);
    else this.box_nomral.show(kind, treasure, 'detail');
    this.box_topmenu.refreshView();
    this.refreshReminder();
  }

  private refreshReminder(): void {
    const { treasure, proxy } = this;
    if (!treasure) return;
    for (const control of [this.box_lv.btn_up, this.item1]) mark(control, proxy.canUpLv(treasure));
    for (const control of [this.box_step.btn_up, this.item2]) mark(control, proxy.canUpStep(treasure));
  }

  private get proxy() {
    return GameData[this.kind.proxy];
  }

  private get serialID(): number {
    return this.params[this.kind.serialParam] ?? 0;
  }

  private get treasure() {
    return this.proxy.owned.get(this.serialID);
  }

  private afterGrowing(isAccepted: boolean): void {
    if (isAccepted) this.box_scene.burst();
    this.refreshView();
  }

  private takeOff(): void {
    this.proxy.requestTakeOff(this.serialID);
    UIManager.shutdown(this);
  }

  private change(): void {
    UIManager.shutdown(this);
    UIManager.startup(this.kind.picker, { mode: ReplaceMode.Replace, [this.kind.serialParam]: this.serialID });
  }
}

export class TalismanView extends TreasureView {
  protected override readonly kind = TALISMAN;
}

export class TalismanViewMediator extends ScreenMediator<TalismanView> {
  override interests = [on(changesOf(TALISMAN), () => this.view.refreshSoon())];
}

export class PetView extends TreasureView {
  protected override readonly kind = PET;
}

export class PetViewMediator extends ScreenMediator<PetView> {
  override interests = [on(changesOf(PET), () => this.view.refreshSoon())];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    TalismanView: { talismanID: number };
    PetView: { petID: number };
  }
}
