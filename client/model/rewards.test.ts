// Tests the queue of reward popups, and the notification of red dots.
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { RecycleType } from '../../common/enums/recycle.ts';
import { getSystemType, SystemID } from '../../common/ids.ts';
import type { RequestName } from '../../common/wire.ts';
import { next, open, pass, seen, settled, signIn, type TestServer } from '../../tests/game.ts';
import { GameData } from '../app/GameData.ts';
import { call, Handler } from '../engine/core/handler.ts';
import { requestUse } from '../features/bag/use-item.ts';
import { features } from '../features.ts';
import { ShowItemType } from './rewards.ts';

const { GOLD, FOOD, LEVEL, VITALITY, MAGIC_EQUIP_ESSENCE } = SystemID;
const [KNIGHT, PUNCHER, GIFT_HERO, SUN_BOW, DRIED_FISH] = [902001, 901004, 902028, 700001, 601031];

let server: TestServer;
beforeAll(async () => {
  server = await open(features);
  await signIn('lucky11', { register: true });
  await next('s2c_player_login_complete_notify');
});
afterAll(() => server.close());
beforeEach(() => {
  seen.screens.length = 0;
  seen.open.clear();
});

const items = (...gains: [id: number, amount: number][]) => gains.map(([id, amount]) => ({ id, amount }));

/** Closes an open popup and returns what it showed. */
function close(popup: string): unknown {
  const { ItemProxy } = GameData;
  const shown = popup === 'ShowHeroView' ? undefined : ItemProxy.shift();
  const { closeHandler } = (seen.open.get(popup) ?? {}) as { closeHandler?: () => void };
  seen.open.delete(popup);
  call(closeHandler);
  ItemProxy.checkPush();
  return shown;
}

/** Cuts the line, and waits for the new sign-in. */
async function loseLine(): Promise<void> {
  const back = next('s2c_player_login_complete_notify');
  await server.drop('lucky11');
  await back;
  await settled();
}

test('new heroes are shown before the reward list, and the close handler runs once', () => {
  const { ItemProxy } = GameData;
  let ends = 0;
  expect(ItemProxy.push(items([FOOD, 0]))).toBe(false);
  ItemProxy.push(items([GOLD, 100], [KNIGHT, 1], [FOOD, 0], [PUNCHER, 1]), { closeHandler: () => ends++ });
  expect(seen.open.get('ShowHeroView')).toMatchObject({ id: PUNCHER });
  close('ShowHeroView');
  expect(seen.open.get('ShowHeroView')).toMatchObject({ id: KNIGHT });
  close('ShowHeroView');
  expect(ends).toBe(0);
  expect(close('GetItemView')).toEqual(items([GOLD, 100], [KNIGHT, 1], [PUNCHER, 1]));
  expect([ends, seen.open.size]).toEqual([1, 0]);
});

test('reward popups of one kind open one at a time', async () => {
  const { ItemProxy } = GameData;
  ItemProxy.push(items([GOLD, 1]));
  ItemProxy.shift();
  ItemProxy.push(items([GOLD, 2]), { showItemType: ShowItemType.LimitDraw });
  expect([...seen.open.keys()]).toEqual(['GetItemView', 'LimitDrawRewardView']);
  expect(ItemProxy.shift()).toEqual(items([GOLD, 2]));
  seen.open.clear();

  ItemProxy.push(items([GOLD, 3]), {}, 'friends');
  ItemProxy.push(items([GOLD, 4], [FOOD, 5]), {}, 'friends');
  expect(seen.open.size).toBe(0);
  await pass(0);
  expect(close('GetItemView')).toEqual(items([GOLD, 7], [FOOD, 5]));
});

test('duplicate heroes are shown as their compensation', async () => {
  const { ItemProxy, RoleProxy } = GameData;
  const souls = ItemProxy.getItemCount(641001);
  await server.give('lucky11', items([KNIGHT, 3]));
  await settled();
  expect([RoleProxy.getHero(KNIGHT)?.lv, ItemProxy.repeatHeroArr]).toEqual([1, [KNIGHT, KNIGHT]]);
  expect(ItemProxy.getItemCount(641001)).toBe(souls + 20);
  let isOver = false;
  ItemProxy.checkRepeat(() => {
    isOver = true;
  });
  expect([close('GetItemView'), isOver, ItemProxy.repeatHeroArr]).toEqual([items([641001, 20]), true, []]);
  isOver = false;
  ItemProxy.checkRepeat(() => {
    isOver = true;
  });
  expect([isOver, seen.open.size]).toEqual([true, 0]);
});

