// Music on paper, and the band that plays it.
//
// A line of a part is written bar by bar, parted by "|". The signs of a bar share its time evenly:
//   c5 f#4 eb5   a note            0 1 2 3   a tone of the bar's chord, from the lowest up
//   r q          the chord's bass note, the fifth below it        s   the chord, strummed
//   x o          a loud and a soft stroke of a drum
//   -            the sign before goes on        .   silence        %   (alone in a bar) the bar before again
// A part shorter than the piece starts again.
import { hertz, type InstrumentName, instruments } from './instruments.ts';
import { dice, level, loudness, mix, room, type Samples, silence } from './samples.ts';

export interface Part {
  instrument: InstrumentName;
  line: string;
  /** How loud it is heard beside the tune, in decibels. */
  level?: number;
  /** How much of it the room gives back. */
  echo?: number;
  /** Chord tones lie from this note upwards (60 is middle C). */
  from?: number;
}
export interface Piece {
  /** Whole seconds, so that the end meets the start on a sample. */
  seconds: number;
  /** One for each bar; two that share a bar stand with a comma between. */
  chords: string;
  /** How late the second half of a beat comes, as a share of the beat. */
  swing?: number;
  beats?: number;
  /** Seconds that the room echoes. */
  room?: number;
  parts: readonly Part[];
}

export interface Note {
  /** In bars from the start. */
  at: number;
  length: number;
  /** Semitones, 60 is middle C; for a drum 0. */
  pitch: number;
  loud: number;
}

const STEPS: Record<string, number> = { c: 0, d: 2, e: 4, f: 5, g: 7, a: 9, b: 11 };
const CHORDS: Record<string, readonly number[]> = {
  '': [0, 4, 7],
  m: [0, 3, 7],
  7: [0, 4, 7, 10],
  m7: [0, 3, 7, 10],
  maj7: [0, 4, 7, 11],
  6: [0, 4, 7, 9],
  m6: [0, 3, 7, 9],
  sus4: [0, 5, 7],
  add9: [0, 2, 4, 7],
  dim: [0, 3, 6],
};
const pitchClass = (name: string) =>
  (STEPS[name[0]!.toLowerCase()]! + (name[1] === '#' ? 1 : name[1] === 'b' ? 11 : 0)) % 12;

export interface Chord {
  bass: number;
  tones: readonly number[];
}
function chordOf(name: string): Chord {
  const [, root, kind, bass] = name.match(/^([A-G][#b]?)([^/]*)(?:\/(.+))?$/) ?? [];
  const steps = CHORDS[kind!];
  if (!root || !steps) throw new Error(`No such chord: ${name}`);
  return { bass: pitchClass(bass ?? root), tones: steps.map(step => (pitchClass(root) + step) % 12) };
}
/** Bars of one or more chords. */
export const chordsOf = (text: string): readonly (readonly Chord[])[] =>
  text
    .split('|')
    .map(bar => bar.trim())
    .filter(Boolean)
    .map(bar => bar.split(',').map(name => chordOf(name.trim())));

const upFrom = (pitch: number, lowest: number) => lowest + ((((pitch - lowest) % 12) + 12) % 12);
const BASS_FROM = 36;

function pitchesOf(sign: string, { bass, tones }: Chord, from: number): number[] {
  if (sign === 'x' || sign === 'o') return [0];
  if (sign === 'r') return [upFrom(bass, BASS_FROM)];
  // Over an inverted chord such as G/B, the bass note's own fifth would be a wrong note.
  if (sign === 'q') return [upFrom(tones.includes((bass + 7) % 12) ? bass + 7 : tones[0]!, BASS_FROM - 5)];
  const stacked = tones.map(tone => upFrom(tone, from)).sort((a, b) => a - b);
  if (sign === 's') return stacked;
  if (/^\d$/.test(sign)) return [stacked[+sign % stacked.length]! + 12 * Math.floor(+sign / stacked.length)];
  return [noteNumber(sign)];
}

/** "c4" is 60, "f#5" and "eb5" lie between. */
export function noteNumber(sign: string): number {
  const [, name, octave] = sign.match(/^([a-g][#b]?)(\d)$/) ?? [];
  if (!name) throw new Error(`No such note: ${sign}`);
  return pitchClass(name) + 12 * (Number(octave) + 1);
}

export function notesOf({ line, from = 55 }: Part, chords: readonly (readonly Chord[])[]): Note[] {
  const bars = line
    .split('|')
    .map(bar => bar.trim())
    .filter(Boolean);
  if (chords.length % bars.length) throw new Error(`${bars.length} bars do not fill ${chords.length}: ${line}`);
  const notes: Note[] = [];
  let sounding: Note[] = [];
  for (const [bar, shared] of chords.entries()) {
    let at = bar % bars.length;
    while (bars[at] === '%') at--;
    const signs = bars[at]!.split(/\s+/);
    const share = 1 / signs.length;
    let held = '';
    for (const [i, written] of signs.entries()) {
      const chord = shared[Math.floor((i * shared.length) / signs.length)]!;
      const isNewChord = i > 0 && chord !== shared[Math.floor(((i - 1) * shared.length) / signs.length)];
      // What follows the chords moves on with them, even in the middle of a bar.
      const sign = written === '-' && isNewChord && /^[rqs\d]$/.test(held) ? held : written;
      if (sign !== '-') held = sign;
      if (sign === '-') for (const note of sounding) note.length += share;
      else if (sign === '.') sounding = [];
      else {
        sounding = pitchesOf(sign, chord, from).map((pitch, string) => ({
          at: bar + i * share + (sign === 's' ? string * 0.006 : 0),
          length: share,
          pitch,
          loud: sign === 'o' ? 0.45 : 1,
        }));
        notes.push(...sounding);
      }
    }
  }
  return notes;
}

const LOUDNESS = -25;

export function play({ seconds, chords, swing = 0, beats = 4, room: echo = 1.1, parts }: Piece): Samples {
  const bars = chordsOf(chords);
  const bar = seconds / bars.length;
  const beat = bar / beats;
  const dry = silence(seconds);
  const wet = silence(seconds);
  for (const [index, part] of parts.entries()) {
    const roll = dice(index + 1);
    const played = new Map<string, Samples>();
    const heard = silence(seconds);
    for (const note of notesOf(part, bars)) {
      const key = `${note.pitch} ${note.length.toFixed(4)}`;
      let sound = played.get(key);
      if (!sound) {
        sound = instruments[part.instrument](hertz(note.pitch), note.length * bar * 0.96);
        played.set(key, sound);
      }
      const inBeat = (note.at * beats) % 1;
      const late = Math.abs(inBeat - 0.5) < 0.01 ? swing * beat : 0;
      // Nobody plays like a clock: a hair late, a little softer off the beat.
      const accent = (inBeat < 0.05 ? 1 : 0.84) * (0.92 + roll() * 0.14);
      mix(heard, sound, note.at * bar + late + roll() * 0.008, note.loud * accent, true);
    }
    const gain = 10 ** (((part.level ?? 0) - loudness(heard)) / 20);
    mix(dry, heard, 0, gain);
    mix(wet, heard, 0, gain * (part.echo ?? 0.3));
  }
  mix(dry, room(wet, echo, true), 0, 0.9);
  return level(dry, LOUDNESS, true);
}
