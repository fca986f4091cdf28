// A player as one transaction sees it. Everything that a player owns changes through this class: each operation
// checks the change, applies it to the draft, and notifies the player's client.
import { createHash } from 'node:crypto';
import { getSystemType, isPlayerAttribute, SystemID, SystemID2PlayerAttribute } from '../../common/ids.ts';
import type { hero_data, Messages, magic_equip_data, pet_data, player_equip_data } from '../../common/messages.ts';
import { MSG_ERROR_CODE, type ResultCode } from '../../common/result.ts';
import {
  isBagFull,
  itemCount,
  itemTemplate,
  makeupRewards,
  type Refusal,
  shortItem,
  spareCopies,
  sumItems,
} from '../../common/rules/items.ts';
import {
  type EquipState,
  type HeroState,
  newPlayer,
  type PlayerState,
  type TreasureState,
} from '../../common/rules/player.ts';
import { intervalStart } from '../../common/rules/vitality.ts';
import type { ItemInfo, Tables } from '../../common/tables.ts';
import { startOfDay } from '../../common/time.ts';
import type { MessageName, Sent } from '../../common/wire.ts';
import { Dice } from './dice.ts';
import { declarePastTimes, type NumberField } from './past-times.ts';
import { type RecordAccess, type RefusalExtras, refuse, type Transaction } from './transaction.ts';

type Draft<T> =
  T extends ReadonlyMap<infer K, infer V>
    ? Map<K, Draft<V>>
    : T extends object
      ? { -readonly [P in keyof T]: Draft<T[P]> }
      : T;

/** A player's main record: the state that the shared rules read, and the further fields that clients are sent. */
export interface PlayerRecord extends Draft<PlayerState> {
  user: Draft<PlayerState['user']> & {
    name: string;
    avatar: string;
    vitalityChangeTime: number;
    /** 1 when others may challenge the player to a duel. */
    allowPK: number;
    buyTimes: number;
    buyTime: number;
    createTime: number;
    renames: number;
  };
  /** The last serial id given to a piece of gear. Serial ids are never reused. */
  lastSerial: number;
  /** The time of the last sign-in; 0 before the first. */
  loginTime: number;
  logoutTime: number;
}

export function newRecord(now: number): PlayerRecord {
  const state = newPlayer() as PlayerRecord;
  const user = {
    name: '',
    avatar: '',
    vitalityChangeTime: now,
    allowPK: 1,
    buyTimes: 0,
    buyTime: 0,
    createTime: now,
    renames: 0,
  };
  return { ...state, user: { ...state.user, ...user }, lastSerial: 0, loginTime: 0, logoutTime: 0 };
}

const sample = newRecord(0);
const fields = Object.keys(sample);
const userFields = Object.keys(sample.user);

/** Fills in the fields of the record and of `user` that an older record lacks. Deeper fields need an upgrade. */
export function completeRecord(record: PlayerRecord, now: number): PlayerRecord {
  if (fields.every(field => field in record) && userFields.every(field => field in record.user)) return record;
  const fresh = newRecord(now);
  return { ...fresh, ...record, user: { ...fresh.user, ...record.user } };
}

const treasureNotices = {
  talismans: {
    added: 's2c_magic_equip_add_notify',
    changed: 's2c_magic_equip_update_notify',
    removed: 's2c_magic_equip_rem_notify',
  },
  pets: { added: 's2c_pet_add_notify', changed: 's2c_pet_update_notify', removed: 's2c_pet_rem_notify' },
} as const;
export type TreasureKind = keyof typeof treasureNotices;

/** Counts are capped at what messages can carry: 32 bits, but more for gold and diamonds. */
const maxCount = (id: number) => (isMoney(id) ? Number.MAX_SAFE_INTEGER : 2 ** 32 - 1);
const isMoney = (id: number) => id === SystemID.GOLD || id === SystemID.MONEY;

export class Player {
  readonly transaction: Transaction;
  readonly id: string;
  readonly record: PlayerRecord;
  /** Whether this transaction has affected the player, so that the `settle` hooks must run. */
  hasChanges = false;
  #isDeferringNotices = false;

  constructor(transaction: Transaction, id: string, record: PlayerRecord) {
    this.transaction = transaction;
    this.id = id;
    this.record = record;
  }

