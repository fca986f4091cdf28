import { expect, it } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { canReborn, levelsCost, refuseBreak, refuseLevel, refuseStar } from './hero-growth.ts';
import { type HeroState, newPlayer, type PlayerState } from './player.ts';

const { tables } = checkedTables();
const FOOD = 600030;
const SOUL = 600040;
const PILL = 610017;

const hero = (more: Partial<HeroState> = {}): HeroState => ({
  id: 902001,
  lv: 1,
  star: 1,
  talismanID: 0,
  petID: 0,
  breakStep: 0,
  ...more,
});
const player = (lv: number, items: [number, number][] = [], gold = 0): PlayerState => {
  const start = newPlayer();
  return { ...start, user: { ...start.user, lv, gold }, items: new Map(items) };
};

it.each([
  ['the hero grows no taller than its player', player(20), hero({ lv: 20 }), refuseLevel, '英雄等级不能超过玩家等级。'],
  ['the highest level comes first', player(100), hero({ lv: 100 }), refuseLevel, '您的英雄等级已达上限'],
  ['star-ups are closed without a word', player(16, [[SOUL, 999]]), hero(), refuseStar, ''],
  ['five stars', player(17), hero({ star: 5 }), refuseStar, '您的英雄星级已达上限'],
  ['breaks are closed without a word', player(27, [[PILL, 999]]), hero(), refuseBreak, ''],
  ['a break above the level', player(29), hero({ breakStep: 2 }), refuseBreak, '已达到玩家限制'],
  ['the last break', player(100), hero({ breakStep: 10 }), refuseBreak, '您的英雄已达到最大突破等级'],
])('refuses when %s', (_, who, whom, refusal, toast) => {
  expect(refusal(tables, who, whom)).toEqual({ toast });
});

it('names the first item that is short, and how many', () => {
  expect(refuseLevel(tables, player(3), hero())?.short).toEqual({ id: FOOD, amount: 180 });
  expect(refuseLevel(tables, player(3, [[FOOD, 200]], 79), hero())?.short).toEqual({ id: 2, amount: 1 });
  expect(refuseStar(tables, player(17, [[SOUL, 89]]), hero())?.short).toEqual({ id: SOUL, amount: 1 });
  expect(refuseBreak(tables, player(28, [[PILL, 150]]), hero())).toBeUndefined();
});

it('charges several levels at once what they cost one by one', () => {
  expect(levelsCost(tables, 1, 2)).toEqual([
    { id: FOOD, amount: 530 },
    { id: 2, amount: 240 },
  ]);
  const single = Array.from({ length: 9 }, (_, index) => levelsCost(tables, 1 + index, 1));
  const total = (id: number) => single.flat().reduce((sum, cost) => sum + (cost.id === id ? cost.amount : 0), 0);
  expect(levelsCost(tables, 1, 9)).toEqual([
    { id: FOOD, amount: total(FOOD) },
    { id: 2, amount: total(2) },
  ]);
  const rich = player(10, [[FOOD, total(FOOD)]], total(2));
  expect(refuseLevel(tables, rich, hero(), 9)).toBeUndefined();
  expect(refuseLevel(tables, rich, hero(), 10)?.toast).toBe('英雄等级不能超过玩家等级。');
});

it('allows rebirth only for upgraded heroes that are not deployed', () => {
  const assisting = { ...newPlayer(), assistants: new Map([[1, 902001]]) };
  expect(canReborn(newPlayer(), hero())).toBe(false);
  expect(canReborn(newPlayer(), hero({ breakStep: 1 }))).toBe(true);
  expect(canReborn(assisting, hero({ lv: 2 }))).toBe(false);
});
