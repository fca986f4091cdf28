import { expect, test } from 'vitest';
import { toMp3 } from './mp3.ts';
import { toOgg } from './ogg.ts';
import { loudness, RATE } from './samples.ts';
import { play } from './score.ts';

const decode = async (file: Uint8Array) =>
  (await new OfflineAudioContext(1, 1, RATE).decodeAudioData(file.slice().buffer)).getChannelData(0);

/** How sharply the wave bends at a sample: a crack is a sharp bend. */
const bend = (wave: Float32Array, i: number) => {
  const at = (k: number) => wave[(k + wave.length) % wave.length]!;
  return Math.abs(at(i + 1) - 2 * at(i) + at(i - 1));
};

test('a loop comes out of a browser as long as it went in, and its end meets its start', async () => {
  const loop = play({
    seconds: 4,
    chords: 'Am | F',
    parts: [
      { instrument: 'strings', line: 's - - -' },
      { instrument: 'bass', line: 'r . r r' },
    ],
  });
  const heard = await decode(await toMp3(loop, 64, true));
  expect(heard.length).toBe(4 * RATE);

  const bends = Array.from(heard, (_, i) => bend(heard, i)).sort((a, b) => a - b);
  const usual = bends[Math.floor(bends.length * 0.99)]!;
  for (let i = -20; i < 20; i++) expect(bend(heard, i)).toBeLessThan(usual * 1.5);
  // In step with what went in, not only as long.
  const rest = heard.map((value, i) => value - loop[i]!);
  expect(loudness(rest, true)).toBeLessThan(loudness(loop, true) - 15);
});

test.each([
  ['mp3', (sound: Float32Array) => toMp3(sound, 64)],
  ['ogg', toOgg],
])('a click in %s sounds at once', async (format, encode) => {
  const click = new Float32Array(1600).map((_, i) => 0.7 * Math.sin(i * 0.3) * Math.exp(-i / 100));
  const heard = await decode(await encode(click));
  // Chromium leaves out the last 128 samples of a short ogg file.
  expect(heard.length).toBeGreaterThanOrEqual(format === 'ogg' ? 1600 - 128 : 1600);
  expect(heard.length).toBeLessThanOrEqual(1600);
  expect(heard.findIndex(value => Math.abs(value) > 0.2)).toBeLessThan(12);
});
