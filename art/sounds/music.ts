// The seven pieces of music, in the notation of score.ts. They loop for a long time, so they are calm and have many
// rests.
import type { Piece } from './score.ts';

/** The home town. */
const home: Piece = {
  seconds: 72,
  swing: 0.1,
  chords: `
    C | Em | F | C  | F | C/E | D7 | G
  | C | Em | F | C  | F | Fm6 | C/G,G7 | C
  | F | G | Em | Am | Dm7 | G7 | C | G7
  | C | Em | F | A7 | Dm7 | Fm6 | C/G,G7 | C`,
  parts: [
    {
      instrument: 'marimba',
      line: `
        e5 - g5 e5 d5 - c5 - | b4 - d5 b4 g4 - - .  | a4 - c5 a4 g4 - a4 - | c5 - - - . . g4 a4
      | c5 - a4 c5 f5 - e5 - | e5 - c5 - g4 - - .   | f#4 - a4 - c5 - d5 - | b4 - - - d5 - . .
      | e5 - g5 e5 d5 - c5 - | b4 - d5 b4 g4 - - .  | a4 - c5 a4 g4 - a4 - | c5 - - - . . c5 d5
      | f5 - e5 d5 c5 - a4 - | ab4 - c5 - d5 - c5 - | e5 - c5 - d5 - b4 -  | c5 - - - . . . .
      | . | . | . | . | . | . | . | .
      | e5 - g5 e5 d5 - c5 - | b4 - d5 b4 g4 - - .  | a4 - c5 a4 f5 - e5 - | e5 - c#5 - a4 - - .
      | d5 - f5 d5 c5 - a4 - | ab4 - c5 - d5 - c5 - | e5 - g5 - d5 - b4 -  | c5 - - - . . . .`,
    },
    {
      instrument: 'flute',
      level: -1,
      echo: 0.5,
      line: `
        . | . | . | . | . | . | . | .
      | . | . | . | . | . | . | . | .
      | a5 - - g5 f5 - - -  | b5 - - a5 g5 - - -  | g5 - - e5 b4 - - -  | c5 - - d5 e5 - - .
      | f5 - - e5 d5 - f5 - | g5 - - f5 d5 - b4 - | e5 - - - g5 - - -   | f5 - - - d5 - - .
      | . | . | . | . | . | . | . | g5 - - e5 c5 - - .`,
    },
    {
      instrument: 'ukulele',
      level: -9,
      from: 60,
      line: `
        0 . 2 1 . 2 1 2 | 0 . 2 1 . 2 1 .
      | 0 . 2 1 . 2 1 2 | 0 . 2 1 . 2 s .`,
    },
    { instrument: 'bass', level: -7, echo: 0.05, line: 'r - - r q - - . | r - - . q - r .' },
    { instrument: 'shaker', level: -21, line: 'o o x o o o x o' },
    { instrument: 'wood', level: -17, line: '. | . | . | . . . . . x . x' },
    { instrument: 'kick', level: -15, echo: 0, line: 'x . . . x . . .' },
  ],
};

/** The adventure: a walking tune, whistled. */
const adventure: Piece = {
  seconds: 64,
  swing: 0.14,
  chords: `
    G | G | C | G | Em | A7 | D | D7
  | G | B7 | C | G | C | G/B | Am7,D7 | G
  | Em | Bm | C | G | Em | Bm | A7 | D7
  | G | B7 | C | Am7 | C | G/B | Am7,D7 | G`,
  parts: [
    {
      instrument: 'whistle',
      echo: 0.5,
      line: `
        d5 - d5 e5 d5 - b4 -   | g5 - f#5 e5 d5 - - .   | e5 - e5 f#5 g5 - e5 - | d5 - b4 - d5 - - .
      | e5 - e5 g5 b5 - g5 -   | e5 - c#5 - a5 - g5 -   | f#5 - - e5 d5 - a4 -  | d5 - - - . . d5 f#5
      | g5 - g5 a5 g5 - d5 -   | f#5 - d#5 - b4 - - .   | e5 - e5 f#5 g5 - e5 - | d5 - b4 - g5 - - .
      | e5 - g5 - c6 - b5 a5   | b5 - g5 - d5 - - .     | c5 - e5 - f#5 - a5 -  | g5 - - - . . . .
      | . | . | . | . | . | . | . | . . . . . . d5 f#5
      | g5 - g5 a5 g5 - d5 -   | f#5 - d#5 - b4 - - .   | e5 - e5 f#5 g5 - e5 - | c5 - e5 - a5 - - .
      | g5 - e5 - c6 - b5 a5   | b5 - g5 - d5 - - .     | c5 - e5 - f#5 - a5 -  | g5 - - - . . . .`,
    },
    {
      instrument: 'marimba',
      level: -1,
      line: `
        . | . | . | . . . . b4 . d5 . | . | . | . | .
      | . | . | . | . | . | . | . | . . . . g5 . d5 .
      | e5 - g5 - b4 - e5 - | f#5 - d5 - b4 - - . | c5 - e5 - g5 - e5 -   | d5 - b4 - g4 - - .
      | b4 - e5 - g5 - b5 - | a5 - f#5 - d5 - - . | e5 - g5 - c#5 - e5 -  | d5 - - - c5 - . .
      | . | . | . | . | . | . | . | . . . . g5 . d5 .`,
    },
    { instrument: 'pizzicato', level: -9, from: 59, line: '. . s . . . s .' },
    { instrument: 'bass', level: -7, echo: 0.05, line: 'r - . . q - . . | r - . . q - r -' },
    { instrument: 'clarinet', level: -15, from: 52, line: '0 - - - - - - - | 1 - - - - - - .' },
    { instrument: 'wood', level: -19, line: 'x . . . o . . .' },
    { instrument: 'brush', level: -19, line: '. . x . . . x o' },
    { instrument: 'kick', level: -14, echo: 0, line: 'x . . . x . . .' },
  ],
};

