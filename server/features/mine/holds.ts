// Who holds which mine. All holds stand in one shared record, and each has a deadline at its finish time.
// Nothing accrues while a hold runs: its reward is worked out and mailed once, when it ends.
import { MineEventID } from '../../../common/enums/mine.ts';
import type { mine_info } from '../../../common/messages.ts';
import {
  allSites,
  findSite,
  holdReward,
  isSamePlace,
  type MinePlace,
  type MineSite,
  mineOutput,
} from '../../../common/rules/mine.ts';
import { DAY } from '../../../common/time.ts';
import { clearDeadline, setDeadline } from '../../core/deadlines.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { sharedRecord, type Transaction } from '../../core/transaction.ts';
import { sendMail } from '../inbox/mail.ts';
import { simulatedPlayers } from '../simulated/index.ts';

export const HOLD_DEADLINE = 'mine hold';

export interface Hold extends MinePlace {
  readonly ownerID: string;
  readonly area: number;
  readonly startTime: number;
  finishTime: number;
  /** How many extensions were bought: 0 to 2. */
  buyTimes: number;
}

const mines = sharedRecord('mines', () => ({ holds: [] as Hold[] }));
/** `heldMs` is the time of all holds that have ended. */
export const science = playerRecord('mine-science', () => ({ level: 0, heldMs: 0 }));

const placeKey = ({ chapterID, site }: MinePlace) => `${chapterID}-${site}`;

/** A hold that begins on a later day was taken while the machine's clock was ahead, and is over as well. */
const isOver = ({ now }: Transaction, { startTime, finishTime }: Readonly<Hold>) =>
  finishTime <= now || startTime > now + DAY;

export const runningHolds = (transaction: Transaction): Readonly<Hold>[] =>
  mines.read(transaction).holds.filter(hold => !isOver(transaction, hold));

export const holdsOf = (transaction: Transaction, playerID: string) =>
  runningHolds(transaction).filter(({ ownerID }) => ownerID === playerID);

export const holdAt = (transaction: Transaction, place: MinePlace) =>
  runningHolds(transaction).find(hold => isSamePlace(hold, place));

export function freeSites(transaction: Transaction): MineSite[] {
  const taken = new Set(runningHolds(transaction).map(placeKey));
  return allSites(transaction.game.tables).filter(site => !taken.has(placeKey(site)));
}

/** Gives a free site to a player. Holds that have run out are settled first, as one of them may have stood there. */
export function beginHold(owner: Player, { chapterID, site, area }: MineSite, startTime: number): void {
  const { transaction, tables } = owner;
  endExpiredHolds(transaction);
  const finishTime = startTime + tables.mine_grabbing.occupyTimeMax;
  const hold = { ownerID: owner.id, area, chapterID, site, startTime, finishTime, buyTimes: 0 };
  mines(transaction).holds.push(hold);
  setDeadline(transaction, HOLD_DEADLINE, placeKey(hold), finishTime);
}

export function extendHold(transaction: Transaction, place: MinePlace, addedMs: number): void {
  const hold = mines(transaction).holds.find(each => isSamePlace(each, place))!;
  hold.buyTimes++;
  hold.finishTime += addedMs;
  setDeadline(transaction, HOLD_DEADLINE, placeKey(hold), hold.finishTime);
}

/** Frees the site, mails the reward, counts the time for the science, and tells the owner. */
export function endHold(transaction: Transaction, hold: Readonly<Hold>, robber?: Player): void {
  const record = mines(transaction);
  record.holds = record.holds.filter(each => !isSamePlace(each, hold));
  clearDeadline(transaction, HOLD_DEADLINE, placeKey(hold));
  // Simulated players read no mail.
  if (simulatedPlayers.includes(hold.ownerID)) return;

  const owner = transaction.player(hold.ownerID)!;
  const { tables } = owner;
  const heldMs = timeHeld(transaction, hold);
  sendMail(owner, {
    event: robber ? MineEventID.LOST_MAIL : MineEventID.REWARD_MAIL,
    titleParams: [],
    params: robber ? [robber.record.user.name, `${heldMs}`] : [`${heldMs}`],
    items: holdReward(tables, findSite(tables, hold)!.mine, heldMs, science(owner).level),
  });
  science(owner).heldMs += heldMs;
  sendOwnMines(owner);
}

export function endExpiredHolds(transaction: Transaction): void {
  const expired = mines.read(transaction).holds.filter(hold => isOver(transaction, hold));
  for (const hold of expired) endHold(transaction, hold);
}

const timeHeld = ({ now }: Transaction, { startTime, finishTime }: Readonly<Hold>) =>
  Math.max(0, Math.min(now, finishTime) - startTime);

export function holdData(transaction: Transaction, hold: Readonly<Hold>): mine_info {
  const { tables } = transaction.game;
  const heldMs = timeHeld(transaction, hold);
  const { level } = science.read(transaction.player(hold.ownerID)!);
  return {
    owner_id: hold.ownerID,
    chapter_id: hold.chapterID,
    site: hold.site,
    start_time: hold.startTime,
    finish_time: hold.finishTime,
    last_calc_time: hold.startTime + heldMs - (heldMs % tables.mine_grabbing.timeCD),
    buy_times: hold.buyTimes,
    cur_reward: mineOutput(tables, findSite(tables, hold)!.mine, heldMs, level),
  };
}

export function sendOwnMines(player: Player): void {
  const { transaction } = player;
  const { level, heldMs } = science.read(player);
  const mine = holdsOf(transaction, player.id).map(hold => holdData(transaction, hold));
  player.send('s2c_mine_info_notify', { science_lev: level, science_exp: heldMs, mine });
}
