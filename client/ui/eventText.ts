// The one way from an event of the news table and its parameters to rich text: messages, mail, notices, pushes and the
// family's lines all come through here. Parameters hold what players wrote, such as names, so they are escaped.
import { GameData } from '../app/GameData.ts';
import { GameTool } from '../app/GameTool.ts';
import { escapeText } from '../engine/text/markup.ts';
import { type FormatOptions, format } from './richText.ts';

export type EventParams = readonly (string | number)[];

/**
 * The event's template for a `MessageType`, or its first one when no kind is given. A missing template is logged, and the
 * caller leaves that message out.
 */
export function eventTemplate(eventID: number, kind?: number) {
  const templates = GameData.tables.news.events.get(eventID)?.news ?? [];
  const template = templates.find(({ type }) => kind === undefined || type === kind);
  if (!template) GameTool.warn(`event ${eventID} has no template of kind ${kind ?? 'any'}`);
  return template;
}

/** Fills a template's `content` or `title`, or a text of the game's own in the same form. */
export function fillTemplate(template: string, params: EventParams, options?: FormatOptions): string {
  const escaped = params.map(param => escapeText(`${param}`));
  return format(template, escaped, options);
}

/** An event that has only one text, such as a family's or a mine's; empty if the table lacks it. */
export const eventText = (eventID: number, params: EventParams): string =>
  fillTemplate(eventTemplate(eventID)?.content ?? '', params);
