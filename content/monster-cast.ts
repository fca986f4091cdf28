// The monsters: eighteen household things that cats fear. The comments describe their looks.
import type { NormalAttack } from './battle-skills.ts';
import { Career } from './hero-cast.ts';

const { Warrior, Archer, Mage } = Career;

/** The place in this list decides a monster's ids, so a new one goes to the end. */
const members = {
  cucumber: ['黄瓜大兵', Warrior, 'ram'], // a cucumber in a steel helmet with a fork for a spear
  sprayBottle: ['喷壶射手', Archer, 'spray'], // a blue spray bottle that frowns, red trigger as a cap
  alarmClock: ['六点闹钟', Mage, 'noise'], // a red alarm clock with both bells ringing
  vacuumCleaner: ['吸尘怪兽', Warrior, 'vacuum'], // a violet vacuum cleaner, its hose a trunk
  rubberDuck: ['小黄鸭上将', Archer, 'noise'], // a rubber duck in an admiral's hat
  bathtub: ['泡澡大魔王', Mage, 'squash'], // a crowned heap of foam in a pink bathtub with golden feet
  hairDryer: ['吹风机炮手', Archer, 'spray'], // a hair dryer on wheels, its heat coil glows red
  washingMachine: ['洗衣机巨人', Warrior, 'squash'], // a washing machine on short legs, its round window a mouth full of water
  pill: ['药丸博士', Mage, 'ram'], // half red, half white capsule in a doctor's coat, hides behind a slice of ham
  clipperCrab: ['指甲剪螃蟹', Warrior, 'ram'], // a crab whose claws are nail clippers
  balloon: ['气球炸弹', Archer, 'noise'], // a round balloon with a lit string and a nervous grin
  orangePeel: ['橘子皮忍者', Archer, 'spray'], // a curl of orange peel with a headband
  petCarrier: ['航空箱怪', Warrior, 'squash'], // a pet carrier whose grid door is a set of teeth
  scales: ['体重秤判官', Mage, 'ram'], // flat scales with a judge's wig, the pointer in the red
  thundercloud: ['雷云婆婆', Mage, 'noise'], // a dark cloud with knitting needles of lightning
  stickyTape: ['胶带幽灵', Archer, 'ram'], // a ghost of sticky tape with cat hair all over it
  vetCollar: ['羞耻圈女王', Mage, 'noise'], // a plastic vet's collar worn as a royal ruff by a grumpy tulip
  emptyBowl: ['空碗大帝', Warrior, 'squash'], // an empty food bowl upside down on a throne of biscuit bags, hollow eyes
} satisfies Record<string, [name: string, career: Career, attack: NormalAttack]>;

/** The names by which content/ and art/ call the monsters. */
export type MonsterName = keyof typeof members;

export const monsters = Object.entries(members).map(([key, [name, career, attack]], place) => ({
  key: key as MonsterName,
  /** That of the weakest grade, whose pictures all grades share. */
  id: 801001 + place,
  skillID: 802001 + place,
  name,
  career,
  attack,
}));