  get tables(): Tables {
    return this.transaction.game.tables;
  }

  get lv(): number {
    return this.record.user.lv;
  }

  send<N extends MessageName>(name: N, fields?: Sent<Messages[N]>): void {
    this.hasChanges = true;
    if (this.#isDeferringNotices) this.transaction.sendAfterReply(this.id, name, fields);
    else this.transaction.send(this.id, name, fields);
  }

  /** Sends a message that the client must not see before the reply to its request. */
  sendAfterReply<N extends MessageName>(name: N, fields?: Sent<Messages[N]>): void {
    this.hasChanges = true;
    this.transaction.sendAfterReply(this.id, name, fields);
  }

  /** Refuses if a shared rule does. A shortage and a too low level have their own codes; other reasons get `code`. */
  refuseIf(refusal: Refusal | undefined, code: ResultCode): void {
    if (refusal?.short) refuse(shortageCode(refusal.short.id));
    if (refusal) refuse(refusal.toast ? code : MSG_ERROR_CODE.eEC_LessLevel);
  }

  /** Says what any refusal of the current request is answered with besides its code. Call it before the checks. */
  onRefusal(extras: RefusalExtras): void {
    this.transaction.refusalExtras = extras;
  }

  /**
   * Dice for one draw, e.g. `player.dice('recruit pool 2')`. Their seed depends on the purpose and on how many draws
   * for that purpose have been stored. A refused request therefore draws the same again, and cannot be used to reroll.
   */
  dice(purpose: string): Dice {
    const { counts } = draws(this);
    const count = counts.get(purpose) ?? 0;
    counts.set(purpose, count + 1);
    const seed = `${this.transaction.game.drawSecret}/${this.id}/${purpose}/${count}`;
    return new Dice(createHash('sha256').update(seed).digest().readUInt32LE());
  }

  /** Takes a whole cost, or refuses. A talisman or pet in a cost stands for spare copies of that template. */
  take(cost: Iterable<ItemInfo>, shortage?: ResultCode): this {
    const total = this.#validSum(cost);
    const short = shortItem(this.record, total);
    if (short) refuse(shortage ?? shortageCode(short.id));
    for (const { id, amount } of total) {
      const kind = getSystemType(id);
      if (kind === 'TALISMAN') this.#removeSpares('talismans', id, amount);
      else if (kind === 'PET') this.#removeSpares('pets', id, amount);
      else this.#setCount(id, itemCount(this.record, id) - amount);
      for (const feature of this.transaction.game.activeFeatures) feature.spent?.(this, { id, amount });
    }
    return this;
  }

  /** Gives items, money, experience, heroes or gear, as each id says. Bag limits are left to `checkRoom`. */
  give(gains: Iterable<ItemInfo>): this {
    for (const { id, amount } of this.#validSum(gains)) {
      const kind = getSystemType(id);
      if (id === SystemID.EXP) this.#gainExp(amount);
      else if (id === SystemID.LEVEL) this.#setCount(id, Math.min(this.lv + amount, this.tables.lv.maxLv));
      else if (kind === 'HERO') for (let i = 0; i < amount; i++) this.#addHero(id);
      else if (kind === 'EQUIPMENT') for (let i = 0; i < amount; i++) this.#addEquip(id);
      else if (kind === 'TALISMAN') for (let i = 0; i < amount; i++) this.#addTreasure('talismans', id);
      else if (kind === 'PET') for (let i = 0; i < amount; i++) this.#addTreasure('pets', id);
      else this.#setCount(id, itemCount(this.record, id) + amount);
    }
    return this;
  }

  /** Like `give`, but the notices follow the reply: for gains that the client adds by itself when the reply comes. */
  giveAfterReply(gains: Iterable<ItemInfo>): void {
    this.#deferNotices(() => this.give(gains));
  }

  /** Like `take`, but the notices follow the reply: for a cost that the client deducts by itself when the reply comes. */
  takeAfterReply(cost: Iterable<ItemInfo>): void {
    this.#deferNotices(() => this.take(cost));
  }

  #deferNotices(change: () => void): void {
    this.#isDeferringNotices = true;
    try {
      change();
    } finally {
      this.#isDeferringNotices = false;
    }
  }

