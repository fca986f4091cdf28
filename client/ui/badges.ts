// Badges for controls: a red dot or a ring of light. A control has at most one of each.
import { GameTool } from '../app/GameTool.ts';
import type { Node } from '../engine/display/node.ts';
import { image } from '../engine/layout/controls.ts';
import { layout } from '../engine/layout/layout.ts';
import { make, viewOf } from '../engine/layout/view.ts';
import { Reminder } from './common/Reminder.ts';
import type { BadgePlace } from './UIManager.ts';

const ActivityEffectUI = layout(
  'ui.Common.ActivityEffectUI',
  { img_ring: image({ skin: 'res/common/bg/10001.png', x: 88, y: 88, anchorX: 0.5, anchorY: 0.5 }) },
  {
    width: 176,
    height: 176,
    timelines: { ani_turn: { loop: true, keys: { img_ring: { rotation: { 0: 0, 20: 360 } } } } },
  },
);
class ActivityEffect extends viewOf(() => ActivityEffectUI) {}

/** Returns the target's child of that name, creating it if there is none. */
function getOrAddChild<N extends Node>(target: Node, name: string, cls: new () => N): N {
  const known = target.getChildByName(name) as N | undefined;
  return known ?? target.addChild(Object.assign(make(cls), { name }));
}

export function getOrAddReminderView(target: Node, place: BadgePlace = {}, number = 0): Reminder {
  const badge = getOrAddChild(target, 'box_reminder', Reminder);
  badge.show(number);
  return Object.assign(badge, place);
}

export function getOrAddEffectView(target: Node, x: number, y: number): Node {
  if (!GameTool.EnableRingEffect) return getOrAddReminderView(target, { x: x + 120, y: y + 50 });
  // The ring lies behind the target's other children, so that it does not cross a button's name.
  return Object.assign(getOrAddChild(target, 'box_effect', ActivityEffect), { x, y, zOrder: -1 });
}

const UPPER_RIGHT: BadgePlace = { right: -4, y: -4 };

/** Shows a red dot on a control if anything waits there, or else hides it. With `isNumber` the dot shows how many. */
export function mark(control: Node, waiting: number | boolean, place = UPPER_RIGHT, isNumber = false): void {
  const count = Number(waiting);
  getOrAddReminderView(control, place, isNumber ? count : 0).visible = count > 0;
}
