/*
 * Runs the mine feature through real client requests against a test server whose clock the tests
 * move. Players take the same stone mine, time is advanced, and the outcome is read from mails,
 * notifications and the enemy list. Rewards are checked by signing in again, because the mail list
 * is sent at sign-in. The last two tests watch the simulated players, who take mines and attack on
 * their own as time passes.
 */
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { allSites } from '../../../common/rules/mine.ts';
import { DAY, HOUR, MINUTE, SECOND } from '../../../common/time.ts';
import { checkedTables } from '../../../content/check.ts';
import { useGame } from '../../testing/game.ts';
import type { TestPlayer } from '../../testing/player.ts';

const { GOLD, FOOD, VITALITY } = SystemID;
const { eEC_InvalidParam, eEC_LessLevel, eEC_Shop_NotEnoughMoney } = MSG_ERROR_CODE;
const STONE = { chapter_id: 1060, site: 1 };
const STONE_BOX = 601062;
const STRONG = { lv: 100, heroes: 30 };
/**
 * One hero without gear loses to the holder, yet level 38 is high enough to be allowed to attack.
 * The test of bad requests shows that 37 is not.
 */
const WEAK = { lv: 38, heroes: 1, gear: false };
/**
 * Months count from 0, so this is 5 January 2030 at 8 in the morning, local time.
 */
const MORNING = new Date(2030, 0, 5, 8).getTime();

const game = useGame({ openingTime: MORNING });

const occupy = (player: TestPlayer, place = STONE) => player.ask('c2s_mine_occupy_request', place);
const holdsOn = async (player: TestPlayer, chapter_id: number) =>
  (await player.ask('c2s_mine_get_chapter_request', { chapter_id })).mine;

/** Takes the stone mine, and returns when the hold began. */
async function takeStone(player: TestPlayer): Promise<number> {
  expect(await occupy(player)).toMatchObject({ suc: true });
  // The start time comes from the server, so that later clock changes can be measured exactly from
  // the start of the hold.
  return (await holdsOn(player, STONE.chapter_id))[0]!.start_time!;
}

/** The mine mails, as a new sign-in lists them. */
async function mineMails(account: string) {
  // Connects again with the same account, since only a sign-in delivers the whole mail list.
  const player = game().connect(account);
  await player.signIn();
  // 3016 is the mail for a hold that ended by itself or was given up, 2018 the one for a mine lost
  // to an attacker.
  const mails = player.last('s2c_mail_list_notify')!.mails.filter(({ prefab_id }) => [2018, 3016].includes(prefab_id!));
  return Promise.all(
    mails.map(async ({ id, prefab_id }) => {
      // Reads the attachments without taking them, so the mails stay as they were.
      const { attachment } = (await player.ask('c2s_mail_content_request', { id })).data!;
      return { event: prefab_id, items: Object.fromEntries(attachment.map(item => [item.id, item.amount])) };
    }),
  );
}

test('a hold that is given up pays its full periods by mail, once', async () => {
  const player = await game().enterPrepared('miner1', STRONG);
  // The 10 seconds beyond the hour are an unfinished period and must not add to the reward.
  await game().dev.setTime((await takeStone(player)) + HOUR + 10 * SECOND);
  expect((await player.ask('c2s_mine_give_up_request', STONE)).err_code).toBe(0);
  // The second request finds no hold any more, so the reward cannot be mailed twice.
  expect((await player.ask('c2s_mine_give_up_request', STONE)).err_code).toBe(eEC_InvalidParam);
  // One hour pays 60 times what the lost mine below pays for one minute: 60 × 38 = 2280 gold and
  // 60 × 8 = 480 food.
  expect(await mineMails('miner1')).toEqual([{ event: 3016, items: { [GOLD]: 2280, [FOOD]: 480 } }]);
});

test('an extended hold outlasts a restart, and pays up to its finish time with the science bonus', async () => {
  const player = await game().enterPrepared('miner1', STRONG);
  const learn = async () => (await player.ask('c2s_mine_upgrade_science_request')).err_code;
  const extend = async () => (await player.ask('c2s_mine_buy_extend_request', STONE)).err_code;
  expect(await learn()).toBe(eEC_InvalidParam);
  // Adds 100 hours of held time, enough for the first science level but not for the second.
  await player.ask('c2s_gm_command_request', { name: 'mine_hours', arg: '100' });
  expect([await learn(), await learn()]).toEqual([0, eEC_InvalidParam]);
  const start = await takeStone(player);
  expect([await extend(), await extend(), await extend()]).toEqual([0, 0, eEC_InvalidParam]);

  // The hold and its deadline have to come back from storage for the rest of the test to pass.
  await game().server.close();
  await game().start();
  await game().dev.setTime(start + 3 * DAY);
  // Three days have passed, but pay stops at the finish time after 24 hours. At 38 gold a minute
  // that is 54720, and the 5% science bonus makes it 57456. Food goes from 11520 to 12096 in the
  // same way.
  expect(await mineMails('miner1')).toEqual([{ event: 3016, items: { [GOLD]: 57456, [FOOD]: 12096, [STONE_BOX]: 3 } }]);
  const back = game().connect('miner1');
  await back.signIn();
  // The 100 hours granted plus the 24 held. Learning the level used up none of them.
  expect(back.last('s2c_mine_info_notify')).toMatchObject({ science_lev: 1, science_exp: 124 * HOUR, mine: [] });
  expect(back.last('s2c_mine_message_notify')!.message).toHaveLength(50);
});