test('what a request gave whose answer was lost is shown once after the next sign-in, and nothing else', async () => {
  const { AdventureProxy, ItemProxy, MessageProxy, RechargeProxy, RecycleProxy, StepProxy } = GameData;
  const gearBox = 601041;
  const things = items([LEVEL, 50], [GOLD, 100_000], [FOOD, 1000], [SUN_BOW, 2], [gearBox, 1], [DRIED_FISH, 1]);
  await server.give('lucky11', things);
  for (const line of ['recharge 8 1', `send_mail ${KNIGHT} 1`, 'next_event 21 2'])
    await server.command('lucky11', line);
  await settled();
  seen.open.clear();
  ItemProxy.shift();

  const resolve = () =>
    RecycleProxy.requestRecycle(
      RecycleType.MagicEquipResolve,
      RecycleProxy.getCandidates(RecycleType.MagicEquipResolve),
    );
  const cases: [RequestName, () => void, unknown][] = [
    ['c2s_magic_equip_decompose_request', resolve, items([MAGIC_EQUIP_ESSENCE, 400])],
    [
      'c2s_get_first_recharge_gift_request',
      () => RechargeProxy.requestFirstRechargeReward(),
      expect.arrayContaining(items([GOLD, 200_000], [FOOD, 60_000], [GIFT_HERO, 1])),
    ],
    [
      'c2s_use_item_request',
      () => requestUse(gearBox, 1),
      [{ id: expect.toSatisfy(id => getSystemType(id) === 'EQUIPMENT'), amount: 1 }],
    ],
    ['c2s_use_item_request', () => requestUse(DRIED_FISH, 1), items([VITALITY, 10])],
    [
      'c2s_get_mail_attachment_request',
      () => ItemProxy.requestGains('c2s_get_mail_attachment_request', { id: MessageProxy.mailDic.values[0]!.id }),
      items([641001, 10]),
    ],
    [
      'c2s_enter_adventure_request',
      () => AdventureProxy.requestAdventure(),
      items([GOLD, 2 * AdventureProxy.getEventGold()]),
    ],
  ];
  for (const [request, send, gains] of cases) {
    await server.delay(request, null);
    // The server never hears of this level-up, so the next sign-in gives its cost back.
    StepProxy.take(() => {}, KNIGHT, items([FOOD, 10]));
    send();
    await expect.poll(() => server.traffic(request)).toHaveLength(1);
    await loseLine();
    await server.forgetTraffic();
    if (seen.open.has('ShowHeroView')) close('ShowHeroView');
    expect(close('GetItemView')).toEqual(gains);
    await loseLine();
    expect([seen.open.has('GetItemView'), ItemProxy.repeatHeroArr]).toEqual([false, []]);
  }
});

test('what an answer has shown is not shown again when the answer to the next request is lost', async () => {
  const { ItemProxy, MessageProxy } = GameData;
  await server.give('lucky11', items([DRIED_FISH, 1]));
  await server.command('lucky11', `send_mail ${FOOD} 3`);
  await settled();
  const mail = MessageProxy.mailDic.values.find(({ hasAttachment }) => hasAttachment)!;
  MessageProxy.requestContent(mail);
  await settled();
  await server.delay('c2s_get_mail_attachment_request', 0);
  await server.delay('c2s_use_item_request', null);
  ItemProxy.requestGains('c2s_get_mail_attachment_request', { id: mail.id });
  requestUse(DRIED_FISH, 1);
  await expect.poll(() => seen.open.has('GetItemView')).toBe(true);
  expect(close('GetItemView')).toEqual(items([FOOD, 3]));
  await loseLine();
  expect(close('GetItemView')).toEqual(items([VITALITY, 10]));
});

test('red dots are notified once after a burst of changes', async () => {
  const { ItemProxy, ReminderProxy } = GameData;
  await pass(600);
  const heard: unknown[] = [];
  const [one, other] = [{}, {}];
  ReminderProxy.registerReminder(one, 'GOLD', () => {
    heard.push('gold');
    ReminderProxy.changeValue('Race');
  });
  ReminderProxy.registerReminder(one, 'Race', () => heard.push('race'));
  ReminderProxy.registerReminder(other, 'EQUIP', new Handler(other, () => heard.push('gone')));
  ReminderProxy.registerItemChgReminder(one, GOLD, count => heard.push(count));
  ReminderProxy.removeReminder(other);
  ItemProxy.setItem(GOLD, 10);
  await pass(300);
  ItemProxy.setItem(GOLD, 20);
  await pass(300);
  expect(heard).toEqual([]);
  await pass(300);
  await pass(600);
  expect(heard).toEqual(['gold', 20]);
});

test('a monster makes its entrance too, and an unknown hero holds nothing up', () => {
  const [monster, unknown] = [GameData.tables.monster.information.first(), 903999];
  GameData.ItemProxy.push(items([monster, 1], [unknown, 1]), {});
  expect(seen.open.get('ShowHeroView')).toMatchObject({ id: monster });
  close('ShowHeroView');
  expect(close('GetItemView')).toHaveLength(2);
  GameData.RoleProxy.initHeroes([{ id: unknown, lev: 1 }]);
  expect(GameData.RoleProxy.getHero(unknown)).toBeUndefined();
});
