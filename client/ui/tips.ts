// Tooltips that open when their control is tapped. Scrolling past a control does not open its tooltip.
import type { Node } from '../engine/display/node.ts';
import { TipInfo } from './common/TipInfo.ts';
import { getViewData } from './screen-registry.ts';
import { UIManager } from './UIManager.ts';
import { PoolManager } from './widgets/PoolManager.ts';

const tips = new Map<Node, TipInfo>();

export const addTipText = (target: Node, content: string | (() => string), isStageCenter = false, showNow = false) =>
  add(PoolManager.get(TipInfo).initText(target, content, isStageCenter), showNow);
export const addTipItem = (target: Node, itemID: number, isDynamic = false, showNow = false) =>
  add(PoolManager.get(TipInfo).initItem(target, itemID, isDynamic), showNow);
export const addTipShopItem = (target: Node, itemID: number, showNow = false) =>
  add(PoolManager.get(TipInfo).initShop(target, itemID), showNow);
export const addTipSkill = (target: Node, skillID: number, star = 0, showNow = false) =>
  add(PoolManager.get(TipInfo).initSkill(target, skillID, star), showNow);
export const addTipHelp = (target: Node, content: string | (() => string)) =>
  add(PoolManager.get(TipInfo).initHelp(target, content), false);

function add(info: TipInfo, showNow: boolean): TipInfo {
  const target = info.target!;
  forget(target);
  tips.set(target, info);
  target.on('click', tips, onTap, [target]);
  if (showNow) show(info);
  return info;
}

function onTap(target: Node): void {
  const info = tips.get(target);
  if (info) show(info);
}

function show(tipInfo: TipInfo): void {
  clearTip();
  UIManager.startup(tipInfo.isLongText ? 'HelpTipView' : 'TipView', { tipInfo });
}

function forget(target: Node): void {
  const info = tips.get(target);
  if (!info) return;
  tips.delete(target);
  target.off('click', tips, onTap);
  PoolManager.recover(info);
}

export function removeTip(node: Node): void {
  for (const target of [...tips.keys()]) if (target.destroyed || node.contains(target)) forget(target);
}

export function clearTip(): void {
  for (const view of [...UIManager.tipLayer.children].reverse()) {
    if (getViewData(view)?.name === 'TipView') UIManager.shutdown(view);
  }
}