  /** Refuses gains that would go into a full bag or pass the cap of a count. Use it for what can be claimed later. */
  checkRoom(gains: Iterable<ItemInfo>): this {
    for (const { id, amount } of sumItems(gains)) {
      const isOverCap = itemCount(this.record, id) + amount > maxCount(id);
      if (isOverCap || isBagFull(this.tables, this.record, getSystemType(id))) refuse(MSG_ERROR_CODE.eEC_PackageFull);
    }
    return this;
  }

  hero(id: number): HeroState {
    return this.record.heroes.get(id) ?? refuse(MSG_ERROR_CODE.eEC_Hero_NotActive);
  }

  changeHero(id: number, changes: Partial<Omit<HeroState, 'id'>>): void {
    this.record.heroes.set(id, { ...this.hero(id), ...changes });
    this.send('s2c_hero_data_modified', { hero: heroData({ id, ...changes }) });
  }

  equip(id: number): EquipState {
    return this.record.equips.get(id) ?? refuse(MSG_ERROR_CODE.eEC_Equip_EquipIdError);
  }

  changeEquip(id: number, changes: Partial<Omit<EquipState, 'id'>>): void {
    const equip = { ...this.equip(id), ...changes };
    this.record.equips.set(id, equip);
    this.send('s2c_equip_update', { data: [equipData(equip)] });
  }

  treasure(kind: TreasureKind, id: number): TreasureState {
    return this.record[kind].get(id) ?? refuse(MSG_ERROR_CODE.eEC_MagicEquip_NotFound);
  }

  changeTreasure(kind: TreasureKind, id: number, changes: Partial<Omit<TreasureState, 'id'>>): void {
    const treasure = { ...this.treasure(kind, id), ...changes };
    this.record[kind].set(id, treasure);
    this.send(treasureNotices[kind].changed, { data: [treasureData(treasure)] });
  }

  /** Removes pieces by serial id, in one notice. Refuses one that is not owned, worn or named twice. */
  removeGear(kind: TreasureKind | 'equips', ids: readonly number[]): void {
    const isEquip = kind === 'equips';
    for (const id of ids) {
      const { hero } = isEquip ? this.equip(id) : this.treasure(kind, id);
      if (hero !== 0) refuse(isEquip ? MSG_ERROR_CODE.eEC_Equip_BeDressed : MSG_ERROR_CODE.eEC_MagicEquip_WornByOther);
      this.record[kind].delete(id);
    }
    if (ids.length === 0) return;
    if (isEquip) this.send('s2c_equip_del', { equip_id: ids });
    else this.send(treasureNotices[kind].removed, { serial_id: ids });
  }

  #removeSpares(kind: TreasureKind, tplId: number, amount: number): void {
    const spares = spareCopies(this.record[kind], tplId).slice(0, amount);
    this.removeGear(
      kind,
      spares.map(({ id }) => id),
    );
  }

  /** Sums items by id. A bad amount or an unknown id is a bug in the caller, so it throws instead of refusing. */
  #validSum(items: Iterable<ItemInfo>): ItemInfo[] {
    const list = [...items];
    for (const { id, amount } of list) {
      if (!Number.isInteger(amount) || amount < 0) throw new RangeError(`${amount} is not an amount of item ${id}`);
      if (amount > 0 && !canBeOwned(this.tables, id)) throw new RangeError(`there is no item ${id}`);
    }
    return sumItems(list);
  }

  #setCount(id: number, uncapped: number): void {
    const count = Math.min(uncapped, maxCount(id));
    const { user, items } = this.record;
    if (id === SystemID.FamilyContribution || isPlayerAttribute(id)) {
      if (id === SystemID.VITALITY) user.vitalityChangeTime = intervalStart(this.tables, user, this.transaction.now);
      if (id === SystemID.FamilyContribution) this.record.activeDegree = count;
      else user[SystemID2PlayerAttribute[id]] = count;
      this.send('s2c_update_player_attribute_notify', { type: id, value: count });
      return;
    }
    const before = itemCount(this.record, id);
    if (count === 0) items.delete(id);
    else items.set(id, count);
    const change = { id, delta: Math.abs(count - before), count };
    this.send(count < before ? 's2c_del_player_item_notify' : 's2c_add_player_item_notify', change);
  }

  /** Adds experience, and raises the player's level as often as it suffices. At the highest level the bar stays full. */
  #gainExp(amount: number): void {
    const { maxLv, exp: bars } = this.tables.lv;
    let { lv, exp } = this.record.user;
    exp += amount;
    for (let bar = bars.get(lv); bar && lv < maxLv && exp >= bar; bar = bars.get(lv)) {
      exp -= bar;
      lv++;
    }
    if (lv > this.lv) this.#setCount(SystemID.LEVEL, lv);
    this.#setCount(SystemID.EXP, Math.min(exp, bars.get(lv) ?? exp));
  }

  /** A player owns each hero once; a duplicate is turned into its compensation items. */
  #addHero(id: number): void {
    const is_repeated = this.record.heroes.has(id);
    if (!is_repeated) this.record.heroes.set(id, { id, lv: 1, star: 1, breakStep: 0, talismanID: 0, petID: 0 });
    this.send('s2c_active_player_hero_notify', { id, star: 1, is_repeated });
    if (is_repeated) this.give(makeupRewards(this.tables, id));
  }

  #addEquip(tplId: number): void {
    const equip = { id: ++this.record.lastSerial, tplId, lv: 0, hero: 0 };
    this.record.equips.set(equip.id, equip);
    this.send('s2c_equip_update', { data: [equipData(equip)] });
  }

  #addTreasure(kind: TreasureKind, tplId: number): void {
    const treasure = { id: ++this.record.lastSerial, tplId, lv: 0, step: 0, hero: 0 };
    this.record[kind].set(treasure.id, treasure);
    this.send(treasureNotices[kind].added, { data: [treasureData(treasure)] });
  }
}

