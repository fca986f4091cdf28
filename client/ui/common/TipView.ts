// The tooltip bubble. It appears above or below its target and closes at the next press elsewhere.
import { getSystemType, SystemID } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { APP_NOTIFY } from '../../app/notifications.ts';
import { Point, Rectangle } from '../../engine/core/geometry.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, html, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import type { HtmlText } from '../../engine/text/html-text.ts';
import type { Label } from '../../engine/text/label.ts';
import { getSkillIcon, lookOf } from '../res/paths.ts';
import { format } from '../richText.ts';
import { screen } from '../Screen.ts';
import { on, ScreenMediator } from '../ScreenMediator.ts';
import { UIManager } from '../UIManager.ts';
import { CREAM, onPaper, withBreaks } from './styles.ts';
import { TipInfo } from './TipInfo.ts';

/** The padding between the text and the bubble's edge. */
const PADDING_PX = 22;
const SKILL_WIDTH_PX = 421;
/** A text tooltip that takes this share of the stage's width is centred instead of following its target. */
const CENTRED_WIDTH_SHARE = 0.8;
/** The speech bubble's tail: its distance from the left edge and its height, in px. */
const TAIL = { x: 50, height: 26 };

const about = (props: { width?: number; y: number }) =>
  html({ fontSize: 22, color: CREAM, leading: 8, wordWrap: true, ...props });

const TipUI = layout('ui.Common.TipUI', {
  box_content: box(
    {},
    {
      img_bg: image({ skin: 'res/common/bg/tishidi.png', sizeGrid: '24,24,28,24', fill: true, mouseEnabled: true }),
      img_shop: image({ skin: 'res/common/bg/duihua1.png', sizeGrid: '24,24,32,84', fill: true, mouseEnabled: true }),
      box_skill: box(
        { x: PADDING_PX, y: PADDING_PX },
        {
          img_skill: image({ width: 72, height: 72 }),
          lab_skillname: label({ fontSize: 26, color: CREAM, x: 88, y: 18 }),
          lab_des: about({ y: 88, width: SKILL_WIDTH_PX }),
        },
      ),
      box_text: box(
        { x: PADDING_PX, y: PADDING_PX },
        { lab_content: label({ fontSize: 25, color: CREAM, leading: 10, wordWrap: true }) },
      ),
      box_item: box(
        { x: PADDING_PX, y: PADDING_PX },
        { lab_item: label({ fontSize: 26 }), lab_itemdesc: about({ y: 44 }) },
      ),
      box_shopItem: box(
        { x: PADDING_PX, y: PADDING_PX - 4 },
        { lab_description: label({ ...onPaper(22), leading: 4, wordWrap: true }) },
      ),
    },
  ),
});

const bounds = new Rectangle();
const corner = new Point();

export class TipView extends screen(() => TipUI)<{ tipInfo: TipInfo }> {
  /** A copy of the pooled record, because the target's screen may close and recycle it while the tooltip is open. */
  private readonly info = new TipInfo();

  protected override onOpened(): void {
    const { info } = this;
    Object.assign(info, this.params.tipInfo);
    this.focusTargets = [info.target!];
    if (info.type === 'SHOP') GameData.SoundProxy.playClickSound();
    this.refreshView();
  }

  /** The target may stand elsewhere in a window of another shape. */
  protected override onResize(isInit: boolean): void {
    if (!isInit) this.refreshView();
  }

  protected override onBlur(): void {
    UIManager.shutdown(this);
  }

  updateSecond(): void {
    const { type, itemID, isDynamic } = this.info;
    if (isDynamic && type === 'ITEM' && itemID === SystemID.VITALITY) this.refreshView();
  }

