// A player talks in the world chat.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openAtHome, type Player } from './driver.ts';

let player: Player;
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control), { timeout: 20_000 });

beforeAll(async () => {
  player = await openAtHome({ lv: 15, heroes: 1, gear: false });
});
afterAll(() => player?.close());

test('a line is cut to the limit, costs a horn, and shows masked in the chat and on the main screen', async () => {
  await player.tap('MainView', 'box_chat.img_chat');
  await player.tap('ChatView', 'tab_type.item1');
  await reads('ChatView', 'lab_number').toBe('X20');
  await player.type('ChatView', 'input_content', `加微信${'喵'.repeat(40)}`);
  await player.tap('ChatView', 'btn_send');
  const masked = `***${'喵'.repeat(30)}`;
  await reads('ChatView', 'panel_chat[0].lab_content').toBe(masked);
  await reads('ChatView', 'lab_number').toBe('X19');
  await player.tap('ChatView', 'btn_close');
  await reads('MainView', 'box_chat.lab_chatContent').toContain(masked);
});
