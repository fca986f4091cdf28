// The dessert shop, which earns income over time until it is full. A player can be employed in another player's shop.

import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { maxWorkTime, wholeItems, workIncome } from '../../../common/rules/work.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse, type Transaction } from '../../core/transaction.ts';
import { vipOf } from '../recharge/index.ts';
import { simulatedArg } from '../simulated/index.ts';
import { profileOf } from '../user/profiles.ts';
import { countWork } from '../welfare/progress.ts';

const MAX_EMPLOYEES = 9;

const shops = playerRecord(
  'work',
  () => ({
    /** The time of the last collection; 0 until the shop is opened. */
    begun: 0,
    /** The uncollected income, with fractions, as earned up to the time `counted`. */
    held: [] as ItemInfo[],
    counted: 0,
    /** The id of the player's employer; empty if there is none. */
    master: '',
    employees: [] as string[],
  }),
  ['begun', 'counted'],
);

/** A player's dessert shop, with its income brought up to date. */
function shopOf(player: Player) {
  const shop = shops(player);
  if (shop.begun === 0) return shop;
  const full = shop.begun + maxWorkTime(player.tables, vipOf(player));
  const until = Math.max(shop.counted, Math.min(player.transaction.now, full));
  const staff = { lv: player.lv, hasMaster: shop.master !== '', employees: shop.employees.length };
  shop.held = workIncome(player.tables, staff, until - shop.counted, shop.held);
  shop.counted = until;
  return shop;
}

/** What a collection would give now. A shop that was never opened holds a first income, which the tutorial collects. */
function waitingIncome(player: Player): readonly ItemInfo[] {
  const { begun, held } = shopOf(player);
  return begun === 0 ? player.tables.work.firstReward : wholeItems(held);
}

/** Makes `worker` an employee of `master`, and ends any previous employment. */
export function employ(master: Player, worker: Player): void {
  const [shop, own] = [shopOf(master), shopOf(worker)];
  if (master.id === worker.id || shop.employees.length >= MAX_EMPLOYEES) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
  const former = own.master && master.transaction.player(own.master);
  if (former) dismiss(former, worker);
  // Two players cannot employ each other, so the older employment ends.
  if (shop.master === worker.id) dismiss(worker, master);
  own.master = master.id;
  shop.employees.push(worker.id);
}

export function dismiss(master: Player, worker: Player): void {
  const shop = shopOf(master);
  shop.employees = shop.employees.filter(id => id !== worker.id);
  shopOf(worker).master = '';
}

/** Whom a player works for ('' for nobody), who works for the player, and whether there is room for one more. */
export function staffOf(player: Player) {
  const { master, employees } = shops.read(player);
  return { master, employees, hasRoom: employees.length < MAX_EMPLOYEES };
}

/** Takes a share, from 0 to 1, of the income that the player has not collected yet, and returns what was taken. */
export function plunderShop(player: Player, share: number): ItemInfo[] {
  const shop = shopOf(player);
  const taken = wholeItems(shop.held.map(({ id, amount }) => ({ id, amount: amount * share })));
  shop.held = shop.held.map(({ id, amount }, index) => ({ id, amount: amount - taken[index]!.amount }));
  return taken;
}

export function employeeData(transaction: Transaction, id: string) {
  const { name, avatar } = profileOf(transaction, id)!;
  return { player_id: id, name, figure_url: avatar };
}

export const work: Feature = {
  commands: {
    employ: (player, number) => employ(player, simulatedArg(player, number)),
    serve: (player, number) => employ(simulatedArg(player, number), player),
  },

  requests: {
    c2s_work_data_request(player) {
      const { begun, master, employees } = shopOf(player);
      return {
        master: master ? employeeData(player.transaction, master) : undefined,
        slave: employees.map(id => employeeData(player.transaction, id)),
        work_begin_time: begun,
        work_reward: waitingIncome(player),
      };
    },

    c2s_work_collect_reward_request(player) {
      const shop = shopOf(player);
      const rewards = waitingIncome(player);
      if (rewards.every(({ amount }) => amount === 0)) refuse(MSG_ERROR_CODE.eEC_Work_CollectMinTimeNotExpire);
      player.give(rewards);
      Object.assign(shop, { begun: player.transaction.now, counted: player.transaction.now, held: [] });
      countWork(player, rewards);
      return { rewards };
    },
  },
};
