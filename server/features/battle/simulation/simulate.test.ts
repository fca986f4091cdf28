/*
 * Tests the simulation from the inside out: single turns through `playTurn` with fixed dice, then
 * the choice of targets through `targetsOf`, then whole fights through `simulate`. The expected
 * numbers come from the real content tables, which are loaded once and shared, so a change of
 * content can fail a test as well as a change of code. Random fights are checked by following
 * their records independently of the fighters, and win rates are held within bounds.
 */
import { describe, expect, test } from 'vitest';
import { castType, HitType } from '../../../../common/enums/battle.ts';
import type { battle_action } from '../../../../common/messages.ts';
import { heroSkillIDs, monsterStatistics } from '../../../../common/rules/battle-fighters.ts';
import { newPlayer } from '../../../../common/rules/player.ts';
import { Aim, Camp, type SkillInfo } from '../../../../common/tables/battle.ts';
import { checkedTables } from '../../../../content/check.ts';
import { Dice } from '../../../core/dice.ts';
import { Balance } from '../balance.ts';
import { withBonus, withStart } from '../sides.ts';
import { Action } from './action.ts';
import { targetsOf } from './field.ts';
import { Fighter } from './fighter.ts';
import { simulate } from './simulate.ts';
import { playTurn } from './turn.ts';
import type { BattleRecord, Combatant, Side } from './types.ts';

const { tables } = checkedTables();
const skills = [...tables.skill.skills.values()];
/**
 * Throws when no skill has the name, so a skill renamed in the tables stops the test here.
 */
const skillNamed = (name: string) => skills.find(skill => skill.name === name)!.id;
const FISHER = 901002;

/**
 * With 100 attack against 0 defence a plain blow deals 100 * 3 (`PACE`) = 300, the base of most
 * numbers below. No skills means that full anger changes nothing unless a test adds some.
 */
const cat = (changes: Partial<Combatant> = {}): Combatant => ({
  id: FISHER,
  lv: 1,
  star: 1,
  site: 1,
  hp: 10_000,
  atk: 100,
  def: 0,
  skillIDs: [],
  ...changes,
});
const side = (...combatants: Combatant[]): Side => ({ commander: {}, combatants });
const actionsOf = ({ round_info }: BattleRecord): battle_action[] =>
  round_info.flatMap(round => round.hero_round.flatMap(turn => [...turn.pre_action, ...turn.action]));

/** What has a chance of 30 % always happens, what has 25 % never does, and blows have no spread. */
class FixedDice extends Dice {
  /**
   * A roll of 1 to 10000 gives 1 + floor(9999 * 0.28) = 2800, so a chance of 2800 or more
   * succeeds. Only the spread of a blow asks for a negative least number, and it gets 0.
   */
  override number(least: number, most: number): number {
    return least < 0 ? 0 : least + Math.floor((most - least) * 0.28);
  }
}

function lay(carrier: Fighter, buffID: number, points = 0): void {
  const cause = { source: carrier, skillID: 0, effectID: 0 };
  // The action is thrown away, so laying a buff leaves no trace in the records under test. The
  // carrier counts as the source of its own buff.
  new Action().layBuff(cause, carrier, tables.buff.buffTemplateDic.get(buffID)!, points);
}

/** A hero with 5000 of 10000 hit points, whose normal attack deals 300, faces such a foe. */
function duel(heroChanges: Partial<Combatant> = {}, foeChanges: Partial<Combatant> = {}) {
  // Half of the hit points leaves room to see both losses and heals.
  const hero = new Fighter(tables, cat({ startHp: 5000, ...heroChanges }), true);
  const foe = new Fighter(tables, cat({ startHp: 5000, ...foeChanges }), false);
  const field = { tables, dice: new FixedDice(), fighters: [hero, foe] };
  // The fighters live on between calls, so a second `turn()` continues with the hit points, anger
  // and buffs that the first one left.
  return { hero, foe, turn: (fighter = hero) => playTurn(field, fighter) };
}

