// Writes Ogg Vorbis files, the format in which the phone apps play sound effects.
import { createOggEncoder } from 'wasm-media-encoders';
import { joined } from './mp3.ts';
import { RATE, type Samples } from './samples.ts';

let loaded: ReturnType<typeof createOggEncoder> | undefined;

export async function toOgg(sound: Samples): Promise<Uint8Array> {
  loaded ??= createOggEncoder();
  const encoder = await loaded;
  // The stream's serial number is random unless given, and would change the file's version tag at every build.
  encoder.configure({ sampleRate: RATE, channels: 1, vbrQuality: 3, oggSerialNo: 1 });
  // The encoder reuses its buffer, so the first piece is copied before the second is asked for.
  const body = encoder.encode([sound]).slice();
  return joined(body, encoder.finalize());
}
