// The skill icons: a thing on a disc in the colour of the hero's career. The thing tells what the skill is done with,
// and its style what the skill does.
import { talismanSkillIDs } from '../../content/battle-skills.ts';
import { type CatName, cast } from '../../content/hero-cast.ts';
import { monsters } from '../../content/monster-cast.ts';
import { talismans } from '../../content/treasure-cast.ts';
import { driedFishStar, paperPlane, shuttlecock, waterPistol } from '../heroes/archers.ts';
import { discoBall } from '../heroes/mages.ts';
import { anchor, glove } from '../heroes/warriors.ts';
import { GEAR } from '../items/gear.ts';
import { THINGS } from '../items/things.ts';
import { TALISMANS } from '../items/treasures.ts';
import { atlas, type Pictures } from '../kit/atlas.ts';
import { bold, flat, mirror, oval, place, solid, star, stroke, withLine } from '../kit/draw.ts';
import { centred, standing } from '../kit/picture.ts';
import type { Products } from '../kit/product.ts';
import { fish, icons } from '../parts/icons.ts';
import { MONSTERS } from '../parts/monsters.ts';
import { motifs } from './motifs.ts';

const SIZE = 120;
const CAREERS = ['#ff8a6b', '#8fd45a', '#b08af5'] as const;

// ---- the styles: what is drawn behind the thing
const rays = flat(star(0, 0, 52, 30, 12), '#ffffff', 0.45);
const burst = solid(star(0, 0, 47, 33, 11, 6), '#ffe14d', { line: 3.4, shade: null, shine: null });
const slash =
  flat('M-46,30Q-20,-22 44,-40Q6,-4 -46,30Z', '#ffffff') + flat('M-34,44Q6,10 46,-14Q16,28 -34,44Z', '#ffe98a');
const fast = stroke('M-48,-18H-24M-52,0H-28M-46,18H-22', 5, '#ffffff', 0.9);
const guard = solid('M-38,-38Q0,-50 38,-38V2Q32,34 0,46Q-32,34 -38,2Z', '#ffffff', {
  line: 3.6,
  shade: [-3, -5],
  shine: null,
});
const waves = [30, 40, 50]
  .map(r =>
    stroke(
      `M${r * 0.7},${-r * 0.7}A${r},${r},0,0,1,${r * 0.7},${r * 0.7}M${-r * 0.7},${-r * 0.7}A${r},${r},0,0,0,${-r * 0.7},${r * 0.7}`,
      4.5,
      '#ffffff',
      0.85,
    ),
  )
  .join('');

const still = (drawing: string) => drawing;

type Style = (drawing: string) => string;
const on =
  (ground: string): Style =>
  drawing =>
    ground + drawing;
const STYLES = {
  still,
  rays: on(rays),
  burst: on(burst),
  slash: on(slash),
  fast: on(fast),
  guard: drawing => guard + place(0, -1, drawing, { scale: 0.72 }),
  waves: on(waves),
  up: still,
  down: still,
  heal: still,
  three: drawing =>
    place(-17, -15, drawing, { scale: 0.6 }) +
    place(20, -6, drawing, { scale: 0.6 }) +
    place(-6, 21, drawing, { scale: 0.66 }),
} satisfies Record<string, Style>;

/** The sign in the corner of skills that raise or lower statistics, or heal. */
const sign = (path: string, color: string) =>
  place(37, 37, solid(oval(0, 0, 17), color, { line: 3.8, shade: null, shine: null }) + flat(path, '#ffffff'));
const SIGNS: Partial<Record<keyof typeof STYLES, string>> = {
  up: sign('M0,-10L10,1H4V9H-4V1H-10Z', '#5fb32a'),
  down: sign('M0,10L10,-1H4V-9H-4V-1H-10Z', '#8a4fc9'),
  heal: sign('M-3.5,-10H3.5V-3.5H10V3.5H3.5V10H-3.5V3.5H-10V-3.5H-3.5Z', '#3fae5a'),
};

const weapon = (career: number, quality: number) => GEAR[0]![career]![quality]!;
const clothing = (career: number, quality: number) => GEAR[1]![career]![quality]!;
const hat = (career: number, quality: number) => GEAR[2]![career]![quality]!;
const thing = (id: number) => THINGS[id]!;
const prop =
  (drawing: () => string, scale: number, x = 0, y = 0) =>
  () =>
    place(x * scale, y * scale, drawing(), { scale });