describe('a turn', () => {
  // Each row is the base blow of 300 changed by one buff: 30 % more attack gives 390, a critical
  // hit 300 * 1.5 = 450, a guard 300 * 0.8 = 240, and a shield of 100 points lets 200 through.
  // Thorns and life steal return a fifth of the 300 lost, which is 60. In the last row the poison
  // takes 100 first, which ends the sleep, so the hero still strikes in that same turn.
  test.each<[what: string, onHero: number[], onFoe: number[], heroHp: number, foeHp: number]>([
    ['no buff', [], [], 5000, 4700],
    ['more attack', [1002], [], 5000, 4610],
    ['stacks up to their limit', Array(7).fill(1023), [], 5000, 4550],
    ['a critical hit', [1006], [], 5000, 4550],
    ['a dodge', [], [1008], 5000, 5000],
    ['blindness', [2009], [], 5000, 5000],
    ['a guard', [], [1010], 5000, 4760],
    ['a mark', [], [2012], 5000, 4640],
    ['regeneration', [1011], [], 5100, 4700],
    ['regeneration without healing', [1011, 2010], [], 5000, 4700],
    ['a shield', [], [1014], 5000, 4800],
    ['thorns', [], [1017], 4940, 4700],
    ['life steal', [1020], [], 5060, 4700],
    ['poison twice', [2006, 2006], [], 4800, 4700],
    ['immunity', [1016, 2007], [], 5000, 4700],
    ['a cocoon on the foe', [], [1021], 5000, 5000],
    ['a cocoon on the hero', [1021], [], 7000, 5000],
    ['a stun', [2007], [], 5000, 5000],
    ['sleep', [2008], [], 5000, 5000],
    ['sleep that poison ends', [2008, 2006], [], 4900, 4700],
  ])('with %s', (_, onHero, onFoe, heroHp, foeHp) => {
    const { hero, foe, turn } = duel();
    // The order matters: immunity keeps out only debuffs laid after it. The 100 points count for
    // shields, poison and regeneration, and for poison once per stack, hence 200 when it is laid
    // twice.
    for (const id of onHero) lay(hero, id, 100);
    for (const id of onFoe) lay(foe, id, 100);
    turn();
    expect([hero.hp, foe.hp]).toEqual([heroHp, foeHp]);
  });

  test('defence lessens a blow, and a debuff on it lets more through', () => {
    const { foe, turn } = duel({}, { def: 100 });
    // Equal attack and defence let half through: 300 * 100 / (100 + 100) = 150. The debuff leaves
    // 60 defence, and 300 * 100 / 160 = 187.5 is rounded to 188.
    expect(turn()!.action[0]!.damage[0]!.damage).toBe(150);
    lay(foe, 2004);
    expect(turn()!.action[0]!.damage[0]!.damage).toBe(188);
  });

  test('a hit that a shield takes whole is immune', () => {
    const { foe, turn } = duel();
    lay(foe, 1014, 1000);
    expect(turn()!.action[0]!.damage).toMatchObject([{ hit_type: HitType.IMMUNE, hp_remain: 5000 }]);
  });

  test('full anger casts the active skills in turn, and waits while the hero is silenced', () => {
    const [first, second] = [skillNamed('鱼骨斩'), skillNamed('群鱼舞')];
    const { hero, turn } = duel({ skillIDs: [first, second] }, { startHp: 10_000 });
    const castAtFullAnger = () => {
      // Refilled before each turn, because casting an active skill spends all anger.
      hero.anger = 40;
      return turn()!.action[0]!.cast!.skill_id;
    };
    lay(hero, 2011);
    const normal = hero.normalAttack.id;
    // The silence covers the first two turns. It makes `takeActiveSkill` return before its counter
    // moves, so no skill is skipped, and the third cast wraps around to the first skill.
    expect(Array.from({ length: 5 }, castAtFullAnger)).toEqual([normal, normal, first, second, first]);
  });

  test('a combo and a counter are extra casts that set off no further ones', () => {
    const [combo, counter] = [skillNamed('再来一斧·极'), skillNamed('以火还火·极')];
    const { turn } = duel({ skillIDs: [combo, counter] }, { skillIDs: [combo, counter] });
    // Both fighters carry both skills, so a chain that fed itself would show up as more than these
    // three casts. Position 7 is the foe: site 1 plus the 6 sites of the attackers.
    expect(turn()!.action.map(({ cast }) => [cast!.src_pos, cast!.extra, cast!.extra_skill_id])).toEqual([
      [1, castType.Normal, 0],
      [1, castType.Continuity, combo],
      [7, castType.Respond, counter],
    ]);
  });

  test('a kill is followed by a pursuit of the next foe', () => {
    const hero = new Fighter(tables, cat({ skillIDs: [skillNamed('暗处一刀·极')] }), true);
    // The first foe, at position 7, falls to any hit; the second stands at site 4, which is
    // position 10.
    const foes = [cat({ hp: 1 }), cat({ site: 4 })].map(foe => new Fighter(tables, foe, false));
    const { action } = playTurn({ tables, dice: new FixedDice(), fighters: [hero, ...foes] }, hero)!;
    expect(action[1]!.cast).toMatchObject({ extra: castType.Pursue, dst_pos: [10] });
  });

  test('anger comes from attacking, from being hit and from a buff, which ends after its turns', () => {
    const { hero, foe, turn } = duel({ startAnger: 0 }, { startAnger: 0 });
    lay(hero, 1018);
    turn();
    expect([hero.anger, foe.anger]).toEqual([20, 10]);
    // The array runs its two turns from left to right, so these are the second and third turns:
    // the buff is still there after the second and ends in the third.
    expect([turn()!.action[0]!.buff, turn()!.action[0]!.buff]).toMatchObject([
      [],
      [{ buff_id: 1018, is_destroy: true }],
    ]);
  });

  test('a fighter with a revival gets up once, in an action of its own', () => {
    const { foe, turn } = duel({ atk: 10_000 });
    lay(foe, 1022);
    // A blow of 30000 fells the foe, and the revival brings back 3000 of its 10000 hit points as a
    // separate action.
    expect(turn()!.action.map(({ damage }) => damage[0]!.hp_remain)).toEqual([0, 3000]);
    expect(foe.anger).toBe(20);
    // Falling takes the revival off along with all other buffs, so the second fall is final and
    // adds no action.
    expect(turn()!.action.map(({ damage }) => damage[0]!.hp_remain)).toEqual([0]);
  });
});

