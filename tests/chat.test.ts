// A player talks in the world chat.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { MINUTE } from '../common/time.ts';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

/**
 * Months count from zero, so this is noon on 10 March 2027, local time.
 */
const OPENED = new Date(2027, 2, 10, 12).getTime();

let player: Player;
/**
 * Returns the poll and not the text, so a matcher must follow and be awaited.
 */
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));

beforeAll(async () => {
  player = await openAtHome({ lv: 15, heroes: 1, gear: false, server: { openingTime: OPENED } });
});
afterAll(() => player?.close());

test('a line is cut to the limit, costs a horn, and shows masked in the chat and on the main screen', async () => {
  await player.tap('MainView', 'box_chat.img_chat');
  await player.tap('ChatView', 'tab_type.item1');
  await reads('ChatView', 'lab_number').toBe('X20');
  // This types 43 characters. Three stars and 30 of the 40 repeated characters come back.
  await player.type('ChatView', 'input_content', `加微信${'喵'.repeat(40)}`);
  await player.tap('ChatView', 'btn_send');
  const masked = `***${'喵'.repeat(30)}`;
  await reads('ChatView', 'panel_chat[0].lab_content').toBe(masked);
  await reads('ChatView', 'lab_number').toBe('X19');
  await player.tap('ChatView', 'btn_close');
  await reads('MainView', 'box_chat.lab_chatContent').toContain(masked);
});

test("after a speaker's card and a visit, the chat is back with the card above it, each once", async () => {
  // Views are listed from bottom to top and with repeats, so comparing the whole array checks the
  // order and that neither view is open twice.
  const shown = async () => (await player.views()).filter(view => ['ChatView', 'FriendDetailView'].includes(view));
  // A simulated player speaks every three minutes.
  await devClient(player.address).setTime(OPENED + 10 * MINUTE);
  await player.tap('MainView', 'box_chat.img_chat');
  await player.tap('ChatView', 'panel_chat[1].box_avatar');
  await player.tap('FriendDetailView', 'btn_visit');
  await player.tap('VisitView', 'btn_close');
  await expect.poll(shown).toEqual(['ChatView', 'FriendDetailView']);
  // The chat stays open here, and the next test types into it without opening it.
  await player.tap('FriendDetailView', 'btn_close');
  await expect.poll(shown).toEqual(['ChatView']);
});

test('Enter sends a line and leaves the field ready for the next', async () => {
  await player.type('ChatView', 'input_content', '一');
  await player.page.keyboard.press('Enter');
  // Follows on from the X19 that the first test left, so these tests must run in order.
  await reads('ChatView', 'lab_number').toBe('X18');
  // These keys go to the page without a tap on the field. They arrive only if the field kept the
  // focus, and 二 alone shows that it was emptied.
  await player.page.keyboard.type('二');
  await reads('ChatView', 'input_content').toBe('二');
});