export const canBeOwned = (tables: Tables, id: number): boolean =>
  getSystemType(id) !== 'MONSTER' && itemTemplate(tables, id) !== undefined;

/**
 * Declares a record that a feature keeps for each player. It is loaded only when the feature asks for it.
 * `pastTimes` names the fields, at any depth, that tell when something last happened. See past-times.ts.
 */
export function playerRecord<T extends object>(
  name: string,
  initial: (player: Player) => T,
  pastTimes: readonly NumberField<T>[] = [],
): RecordAccess<Player, T> {
  const key = ({ id }: Player) => `${name}/${id}`;
  const open = (player: Player) => player.transaction.open(key(player), () => initial(player));
  declarePastTimes(name, open, pastTimes);
  return Object.assign(open, {
    read: (player: Player) => player.transaction.readOr(key(player), () => initial(player)),
  });
}

/** How many draws each purpose of `Player.dice` has had. */
const draws = playerRecord('dice', () => ({ counts: new Map<string, number>() }));

/** Like `playerRecord`, but the record is reset at midnight. */
export function dailyRecord<T extends object>(
  name: string,
  initial: () => T,
  pastTimes: readonly NumberField<T>[] = [],
): (player: Player) => T {
  const kept = playerRecord(name, () => ({ day: 0, ...initial() }));
  declarePastTimes(name, kept, pastTimes);
  return player => renewDaily(kept(player), player.transaction.now, initial);
}

/** Resets a record whose day is over. If its day lies ahead, as the clock was wrong, its counts are today's. */
export function renewDaily<T extends { day: number }>(record: T, now: number, initial: () => object): T {
  const day = startOfDay(now);
  return Object.assign(record, record.day < day && initial(), { day });
}

function shortageCode(id: number): ResultCode {
  if (id === SystemID.VITALITY) return MSG_ERROR_CODE.eEC_LessVitality;
  return isMoney(id) ? MSG_ERROR_CODE.eEC_Shop_NotEnoughMoney : MSG_ERROR_CODE.eEC_Item_NotEnough;
}

export function heroData({ id, lv, star, talismanID, petID, breakStep }: Partial<HeroState>): hero_data {
  return { id, lev: lv, star, magic_equip_serial_id: talismanID, pet_serial_id: petID, break_step: breakStep };
}

export function equipData({ id, tplId, lv, hero }: EquipState): player_equip_data {
  return { equip_id: id, item_id: tplId, lv, hero_id: hero };
}

export function treasureData({ id, tplId, lv, step, hero }: TreasureState): magic_equip_data & pet_data {
  return { serial_id: id, config_id: tplId, lev: lv, star: step, hero_id: hero };
}
