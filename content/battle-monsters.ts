// The monsters: eighteen household things that cats fear, each in seven grades of strength. The comments describe their
// looks. All grades of a monster share the pictures of the first (801001 to 801018).
import type { DraftOf } from '../common/tables/form.ts';
import type { monsterTable } from '../common/tables/hero.ts';
import { BOSS_PASSIVES } from './battle-skills.ts';
import { BASE } from './hero.ts';
import { Career } from './hero-cast.ts';

const { Warrior, Archer, Mage } = Career;

const LOOKS: [name: string, career: Career, strike: number][] = [
  ['黄瓜大兵', Warrior, 800004], // a cucumber in a steel helmet with a fork for a spear
  ['喷壶射手', Archer, 800006], // a blue spray bottle that frowns, red trigger as a cap
  ['六点闹钟', Mage, 800007], // a red alarm clock with both bells ringing
  ['吸尘怪兽', Warrior, 800005], // a violet vacuum cleaner, its hose a trunk
  ['小黄鸭上将', Archer, 800007], // a rubber duck in an admiral's hat
  ['泡澡大魔王', Mage, 800008], // a crowned heap of foam in a pink bathtub with golden feet
  ['吹风机炮手', Archer, 800006], // a hair dryer on wheels, its heat coil glows red
  ['洗衣机巨人', Warrior, 800008], // a washing machine on short legs, its round window a mouth full of water
  ['药丸博士', Mage, 800004], // half red, half white capsule in a doctor's coat, hides behind a slice of ham
  ['指甲剪螃蟹', Warrior, 800004], // a crab whose claws are nail clippers
  ['气球炸弹', Archer, 800007], // a round balloon with a lit string and a nervous grin
  ['橘子皮忍者', Archer, 800006], // a curl of orange peel with a headband
  ['航空箱怪', Warrior, 800008], // a pet carrier whose grid door is a set of teeth
  ['体重秤判官', Mage, 800004], // flat scales with a judge's wig, the pointer in the red
  ['雷云婆婆', Mage, 800007], // a dark cloud with knitting needles of lightning
  ['胶带幽灵', Archer, 800004], // a ghost of sticky tape with cat hair all over it
  ['羞耻圈女王', Mage, 800007], // a plastic vet's collar worn as a royal ruff by a grumpy tulip
  ['空碗大帝', Warrior, 800008], // an empty food bowl upside down on a throne of biscuit bags, hollow eyes
];

/** The prefix of a monster's name in each grade, from the weakest. */
const GRADES = ['迷你', '', '加班的', '加大号', '暴躁的', '传说中的', '究极'];
/** Monsters of this grade and above fight as bosses. */
export const FIRST_BOSS_GRADE = 3;
export const MONSTER_GRADES = GRADES.length;

export const monsterID = (look: number, grade: number) => 801001 + grade * 1000 + look;
export const MONSTER_LOOKS = LOOKS.length;

export const monster: DraftOf<typeof monsterTable> = {
  information: GRADES.flatMap((prefix, grade) =>
    LOOKS.map(([name, career, strike], look) => {
      const base = BASE[career];
      const isBoss = grade >= FIRST_BOSS_GRADE;
      return {
        id: monsterID(look, grade),
        name: `${prefix}${name}`,
        res_id: monsterID(look, 0),
        occupation: career,
        // A fight scales them to the power that it calls for: what counts here is only what they are good at.
        base_hp: isBoss ? base.hp * 1.5 : base.hp,
        base_def: base.defense,
        base_atk: base.attack,
        atk_cd: base.cd,
        crit: base.crit,
        dodge: base.dodge,
        avoid_injury: base.injury,
        isBoss: isBoss ? 1 : 0,
        skills: [802001 + look, ...(isBoss ? BOSS_PASSIVES : [])],
        normalSkillId: strike,
      };
    }),
  ),
};
