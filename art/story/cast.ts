// The film's actors: the game's own heroes and monsters as jointed cutouts.
import type { MonsterName } from '../../content/monster-cast.ts';
import * as archers from '../heroes/archers.ts';
import * as mages from '../heroes/mages.ts';
import * as warriors from '../heroes/warriors.ts';
import { bold, dark, each, flat, oval, place, solid, stroke, tube } from '../kit/draw.ts';
import { ARM_R, type Cat, JOINTS, type Joint, type Piece, pieces } from '../parts/cat.ts';
import { MONSTERS } from '../parts/monsters.ts';
import { type Actor, cutout, group, type Motion, show, snap, swing } from './reel.ts';

export interface Role {
  name: string;
  cat: Cat;
  /** The largest scale at which the role is shown. */
  detail: number;
}
const role = (name: string, cat: Cat, detail = 1): Role => ({ name, cat, detail });

/** Without his fixed frown, so that he can make all the faces. */
export const knight = role('knight', { ...warriors.box(), brow: '' }, 2.1);
/** The knight before he dresses. */
export const kitten = role(
  'kitten',
  { fur: '#f9a642', cloth: '#f9a642', dress: flat(oval(0, -40, 28, 32), '#fff3df') },
  1.3,
);
export const fisher = role('fisher', archers.fisher());
/** Without her umbrella, which would hide her neighbours. */
export const umbrella = role('umbrella', { ...mages.umbrella(), behindR: '', holdR: '', armR: ARM_R });
export const boxer = role('boxer', warriors.boxer());

const FACES = {
  usual: {},
  resolute: { eyes: 'stern', mouth: 'smirk' },
  asleep: { eyes: 'closed', mouth: 'w' },
  happy: { eyes: 'happy', mouth: 'smile' },
  eager: { eyes: 'big', mouth: 'smile' },
  startled: { eyes: 'big', mouth: 'o' },
  scared: { eyes: 'big', mouth: 'shout' },
  wailing: { eyes: 'squeezed', mouth: 'shout' },
  glum: { eyes: 'sleepy', mouth: 'frown' },
} satisfies Record<string, Cat>;
/** The faces that a cat makes, each from its moment on. */
export type Faces = readonly (readonly [at: number, face: keyof typeof FACES])[];

const drawn = (all: readonly Piece[], ...names: string[]) =>
  all.map(({ name, drawing }) => (names.includes(name) ? drawing : '')).join('');

/** A piece of a cat that turns about its joint. A cat without that piece gets an empty group. */
function jointed({ name, detail }: Role, piece: string, joint: Joint, drawing: string, motion?: Motion): Actor {
  const [x, y] = JOINTS[joint];
  return drawing ? show(cutout(`${name}-${piece}`, place(-x, -y, drawing), detail), motion) : group({});
}

/** A head around its neck. */
export function head(who: Role, faces: Faces, motion: Motion = {}): Actor {
  const all = pieces(who.cat);
  const looks = [...new Set(faces.map(([, face]) => face))].map(face => {
    const looking: Cat = FACES[face];
    const drawing = drawn(
      pieces({ ...who.cat, ...looking, ...(looking.eyes && { eyes2: looking.eyes }) }),
      'eyes',
      'mouth',
    );
    const alpha = snap(...faces.map(([at, shown]) => [at, Number(shown === face)] as const));
    return jointed(who, face, 'head', drawing, { alpha });
  });
  return group(
    motion,
    jointed(who, 'head', 'head', bold(drawn(all, 'head'), 1.6)),
    looks,
    jointed(who, 'hat', 'head', drawn(all, 'hat', 'visor')),
  );
}

export type Gestures = Partial<Record<Exclude<Joint, 'body'>, Motion>>;

/** A whole cat around its feet. */
export function figure(who: Role, faces: Faces, gestures: Gestures = {}, motion: Motion = {}): Actor {
  const all = pieces(who.cat);
  const at = (joint: Joint) => ({ x: JOINTS[joint][0], y: JOINTS[joint][1], ...(joint !== 'body' && gestures[joint]) });
  const layer = (joint: Joint, ...names: [string, ...string[]]) => {
    const drawing = drawn(all, ...names);
    return drawing ? [jointed(who, names[0], joint, bold(drawing, 1), at(joint))] : [];
  };
  return group(
    motion,
    layer('body', 'behind'),
    layer('tail', 'tail'),
    layer('armL', 'behindL'),
    layer('armR', 'behindR'),
    layer('legL', 'legL'),
    layer('legR', 'legR'),
    layer('body', 'body'),
    layer('armL', 'armL'),
    layer('armR', 'armR'),
    layer('body', 'apron'),
    head(who, faces, at('head')),
    layer('armL', 'frontL'),
    layer('armR', 'frontR'),
  );
}

/** The legs, arms and tail of a cat that takes two steps in each period. */
export const striding = (from: number, to: number, period: number): Gestures => ({
  legL: { rotation: swing(from, to, period, 42, -42) },
  legR: { rotation: swing(from, to, period, -42, 42) },
  armL: { rotation: swing(from, to, period, -14, 24) },
  armR: { rotation: swing(from, to, period, 12, -14) },
  tail: { x: -40, scaleX: -1, rotation: swing(from, to, period, -12, 8) },
});

export const shadow = cutout('shadow', flat(oval(0, 0, 72, 13), '#2d3a1c', 0.28), 0.6);

/** A body that lies on its back with its paws in the air, around the middle of its spine. */
export function belly({ name, cat: { fur = '#f7a845' } }: Role) {
  const paw = (x: number, y: number, turn: number) =>
    place(
      x,
      y,
      tube('M0,30V0', 32, fur, { shine: 0 }) +
        flat(oval(0, 3, 7, 6), '#ff9d9d') +
        each([[-7], [0], [7]], x => flat(oval(x, x ? -5 : -8, 2.6), '#ff9d9d')),
      { turn },
    );
  const body = solid('M-96,-30C-100,-130 96,-150 104,-44C106,-4 70,0 0,0C-60,0 -94,-2 -96,-30Z', fur, {
    inside:
      flat(oval(10, -92, 62, 50), '#fff3df') +
      stroke('M8,-84l10,10m0,-10l-10,10', 3, '#d99a7a') +
      stroke('M-20,2v-18M10,2v-22M40,2v-18', 9, dark(fur, 0.2)),
  });
  return cutout(
    `${name}-belly`,
    bold(paw(-40, -128, -14) + paw(84, -112, 30) + body + paw(-34, -62, 24) + paw(104, -52, 62), 1.6),
  );
}

const monster = (name: string, look: MonsterName, detail = 1) => cutout(name, bold(MONSTERS[look](), 2.2), detail);
export const cucumber = monster('cucumber', 'cucumber');
export const duck = monster('duck', 'rubberDuck');
export const demon = monster('demon', 'bathtub', 1.3);
