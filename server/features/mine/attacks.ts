// Fights for a mine, and the traces that they leave: the holder's enemy list, and the notices that everybody reads.

import { MineEventID } from '../../../common/enums/mine.ts';
import type { mining_enemy_info, mining_message } from '../../../common/messages.ts';
import type { MineSite } from '../../../common/rules/mine.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { EVERYONE, sharedRecord } from '../../core/transaction.ts';
import { type Fight, fight, monsterSide, playerSide } from '../battle/index.ts';
import { playerBrief, profileOf } from '../user/profiles.ts';
import { beginHold, endHold, holdAt, holdsOf } from './holds.ts';

const KEPT_NOTICES = 50;
const GUARDS_NAME = '矿场守卫';

interface Enemy {
  readonly id: string;
  /**
   * Counts won and lost attacks alike. It starts again at 1 if the enemy had dropped off the list
   * in between.
   */
  readonly attacks: number;
  readonly lastTime: number;
}

/** The latest attacker comes first. */
const enemyRecord = playerRecord('mine-enemies', () => ({ enemies: [] as Enemy[] }), ['lastTime']);
/** The oldest notice comes first. */
export const notices = sharedRecord('mine-notices', () => ({ message: [] as mining_message[] }));

/** Fights the site's holder, or its guards if it is free. The winner holds the site. */
export function attackSite(attacker: Player, site: MineSite): Fight {
  const { transaction, tables } = attacker;
  // `holdAt` ignores holds that have run out, so an expired hold counts as a free site and the
  // guards defend it.
  const hold = holdAt(transaction, site);
  const holder = hold && transaction.player(hold.ownerID);
  const guards = { name: GUARDS_NAME, lv: tables.mine_grabbing.openLV };
  const result = fight(attacker, holder ? playerSide(holder) : monsterSide(tables, site.mine.mineMonster, guards));
  // Done before the result is looked at, so a failed attack also puts the attacker on the holder's
  // list.
  if (holder) rememberAttack(holder, attacker);
  if (result.isWin) {
    // The old hold must end before the new one begins. `endHold` removes holds by place and clears
    // the place's deadline, so in the opposite order it would wipe out the winner's hold too.
    if (hold) endHold(transaction, hold, attacker);
    takeSite(attacker, site, transaction.now, holder);
  }
  return result;
}

/** Begins a hold, and tells all players of it. */
export function takeSite(taker: Player, site: MineSite, time: number, loser?: Player): void {
  // `loser` affects only the notice; ending the loser's hold is up to the caller. `time` is a
  // parameter, so a hold need not begin at the present moment.
  const { transaction } = taker;
  beginHold(taker, site, time);
  const notice = {
    time,
    news_id: loser ? MineEventID.GRABBED : MineEventID.OCCUPIED,
    owner_name: loser?.record.user.name ?? '',
    robber_name: taker.record.user.name,
    chapter_id: site.chapterID,
    site: site.site,
  };
  const record = notices(transaction);
  // With 50 notices stored, adding one makes 51, and the slice drops the oldest.
  record.message = [...record.message, notice].slice(-KEPT_NOTICES);
  // Only the new notice goes out here. The full list is sent at sign-in.
  transaction.send(EVERYONE, 's2c_mine_message_notify', { message: [notice] });
}

/** Those who have attacked the player's mines lately. */
export function enemiesOf(player: Player): readonly Enemy[] {
  const { cleanTime } = player.tables.mine_grabbing.enemies;
  // Lapsed enemies are filtered out of the result only. The stored record changes when the next
  // attack is remembered.
  return enemyRecord.read(player).enemies.filter(({ lastTime }) => player.transaction.now - lastTime < cleanTime);
}

function rememberAttack(holder: Player, { id }: Player): void {
  // Starts from the filtered list, so lapsed enemies leave the record for good at this point.
  const known = enemiesOf(holder);
  const attacks = (known.find(enemy => enemy.id === id)?.attacks ?? 0) + 1;
  // The attacker moves to the front with the new count. If A has 2 attacks and B has 1, another by
  // B gives B with 2, then A with 2. The cut below then drops whoever attacked longest ago.
  const enemies = [{ id, attacks, lastTime: holder.transaction.now }, ...known.filter(enemy => enemy.id !== id)];
  enemyRecord(holder).enemies = enemies.slice(0, holder.tables.mine_grabbing.enemies.showNumber);
}

export function enemyList(player: Player): mining_enemy_info[] {
  const { transaction } = player;
  return enemiesOf(player).map(({ id, attacks }) => {
    // Shows the mine that the enemy took most recently, so the player can strike back there.
    // Chapter and site are 0 if the enemy holds none.
    const hold = holdsOf(transaction, id).at(-1);
    return {
      player_info: playerBrief(transaction, id),
      combat: profileOf(transaction, id)!.power,
      chapter_id: hold?.chapterID ?? 0,
      site: hold?.site ?? 0,
      atk_times: attacks,
    };
  });
}
