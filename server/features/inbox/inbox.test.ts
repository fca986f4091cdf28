// What is written: chat, messages and mail.
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { DAY, MINUTE } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';

const game = useGame();

test('a letter brings things, once, and is kept for fifteen days', async () => {
  const player = await game().enter('abc123');
  const send = (arg: string) => player.ask('c2s_gm_command_request', { name: 'send_mail', arg });
  await send(`${SystemID.HORN} 3`);
  const { data: brief } = player.last('s2c_new_mail_notify')!;
  expect(brief).toMatchObject({ is_read: false, has_attachment: true, title_param: [expect.any(String)] });
  const id = brief!.id!;
  const take = async () => (await player.ask('c2s_get_mail_attachment_request', { id })).err_code;
  const open = () => player.ask('c2s_mail_content_request', { id });
  expect((await open()).data?.attachment).toEqual([{ id: SystemID.HORN, amount: 3 }]);
  expect([await take(), await take()]).toEqual([0, MSG_ERROR_CODE.eEC_Notify_MailAttachmentNotFount]);
  expect(player.last('s2c_add_player_item_notify')).toMatchObject({ id: SystemID.HORN, count: 3 });
  expect((await open()).data?.attachment).toEqual([]);

  await send('2 100');
  await player.ask('c2s_delete_mail_request', { id });
  expect((await open()).err_code).toBe(MSG_ERROR_CODE.eEC_Notify_MailNotFound);
  const letters = async () => {
    const again = game().connect('abc123');
    await again.signIn();
    return again.last('s2c_mail_list_notify')?.mails.length;
  };
  expect(await letters()).toBe(1);
  await game().dev.setTime(Date.now() + 15 * DAY);
  expect(await letters()).toBe(0);
});

test('everybody hears what is said, for a horn', async () => {
  const [one, other] = [await game().enter('abc123'), await game().enter('abc124')];
  const say = async (text: unknown, ...rest: unknown[]) =>
    (await one.ask('c2s_send_chat_request', { channel: 0, content: JSON.stringify([text, ...rest]) })).err_code;
  expect(await say('0', '喵')).toBe(MSG_ERROR_CODE.eEC_LessLevel);
  await game().dev.give('abc123', [{ id: SystemID.LEVEL, amount: 10 }]);
  expect(await say('0', '喵')).toBe(MSG_ERROR_CODE.eEC_Item_NotEnough);
  await game().dev.give('abc123', [{ id: SystemID.HORN, amount: 2 }]);

  const heard = other.next('s2c_new_chat_notify');
  expect(await say('0', '喵')).toBe(0);
  expect((await heard).record).toMatchObject({ content: '["0","喵"]' });
  expect(await say('0', '喵')).toBe(MSG_ERROR_CODE.eEC_Chat_Cooldown);
  // The client has taken the horn out of its bag before it asked.
  expect(one.last('s2c_add_player_item_notify')).toMatchObject({ id: SystemID.HORN, count: 1 });

  for (const [line, code] of [
    [['0', '喵'.repeat(40)], MSG_ERROR_CODE.eEC_Chat_ContentOversize],
    [['0', ' '], MSG_ERROR_CODE.eEC_Chat_ContentEmpty],
    [['0', '喵\n[系统]'], MSG_ERROR_CODE.eEC_Chat_ContentInvalid],
    [['0', 5], MSG_ERROR_CODE.eEC_Chat_ContentInvalid],
    [['1', '看[猫]', 5], MSG_ERROR_CODE.eEC_Chat_ContentInvalid],
    [['2', '喵'], MSG_ERROR_CODE.eEC_Chat_ContentInvalid],
  ] as const)
    expect(await say(line[0], ...line.slice(1)), String(line)).toBe(code);

  // It would be sent to everybody.
  const padded = await one.ask('c2s_send_chat_request', { channel: 0, content: `["0",${' '.repeat(9999)}"喵"]` });
  expect(padded.err_code).toBe(MSG_ERROR_CODE.eEC_Chat_ContentInvalid);

  const chatter = one.next('s2c_new_chat_notify');
  await game().dev.setTime(Date.now() + 10 * MINUTE);
  expect((await chatter).record?.name).toBeTruthy();
  const late = await game().enter('abc125');
  expect(late.last('s2c_chat_history_notify')?.record).toHaveLength(2);
});
