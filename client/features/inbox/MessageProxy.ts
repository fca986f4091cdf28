import type { mail_brief } from '../../../common/messages.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';

/** The inbox. */
export class MessageProxy extends FeatureProxy {
  static override readonly NAME = 'MessageProxy';
  readonly mailDic = new Dictionary<mail_brief, PlayerId>();

  addMail(mail: mail_brief | undefined): void {
    if (mail?.id) this.mailDic.set(mail.id, mail);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    MessageProxy: MessageProxy;
  }
}
