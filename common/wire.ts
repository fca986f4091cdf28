// The wire format: one message in each WebSocket frame, in both directions. The header holds two unsigned 32-bit
// little-endian words, the length of the whole frame and the hash of the message name. The body is the message in
// proto2 encoding.
import protobuf from 'protobufjs';
import type { Messages, Replies } from './messages.ts';

export type MessageName = keyof Messages;
export type RequestName = keyof Replies;

/** A message to be sent: whatever is left out stays absent. */
export type Sent<T> = T extends readonly (infer E)[]
  ? readonly Sent<E>[]
  : T extends object
    ? { readonly [K in keyof T]?: Sent<T[K]> }
    : T;

/** A message that has arrived, with its fields typed once its name is known. */
export type Received = { [N in MessageName]: { name: N; hash: number; fields: Messages[N] } }[MessageName] &
  ReplyTraits;

interface ReplyTraits {
  /** The request that the message answers, if it is a reply. */
  replyTo?: RequestName;
  /** The field that holds its result code, if it has one. */
  resultField?: ResultField;
}

const HEADER_BYTES = 8;

export const RESULT_FIELDS = ['result', 'err', 'err_code', 'code'] as const;
export type ResultField = (typeof RESULT_FIELDS)[number];

/** The FNV-1a hash of a message name. A test checks that no two names share a hash and that none is 0. */
function messageHash(name: string): number {
  let hash = 0x811c9dc5;
  for (let i = 0; i < name.length; i++) hash = Math.imul(hash ^ name.charCodeAt(i), 0x01000193);
  return hash >>> 0;
}

const IRREGULAR_REPLIES: Record<string, string> = {
  c2s_pay_success_request: 's2c_recharge_success_notify',
  c2s_send_chat_content_family_req: 's2c_send_chat_content_ret',
  c2s_chat_history_family_req: 's2c_chat_history_ret',
};

/** The name of the message that answers a request, or none when `name` is no request. */
export function replyName(name: string, exists: (name: string) => boolean): string | undefined {
  const [, prefix, rest, ending] = /^(c2\w)_(\w+)_(request|req)$/.exec(name) ?? [];
  if (!rest) return undefined;
  const reply = `${rest}_${ending === 'req' ? 'ret' : 'response'}`;
  return IRREGULAR_REPLIES[name] ?? ['s2c', 'l2c', prefix].map(side => `${side}_${reply}`).find(exists);
}

/** Reads 64-bit integers without loss: as numbers up to 2^53 - 1, and as decimal strings above that. */
class FrameReader extends protobuf.Reader {
  override discardUnknown = true;
  /** The base class caches a view of the current buffer here. */
  declare view: DataView | null;

  openBody(frame: Uint8Array): this {
    this.buf = frame;
    this.pos = HEADER_BYTES;
    this.len = frame.length;
    this.view = null;
    return this;
  }

  override uint64() {
    const start = this.pos;
    let value = 0;
    for (let scale = 1; scale < 2 ** 49 && this.pos < this.len; scale *= 128) {
      const byte = this.buf[this.pos++];
      value += (byte & 127) * scale;
      if (byte < 128) return value as unknown as protobuf.Long;
    }
    this.pos = start;
    const { low, high } = super.uint64();
    const exact = (BigInt(high >>> 0) << 32n) + BigInt(low >>> 0);
    return (exact <= Number.MAX_SAFE_INTEGER ? Number(exact) : exact.toString()) as unknown as protobuf.Long;
  }
}

class FrameWriter extends protobuf.Writer {
  /** Writes a missing required 64-bit field as 0, as the library does for shorter integers. */
  override uint64(value: protobuf.Long | number | string = 0) {
    if (typeof value !== 'string') return super.uint64(value);
    const exact = BigInt(value);
    return super.uint64({ low: Number(exact & 0xffffffffn), high: Number(exact >> 32n), unsigned: true });
  }
}

export interface Wire {
  readonly hashes: ReadonlyMap<string, number>;
  readonly names: ReadonlyMap<number, MessageName>;
  /** The name of each request's reply. */
  readonly replies: ReadonlyMap<RequestName, MessageName>;
  /** The field that holds a message's result code, where it has one. */
  readonly resultFields: ReadonlyMap<MessageName, ResultField>;
  /** Encodes a message as a whole frame. Throws if the fields do not fit the schema. */
  encode<N extends MessageName>(name: N, fields?: Sent<Messages[N]>): Uint8Array<ArrayBuffer>;
  /** Decodes a frame. Throws an error that says what is wrong if it is malformed. */
  decode(frame: Uint8Array): Received;
}

/** Thrown for a well-formed frame whose message the schema does not have. */
export class UnknownMessageError extends Error {}

export function createWire(schema: string): Wire {
  const root = protobuf.parse(schema, { keepCase: true }).root.resolveAll();
  const types = new Map<string, protobuf.Type>();
  const hashes = new Map<string, number>();
  const names = new Map<number, MessageName>();
  const replies = new Map<RequestName, MessageName>();
  const resultFields = new Map<MessageName, ResultField>();
  /** All that `decode` needs to know of a message, by its hash, so that a frame costs one lookup. */
  const kinds = new Map<number, { name: string; type: protobuf.Type } & ReplyTraits>();

  // The keys are interned strings, which every later lookup by name compares faster than the parser's own.
  for (const [name, type] of Object.entries(root.nested ?? {})) {
    if (!(type instanceof protobuf.Type)) continue;
    types.set(name, type);
    hashes.set(name, messageHash(name));
    names.set(messageHash(name), name as MessageName);
    const resultField = RESULT_FIELDS.find(field => field in type.fields);
    if (resultField) resultFields.set(name as MessageName, resultField);
    kinds.set(messageHash(name), { name, type, resultField, replyTo: undefined });
    // A field that wasn't sent reads as absent, unless the schema names a default for it.
    for (const field of type.fieldsArray) type.ctor.prototype[field.name] = field.options?.default;
    // The library's own `toJSON` fails on 64-bit integers that are strings.
    type.ctor.prototype.toJSON = undefined;
  }
  for (const name of types.keys()) {
    const reply = replyName(name, other => types.has(other));
    if (!reply) continue;
    replies.set(name as RequestName, reply as MessageName);
    kinds.get(messageHash(reply))!.replyTo = name as RequestName;
  }

  // One reader serves all frames: with a new one for each, the compiler kept abandoning its optimisation of `decode`.
  const reader = new FrameReader(new Uint8Array());

  return {
    hashes,
    names,
    replies,
    resultFields,
    encode(name, fields) {
      const writer = new FrameWriter().fixed32(0).fixed32(hashes.get(name)!);
      const frame = types
        .get(name)!
        .encode(fields ?? {}, writer)
        .finish() as Uint8Array<ArrayBuffer>;
      new DataView(frame.buffer, frame.byteOffset).setUint32(0, frame.length, true);
      return frame;
    },
    decode(frame) {
      if (frame.length < HEADER_BYTES) throw new RangeError(`a frame of ${frame.length} bytes has no header`);
      const header = new DataView(frame.buffer, frame.byteOffset, HEADER_BYTES);
      const length = header.getUint32(0, true);
      if (length !== frame.length) throw new RangeError(`a frame of ${frame.length} bytes says it has ${length}`);
      const hash = header.getUint32(4, true);
      const kind = kinds.get(hash);
      if (!kind) throw new UnknownMessageError(`no message has the hash ${hash}`);
      const { name, type, resultField, replyTo } = kind;
      return { name, hash, fields: type.decode(reader.openBody(frame)), resultField, replyTo } as unknown as Received;
    },
  };
}
