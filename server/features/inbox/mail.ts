// System mail with attachments. A mail is deleted when it expires, whether or not its attachments were taken, or when
// the mailbox is full and the mail holds nothing.

import { MailType } from '../../../common/enums/inbox.ts';
import type { mail_brief } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { itemTemplate } from '../../../common/rules/items.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { SECOND } from '../../../common/time.ts';
import { numberArg } from '../../core/command-args.ts';
import { setDeadline } from '../../core/deadlines.ts';
import type { Feature } from '../../core/feature.ts';
import { canBeOwned, type Player, playerRecord } from '../../core/player.ts';
import { refuse, sharedRecord, type Transaction } from '../../core/transaction.ts';

interface Mail {
  id: number;
  /** The id of the mail's text in the news table. */
  event: number;
  /**
   * On the same clock as `transaction.now`. A mail's age is measured from here, so a batched mail
   * ages from its delivery, not from when the batch was put together.
   */
  time: number;
  titleParams: readonly string[];
  params: readonly string[];
  /**
   * Emptied when the attachments are taken. No other field records a claim, so an empty list means
   * both "had none" and "already taken".
   */
  items: readonly ItemInfo[];
  isRead: boolean;
}

type MailContent = Pick<Mail, 'event' | 'titleParams' | 'params' | 'items'>;
export type AddressedMail = MailContent & { to: string };

const OPERATOR_MAIL = 6002;
const BATCH_DUE = 'mail batch';
const MAILS_PER_BATCH = 25;
const MAX_MAILS = 100;

/**
 * Used to store a batch and again to load it when its deadline falls due, so both sides must build
 * the same key from the same id.
 */
const batchKey = (id: string | number) => `mail batch/${id}`;
/**
 * One counter for the whole server. Two calls that queue batches therefore get different keys and
 * cannot overwrite each other's mails.
 */
const lastBatch = sharedRecord('last mail batch', () => ({ id: 0 }));
/**
 * `lastID` only counts up, so the id of a deleted mail is not given to a later one. The first mail
 * gets id 1.
 */
const boxes = playerRecord('mail', () => ({ lastID: 0, mails: [] as Mail[] }));

/**
 * Expired mails are removed here, on access, and the shorter list is written back to the record.
 * The other functions reach the mailbox through this one, so none of them has to check for age.
 */
function boxOf(player: Player) {
  const box = boxes(player);
  const life = player.tables.news.mailTime * SECOND;
  // The comparison is strict: a mail whose age equals the lifetime exactly is already gone.
  box.mails = box.mails.filter(({ time }) => player.transaction.now - time < life);
  return box;
}

/**
 * Ids are compared strictly, without converting text to a number. Requests that omit the id arrive
 * here with 0, which matches no mail because ids start at 1.
 */
const find = (player: Player, id: number | string) =>
  boxOf(player).mails.find(mail => mail.id === id) ?? refuse(MSG_ERROR_CODE.eEC_Notify_MailNotFound);

/** Drops the oldest mails over the cap: first those read, then the unread, but none with anything left to take. */
function makeRoom(mails: readonly Mail[]): Mail[] {
  const empty = mails.filter(({ items }) => items.length === 0);
  const dropped = [...empty.filter(({ isRead }) => isRead), ...empty.filter(({ isRead }) => !isRead)];
  // The extra 1 reserves a place for the mail about to be added: with 100 mails one is dropped,
  // with 99 none. `Math.min` keeps the assignment from lengthening the array with holes. If all
  // 100 still hold items, nothing can be dropped and the box grows to 101.
  dropped.length = Math.min(dropped.length, Math.max(0, mails.length + 1 - MAX_MAILS));
  return mails.filter(mail => !dropped.includes(mail));
}

/** Sends a system mail to a player, online or not. */
export function sendMail(player: Player, content: MailContent): void {
  const box = boxOf(player);
  box.mails = makeRoom(box.mails);
  // The spread comes first, so the fields set here win over anything of the same name in
  // `content`.
  const mail = { ...content, id: ++box.lastID, time: player.transaction.now, isRead: false };
  box.mails.push(mail);
  player.send('s2c_new_mail_notify', { data: brief(mail) });
}

/** Sends more mails than one transaction has time for. They are stored in batches, which fall due at `time`. */
export function sendMailsInBatches(transaction: Transaction, mails: readonly AddressedMail[], time: number): void {
  // 60 mails become batches of 25, 25 and 10, each with its own id and deadline. An empty list
  // stores nothing.
  for (let first = 0; first < mails.length; first += MAILS_PER_BATCH) {
    const id = ++lastBatch(transaction).id;
    transaction.put(batchKey(id), mails.slice(first, first + MAILS_PER_BATCH));
    setDeadline(transaction, BATCH_DUE, id, time);
  }
}

/**
 * The short form for lists and notifications. It leaves out `params` and the items themselves,
 * which the client gets by asking for the mail's content.
 */
const brief = ({ id, event, time, titleParams, items, isRead }: Mail): mail_brief => ({
  id,
  source_type: MailType.SYSTEM,
  prefab_id: event,
  create_time: time,
  is_read: isRead,
  has_attachment: items.length > 0,
  title_param: [...titleParams],
});

export const mail: Feature = {
  signIn(player) {
    player.send('s2c_mail_list_notify', { mails: boxOf(player).mails.map(brief) });
  },

  deadlines: {
    [BATCH_DUE](transaction, id) {
      const mails = transaction.find<AddressedMail[]>(batchKey(id))!;
      // `to` is split off so that the address does not end up stored inside the recipient's mail.
      for (const { to, ...content } of mails) sendMail(transaction.player(to)!, content);
      transaction.delete(batchKey(id));
    },
  },

  commands: {
    send_mail(player, idArg, amount = '1') {
      const id = numberArg(idArg);
      // This check has to come before the next line, which reads the template's name without
      // testing that there is a template.
      if (!canBeOwned(player.tables, id)) refuse(MSG_ERROR_CODE.eEC_GM_ArgError);
      const params = [itemTemplate(player.tables, id)!.name];
      const items = [{ id, amount: numberArg(amount) }];
      sendMail(player, { event: OPERATOR_MAIL, titleParams: params, params, items });
    },
  },

  requests: {
    c2s_mail_content_request(player, { id = 0 }) {
      const mail = find(player, id);
      // Opening a mail is what marks it as read, and `makeRoom` gives up read mails before unread
      // ones.
      mail.isRead = true;
      return { data: { id, content_param: [...mail.params], attachment: [...mail.items] } };
    },

    c2s_get_mail_attachment_request(player, { id = 0 }) {
      const mail = find(player, id);
      if (mail.items.length === 0) refuse(MSG_ERROR_CODE.eEC_Notify_MailAttachmentNotFount);
      // Room is checked before anything is given. Clearing the list afterwards makes the test
      // above refuse a second claim.
      player.checkRoom(mail.items).give(mail.items);
      mail.items = [];
      return { id };
    },

    c2s_delete_mail_request(player, { id = 0 }) {
      const mail = find(player, id);
      // A player cannot throw away attachments by deleting: they have to be taken first.
      if (mail.items.length > 0) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      const box = boxOf(player);
      // Compares objects, not ids, so it relies on `boxOf` returning the same mail objects that
      // `find` searched.
      box.mails = box.mails.filter(other => other !== mail);
      return { id };
    },
  },
};