/** Fights: fast, but not grim. */
const battle: Piece = {
  seconds: 56,
  chords: `
    Am | Am | F | G | Am | Am | F | E7
  | F | G | C | Am | F | G | E7 | E7
  | Dm | Am | Dm | Am | Bb | F | E7 | E7
  | Am | C | F | G | Am | F | Dm,E7 | Am`,
  parts: [
    {
      instrument: 'horn',
      echo: 0.4,
      line: `
        a4 - - e5 - - d5 c5   | e5 - c5 - a4 - - .    | f5 - - e5 c5 - a4 -  | b4 - - - d5 - - .
      | a4 - - e5 - - d5 c5   | e5 - a5 - e5 - - .    | f5 - - e5 c5 - a4 -  | g#4 - b4 - e5 - - .
      | . | . | . | . | . | . | . | .
      | . | . | . | . | . | . | . | . . . . e4 - g#4 -
      | a4 - - e5 - - d5 c5   | g5 - - e5 c5 - - .    | f5 - - e5 c5 - a4 -  | d5 - - b4 g4 - - .
      | a4 - - e5 - - d5 e5   | f5 - c5 - a4 - - .    | f5 - d5 - e5 - g#4 - | a4 - - - . . . .`,
    },
    {
      instrument: 'flute',
      level: -1,
      echo: 0.4,
      line: `
        . | . | . | . | . | . | . | .
      | c5 - f5 - a5 - - g5   | b5 - - a5 g5 - d5 -   | g5 - - e5 c5 - e5 -  | a5 - - - e5 - - .
      | a5 - - g5 f5 - c5 -   | d5 - g5 - b5 - - .    | g#5 - - b5 e5 - - -  | d5 - b4 - g#4 - - .
      | . | . | . | . | . | . | . | .
      | . | . | . | . | . | . | . | .`,
    },
    {
      instrument: 'marimba',
      level: -2,
      line: `
        . | . | . | . | . | . | . | .
      | . | . | . | . | . | . | . | .
      | d5 . f5 . a5 f5 d5 .  | c5 . e5 . a5 e5 c5 .  | d5 . f5 . a5 f5 d5 . | e5 . c5 . a4 . . .
      | d5 . f5 . bb5 f5 d5 . | c5 . f5 . a5 f5 c5 .  | b4 . e5 . g#5 e5 b4 . | d5 . b4 . g#4 . . .
      | . | . | . | . | . | . | . | .`,
    },
    { instrument: 'pizzicato', level: -9, from: 57, line: '0 2 1 2 0 2 1 2' },
    { instrument: 'bass', level: -6, echo: 0.05, line: 'r . r r . r q r' },
    { instrument: 'strings', level: -14, from: 57, line: 's - - - - - - -' },
    { instrument: 'kick', level: -10, echo: 0.05, line: 'x . . x . . x .' },
    { instrument: 'snare', level: -14, line: '. . x . . . x . | . . x . . . x o' },
    { instrument: 'shaker', level: -21, line: 'x o o o x o o o' },
    { instrument: 'tom', level: -10, line: '. | . | . | . | . | . | . | . . . . x x x x' },
  ],
};

