import type { Node } from '../../engine/display/node.ts';

export type TipInfoType = 'TEXT' | 'SKILL' | 'SHOP' | 'ITEM' | 'HELP';

/** Widest room for a tip's text. */
const WIDEST = 640;

/**
 * What a press on a control explains. Lists register their cells at every refresh, so the records are pooled: each `init`
 * starts from the defaults.
 */
export class TipInfo {
  type: TipInfoType = 'TEXT';
  target: Node | null = null;
  /** A function is asked each time the tip is built. */
  content: string | (() => string) = '';
  itemID = 0;
  skillID = 0;
  /** The star that unlocks a skill, 0 when it is unlocked. */
  star = 0;
  maxWidth = WIDEST;
  isStageCenter = false;
  /** Built anew each second while open. */
  isDynamic = false;
  /** Shown in the help popup. */
  isLongText = false;

  initText(target: Node, content: string | (() => string), isStageCenter = false): this {
    return this.init('TEXT', target, { content, isStageCenter });
  }

  initItem(target: Node, itemID: number, isDynamic = false): this {
    return this.init('ITEM', target, { itemID, isDynamic });
  }

  initShop(target: Node, itemID: number): this {
    return this.init('SHOP', target, { itemID });
  }

  initSkill(target: Node, skillID: number, star = 0): this {
    return this.init('SKILL', target, { skillID, star });
  }

  initHelp(target: Node, content: string | (() => string)): this {
    return this.init('HELP', target, { content, isLongText: true });
  }

  private init(type: TipInfoType, target: Node, fields: Partial<TipInfo>): this {
    return Object.assign(this, defaults, { type, target }, fields);
  }
}

const defaults = { ...new TipInfo() };
