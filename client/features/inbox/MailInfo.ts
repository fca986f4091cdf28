import { MailType, MessageType } from '../../../common/enums/inbox.ts';
import type { mail_brief, mail_content } from '../../../common/messages.ts';
import { sumItems } from '../../../common/rules/items.ts';
import type { NewsInfo } from '../../../common/tables/inbox.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { DAY, SECOND } from '../../../common/time.ts';
import { GameData } from '../../app/GameData.ts';
import { itemOf } from '../../model/rewards.ts';
import { type EventParams, eventTemplate, fillTemplate } from '../../ui/eventText.ts';

export type MailID = NonNullable<mail_brief['id']>;

/** One mail. Its text's parameters and its attachments are empty until the player opens it. */
export class MailInfo {
  readonly id: MailID;
  readonly sender: string;
  readonly time: number;
  isRead: boolean;
  hasAttachment: boolean;
  attachments: readonly ItemInfo[] = [];
  private readonly template: NewsInfo;
  private readonly titleParam: EventParams;
  private param: EventParams = [];

  private constructor(template: NewsInfo, brief: mail_brief) {
    this.template = template;
    this.id = brief.id ?? 0;
    this.sender = brief.source_type === MailType.PLAYER ? (brief.source_name ?? '') : '系统';
    this.time = brief.create_time ?? 0;
    this.isRead = !!brief.is_read;
    this.hasAttachment = !!brief.has_attachment;
    this.titleParam = brief.title_param;
  }

  /** The mail is read and holds nothing more to take. */
  get isDealtWith(): boolean {
    return this.isRead && !this.hasAttachment;
  }

  /** Nothing when the mail's event has no mail template. */
  static ofBrief(brief: mail_brief): MailInfo | undefined {
    const template = eventTemplate(brief.prefab_id ?? 0, MessageType.MAIL);
    return template && new MailInfo(template, brief);
  }

  setContent({ content_param, attachment }: mail_content): void {
    this.param = content_param;
    this.attachments = sumItems(attachment.map(itemOf));
  }

  title(): string {
    return fillTemplate(this.template.title, this.titleParam);
  }

  textFormat(): string {
    return fillTemplate(this.template.content, this.param, { isOnPaper: true });
  }

  /** The days until the mail expires. A day that has begun counts in full. */
  leftTime(): number {
    const leftMs = this.time + GameData.tables.news.mailTime * SECOND - GameData.getNowTime();
    return Math.max(0, Math.ceil(Math.min(leftMs, GameData.tables.news.mailTime * SECOND) / DAY));
  }
}

/** Parcels first, then unread letters, then the newer ones. */
export const byUrgency = (a: MailInfo, b: MailInfo): number =>
  Number(b.hasAttachment) - Number(a.hasAttachment) ||
  Number(a.isRead) - Number(b.isRead) ||
  b.time - a.time ||
  Number(b.id) - Number(a.id);
