// The monster table: every monster in seven grades of strength.
import type { DraftOf } from '../common/tables/form.ts';
import type { monsterTable } from '../common/tables/hero.ts';
import { BOSS_PASSIVES, normalAttackID } from './battle-skills.ts';
import { BASE } from './hero.ts';
import { monsters } from './monster-cast.ts';

/** The prefix of a monster's name in each grade, from the weakest. */
const GRADES = ['迷你', '', '加班的', '加大号', '暴躁的', '传说中的', '究极'];
/** Monsters of this grade and above fight as bosses. */
export const FIRST_BOSS_GRADE = 3;
export const MONSTER_GRADES = GRADES.length;

/** Line-ups take the monsters in turn, so the last is followed by the first. */
export const monsterID = (place: number, grade: number) => monsters[place % monsters.length]!.id + grade * 1000;

export const monster: DraftOf<typeof monsterTable> = {
  information: GRADES.flatMap((prefix, grade) =>
    monsters.map(({ id, skillID, name, career, attack }, place) => {
      const base = BASE[career];
      const isBoss = grade >= FIRST_BOSS_GRADE;
      return {
        id: monsterID(place, grade),
        name: `${prefix}${name}`,
        res_id: id,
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
        skills: [skillID, ...(isBoss ? BOSS_PASSIVES : [])],
        normalSkillId: normalAttackID(attack),
      };
    }),
  ),
};