const twoGuns = () => {
  const one = place(-8, 0, waterPistol('#ff8f3a', '#ffd23f'), { scale: 0.62 });
  return place(2, -12, one) + place(-2, 14, mirror(one));
};

type SkillIcon = readonly [thing: () => string, style: keyof typeof STYLES];
/** The icons of each hero's four skills. */
const HERO_SKILLS: Record<CatName, readonly SkillIcon[]> = {
  box: [
    [weapon(0, 1), 'slash'],
    [thing(600011), 'guard'],
    [icons.fish, 'three'],
    [icons.roar, 'rays'],
  ],
  fisher: [
    [motifs.hook, 'still'],
    [icons.moon, 'guard'],
    [motifs.bucket, 'fast'],
    [icons.moon, 'up'],
  ],
  umbrella: [
    [motifs.sun, 'heal'],
    [TALISMANS.umbrella, 'guard'],
    [motifs.storm, 'burst'],
    [motifs.rainbow, 'heal'],
  ],
  boxer: [
    [prop(glove, 0.9), 'burst'],
    [motifs.plaster, 'up'],
    [prop(glove, 0.9), 'three'],
    [motifs.belt, 'rays'],
  ],
  post: [
    [prop(paperPlane, 0.56, 0, -4), 'three'],
    [prop(paperPlane, 0.6, 0, -4), 'up'],
    [icons.mail, 'fast'],
    [motifs.target, 'rays'],
  ],
  librarian: [
    [motifs.hush, 'down'],
    [icons.calendar, 'down'],
    [icons.bell, 'waves'],
    [icons.book, 'guard'],
  ],
  chef: [
    [motifs.pan, 'burst'],
    [weapon(0, 2), 'heal'],
    [icons.feast, 'rays'],
    [clothing(0, 1), 'guard'],
  ],
  cowboy: [
    [twoGuns, 'still'],
    [prop(() => waterPistol('#ff8f3a', '#ffd23f'), 0.8, -20, 4), 'fast'],
    [motifs.drop, 'burst'],
    [thing(5), 'rays'],
  ],
  icecream: [
    [weapon(2, 3), 'burst'],
    [weapon(2, 3), 'guard'],
    [motifs.cloud, 'three'],
    [thing(601092), 'heal'],
  ],
  pirate: [
    [prop(anchor, 0.5, 0, 36), 'burst'],
    [hat(0, 3), 'guard'],
    [icons.cannon, 'burst'],
    [icons.chest, 'rays'],
  ],
  diver: [
    [motifs.bubbles, 'still'],
    [hat(1, 2), 'guard'],
    [motifs.spiral, 'waves'],
    [icons.cup, 'up'],
  ],
  sage: [
    [motifs.teapot, 'burst'],
    [motifs.cup, 'up'],
    [motifs.leaf, 'rays'],
    [icons.hourglass, 'up'],
  ],
  lion: [
    [motifs.ball, 'fast'],
    [motifs.drum, 'waves'],
    [motifs.ball, 'burst'],
    [hat(0, 4), 'rays'],
  ],
  cupid: [
    [TALISMANS.sunBow, 'fast'],
    [icons.heart, 'up'],
    [icons.heart, 'three'],
    [() => icons.heart() + place(2, 0, motifs.plaster(), { scale: 0.62 }), 'heal'],
  ],
  disco: [
    [prop(discoBall, 0.86), 'still'],
    [() => motifs.note(), 'up'],
    [() => motifs.note('#ff8ad0'), 'three'],
    [prop(discoBall, 0.86), 'burst'],
  ],
  dumpling: [
    [motifs.rice, 'fast'],
    [motifs.rice, 'guard'],
    [motifs.rice, 'burst'],
    [motifs.rice, 'up'],
  ],
  ninja: [
    [prop(driedFishStar, 0.72), 'three'],
    [motifs.eye, 'down'],
    [() => motifs.sock(), 'burst'],
    [() => motifs.sock('#ffffff', '#5cc0ff'), 'up'],
  ],
  monk: [
    [motifs.broom, 'slash'],
    [motifs.beads, 'guard'],
    [motifs.broom, 'burst'],
    [motifs.robot, 'rays'],
  ],
  courier: [
    [motifs.chopsticks, 'slash'],
    [GEAR[3]![0]![2]!, 'fast'],
    [() => icons.chest(), 'burst'],
    [() => icons.star(), 'up'],
  ],
  reporter: [
    [motifs.camera, 'rays'],
    [() => motifs.cloud('#69bf45'), 'guard'],
    [motifs.camera, 'three'],
    [motifs.paper, 'burst'],
  ],
  seer: [
    [() => fish('#ff8a2e'), 'waves'],
    [motifs.eye, 'guard'],
    [thing(601002), 'down'],
    [() => fish('#ff5a4a'), 'burst'],
  ],
  panda: [
    [motifs.bamboo, 'slash'],
    [icons.medal, 'guard'],
    [motifs.camera, 'up'],
    [motifs.bamboo, 'guard'],
  ],
  knitter: [
    [() => motifs.yarn(), 'fast'],
    [thing(610008), 'guard'],
    [motifs.net, 'still'],
    [() => motifs.yarn('#ff8ab0'), 'down'],
  ],
  sparky: [
    [icons.bolt, 'fast'],
    [icons.bolt, 'guard'],
    [icons.bolt, 'three'],
    [icons.bolt, 'burst'],
  ],
  dinosaur: [
    [motifs.tail, 'slash'],
    [motifs.balloonCat, 'up'],
    [motifs.tail, 'burst'],
    [motifs.balloonCat, 'guard'],
  ],
  badminton: [
    [prop(shuttlecock, 0.86, 0, 28), 'fast'],
    [clothing(1, 0), 'up'],
    [prop(shuttlecock, 0.86, 0, 28), 'burst'],
    [icons.cup, 'rays'],
  ],
  conductor: [
    [icons.bell, 'burst'],
    [icons.headsUp, 'up'],
    [() => motifs.note('#8fd4ff'), 'waves'],
    [icons.heart, 'rays'],
  ],
  mop: [
    [motifs.mop, 'slash'],
    [motifs.bubbles, 'guard'],
    [motifs.sign, 'still'],
    [motifs.bucket, 'burst'],
  ],
  firework: [
    [motifs.rocket, 'fast'],
    [hat(2, 1), 'guard'],
    [motifs.rocket, 'three'],
    [motifs.rocket, 'up'],
  ],
  herbalist: [
    [() => motifs.leaf('#6fe0a0'), 'heal'],
    [motifs.flask, 'up'],
    [() => motifs.cloud('#b8f0c8'), 'waves'],
    [motifs.spiral, 'still'],
  ],
};

