// A player opens boxes until the bag is full, and composes a talisman from its pieces.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

const [TOOTHPICK_SWORD, GREEN_GEAR_BOX, SUN_BOW_PIECE] = [500001, 601041, 620001];

let player: Player;

const give = (id: number, amount: number) => devClient(player.address).give('player1', [{ id, amount }]);
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));
const isOpen = async (view: string) => (await player.views()).includes(view);

/** The reward popup ignores taps during its entrance. */
async function closeRewards(): Promise<void> {
  while (await isOpen('GetItemView')) await player.page.mouse.click(180, 600, { delay: 50 });
}

beforeAll(async () => {
  player = await openAtHome({ lv: 26, heroes: 1, gear: false, riches: false });
});
afterAll(() => player?.close());

test('boxes that would overfill the bag stay shut, and fewer of them open', async () => {
  await give(TOOTHPICK_SWORD, 194);
  await give(GREEN_GEAR_BOX, 5);
  await player.tap('MainMenuView', 'btn_bag');
  // Adventure cards and food, which are of a higher quality, come first.
  const boxRow = 'list_bag[2]';
  await player.tap('BagView', `${boxRow}.box_item.btn_use`);
  await player.tap('BatchUseView', 'btn_add10');
  await reads('BatchUseView', 'lab_number').toBe('5');
  await player.tap('BatchUseView', 'btn_comfirm');
  await reads('ToastView', 'lab_content').toBe('背包满了');

  await player.tap('BagView', `${boxRow}.box_item.btn_use`);
  await reads('BatchUseView', 'lab_all').toBe('5');
  await player.tap('BatchUseView', 'btn_del10');
  await player.tap('BatchUseView', 'btn_add1');
  await player.tap('BatchUseView', 'btn_comfirm');
  await player.waitFor('GetItemView');
  await closeRewards();
  await reads('BagView', `${boxRow}.lab_num`).toBe('x3');
  await player.tap('BagView', `${boxRow}.box_item.btn_use`);
  await reads('ToastView', 'lab_content').toBe('装备背包已满');
  await player.tap('BagView', 'box_type.btn_right');
  await reads('BagView', 'lab_num').toBe('200/200');
});

test('a talisman is composed once its pieces are complete, and the bag reopens where it closed', async () => {
  await give(SUN_BOW_PIECE, 9);
  await player.tap('BagView', 'box_type.list_menu[4].button');
  await player.tap('BagView', 'box_type.btn_right');
  await reads('ToastView', 'lab_content').toBe('宠物系统33级开启');
  await player.tap('BagView', 'tab_piece[1]');
  await player.tap('BagView', 'list_bag[0].box_piece.btn_piece');
  await reads('ToastView', 'lab_content').toBe('物品不足');

  await give(SUN_BOW_PIECE, 3);
  await reads('BagView', 'list_bag[0].box_piece.lab_progress').toBe('12/10');
  await player.tap('BagView', 'list_bag[0].box_piece.btn_piece');
  await reads('GetItemView', 'list_item').toContain('逐日弓');
  await closeRewards();
  await player.tap('BagView', 'btn_close');
  await player.tap('MainMenuView', 'btn_bag');
  await reads('BagView', 'list_bag[0].box_piece.lab_progress').toBe('2/10');
  await player.tap('BagView', 'tab_piece[0]');
  await reads('BagView', 'list_bag[0].box_treasure.lab_name').toBe('逐日弓');
});
