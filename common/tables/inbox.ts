// The text templates of messages, notices and mail.
import { keyed, number, type RowOf, rows, text, within } from './form.ts';

const newsForm = { type: number('type', 0), title: text('title'), content: text('content') };

const eventForm = {
  id: number('id'),
  name: text('name'),
  /** One template for each kind of message. */
  news: rows('news', newsForm),
};

export const newsTable = {
  /** Seconds that a mail is kept. */
  mailTime: within('mail', number('time_max')),
  events: keyed('event', 'id', eventForm),
};

export type NewsInfo = RowOf<typeof newsForm>;
export type EventMessageInfo = RowOf<typeof eventForm>;