// The foes stand at positions 7, 9, 10, 11 and 12. Position 11 starts dead and so never appears,
// and position 10 is the weakest with 9 hit points. Position 3 is in the third lane, so `Front`
// prefers 9; with the front line hidden it takes 12, in the same lane, over 10. When everybody
// hides, stealth protects nobody.
test.each<[aim: keyof typeof Aim, hidden: number[], positions: number[]]>([
  ['Front', [], [9]],
  ['Front', [9], [7]],
  ['Front', [7, 9], [12]],
  ['FrontLine', [], [7, 9]],
  ['BackLine', [], [10, 12]],
  ['BackLine', [10, 12], [7, 9]],
  ['Weakest', [], [10]],
  ['Weakest', [7, 9, 10, 12], [10]],
  ['All', [7], [7, 9, 10, 12]],
  ['Random', [7, 10], [9, 12]],
])('from position 3, %s with %j in stealth aims at %j', (aim, hidden, positions) => {
  const caster = new Fighter(tables, cat({ site: 3 }), true);
  // Sites missing from the small table get `undefined`, which means full hit points.
  const foes = [1, 3, 4, 5, 6].map(site => new Fighter(tables, cat({ site, startHp: { 4: 9, 5: 0 }[site] }), false));
  for (const foe of foes) if (hidden.includes(foe.pos)) lay(foe, 1019);
  // `aims_extra` is the number of targets, and only `Random` reads it.
  const effect = { ...caster.normalAttack.effects[0]!, camp: Camp.Enemy, aims: Aim[aim], aims_extra: 2 };
  const targets = targetsOf({ tables, dice: new FixedDice(), fighters: [caster, ...foes] }, caster, effect);
  expect(targets.map(({ pos }) => pos)).toEqual(positions);
});

