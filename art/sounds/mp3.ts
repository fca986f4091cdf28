// Writes mp3 files that decode to exactly the samples that went in: no gap before a click, none in a loop.
import { createMp3Encoder } from 'wasm-media-encoders';
import { RATE, type Samples } from './samples.ts';

const FRAME = 1152;
/** What the encoder puts before the sound, and how far a decoder must have read to give it all. */
const ENCODER_DELAY = 576;
const DECODER_DELAY = 529;
/** A loop is encoded with this much of its end before it and of its start behind it, both cut off by the player. */
const OVERLAP = FRAME * 2;

/** One for all sounds of a thread: loading it takes longer than encoding a short sound. */
let loaded: ReturnType<typeof createMp3Encoder> | undefined;

export async function toMp3(sound: Samples, kbps: 64, loop = false): Promise<Uint8Array> {
  const before = loop ? OVERLAP : 0;
  const delay = ENCODER_DELAY + before;
  const frames = Math.ceil((delay + sound.length + before / 2 + DECODER_DELAY) / FRAME);
  const input = new Float32Array(frames * FRAME);
  for (let i = 0; i < input.length; i++) {
    const from = i - before;
    const value = loop ? sound[(from + sound.length) % sound.length]! : (sound[from] ?? 0);
    input[i] = Math.max(-1, Math.min(1, value));
  }
  loaded ??= createMp3Encoder();
  const encoder = await loaded;
  encoder.configure({ sampleRate: RATE, channels: 1, bitrate: kbps });
  // The encoder reuses its buffer, so the first piece is copied before the second is asked for.
  const start = encoder.encode([input]).slice();
  const body = joined(start, encoder.finalize());

  const encoded = countFrames(new DataView(body.buffer));
  const first = label(body, encoded, delay, encoded * FRAME - delay - sound.length);
  return joined(first, body);
}

export function joined(start: Uint8Array, end: Uint8Array): Uint8Array<ArrayBuffer> {
  const whole = new Uint8Array(start.length + end.length);
  whole.set(start);
  whole.set(end, start.length);
  return whole;
}

const KBPS = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320];
const PADDED = 1 << 9;
const frameSize = (header: number) =>
  Math.floor((144_000 * KBPS[(header >> 12) & 15]!) / RATE) + (header & PADDED ? 1 : 0);

function countFrames(body: DataView): number {
  let count = 0;
  for (let at = 0; at + 4 <= body.byteLength; at += frameSize(body.getUint32(at))) count++;
  return count;
}

/** A silent first frame that tells players how many samples to drop at the start and at the end. */
function label(body: Uint8Array, frames: number, delay: number, padding: number): Uint8Array {
  const header = new DataView(body.buffer).getUint32(0) & ~PADDED;
  const frame = new Uint8Array(frameSize(header));
  const view = new DataView(frame.buffer);
  const write = (at: number, text: string) => frame.set(new TextEncoder().encode(text), at);
  view.setUint32(0, header);
  // Behind the header and the 17 bytes that a mono frame starts with.
  write(21, 'Info');
  view.setUint32(25, 0b11);
  view.setUint32(29, frames);
  view.setUint32(33, body.length + frame.length);
  write(37, 'LAME3.100');
  view.setUint32(57, (delay << 12) | padding);
  return frame;
}
