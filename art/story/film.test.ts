import { expect, test } from 'vitest';
import { sourceText } from '../../content/guide.ts';
import { film } from './film.ts';

const { parts, tracks, frameCount, frameRate = 0 } = film().file;

test('every caption stays for at least three seconds, the last one too', () => {
  const frames = [...Array.from(sourceText.story!, ([frame]) => frame), frameCount];
  const seconds = frames.slice(1).map((frame, i) => (frame - frames[i]!) / frameRate);
  expect(Math.min(...seconds)).toBeGreaterThanOrEqual(3);
});

test('the keys of every track are in order, so that nothing jumps when a caption is moved', () => {
  const disordered = tracks.filter(({ keys }) => keys.some(([at], i) => i && at < keys[i - 1]![0]));
  expect(disordered.map(({ part, property, keys }) => [parts[part]!.picture, property, keys[0]])).toEqual([]);
});