  refreshView(): void {
    const { info, box_content, img_bg, img_shop } = this;
    const isSpeech = info.type === 'SHOP';
    const shown = this.fillContent(info);
    for (const each of [this.box_skill, this.box_text, this.box_item, this.box_shopItem]) each.visible = each === shown;
    img_shop.visible = isSpeech;
    img_bg.visible = !isSpeech;
    box_content.size(shown.width + 2 * PADDING_PX, shown.height + 2 * PADDING_PX + (isSpeech ? TAIL.height - 8 : 0));
    if (!info.target?.destroyed) this.placeBubble(info);
  }

  /** Fills in the texts for this kind of tooltip and returns the box that holds them. */
  private fillContent({ type, content, itemID, skillID, star, maxWidth }: TipInfo): Node {
    switch (type) {
      case 'SKILL': {
        const { name = '', description = '' } = GameData.tables.skill.skills.get(skillID) ?? {};
        this.img_skill.skin = getSkillIcon(skillID);
        this.lab_skillname.text = star ? `${name}(${star}星激活)` : name;
        this.lab_des.text = withBreaks(description);
        return this.box_skill;
      }
      case 'ITEM': {
        const look = lookOf(itemID);
        this.lab_item.text = look?.name ?? '';
        this.lab_item.color = look?.color ?? CREAM;
        wrap(this.lab_itemdesc, withBreaks(format(descriptionOf(itemID))), maxWidth);
        this.lab_itemdesc.visible = !!this.lab_itemdesc.text;
        return this.box_item;
      }
      case 'SHOP':
        wrap(this.lab_description, descriptionOf(itemID), maxWidth);
        return this.box_shopItem;
      default:
        wrap(this.lab_content, typeof content === 'function' ? content() : content, maxWidth);
        return this.box_text;
    }
  }

  /** Places the bubble above a target in the lower half of the screen, otherwise below it, and keeps it on screen. */
  private placeBubble({ type, target, isStageCenter }: TipInfo): void {
    const { box_content } = this;
    const { width, height } = box_content;
    const at = target!.stageBounds(bounds);
    const middle = at.x + at.width / 2;
    const isAbove = type === 'SHOP' || at.y + at.height / 2 >= UIManager.realH / 2;
    corner.set(type === 'SHOP' ? middle - TAIL.x : middle - width / 2, isAbove ? at.y - height : at.bottom);

    const seen = UIManager.getStageBounds();
    const isWide = type === 'TEXT' && width >= CENTRED_WIDTH_SHARE * UIManager.realW;
    if (isStageCenter || isWide) corner.x = seen.x + (seen.width - width) / 2;
    if (isStageCenter) corner.y = seen.y + (seen.height - height) / 2;
    // A bubble larger than the screen keeps its top left corner visible.
    corner.x = Math.max(seen.x, Math.min(corner.x, seen.right - width));
    corner.y = Math.max(seen.y, Math.min(corner.y, seen.bottom - height));
    box_content.parent!.fromStage(corner);
    box_content.pos(corner.x, corner.y);
  }
}

export class TipViewMediator extends ScreenMediator<TipView> {
  override interests = [on(APP_NOTIFY.SECOND_LOOP, () => this.view.updateSecond())];
}

/** Sets a label's text and shrinks the label to fit it, wrapping at `widest` px. */
function wrap(text: Label | HtmlText, words: string, widest: number): void {
  text.text = words;
  text.width = widest - 2 * PADDING_PX;
  text.width = Math.ceil(text.textWidth);
}

/** An item's description from its data table; empty for heroes and monsters. */
export function descriptionOf(id: number): string {
  const { equipment_basics, magic_equip, pet_equip, items, power } = GameData.tables;
  if (id === SystemID.VITALITY) return power.powerHelp;
  switch (getSystemType(id)) {
    case 'EQUIPMENT':
      return equipment_basics.templates.get(id)?.desc ?? '';
    case 'TALISMAN':
      return magic_equip.templates.get(id)?.desc ?? '';
    case 'PET':
      return pet_equip.templates.get(id)?.desc ?? '';
    case 'HERO':
    case 'MONSTER':
      return '';
    default:
      return items.items.get(id)?.description ?? '';
  }
}
