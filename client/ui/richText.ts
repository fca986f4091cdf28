// Fills templates such as "{name}系统{lv}级开启" and "{0,color=#ff7800,}获得了{1,,item}" and makes rich text of them.

import { donateTitles, familyMemberNames } from '../../common/enums/family.ts';
import type { ItemInfo } from '../../common/tables.ts';
import { MINUTE } from '../../common/time.ts';
import { formatDate, formatTime } from '../app/dates.ts';
import { GameData } from '../app/GameData.ts';
import { forPaper } from './common/styles.ts';
import { type Look, lookOf } from './res/paths.ts';

/** A template's values, by name or index. They are not escaped: the caller must escape text that players wrote. */
export type FormatParams = Readonly<Record<string | number, unknown>> | readonly unknown[];

export interface FormatOptions {
  /** The items that the placeholder "{,,items}" lists. */
  readonly items?: readonly ItemInfo[];
  readonly iconSize?: number;
  /** Turns the names of items and heroes into links of the form "itemID=600030". */
  readonly useLink?: boolean;
  /** Darkens the quality colours of names, which are too bright for paper. */
  readonly isOnPaper?: boolean;
}

const font = (content: unknown, style: string) => `<font style="${style}">${content}</font>`;

/** Rounds up to a whole second before choosing the pattern, so that 59.5 s reads as a minute. */
function formatDuration(ms: number): string {
  const rounded = Math.ceil(ms / 1000) * 1000;
  return formatTime(rounded, rounded < MINUTE ? 'ss秒' : rounded < 60 * MINUTE ? 'mm分钟ss秒' : 'h小时mm分钟ss秒');
}

const wordings: Readonly<Record<string, (value: number) => string | undefined>> = {
  date: time => formatDate(time, 'YYYY年M月D日'),
  time: formatDuration,
  function: id => GameData.tables.function_module.functions.get(id)?.name,
  family: type => familyMemberNames[type as keyof typeof familyMemberNames],
  donate: type => donateTitles[type],
  dailytask: id => GameData.tables.mission.tasks.get(id)?.name,
};

export function format(template: string, params: FormatParams = {}, options: FormatOptions = {}): string {
  const { items, iconSize = 36, useLink, isOnPaper } = options;
  const colorOf = ({ color }: Look) => (isOnPaper ? forPaper(color) : color);
  const values = params as Readonly<Record<string, unknown>>;

  // The apps' native runtime shows no pictures within text.
  const icon = ({ icon }: Look) =>
    globalThis.nativeShell ? '' : `<img src="${icon}" style="width: ${iconSize}px; height: ${iconSize}px;"/>`;
  const link = (id: number, content: string) => (useLink ? `<span href="itemID=${id}">${content}</span>` : content);

  const list = (style: string, color: string | null) =>
    items!
      .map(({ id, amount }) => {
        const look = lookOf(id);
        const name = look ? font(look.name, `${color ? '' : style}color:${colorOf(look)};`) + icon(look) : `${id}`;
        return link(id, (color ? font(amount, `${style}color:${color};`) : amount) + name);
      })
      .join(',');

  return template.replace(/\{([^}]+)\}/g, (_, inner: string) => {
    const [index = '', styles, type = ''] = inner.split(',');
    if (styles === undefined) return `${values[inner] ?? ''}`;

    const style = new URLSearchParams(styles);
    let color = style.get('color');
    style.delete('color');
    const others = Array.from(style, ([name, value]) => `${name}:${value || true};`).join('');

    const value = values[index];
    let content: unknown = value;
    if (index === '-1') content = type;
    else if (!index && items) return list(others, color);
    else if (type === 'item' || type === 'hero') {
      const look = lookOf(Number(value));
      color ??= look ? colorOf(look) : null;
      if (look) content = link(Number(value), icon(look) + look.name);
    } else if (value !== undefined) content = wordings[type]?.(Number.parseInt(`${value}`, 10)) ?? value;

    if (content === undefined) return inner;
    return color ? font(content, `${others}color:${color};`) : `${content}`;
  });
}
