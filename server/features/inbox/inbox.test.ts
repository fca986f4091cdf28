/*
 * Covers mails, messages and notices from sending to removal, partly as a client and partly by
 * running transactions directly on the server. The lists of mails and messages are read from what
 * a sign-in sends, so the tests connect again whenever they need the present state. Several tests
 * move the clock to reach expiry or the next notice.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { DAY, MINUTE } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';
import { sendMail, sendMailsInBatches } from './mail.ts';

const game = useGame();

test('the attachments of a mail can be taken once, and the mail is kept for fifteen days', async () => {
  const player = await game().enter('abc123');
  // The argument is an item's id and its amount, parted by a space.
  const send = (arg: string) => player.ask('c2s_gm_command_request', { name: 'send_mail', arg });
  await send(`${SystemID.HORN} 3`);
  const { data: brief } = player.last('s2c_new_mail_notify')!;
  expect(brief).toMatchObject({ is_read: false, has_attachment: true, title_param: [expect.any(String)] });
  const id = brief!.id!;
  const take = async () => (await player.ask('c2s_get_mail_attachment_request', { id })).err_code;
  const open = () => player.ask('c2s_mail_content_request', { id });
  expect((await open()).data?.attachment).toEqual([{ id: SystemID.HORN, amount: 3 }]);
  // The second attempt starts only after the first is answered, so this tests a repeated request
  // and not two at once.
  expect([await take(), await take()]).toEqual([0, MSG_ERROR_CODE.eEC_Notify_MailAttachmentNotFount]);
  expect(player.last('s2c_add_player_item_notify')).toMatchObject({ id: SystemID.HORN, count: 3 });
  // Taking the attachment empties the mail but leaves it readable.
  expect((await open()).data?.attachment).toEqual([]);

  await send('2 100');
  const parcel = { id: player.last('s2c_new_mail_notify')!.data!.id };
  // A mail that still holds something can't be deleted by the player, while the first mail,
  // emptied above, can.
  expect((await player.ask('c2s_delete_mail_request', parcel)).err_code).toBe(MSG_ERROR_CODE.eEC_InvalidParam);
  await player.ask('c2s_delete_mail_request', { id });
  expect((await open()).err_code).toBe(MSG_ERROR_CODE.eEC_Notify_MailNotFound);
  const letters = async () => {
    // The list of mails comes with the sign-in, so counting them takes a new connection.
    const again = game().connect('abc123');
    await again.signIn();
    return again.last('s2c_mail_list_notify')?.mails.length;
  };
  expect(await letters()).toBe(1);
  // The mails were sent a little before this moment, so they are now just over fifteen days old.
  // The remaining one goes although its attachment was never taken.
  await game().dev.setTime(Date.now() + 15 * DAY);
  expect(await letters()).toBe(0);
});

test('a full mailbox drops its oldest read mails, then unread ones, and none with anything left to take', async () => {
  const { id } = await game().dev.createPlayer('abc123');
  /** Mails with an odd number hold a horn. */
  const send = (numbers: readonly number[]) =>
    game().server.game!.run(transaction => {
      // The number becomes the title, by which the checks below recognise each mail.
      for (const number of numbers) {
        const items = number % 2 ? [{ id: SystemID.HORN, amount: 1 }] : [];
        sendMail(transaction.player(id)!, { event: 6002, titleParams: [`${number}`], params: [], items });
      }
    });
  const signIn = async () => {
    const player = game().connect('abc123');
    await player.signIn();
    const { mails } = player.last('s2c_mail_list_notify')!;
    return { player, mails, numbers: mails.map(({ title_param }) => Number(title_param[0])) };
  };
  // Numbers 0 to 99 fill the mailbox: 50 even mails with nothing to take and 50 odd ones with a
  // horn.
  const hundred = Array.from({ length: 100 }, (_, index) => index);
  send(hundred);
  const { player, mails } = await signIn();
  // Opening a mail marks it as read. Number 50 is even, so it holds nothing that would protect it,
  // and it is found by its index because the list keeps the order of sending.
  await player.ask('c2s_mail_content_request', { id: mails[50]!.id });
  send([100]);
  // Mail 100 is one too many, and the only read mail goes, although 0 to 49 are older.
  expect((await signIn()).numbers).toEqual([...hundred.filter(number => number !== 50), 100]);
  send([102]);
  // No read mail is left, so the oldest unread one without an attachment goes, which is 0.
  expect((await signIn()).numbers).toEqual([...hundred.filter(number => number !== 50 && number !== 0), 100, 102]);
  send(Array(70).fill(103));
  // The 70 new mails hold horns. The 48 even mails left of the first hundred go, and so do 100 and
  // 102, but the 50 odd ones stay. That makes 120 mails, so the limit gives way before an
  // attachment is lost.
  expect((await signIn()).numbers).toEqual([...hundred.filter(number => number % 2), ...Array(70).fill(103)]);
});

test('mails sent in batches each arrive once, also across a restart', async () => {
  const { id: to } = await game().dev.createPlayer('abc123');
  const numbers = Array.from({ length: 60 }, (_, index) => `${index}`);
  const mails = numbers.map(number => ({ to, event: 6002, titleParams: [number], params: [], items: [] }));
  game().server.game!.run(transaction => sendMailsInBatches(transaction, mails, transaction.now));
  // The server stops right after the mails are handed over, so any batch still waiting has to
  // survive in the store.
  await game().dev.stop();
  await game().dev.start();
  const player = game().connect('abc123');
  await player.signIn();
  const arrived = player.last('s2c_mail_list_notify')!.mails.filter(({ prefab_id }) => prefab_id === 6002);
  // Both sides are sorted as text, so the order of arrival doesn't matter, but a lost or doubled
  // mail would show.
  expect(arrived.flatMap(({ title_param }) => title_param).sort()).toEqual(numbers.sort());
  // No batch may remain stored once its mails have arrived, or it could be sent again.
  expect(game().server.game!.store.keys('mail batch/').size).toBe(0);
});

test('the welcome is unread at the first sign-in only', async () => {
  const player = await game().enter('abc124');
  const again = game().connect('abc124');
  await again.signIn();
  // A flag that is missing from the message counts as false.
  const flags = [player, again].map(each => !!each.last('s2c_message_list_notify')?.has_unread_message);
  expect(flags).toEqual([true, false]);
});

test('a simulated player has a rare find every ten minutes, and only one after a long pause', async () => {
  const player = await game().enter('abc125');
  // The first jump skips 20 days, or 2880 spans of ten minutes, and must still bring a single
  // notice.
  const start = Date.now() + 20 * DAY;
  for (let round = 0; round < 12; round++) {
    // The wait is set up before the clock moves, so that a notice sent at once isn't missed.
    const notice = player.next('s2c_notice_notify');
    // Steps of 11 minutes are longer than the ten between finds, so a new one is due in each
    // round.
    await game().dev.setTime(start + round * 11 * MINUTE);
    await notice;
  }
  // Leaves time for a surplus notice to arrive before they are counted; without it, a late one
  // would go unseen.
  await sleep(1100);
  expect(player.received.filter(({ name }) => name === 's2c_notice_notify')).toHaveLength(12);
});