/** The world boss: something very large tries to tiptoe. */
const worldBoss: Piece = {
  seconds: 52,
  chords: `
    Dm | Dm | Bb | A7 | Dm | Dm | Gm | A7
  | Gm | Dm | Gm | Dm | Bb | F | Gm | A7
  | F | C | Dm | Bb | Gm | Dm/A | A7 | Dm`,
  parts: [
    {
      instrument: 'clarinet',
      echo: 0.4,
      line: `
        d4 - f4 - a4 - f4 -   | d4 . d4 . a4 - - .   | bb4 - a4 - f4 - d4 -  | e4 - c#4 - a3 - - .
      | d4 - f4 - a4 - f4 -   | d5 . d5 . a4 - - .   | bb4 - - a4 g4 - bb4 - | a4 - - - c#5 - - .
      | . | . | . | . | . | . | . | .
      | c5 - a4 - f4 - a4 -   | g4 - e4 - c5 - - .   | f4 - a4 - d5 - a4 -   | f4 - - - d4 - - .
      | bb4 - - a4 g4 - d4 -  | f4 - a4 - d5 - - .   | e5 - c#5 - a4 - g4 -  | d4 - - - . . . .`,
    },
    {
      instrument: 'horn',
      echo: 0.5,
      line: `
        . | . | . | . | . | . | . | .
      | g4 - - - d5 - bb4 -   | a4 - - - f4 - - .    | g4 - - - d5 - bb4 -   | d5 - - - a4 - - .
      | bb4 - - c5 d5 - f5 -  | c5 - - - a4 - - .    | bb4 - - a4 g4 - bb4 - | a4 - - - e4 - - .
      | . | . | . | . | . | . | . | .`,
    },
    {
      instrument: 'marimba',
      level: -7,
      from: 69,
      line: '. . . . 2 . 1 . | . | . . . . . . 0 1 | .',
    },
    { instrument: 'pizzicato', level: -9, from: 53, line: '. . s . . . s . | . . s . . s s .' },
    { instrument: 'bass', level: -6, echo: 0.1, line: 'r - . r q - . . | r - . r q - r -' },
    { instrument: 'strings', level: -14, from: 50, line: 's - - - - - - -' },
    { instrument: 'timpani', level: -9, echo: 0.4, line: 'x . . . . . . . | x . . . . . o o' },
    { instrument: 'kick', level: -11, echo: 0.05, line: 'x . . . x . . .' },
    { instrument: 'snare', level: -17, line: '. . . . x . . . | . . . . x . o o' },
    { instrument: 'shaker', level: -22, line: 'o . x . o . x .' },
  ],
};

/** The planet adventure. */
const stars: Piece = {
  seconds: 60,
  room: 2.4,
  chords: `
    Cmaj7 | D | Bm7 | Em7 | Cmaj7 | D | G | G
  | Cmaj7 | D | Bm7 | Em7 | Am7 | D7 | G | G7
  | C | Cm6 | G/B | E7 | Am7 | D7 | G | G`,
  parts: [
    {
      instrument: 'bells',
      echo: 0.7,
      line: `
        g5 - - - b5 - - -   | a5 - - f#5 d5 - - -  | f#5 - - - a5 - - -  | g5 - - e5 b4 - - .
      | e5 - g5 - b5 - - -  | a5 - - f#5 a5 - - -  | b5 - - g5 d5 - - -  | . . . . . . d5 g5
      | b5 - - - g5 - - -   | a5 - - f#5 d5 - - -  | f#5 - a5 - b5 - - - | g5 - - e5 b4 - - .
      | c5 - e5 - a5 - - -  | f#5 - - a5 c6 - - -  | b5 - - - g5 - - -   | f5 - - - d5 - - .
      | . | . | . | . | . | . | . | .`,
    },
    {
      instrument: 'flute',
      level: -2,
      echo: 0.8,
      line: `
        . | . | . | . | . | . | . | .
      | . | . | . | . | . | . | . | .
      | e5 - - - g5 - e5 -  | eb5 - - - c5 - - -   | d5 - - - g5 - b4 -  | g#4 - - b4 e5 - - -
      | c5 - - e5 a5 - g5 - | f#5 - - - d5 - c5 -  | b4 - - - - - - -    | d5 - - - - - . .`,
    },
    { instrument: 'harp', level: -10, from: 55, echo: 0.5, line: '0 1 2 3 4 3 2 1' },
    { instrument: 'strings', level: -12, from: 60, echo: 0.6, line: 's - - - - - - -' },
    { instrument: 'bass', level: -9, echo: 0.1, line: 'r - - - - - r - | r - - - q - - -' },
    { instrument: 'triangle', level: -22, echo: 0.6, line: '. . . . x . . . | .' },
    { instrument: 'shaker', level: -25, line: '. . o . . . o .' },
    { instrument: 'kick', level: -17, echo: 0.1, line: 'x . . . . . . .' },
  ],
};

