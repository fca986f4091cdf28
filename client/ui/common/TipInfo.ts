import type { Node } from '../../engine/display/node.ts';

export type TipInfoType = 'TEXT' | 'SKILL' | 'SHOP' | 'ITEM' | 'HELP';

const MAX_WIDTH_PX = 640;

/**
 * Describes the tooltip of one control. Lists register tooltips on every refresh, so these records are pooled and each
 * `init…` method resets all fields.
 */
export class TipInfo {
  type: TipInfoType = 'TEXT';
  target: Node | null = null;
  /** The tooltip's text, or a function that is called for it each time the tooltip is built. */
  content: string | (() => string) = '';
  itemID = 0;
  skillID = 0;
  /** The star that unlocks a skill, 0 when it is unlocked. */
  star = 0;
  maxWidth = MAX_WIDTH_PX;
  isStageCenter = false;
  /** Rebuilds the tooltip every second while it is open. */
  isDynamic = false;
  /** Shows the text in the help popup instead of a bubble. */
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
