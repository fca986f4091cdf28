// Simulated players, who keep the world populated. They are stored like human players, and are created at the server's
// first start.

import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { usablePositions } from '../../../common/rules/formation.ts';
import { BattleArrayType } from '../../../common/rules/player.ts';
import { randomName } from '../../../common/rules/rename.ts';
import { heroPower } from '../../../common/rules/statistics.ts';
import { DAY, MINUTE } from '../../../common/time.ts';
import { createPlayer, playerId } from '../../core/accounts.ts';
import { numberArg } from '../../core/command-args.ts';
import { setDeadline } from '../../core/deadlines.ts';
import { Dice } from '../../core/dice.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { refuse, type Transaction } from '../../core/transaction.ts';
import { setVipLevel } from '../recharge/index.ts';
import { isNameTaken, rename } from '../user/index.ts';

const NUMBERS = Array.from({ length: 200 }, (_, index) => index + 1);
export const simulatedPlayers: readonly string[] = NUMBERS.map(playerId);

/** On a new server nobody is far ahead: of what a talent exceeds this level by, only a share is there on the first day. */
const EVEN_LV = 30;
const LEAD = 0.28;
const MISSED_VISIT = 'simulated visit';
/** A simulated hero has made one breakthrough in so many levels. */
export const BREAK_LEVELS = 12;

/** The simulated player that an argument of a console command names by number, from 1. */
export const simulatedArg = ({ transaction }: Player, arg: string | undefined): Player =>
  transaction.player(simulatedPlayers[numberArg(arg) - 1] ?? 0) ?? refuse(MSG_ERROR_CODE.eEC_GM_ArgError);

/** Makes an upgrade that changes each simulated player. A fixed seed gives every new server the same ones. */
export function forSimulatedPlayers(seed: number, change: (player: Player, dice: Dice) => void) {
  return (transaction: Transaction): void => {
    const dice = new Dice(seed);
    for (const id of simulatedPlayers) change(transaction.player(id)!, dice);
  };
}

/** The level of a simulated player on a server's first day. Talents go from 5 to 100. */
export const firstLevel = (talent: number): number => Math.min(talent, Math.round(EVEN_LV + (talent - EVEN_LV) * LEAD));

export const simulated: Feature = {
  upgrades: {
    // The first version filled every position of a simulated formation, also when there were too few heroes.
    'formations hold only owned heroes': {
      player({ record }) {
        for (const [type, team] of record.formations) {
          record.formations.set(type, new Map([...team].filter(([, heroID]) => record.heroes.has(heroID))));
        }
      },
    },
    'simulated players have avatars and VIP levels': {
      world: forSimulatedPlayers(2, giveAvatarAndVip),
    },
  },

  start(transaction) {
    const dice = new Dice(1);
    const existing = new Set(transaction.playerIds());
    for (const number of NUMBERS) {
      if (!existing.has(playerId(number))) develop(createPlayer(transaction, number), dice);
    }
  },

  jobs: {
    /** Signs ten random simulated players in or out, so that lists show changing activity. */
    visits: {
      next: last => last + 5 * MINUTE,
      run(transaction, last) {
        const { now, game } = transaction;
        for (let i = 0; i < 10; i++) {
          const { record } = transaction.player(game.dice.pick(simulatedPlayers))!;
          if (record.loginTime > record.logoutTime) record.logoutTime = now;
          else record.loginTime = now;
        }
        if (now - last < DAY) return;
        // The server was off for days. Nobody should seem to have been away for as long.
        for (const id of simulatedPlayers) setDeadline(transaction, MISSED_VISIT, id, now - game.dice.number(0, DAY));
      },
    },
  },

  deadlines: {
    [MISSED_VISIT](transaction, id, time) {
      const { record } = transaction.player(id)!;
      if (record.loginTime <= record.logoutTime) record.logoutTime = Math.max(record.logoutTime, time);
    },
  },
};

/** Gives a new simulated player a name, a level, and heroes whose number and quality fit that level. */
function develop(player: Player, dice: Dice): void {
  const { record, tables } = player;
  const { user } = record;
  rename(player, freeName(player, dice));
  // Taking the lower of two draws makes low levels more common than high ones.
  const talent = Math.min(dice.number(5, 100), dice.number(5, 100));
  user.lv = firstLevel(talent);
  record.logoutTime = player.transaction.now - dice.number(0, 24 * 60) * MINUTE;
  user.gold = user.lv * dice.number(1000, 5000);

  const cast = [...tables.hero.information.values()].filter(({ quality }) => quality <= 1 + talent / 25);
  for (let wanted = 5 + Math.floor(talent / 5); wanted > 0; wanted--) {
    const { id } = dice.pick(cast);
    const lv = dice.number(Math.ceil(user.lv * 0.7), user.lv);
    const star = Math.min(5, 1 + Math.floor(lv / dice.number(18, 30)));
    const breakStep = user.lv < tables.hero_break.openLv ? 0 : Math.floor(lv / BREAK_LEVELS);
    record.heroes.set(id, { id, lv, star, breakStep, talismanID: 0, petID: 0 });
  }

  const powers = new Map([...record.heroes].map(([id, hero]) => [id, heroPower(tables, record, hero)]));
  const strongest = [...powers.keys()].sort((a, b) => powers.get(b)! - powers.get(a)!);
  const team = usablePositions(tables)
    .slice(0, strongest.length)
    .map((position, index) => [position, strongest[index]!] as const);
  record.formations.set(BattleArrayType.Default, new Map(team));
  record.formations.set(BattleArrayType.WorldBoss, new Map(team));
}

/** Every simulated player wears a hero's face. One in three is a VIP, the more so the higher its level. */
function giveAvatarAndVip(player: Player, dice: Dice): void {
  const { res_id } = dice.pick([...player.tables.hero.information.values()]);
  player.record.user.avatar = `res/avatar/${res_id}.png`;
  if (dice.number(1, 3) === 1) setVipLevel(player, dice.number(1, Math.ceil(player.lv / 10)));
}

function freeName({ transaction, tables }: Player, dice: Dice): string {
  for (;;) {
    const name = randomName(tables, names => dice.pick(names));
    if (!isNameTaken(transaction, name)) return name;
  }
}