/** The dream land: a music box in three-four time. */
const dream: Piece = {
  seconds: 64,
  beats: 3,
  room: 1.8,
  chords: `
    F | C/E | Dm | Am | Bb | F/A | Gm7 | C7
  | F | C/E | Dm | Am | Bb | F/A | Gm7,C7 | F
  | Bb | C | Am | Dm | Gm7 | C7 | F | F7
  | Bb | Bbm6 | F/A | D7 | Gm7 | C7 | F | C7`,
  parts: [
    {
      instrument: 'musicBox',
      echo: 0.5,
      line: `
        c5 - f5 - a5 -  | g5 - - - e5 -   | f5 - a5 - d5 -  | c5 - - - - .
      | d5 - f5 - bb5 - | a5 - - - f5 -   | g5 - f5 - d5 -  | e5 - - - - .
      | c5 - f5 - a5 -  | g5 - - - e5 -   | f5 - a5 - d5 -  | c5 - - - e5 -
      | d5 - f5 - bb5 - | a5 - c6 - f5 -  | d5 - g5 - e5 -  | f5 - - - - .
      | . | . | . | . | . | . | . | .
      | d5 - f5 - bb5 - | g5 - f5 - db5 - | c5 - f5 - a5 -  | f#5 - - - a5 -
      | bb5 - g5 - d5 - | e5 - g5 - c6 -  | a5 - - - f5 -   | e5 - - - . .`,
    },
    {
      instrument: 'clarinet',
      level: -3,
      echo: 0.5,
      line: `
        . | . | . | . | . | . | . | .
      | . | . | . | . | . | . | . | .
      | d5 - - - bb4 -  | e5 - - - c5 -   | c5 - - - e5 -   | f5 - - - d5 -
      | bb4 - d5 - g5 - | e5 - - - c5 -   | a4 - c5 - f5 -  | eb5 - - - - .
      | . | . | . | . | . | . | . | .`,
    },
    { instrument: 'pizzicato', level: -11, from: 57, line: '. . s . s .' },
    { instrument: 'bass', level: -9, echo: 0.1, line: 'r - - - - .' },
    { instrument: 'strings', level: -13, from: 53, echo: 0.5, line: 's - - - - -' },
    { instrument: 'bells', level: -9, from: 84, echo: 0.7, line: '. | . | . | . . . . 0 1' },
    { instrument: 'brush', level: -24, line: '. . o . o .' },
  ],
};

/** The opening film. */
const story: Piece = {
  seconds: 60,
  room: 2,
  chords: `
    C | G/B | Am | Em | F | C/E | Dm7 | G
  | C | G/B | Am | Em | F | Fm6 | C/G,G7 | C
  | Am | F | C/G | G`,
  parts: [
    {
      instrument: 'flute',
      echo: 0.6,
      line: `
        . | . | . | . | . | . | . | . . . . . . g4 b4
      | c5 - - d5 e5 - g5 - | d5 - - - b4 - - .     | c5 - - b4 a4 - c5 -  | b4 - - - g4 - - .
      | a4 - c5 - f5 - e5 - | d5 - - c5 ab4 - - -   | g4 - c5 - d5 - b4 -  | c5 - - - - - . .
      | . | . | . | .`,
    },
    {
      instrument: 'musicBox',
      echo: 0.6,
      line: `
        e5 - g5 - c5 - - -  | d5 - - - g4 - - -     | c5 - e5 - a4 - - -   | b4 - - - - - . .
      | a4 - c5 - f5 - - -  | e5 - - - c5 - - -     | d5 - f5 - a5 - - -   | g5 - - - - - . .
      | . | . | . | . | . | . | . | .
      | e5 - c5 - a4 - c5 - | f5 - c5 - a4 - - -    | e5 - g5 - c5 - e5 -  | d5 - - - - - . .`,
    },
    { instrument: 'harp', level: -9, from: 55, echo: 0.4, line: '0 1 2 3 4 3 2 1' },
    { instrument: 'strings', level: -12, from: 52, echo: 0.5, line: 's - - - - - - -' },
    { instrument: 'bass', level: -9, echo: 0.1, line: 'r - - - - - - - | r - - - q - - -' },
    { instrument: 'triangle', level: -22, echo: 0.6, line: 'x . . . . . . . | . | . | .' },
  ],
};

/** By file name. */
export const music: Readonly<Record<string, Piece>> = {
  main_city_background: home,
  adventure_background: adventure,
  battle_background: battle,
  attack_world_boss_bg: worldBoss,
  star_adventure_bg: stars,
  dream_treasure_bg: dream,
  juqing: story,
};