describe('the outcome', () => {
  test('a fight that nobody can win is lost after 20 rounds', () => {
    // Blows of a few hundred can't wear down a billion hit points in 20 rounds, and a fight
    // without a decision counts against the attacker.
    const wall = side(cat({ hp: 1e9 }));
    expect(simulate(tables, wall, wall, new Dice(1)).outcome).toMatchObject({ isWin: false, stars: 0, rounds: 20 });
  });

  test.each([
    [0, 3],
    [1, 2],
    [2, 1],
  ])('%i fallen heroes give %i stars; one that starts dead does not count', (fallen, stars) => {
    const frail = [1, 3].slice(0, fallen).map(site => cat({ site, hp: 1, atk: 0 }));
    // The strong hero needs about nine blows of 1200 to win, which gives the foe time to fell the
    // frail ones in front. The hero at site 5 enters with 0 hit points, so it costs no star and
    // must never cast.
    const heroes = side(...frail, cat({ site: 4, hp: 1e6, atk: 400 }), cat({ site: 5, startHp: 0 }));
    const { record, outcome } = simulate(tables, heroes, side(cat()), new Dice(1));
    // The loss is exactly the foe's 10000 hit points, because a last blow counts only for what was
    // left.
    expect(outcome).toMatchObject({ isWin: true, stars, defender: { hpLost: 10_000 } });
    expect(actionsOf(record).some(({ cast }) => cast?.src_pos === 5)).toBe(false);
  });

  test('carried-over hit points and anger, and flat bonuses, enter the fight', () => {
    // The bonus raises the maximum to 10500 but not the carried-over 70, and the given anger
    // replaces that of the position.
    const heroes = withStart(withBonus(side(cat()), { hp: 500, atk: 0, def: 0 }), () => ({ hp: 70, anger: 30 }));
    const { record } = simulate(tables, heroes, side(cat()), new Dice(1));
    expect(record.attacker!.hero_info).toMatchObject([{ max_hp: 10_500, init_hp: 70, init_anger: 30 }]);
  });
});

test('a monster is scaled to its power, and its rounded hit points are multiplied', () => {
  const { hp, atk } = monsterStatistics(tables, { id: 801001, combat: 1000, hpMult: 6 });
  // Multiplying before rounding could give a number that is no multiple of 6.
  expect(hp).toBe(4217 * 6);
  expect(atk).toBeCloseTo(150.6, 1);
});

test.each([
  [1, 0, ['鱼骨斩', '追日一箭']],
  [4, 9, ['鱼骨斩', '纸盾墙', '群鱼舞', '追日一箭·改']],
])('%i stars and a talisman of step %i give %j', (star, step, names) => {
  const tplId = tables.magic_equip.stepExtraAttribute.first();
  // The talisman names its hero and the hero names its talisman, so the two ids have to match.
  const player = { ...newPlayer(), talismans: new Map([[9, { id: 9, tplId, lv: 1, step, hero: 901001 }]]) };
  const hero = { id: 901001, lv: 1, star, breakStep: 0, talismanID: 9, petID: 0 };
  expect(heroSkillIDs(tables, player, hero)).toEqual(names.map(skillNamed));
});

