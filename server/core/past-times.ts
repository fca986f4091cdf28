// Records keep when something last happened, such as a sign-in reward. A time that was stored while the machine's clock
// was ahead would block its player until that time comes. So each sign-in sets the player's times that lie ahead to now.
import type { Player, PlayerRecord } from './player.ts';

/** The names of all fields of a record, at any depth, that hold a number. */
export type NumberField<T> =
  T extends ReadonlyMap<unknown, infer V>
    ? NumberField<V>
    : T extends readonly (infer V)[]
      ? NumberField<V>
      : T extends object
        ? { [K in keyof T]-?: number extends T[K] ? K : NumberField<T[K]> }[keyof T]
        : never;

const MAIN_FIELDS = new Set<NumberField<PlayerRecord>>([
  'vitalityChangeTime',
  'buyTime',
  'createTime',
  'loginTime',
  'logoutTime',
]);
const declared = new Map<string, { open: (player: Player) => object; fields: ReadonlySet<PropertyKey> }>();

/** Names the fields of a player record, at any depth, that hold the time of something past. */
export function declarePastTimes(
  record: string,
  open: (player: Player) => object,
  fields: readonly PropertyKey[],
): void {
  if (fields.length > 0) declared.set(record, { open, fields: new Set(fields) });
}

export function bringBackTimes(player: Player): void {
  const { transaction, id } = player;
  limitTimes(player.record, MAIN_FIELDS, transaction.now);
  for (const [record, { open, fields }] of declared) {
    if (transaction.read(`${record}/${id}`)) limitTimes(open(player), fields, transaction.now);
  }
}

function limitTimes(value: unknown, fields: ReadonlySet<PropertyKey>, now: number): void {
  if (typeof value !== 'object' || !value) return;
  if (value instanceof Map) for (const inner of value.values()) limitTimes(inner, fields, now);
  const record = value as Record<string, unknown>;
  for (const [field, inner] of Object.entries(record)) {
    if (typeof inner !== 'number') limitTimes(inner, fields, now);
    else if (fields.has(field) && inner > now) record[field] = now;
  }
}