const disc = (color: string, drawing: string, { rim = '#fff1cf', mark = '' } = {}) =>
  centred(
    SIZE,
    SIZE,
    solid(oval(0, 0, 55), rim, { line: 5, shade: [0, -5], shine: null }) +
      solid(oval(0, 0, 47), color, {
        line: 3.4,
        shade: null,
        shine: null,
        inside: flat(oval(0, -52, 62, 40), '#ffffff', 0.22) + drawing,
      }) +
      mark,
  );

/** The disc and style of a talisman's skill at each of its three stages. */
const TALISMAN_STAGES = [
  ['#a9cbe0', 'still'],
  ['#ffc95e', 'up'],
  ['#ff9a7f', 'rays'],
] as const;

const skills = (): Pictures =>
  Object.fromEntries([
    ...cast.flatMap(({ cat, career }, n) =>
      HERO_SKILLS[cat].map(([thing, style], i) => [
        801001 + n * 4 + i,
        disc(CAREERS[career - 1]!, STYLES[style](place(0, 0, thing(), { scale: 1.14 })), {
          mark: SIGNS[style],
        }),
      ]),
    ),
    ...monsters.map(({ key, skillID }) => [
      skillID,
      disc(
        '#6a5a8a',
        place(
          0,
          0,
          standing(
            withLine(1.5, () => bold(MONSTERS[key](), 3.4)),
            84,
          ).drawing,
        ),
        { rim: '#d9cff0' },
      ),
    ]),
    [802101, disc('#6a5a8a', STYLES.guard(icons.dumbbell()), { rim: '#d9cff0' })],
    [802102, disc('#6a5a8a', STYLES.burst(icons.power()), { rim: '#d9cff0' })],
    ...talismans.flatMap(({ key }) =>
      TALISMAN_STAGES.map(([color, style], stage) => [
        talismanSkillIDs(key)[stage],
        disc(color, STYLES[style](place(0, 0, TALISMANS[key](), { scale: 1.14 })), { mark: SIGNS[style] }),
      ]),
    ),
  ]);

export const products: Products = () => [atlas('skill', skills(), { mipmaps: true, distinct: true, onDemand: true })];
