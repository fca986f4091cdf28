// A whole fight: two sides and a dice in, the record for the playback and the outcome out. It knows no player, store
// or socket and changes nothing that it is given, so the same seed always gives the same fight.
// The dice picks the side that begins; from there the sides alternate, front line first, round after round, until one
// side has fallen or the rounds run out.
import type { battle_camp_info, battle_hero_round, battle_round } from '../../../../common/messages.ts';
import type { Tables } from '../../../../common/tables.ts';
import type { Dice } from '../../../core/dice.ts';
import { type Field, hasSurvivor, isDecided } from './field.ts';
import { Fighter } from './fighter.ts';
import { playOpening, playTurn } from './turn.ts';
import type { BattleRecord, Outcome, Side, SideOutcome } from './types.ts';

export const MAX_ROUNDS = 20;
const MAX_STARS = 3;

export const canFight = (side: Side): boolean => side.combatants.some(({ startHp = 1 }) => startHp >= 1);

export function simulate(
  tables: Tables,
  attacker: Side,
  defender: Side,
  dice: Dice,
): { record: BattleRecord; outcome: Outcome } {
  if (!canFight(attacker) || !canFight(defender)) throw new Error('a fight needs somebody on each side');
  const attackers = attacker.combatants.map(combatant => new Fighter(tables, combatant, true));
  const defenders = defender.combatants.map(combatant => new Fighter(tables, combatant, false));
  const fighters = dice.number(0, 1) === 0 ? alternate(attackers, defenders) : alternate(defenders, attackers);
  const field = { tables, dice, fighters };

  const rounds: battle_round[] = [];
  while (rounds.length < MAX_ROUNDS && !isDecided(field)) rounds.push(playRound(field, rounds.length + 1));

  const isWin = !hasSurvivor(field, false);
  const fallen = attackers.filter(({ startHp, isAlive }) => startHp > 0 && !isAlive).length;
  const stars = isWin ? Math.max(1, MAX_STARS - fallen) : 0;
  return {
    record: {
      attacker: campRecord(attacker, attackers),
      defender: campRecord(defender, defenders),
      round_info: rounds,
      is_win: isWin,
      star: stars,
    },
    outcome: {
      isWin,
      stars,
      rounds: rounds.length,
      attacker: sideOutcome(attackers),
      defender: sideOutcome(defenders),
    },
  };
}

function alternate(first: Fighter[], second: Fighter[]): Fighter[] {
  const numbered = (side: Fighter[]) =>
    side
      .filter(({ isAlive }) => isAlive)
      .sort((a, b) => a.pos - b.pos)
      .map((fighter, place) => ({ fighter, place }));
  return [...numbered(first), ...numbered(second)].sort((a, b) => a.place - b.place).map(({ fighter }) => fighter);
}

function playRound(field: Field, round: number): battle_round {
  const turns: (battle_hero_round | undefined)[] = round === 1 ? [playOpening(field)] : [];
  for (const fighter of field.fighters) if (fighter.isAlive && !isDecided(field)) turns.push(playTurn(field, fighter));
  return { round, hero_round: turns.filter(turn => turn !== undefined) };
}

function campRecord({ commander }: Side, fighters: Fighter[]): battle_camp_info {
  const hero_info = fighters.map(({ combatant: { id, lv, star }, pos, maxHp, startHp, startAnger }) => ({
    id,
    lev: lv,
    star,
    pos,
    max_hp: maxHp,
    init_hp: startHp,
    init_anger: startAnger,
  }));
  return { ...commander, hero_info };
}

function sideOutcome(fighters: Fighter[]): SideOutcome {
  const hpLost = fighters.reduce((sum, { startHp, hp }) => sum + startHp - hp, 0);
  return {
    combatants: fighters.map(({ combatant: { id, site }, hp, maxHp, anger }) => ({ id, site, hp, maxHp, anger })),
    hpLost: Math.max(0, hpLost),
  };
}
