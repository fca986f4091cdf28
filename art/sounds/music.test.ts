import { expect, test } from 'vitest';
import { music } from './music.ts';
import { chordsOf, notesOf } from './score.ts';

/** A note written by name belongs to a melody, which may leave the chord. */
const MELODY = /[a-g][#b]?\d/;
/** In bars. The strings of a strummed chord start, and so end, up to this much late. */
const STEP = 1 / 64;

test.each(Object.entries(music))('the accompaniment of %s keeps to its chords', (_, piece) => {
  const bars = chordsOf(piece.chords);
  for (const part of piece.parts.filter(({ line }) => !MELODY.test(line))) {
    for (const { at, length, pitch } of notesOf(part, bars).filter(note => note.pitch)) {
      for (let time = at + STEP; time < at + length - STEP; time += STEP) {
        const chords = bars[Math.floor(time) % bars.length]!;
        const { bass, tones } = chords[Math.floor((time % 1) * chords.length)]!;
        expect([bass, ...tones], `${part.instrument} in bar ${1 + Math.floor(time)}`).toContain(pitch % 12);
      }
    }
  }
});