test('a lost attack costs and is remembered; a won one pays the holder, who is told at once', async () => {
  const holder = await game().enterPrepared('holder1', { lv: 60 });
  const weak = await game().enterPrepared('weak11', WEAK);
  const strong = await game().enterPrepared('strong1', STRONG);
  // One minute gives the holder a single full period to be paid for when the mine is lost.
  await game().dev.setTime((await takeStone(holder)) + MINUTE);
  // Looks up the latest vitality value that the server has sent to the weak player.
  const vitality = () =>
    weak.received.filter(({ fields }) => 'type' in fields && fields.type === VITALITY).at(-1)!.fields;

  expect((await occupy(weak)).suc).toBe(false);
  // Read after the first attack, so the comparison below covers the cost of the second one alone.
  const { value: before } = vitality() as { value: number };
  await occupy(weak);
  expect(vitality()).toMatchObject({ value: before - 10 });
  expect((await occupy(strong)).suc).toBe(true);

  const { enemy_list } = await holder.ask('c2s_mine_get_enemy_list_request');
  // The latest attacker comes first. The strong one now holds the stone mine, while the weak one
  // holds nothing and so shows chapter 0 after two attacks.
  expect(enemy_list).toMatchObject([
    { atk_times: 1, ...STONE },
    { atk_times: 2, chapter_id: 0 },
  ]);
  // The holder has not signed in again, so this update must have been pushed when the mine was
  // lost.
  expect(holder.last('s2c_mine_info_notify')!.mine).toEqual([]);
  expect(holder.last('s2c_mine_message_notify')!.message).toMatchObject([{ news_id: 5002, ...STONE }]);
  // After eight days the attacks have lapsed from the enemy list, but the mail is still in the
  // box.
  await game().dev.setTime(MORNING + 8 * DAY);
  expect((await holder.ask('c2s_mine_get_enemy_list_request')).enemy_list).toEqual([]);
  expect(await mineMails('holder1')).toEqual([{ event: 2018, items: { [GOLD]: 38, [FOOD]: 8 } }]);
});

test('bad requests are refused', async () => {
  const holder = await game().enterPrepared('holder1', { ...STRONG, riches: false });
  const young = await game().enterPrepared('young1', { lv: 37 });
  await takeStone(holder);
  const replies = [
    await occupy(young),
    await young.ask('c2s_mine_give_up_request', STONE),
    await young.ask('c2s_mine_buy_extend_request', STONE),
    await occupy(holder, { chapter_id: 1059, site: 1 }),
    await occupy(holder, { chapter_id: 2030, site: 10 }),
    await occupy(holder, { chapter_id: 2030, site: 1 }),
  ];
  // The last site passes every check and fails only at the payment, since the holder was set up
  // without riches. That is why its code differs from the four before it.
  expect(replies.map(({ err_code }) => err_code)).toEqual([
    eEC_LessLevel,
    ...Array(4).fill(eEC_InvalidParam),
    eEC_Shop_NotEnoughMoney,
  ]);
});

test('forty simulated holders come and go, and leave room on every page and of every kind', async () => {
  const player = await game().enterPrepared('miner1');
  const sites = allSites(checkedTables().tables);
  // Walks through every page, checks the total and the crowding, and returns the owners so that
  // two moments can be compared.
  const look = async () => {
    const pages = [];
    for (const id of new Set(sites.map(({ chapterID }) => chapterID))) pages.push(await holdsOn(player, id));
    expect(pages.flat()).toHaveLength(40);
    expect(Math.max(...pages.map(({ length }) => length))).toBeLessThanOrEqual(5);
    for (const mine_id of new Set(sites.map(({ mine }) => mine.mineID))) {
      // A chapter of 0 would mean that no mine of this kind is free.
      expect((await player.ask('c2s_mine_get_idle_request', { mine_id })).chapter_id).toBeGreaterThan(0);
    }
    return pages.flat().map(({ owner_id }) => owner_id);
  };
  const first = await look();
  await game().dev.setTime(MORNING + DAY);
  expect(await look()).not.toEqual(first);
});

test('simulated players attack a human at most once a day, and never in the first two hours', async () => {
  const player = await game().enterPrepared('miner1', STRONG);
  const attackTimes: number[] = [];
  let start = await takeStone(player);
  // `end` is fixed by the first hold, although `start` moves with each new one. Three days in
  // steps of 11 minutes make 393 rounds.
  for (let now = start, end = start + 3 * DAY; now < end; ) {
    now += 11 * MINUTE;
    await game().dev.setTime(now);
    const { enemy_list } = await player.ask('c2s_mine_get_enemy_list_request');
    // The list gives totals and no times, so a sum above the number of attacks recorded so far
    // means that a new one came during this step.
    if (enemy_list.reduce((sum, { atk_times = 0 }) => sum + atk_times, 0) > attackTimes.length) {
      expect(now - start).toBeGreaterThan(2 * HOUR - MINUTE);
      // For the first attack the earlier time is taken as 0, so the check passes and only the
      // two-hour rule counts.
      expect(now - (attackTimes.at(-1) ?? 0)).toBeGreaterThan(DAY - MINUTE);
      attackTimes.push(now);
    }
    // Once nobody holds a mine on the page, the player takes the stone mine again, and the two
    // quiet hours are counted from the new start.
    if (!(await holdsOn(player, STONE.chapter_id)).length) start = await takeStone(player);
  }
  // Without an attack the checks inside the loop would never run, and the test would prove
  // nothing.
  expect(attackTimes.length).toBeGreaterThan(0);
});
