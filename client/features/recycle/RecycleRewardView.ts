import type { RecycleType } from '../../../common/enums/recycle.ts';
import {
  isReborn,
  pickRecyclables,
  type Recyclable,
  recycleFee,
  recycleReturns,
} from '../../../common/rules/recycle.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { GetItemRenderView } from '../../ui/common/GetItemRenderView.ts';
import { board, onPaper, shade, TEXT_BAD, TEXT_PLAIN, textButton, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { KINDS } from './kinds.ts';
import { REPLIES } from './RecycleScreen.ts';

const ReturnUI = layout(
  'ui.Recycle.RecycleRewardItemUI',
  { box_item: view(() => GetItemRenderView, { centerX: 0, y: 4, scaleX: 0.8, scaleY: 0.8 }) },
  { width: 122, height: 146 },
);

const RecycleRewardUI = layout('ui.Recycle.RecycleRewardUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        // Its buttons stand below those of the recycle screen, so that only a tap that is meant for "确定" reaches it.
        { ...board, width: 692, height: 580, centerX: 0, centerY: 90 },
        {
          img_title: title(''),
          img_field: image({ skin: 'res/recycle/fenjie_2.png', centerX: 0, y: 60 }),
          list_item: list(() => ReturnUI, { columns: 5, gap: 2, centerX: 0, y: 74, height: 312 }),
          lab_tip: label({ ...onPaper(26), centerX: 0, y: 412 }),
          btn_cancel: scaleButton({ ...textButton('取消', 'blue'), width: 220, centerX: -140, bottom: 42 }),
          btn_confirm: scaleButton({ ...textButton('确定', 'orange'), width: 220, centerX: 140, bottom: 42 }),
        },
      ),
    },
  ),
});

interface Params {
  type: RecycleType;
  /** The ids of the chosen things, in the order of choosing. */
  items: readonly number[];
}

/** Previews the returns of a recycle, and sends it if the player confirms and can pay the fee. */
export class RecycleRewardView extends screen(() => RecycleRewardUI)<Params> {
  protected override createChildren(): void {
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
    this.btn_cancel.clickHandler = () => UIManager.shutdown(this);
    this.btn_confirm.clickHandler = () => this.confirm();
  }

  protected override onOpen(): void {
    this.refreshView();
  }

  refreshView(): void {
    const { type } = this.params;
    const things = this.chosenThings();
    if (things.length === 0) {
      UIManager.shutdown(this);
      return;
    }
    const action = isReborn(type) ? '重生' : '分解';
    const warning = things.map(thing => KINDS[type].warning?.(thing)).find(Boolean);
    this.lab_title.text = `${action}返还`;
    this.lab_tip.text = warning || `此次${action}预计收益`;
    this.lab_tip.color = warning ? TEXT_BAD : TEXT_PLAIN;
    this.list_item.show(recycleReturns(things), (cell, { id, amount }) =>
      cell.box_item.setItem(id, amount, { showName: true }),
    );
  }

  /** Those of the chosen things that the player still has. */
  private chosenThings(): Recyclable[] {
    return pickRecyclables(GameData.RecycleProxy.getCandidates(this.params.type), this.params.items);
  }

  private confirm(): void {
    const things = this.chosenThings();
    if (!GameData.ItemProxy.hasEnoughItems(recycleFee(things), true)) return;
    if (things.length > 0) GameData.RecycleProxy.requestRecycle(this.params.type, things);
    UIManager.shutdown(this);
  }
}

export class RecycleRewardViewMediator extends ScreenMediator<RecycleRewardView> {
  /** On a slow line the player may have opened the popup again, for things that the first recycle then uses up. */
  override interests = [
    on(
      REPLIES.map(([, reply]) => reply),
      () => this.view.refreshView(),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    RecycleRewardView: Params;
  }
}
