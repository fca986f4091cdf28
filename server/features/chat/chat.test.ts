/*
 * Takes one player through the world chat while a second one listens. The steps share one player
 * and one server, so their order matters: each refusal leaves the level, the horns and the
 * cooldown as the next step needs them, and the final history count depends on every line said
 * before.
 */
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { MINUTE } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';

const game = useGame();

test('a chat line costs a horn and reaches everybody', async () => {
  const [one, other] = [await game().enter('abc123'), await game().enter('abc124')];
  // The rest arguments allow arrays of a wrong shape, such as a number for the text or a surplus
  // entry.
  const say = async (text: unknown, ...rest: unknown[]) =>
    (await one.ask('c2s_send_chat_request', { channel: 0, content: JSON.stringify([text, ...rest]) })).err_code;
  expect(await say('0', '喵')).toBe(MSG_ERROR_CODE.eEC_LessLevel);
  await game().dev.give('abc123', [{ id: SystemID.LEVEL, amount: 14 }]);
  expect(await say('0', '喵')).toBe(MSG_ERROR_CODE.eEC_Item_NotEnough);
  // Two horns: one pays for the accepted line, and the other must still be there after the
  // cooldown refusal.
  await game().dev.give('abc123', [{ id: SystemID.HORN, amount: 2 }]);

  // Listening starts before the line is sent, or the broadcast could be missed.
  const heard = other.next('s2c_new_chat_notify');
  expect(await say('0', '喵')).toBe(0);
  expect((await heard).record).toMatchObject({ content: '["0","喵"]' });
  expect(await say('0', '喵')).toBe(MSG_ERROR_CODE.eEC_Chat_Cooldown);
  // The client deducts the horn before it asks, so a refusal must send the true count.
  expect(one.last('s2c_add_player_item_notify')).toMatchObject({ id: SystemID.HORN, count: 1 });

  // The cooldown is still running here, yet each line gets its content code, because the text is
  // checked before the cooldown and the horns.
  for (const [line, code] of [
    [['0', '喵'.repeat(40)], MSG_ERROR_CODE.eEC_Chat_ContentOversize],
    [['0', ' '], MSG_ERROR_CODE.eEC_Chat_ContentEmpty],
    [['0', '喵\n[系统]'], MSG_ERROR_CODE.eEC_Chat_ContentInvalid],
    [['0', 5], MSG_ERROR_CODE.eEC_Chat_ContentInvalid],
    [['1', '看[猫]', 5], MSG_ERROR_CODE.eEC_Chat_ContentInvalid],
    [['2', '喵'], MSG_ERROR_CODE.eEC_Chat_ContentInvalid],
  ] as const)
    expect(await say(line[0], ...line.slice(1)), String(line)).toBe(code);

  // Padding in the JSON is refused, because the line would be broadcast with it.
  const padded = await one.ask('c2s_send_chat_request', { channel: 0, content: `["0",${' '.repeat(9999)}"喵"]` });
  expect(padded.err_code).toBe(MSG_ERROR_CODE.eEC_Chat_ContentInvalid);

  // The chatter job is due three minutes after its last run, so a jump of ten sets it off. The
  // history then holds two lines, the player's and this one; refused lines leave no trace.
  const chatter = one.next('s2c_new_chat_notify');
  await game().dev.setTime(Date.now() + 10 * MINUTE);
  expect((await chatter).record?.name).toBeTruthy();
  const late = await game().enter('abc125');
  expect(late.last('s2c_chat_history_notify')?.record).toHaveLength(2);
});
