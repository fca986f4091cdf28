// Records as they are stored: plain objects, arrays, maps, sets, numbers and strings, packed with MessagePack.
import { Packr } from 'msgpackr';

/** A record that may be read but not changed, at any depth. */
export type Frozen<T> =
  T extends ReadonlyMap<infer K, infer V>
    ? ReadonlyMap<K, Frozen<V>>
    : T extends ReadonlySet<infer V>
      ? ReadonlySet<V>
      : T extends object
        ? { readonly [P in keyof T]: Frozen<T[P]> }
        : T;

export class UnreadableRecord extends Error {}

const codec = new Packr({ moreTypes: true });

export const pack = (record: object): Buffer => codec.pack(record);

export function unpack(key: string, packed: Buffer): object {
  try {
    const record = codec.unpack(packed);
    if (typeof record !== 'object' || !record) throw new Error('it is not an object');
    return record;
  } catch (error) {
    throw new UnreadableRecord(`The record ${key} is unreadable: ${(error as Error).message}`);
  }
}

/** Makes assignments to a cached record throw. Maps and sets cannot be frozen: only their type protects them. */
export function deepFreeze<T>(value: T): T {
  if (typeof value !== 'object' || !value || ArrayBuffer.isView(value)) return value;
  for (const inner of value instanceof Map ? value.values() : Object.values(value)) deepFreeze(inner);
  return Object.freeze(value);
}
