// A player leaves town, frees a hero, finds gold, fights, raids a neighbour and guesses who is rich.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player, SMALL } from './driver.ts';

let player: Player;
const command = (line: string) => devClient(player.address).command('player1', line);
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));
/** The signpost shows only while the scene takes a tap. */
const step = () => player.tap('AdventureView', 'box_forward');

/** The next request closes the line before or after it is sent, or leaves only when `sendHeld` is called. */
const interceptRequest = (how: 'lose line' | 'lose answer' | 'hold') =>
  player.page.evaluate(how => {
    const { send } = WebSocket.prototype;
    WebSocket.prototype.send = function (frame) {
      WebSocket.prototype.send = send;
      if (how === 'hold') {
        Object.assign(window, { sendHeld: send.bind(this, (frame as Uint8Array<ArrayBuffer>).slice()) });
        return;
      }
      if (how === 'lose answer') this.send(frame);
      this.close();
    };
  }, how);
const isIdle = () => player.page.evaluate(() => 'found' in probe.read('AdventureView', 'box_forward'));

beforeAll(async () => {
  player = await openAtHome({ lv: 40, heroes: 1 });
  await player.tap('HomeView', 'btn_unknown');
});
afterAll(() => player?.close());

test('three steps lead to the guard, and beating him frees a hero, though both answers are lost', async () => {
  await step();
  await player.dismiss('GetItemView');
  await step();
  await reads('AdventureView', 'box_challengeboss.lab_bossprogress').toBe('第1关  步数2／3');
  await step();
  await reads('AdventureView', 'box_challengeboss.lab_bosstip').toBe('主人,快点击这里解救喵喵');
  await interceptRequest('lose answer');
  await player.tap('AdventureView', 'box_challengeboss');
  await player.waitFor('RescueHeroTipView');
  await interceptRequest('lose answer');
  await player.tap('RescueHeroTipView', 'btn_free');
  await reads('RescueHeroTipView', 'box_name.lab_name').toBe('瞌睡渔夫');
  await player.tap('RescueHeroTipView', 'btn_confirmHero');
  await reads('AdventureView', 'box_challengeboss.lab_bossprogress').toBe('第2关  步数0／30');
});

test('ten quick taps spend one card, and wild monsters fight in the scene', async () => {
  await command('next_event 42');
  await step();
  for (let i = 0; i < 9; i++) await player.page.mouse.click(SMALL.width / 2, SMALL.height / 2);
  await player.dismiss('BattleVictoryView');
  await reads('AdventureView', 'lab_hascostnum').toBe('16');
});

test('a won raid on the master, chosen in the picker, sets the player free', async () => {
  for (const line of ['serve 3', 'next_event 11', 'next_outcome 1']) await command(line);
  await step();
  // The screen ignores a choice of target until the cannon is ready.
  const isReady = () => player.page.evaluate(() => 'found' in probe.locate('AttackFriendView', 'btn_attack'));
  await expect.poll(isReady).toBe(true);
  await player.tap('AttackFriendView', 'box_picker.item0');
  await reads('AttackFriendView', 'box_picker.list_friend[0].lab_sign').toBe('（我的掌柜）');
  const master = await player.text('AttackFriendView', 'box_picker.list_friend[0].lab_name');
  await player.tap('AttackFriendView', 'box_picker.list_friend[0].btn_attack');
  await reads('AttackFriendView', 'box_picker.lab_name').toBe(master);
  await player.tap('AttackFriendView', 'btn_attack');
  await reads('AttackFriendView', 'lab_tip').toBe('恭喜你！成功赎回自己');
  await reads('PushView', 'lab_hint').toContain('赎回自由');
  await player.tap('PushView', 'btn_check');
});

test('a wrong guess pays, and the road goes on', async () => {
  for (const line of ['next_event 12 1', 'next_outcome 0']) await command(line);
  await step();
  await reads('GuessRichView', 'box_red.lab_name').not.toBe('');
  await player.tap('GuessRichView', 'box_red.btn_chest');
  await reads('PushView', 'lab_hint').toMatch(/不是富豪，获得.*580/);
  await player.tap('PushView', 'btn_check');
  await command('next_event 21');
  await step();
  await reads('AdventureView', 'box_adventureeffect.lab_eventdesc').toBe('天空一声巨响，宝箱从天而降！');
});

test('a pick that loses the line ends the guess, and shows only gold that it has earned', async () => {
  for (const how of ['lose line', 'lose answer'] as const) {
    await command('next_event 12 1');
    await step();
    await reads('GuessRichView', 'box_red.lab_name').not.toBe('');
    await interceptRequest(how);
    await player.tap('GuessRichView', 'box_red.btn_chest');
    await expect.poll(() => player.views()).not.toContain('GuessRichView');
    expect(await player.views()).not.toContain('PushView');
    if (how === 'lose answer') await player.dismiss('GetItemView');
  }
  await command('next_event 51');
  await step();
  await player.dismiss('GetItemView');
});

test('a step frees the scene after the time-out, and its late answer still plays', async () => {
  await command('next_event 51');
  await expect.poll(isIdle).toBe(true);
  await interceptRequest('hold');
  await step();
  await expect.poll(isIdle).toBe(false);
  await expect.poll(isIdle).toBe(true);
  await player.page.evaluate('sendHeld()');
  await player.waitFor('GetItemView');
  expect(await isIdle()).toBe(false);
  await player.dismiss('GetItemView');
});

test('an animation that never loads is given up', async () => {
  await player.page.route(/skeleton\/1032/, () => {});
  await command('next_event 32');
  await step();
  await expect.poll(isIdle).toBe(false);
  await expect.poll(isIdle).toBe(true);
});
