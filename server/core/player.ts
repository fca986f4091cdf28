// A player, within one transaction. All that a player owns changes here and nowhere else: each operation checks, applies, and
// tells the player's client.
import { getSystemType, isPlayerAttribute, SystemID, SystemID2PlayerAttribute } from '../../common/ids.ts';
import type { hero_data, Messages, magic_equip_data, pet_data, player_equip_data } from '../../common/messages.ts';
import { MSG_ERROR_CODE, type ResultCode } from '../../common/result.ts';
import { isBagFull, itemCount, makeupRewards, type Refusal, shortItem, sumItems } from '../../common/rules/items.ts';
import {
  type EquipState,
  type HeroState,
  newPlayer,
  type PlayerState,
  type TreasureState,
} from '../../common/rules/player.ts';
import type { ItemInfo, Tables } from '../../common/tables.ts';
import { startOfDay } from '../../common/time.ts';
import type { MessageName, Sent } from '../../common/wire.ts';
import { refuse, type Transaction } from './transaction.ts';

type Draft<T> =
  T extends ReadonlyMap<infer K, infer V>
    ? Map<K, Draft<V>>
    : T extends object
      ? { -readonly [P in keyof T]: Draft<T[P]> }
      : T;

/** What is stored of a player: the state that the rules look at, and what else clients are told. */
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
  /** Serial ids of gear never return. */
  lastSerial: number;
  /** 0 before the first sign-in. */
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

/** What an older record lacks is as with a new player. */
export function completeRecord(record: PlayerRecord, now: number): PlayerRecord {
  if (fields.every(field => field in record) && userFields.every(field => field in record.user)) return record;
  const fresh = newRecord(now);
  return { ...fresh, ...record, user: { ...fresh.user, ...record.user } };
}

const treasureNotices = {
  talismans: { added: 's2c_magic_equip_add_notify', changed: 's2c_magic_equip_update_notify' },
  pets: { added: 's2c_pet_add_notify', changed: 's2c_pet_update_notify' },
} as const;
export type TreasureKind = keyof typeof treasureNotices;

/** Counts travel in 32 bits. */
const MAX_COUNT = 2 ** 32 - 1;

export class Player {
  readonly transaction: Transaction;
  readonly id: string;
  readonly record: PlayerRecord;
  /** Whether anything has happened to the player in this transaction. */
  hasChanges = false;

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
    this.transaction.send(this.id, name, fields);
  }

  /** For the few notices that the client must not see before the answer to its request. */
  sendAfterReply<N extends MessageName>(name: N, fields?: Sent<Messages[N]>): void {
    this.hasChanges = true;
    this.transaction.sendAfterReply(this.id, name, fields);
  }

  /** Refuses what a rule refuses. The code is for the reason that the rule puts in words. */
  refuseIf(refusal: Refusal | undefined, code: ResultCode): void {
    if (refusal?.short) refuse(shortageCode(refusal.short.id));
    if (refusal) refuse(refusal.toast ? code : MSG_ERROR_CODE.eEC_LessLevel);
  }

  /** Takes a whole cost, or refuses. */
  take(cost: Iterable<ItemInfo>, shortage?: ResultCode): this {
    const total = sumItems(cost);
    const short = shortItem(this.record, total);
    if (short) refuse(shortage ?? shortageCode(short.id));
    for (const { id, amount } of total) this.#setCount(id, itemCount(this.record, id) - amount);
    return this;
  }

  /** Gives whatever the ids stand for. */
  give(gains: Iterable<ItemInfo>): this {
    for (const { id, amount } of sumItems(gains)) {
      const kind = getSystemType(id);
      if (id === SystemID.EXP) this.#learn(amount);
      else if (id === SystemID.LEVEL) this.#setCount(id, Math.min(this.lv + amount, this.tables.lv.maxLv));
      else if (kind === 'HERO') for (let i = 0; i < amount; i++) this.#addHero(id);
      else if (kind === 'EQUIPMENT') for (let i = 0; i < amount; i++) this.#addEquip(id);
      else if (kind === 'TALISMAN') for (let i = 0; i < amount; i++) this.#addTreasure('talismans', id);
      else if (kind === 'PET') for (let i = 0; i < amount; i++) this.#addTreasure('pets', id);
      else this.#setCount(id, itemCount(this.record, id) + amount);
    }
    return this;
  }

  /** Refuses when a bag is full that a gain belongs into: for what the player need not take now. */
  checkRoom(gains: Iterable<ItemInfo>): this {
    for (const { id } of gains) {
      if (isBagFull(this.tables, this.record, getSystemType(id))) refuse(MSG_ERROR_CODE.eEC_PackageFull);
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

  #setCount(id: number, count: number): void {
    const { user, items } = this.record;
    if (id === SystemID.FamilyContribution || isPlayerAttribute(id)) {
      if (id === SystemID.FamilyContribution) this.record.activeDegree = count;
      else user[SystemID2PlayerAttribute[id]] = count;
      if (id === SystemID.VITALITY) user.vitalityChangeTime = this.transaction.now;
      this.send('s2c_update_player_attribute_notify', { type: id, value: count });
      return;
    }
    const before = itemCount(this.record, id);
    const after = Math.min(count, MAX_COUNT);
    if (after === 0) items.delete(id);
    else items.set(id, after);
    const change = { id, delta: Math.abs(after - before), count: after };
    this.send(after < before ? 's2c_del_player_item_notify' : 's2c_add_player_item_notify', change);
  }

  /** Experience fills the bar of the player's level; a full bar leads to the next. */
  #learn(amount: number): void {
    const { maxLv, exp: bars } = this.tables.lv;
    let { lv, exp } = this.record.user;
    exp += amount;
    for (let bar = bars.get(lv); bar && lv < maxLv && exp >= bar; bar = bars.get(lv)) {
      exp -= bar;
      lv++;
    }
    if (lv > this.lv) this.#setCount(SystemID.LEVEL, lv);
    this.#setCount(SystemID.EXP, exp);
  }

  /** A hero joins once; whoever comes again leaves a present instead. */
  #addHero(id: number): void {
    if (!this.tables.hero.information.has(id)) refuse(MSG_ERROR_CODE.eEC_Hero_NotFoundHeroConfig);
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

/** What a feature keeps of each player: a record of its own, read only when the feature is asked for it. */
export function playerRecord<T extends object>(name: string, initial: (player: Player) => T): (player: Player) => T {
  return player => player.transaction.open(`${name}/${player.id}`, () => initial(player));
}

/** What a feature keeps of each player until midnight. */
export function dailyRecord<T extends object>(name: string, initial: () => T): (player: Player) => T {
  const kept = playerRecord(name, () => ({ day: 0, ...initial() }));
  return player => {
    const today = kept(player);
    const day = startOfDay(player.transaction.now);
    return today.day === day ? today : Object.assign(today, initial(), { day });
  };
}

function shortageCode(id: number): ResultCode {
  if (id === SystemID.VITALITY) return MSG_ERROR_CODE.eEC_LessVitality;
  const isMoney = id === SystemID.GOLD || id === SystemID.MONEY;
  return isMoney ? MSG_ERROR_CODE.eEC_Shop_NotEnoughMoney : MSG_ERROR_CODE.eEC_Item_NotEnough;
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