/** Follows a record as the playback does. Returns what disagrees, and adds each effect that it meets to `seen`. */
function faultsOf(record: BattleRecord, seen: Set<number>): string[] {
  const all = [...record.attacker!.hero_info, ...record.defender!.hero_info];
  const hp = new Map(all.map(({ pos, init_hp }) => [pos, init_hp!]));
  const anger = new Map(all.map(({ pos, init_anger }) => [pos, init_anger!]));
  // Holds buff ids without stacks: a buff laid again is recorded like a new one, and adding its id
  // twice does no harm.
  const buffs = new Map(all.map(({ pos }) => [pos, new Set<number | undefined>()]));
  const faults: string[] = [];
  const check = (isRight: unknown, fault: string) => isRight || faults.push(fault);
  for (const { cast, damage, buff, anger: changes } of actionsOf(record)) {
    if (cast) {
      // Runs before the damage of the same action is applied, so caster and targets must be alive
      // as the action begins.
      check(hp.get(cast.src_pos) && cast.dst_pos.length && cast.dst_pos.every(pos => hp.get(pos)), 'cast of the dead');
      // Taken over without a check, because `takeActiveSkill` empties the anger without an entry
      // in the list of changes.
      anger.set(cast.src_pos, cast.cur_anger!);
    }
    for (const { dst_pos, buff_id, is_destroy } of buff) {
      if (is_destroy) check(buffs.get(dst_pos)!.delete(buff_id), 'a buff ends that was not there');
      else buffs.get(dst_pos)!.add(buff_id);
    }
    for (const hit of damage) {
      check(hit.hp_remain === hp.get(hit.dst_pos)! + (hit.is_cure ? hit.damage! : -hit.damage!), 'hit points');
      // Both comparisons bind before `===`: a normal or critical hit must carry a number above 0,
      // and a dodge or immune hit must carry 0.
      check(hit.damage! > 0 === hit.hit_type! <= HitType.CRITICAL, 'a number of 0');
      hp.set(hit.dst_pos, hit.hp_remain!);
    }
    for (const change of changes) {
      check(change.cur_anger === anger.get(change.dst_pos)! + change.anger_change!, 'anger');
      anger.set(change.dst_pos, change.cur_anger!);
    }
    // Waits until the whole action is applied, since a fall and the end of the fighter's buffs are
    // written to separate lists of one action.
    for (const [pos, left] of hp) check(left > 0 || buffs.get(pos)!.size === 0, 'a buff outlasts its bearer');
    // Skill and effect share one number, which stays unique while effect ids are below 10. The end
    // of a buff has no skill id and adds `NaN`, which matches no effect.
    for (const { skill_id, effect_id } of [...damage, ...buff, ...changes]) seen.add(skill_id! * 10 + effect_id!);
  }
  check(record.is_win === record.defender!.hero_info.every(({ pos }) => hp.get(pos) === 0), 'the winner');
  return faults;
}

test('in random fights the record adds up, and every effect of every skill comes about', () => {
  const balance = new Balance(tables, 1);
  const dice = new Dice(2);
  const isTalisman = ({ id }: SkillInfo) => id >= 803001;
  const talismanSkills = skills.filter(isTalisman);
  // Each fighter gets one random talisman skill on top of its own, so that these skills come up
  // too.
  const withTalismans = ({ combatants }: Side) =>
    side(...combatants.map(one => ({ ...one, skillIDs: [...one.skillIDs, dice.pick(talismanSkills).id] })));
  const seen = new Set<number>();
  for (let fight = 0; fight < 600; fight++) {
    // Odd fights are against monsters, which keep their own skills; even ones are between heroes.
    const foes = fight % 2 ? balance.monsters() : withTalismans(balance.heroes(5));
    const { record } = simulate(tables, withTalismans(balance.heroes(5)), foes, dice);
    expect(faultsOf(record, seen)).toEqual([]);
  }
  // An effect counts only once it was recorded. A heal that gives nothing is not, so a skill may
  // need many fights to be seen in full.
  const unseen = skills.filter(({ id, effects }) => effects.some(effect => !seen.has(id * 10 + effect.id)));
  expect(unseen.map(({ name }) => name)).toEqual([]);
});

test.each([1, 3, 5])('with %i stars fights keep their pace, and the stronger side wins', star => {
  const balance = new Balance(tables, star);
  const { usual, atLimit } = balance.pace(300, star);
  expect(usual).toBeGreaterThan(0.7);
  expect(atLimit).toBeLessThan(0.02);
  // Allows a rate between 0.4 and 0.6.
  expect(Math.abs(balance.twinWinRate(300, star) - 0.5)).toBeLessThan(0.1);
  for (const foe of ['heroes', 'monsters'] as const) {
    // The bounds depend on the tables and on factors such as `PACE`, so a change to either can
    // break them without any error in the logic.
    expect(balance.strengthWinRate(300, star, 1.3, foe)).toBeGreaterThanOrEqual(0.9);
    expect(balance.strengthWinRate(100, star, 2, foe)).toBeGreaterThanOrEqual(0.99);
    expect(balance.strengthWinRate(100, star, 0.5, foe)).toBeLessThanOrEqual(0.01);
  }
});
