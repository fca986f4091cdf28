// Writes Ogg Vorbis files, the format in which the phone apps play sound effects.
import { createOggEncoder } from 'wasm-media-encoders';
import { RATE, type Samples } from './samples.ts';

export async function toOgg(sound: Samples): Promise<Uint8Array> {
  const encoder = await createOggEncoder();
  // The stream's serial number is random unless given, and would change the file's version tag at every build.
  encoder.configure({ sampleRate: RATE, channels: 1, vbrQuality: 3, oggSerialNo: 1 });
  // The encoder reuses its buffer, so the first piece is copied before the second is asked for.
  const body = encoder.encode([sound]).slice();
  return Uint8Array.from([...body, ...encoder.finalize()]);
}
