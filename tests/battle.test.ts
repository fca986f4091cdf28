// Fights from the console to the result and back home, also when the line or the session ends in the middle.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type DevClient, devClient } from '../server/dev-client.ts';
import { TestPlayer } from '../server/testing/player.ts';
import { openAtHome, type Player } from './driver.ts';

const ACCOUNT = 'player1';
/**
 * For `expect.poll`, which gives up after one second by default, far sooner than a fight plays to
 * its end.
 */
const FIGHT = { timeout: 60_000 };

let player: Player;
let server: DevClient;

/**
 * Reads as the round over the limit, such as 0/20 before the first round.
 */
const round = () => player.text('BattleFieldView', 'box_battle.lab_time');

/**
 * Starts from the main view and returns once the fight is on screen. The console stays open
 * underneath, so `goHome` has to close it before the next command can be run from the main view.
 */
async function run(command: string): Promise<void> {
  await player.tap('MainView', 'btn_superuser');
  await player.type('SuperUserView', 'input_command.inp_line', command);
  await player.tap('SuperUserView', 'btn_execute');
  await player.waitFor('BattleFieldView');
}

/** Taps beside the result popup, and closes the console that waits behind the curtain. */
async function goHome(): Promise<void> {
  // The popup may not be there yet at the first click, so each poll clicks again until the battle
  // view is gone.
  await expect
    .poll(async () => {
      await player.page.mouse.click(10, 10);
      return player.views();
    }, FIGHT)
    .not.toContain('BattleFieldView');
  await player.tap('SuperUserView', 'btn_close');
}

/**
 * Signs in to the same server with the same account over a second connection. The other player
 * hangs up only after the alert has reached the first one.
 */
async function signInElsewhere(): Promise<void> {
  const other = new TestPlayer(Number(new URL(player.address).port), ACCOUNT);
  await other.signIn();
  await player.waitFor('AlertView');
  other.socket.close();
}

beforeAll(async () => {
  player = await openAtHome({ lv: 1, heroes: 1, gear: false, riches: false, server: { seed: 1 } });
  server = devClient(player.address);
  await player.page.keyboard.press('Control+Shift+X');
});
// `player` is still undefined if opening the game failed.
afterAll(() => player?.close());

test('a new player beats the first guard, cannot skip, and sees the end although the line is cut', async () => {
  await run('guard 1');
  await player.tap('BattleFieldView', 'box_battle.btn_skip');
  expect(await player.text('TipView', '')).toBe('VIP3开启战斗跳过特权呦~');
  expect(await player.text('BattleFieldView', 'box_attack.lab_lv')).toBe('LV 1');
  // Once the label has left 0/20 the fight is under way, so the line is cut in the middle of it
  // and not before it.
  await expect.poll(round, FIGHT).not.toBe('0/20');
  await server.drop(ACCOUNT);
  expect(await player.text('BattleVictoryView', 'box_pk')).toContain('恭喜你，战斗胜利');
  await goHome();
  await player.tap('MainMenuView', 'btn_herolist');
  await player.tap('HeroDetailView', 'btn_exit');
});

test('from VIP 3 a double tap on skip opens one popup', async () => {
  await server.command(ACCOUNT, 'recharge 8 1');
  await player.dismiss('GetItemView');
  await run('guard 1');
  // The second tap comes while the first may already be opening the result. The filter below
  // counts every view whose name starts with BattleVictory, so a second popup would make the
  // length 2.
  await player.tap('BattleFieldView', 'box_battle.btn_skip', 2);
  await player.waitFor('BattleVictoryView');
  expect((await player.views()).filter(view => view.startsWith('BattleVictory'))).toHaveLength(1);
  await goHome();
});

test('a sign-in elsewhere ends the fight, and leaves nothing over the sign-in screen', async () => {
  await run('duel 1');
  await signInElsewhere();
  await player.tap('AlertView', 'btn_confirm');
  await player.waitFor('LoginView');
  await expect.poll(async () => (await player.views()).filter(view => view.startsWith('Battle'))).toEqual([]);

  await player.signIn();
  // This fight is left running on purpose: the next test starts none of its own and signs in
  // elsewhere while this one plays.
  await run('guard 1');
  await expect.poll(() => player.text('BattleDamageEffect', 'lab_effect'), FIGHT).toMatch(/^-\d+$/);
});

test('the result of a fight does not cover an alert that came while it played', async () => {
  await signInElsewhere();
  // The alert is already open when the result arrives. The tap on its button then succeeds only if
  // the result has not been put on top of it.
  await expect.poll(() => player.views(), FIGHT).toContain('BattleVictoryView');
  await player.tap('AlertView', 'btn_confirm');
  await player.waitFor('LoginView');
});
