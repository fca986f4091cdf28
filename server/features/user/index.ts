// The player's own record: level, money, vitality, name and the duel switch.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { fitsName, renameCost } from '../../../common/rules/rename.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { refuse, type Transaction } from '../../core/transaction.ts';

/** The player who last took a name. The name is free again once that player has renamed. */
interface NameOwner {
  player: string;
}

/** Names may not hold blank or invisible characters, which make two names look alike, nor those of text markup. */
const FORBIDDEN = /[\s\p{C}\p{Default_Ignorable_Code_Point}\u2800\u{1d159}|<>&]/u;

/** The check of signs and words for the names of players and families. */
export const isNameAllowed = ({ game }: Transaction, name: string): boolean =>
  /[\p{L}\p{N}]/u.test(name) && !FORBIDDEN.test(name) && !game.sensitiveWords.containsBadWords(name);

export function isNameTaken(transaction: Transaction, name: string): boolean {
  const owner = transaction.find<NameOwner>(`name/${name}`);
  return owner !== undefined && transaction.player(owner.player)?.record.user.name === name;
}

/** Renames a player. Refuses a name that has the wrong length, is not allowed, or is taken. */
export function rename({ transaction, id, record }: Player, name: string): void {
  if (!fitsName(name)) refuse(MSG_ERROR_CODE.eEC_Rename_SizeError);
  if (!isNameAllowed(transaction, name)) refuse(MSG_ERROR_CODE.eEC_Rename_NameInvalid);
  if (isNameTaken(transaction, name)) refuse(MSG_ERROR_CODE.eEC_Rename_NameExist);
  transaction.put<NameOwner>(`name/${name}`, { player: id });
  record.user.name = name;
}

export const user: Feature = {
  signIn(player) {
    const { user } = player.record;
    player.send('s2c_player_attribute_notify', {
      name: user.name,
      figure_url: user.avatar,
      lv: user.lv,
      exp: user.exp,
      gold: user.gold,
      money: user.money,
      vitality: user.vitality,
      vitality_change_time: user.vitalityChangeTime,
      battlevalue: lineupPower(player.tables, player.record),
      allow_pvp: user.allowPK,
      vitality_buy_times: user.buyTimes,
      vitality_buy_time: user.buyTime,
      create_time: user.createTime,
      rename_count: user.renames,
    });
  },

  upgrades: {
    'experience ends with the bar of the highest level': {
      player({ record: { user }, tables }) {
        user.exp = Math.min(user.exp, tables.lv.exp.get(user.lv) ?? user.exp);
      },
    },
  },

  requests: {
    c2s_player_rename_req(player, { name: typed = '' }) {
      const { user } = player.record;
      // Phone keyboards add a space after a suggested word.
      const name = typed.trim();
      const cost = renameCost(player.tables, user.renames);
      rename(player, name);
      if (cost) player.take([{ id: cost.id, amount: cost.number }]);
      user.renames++;
      return { name };
    },

    c2s_set_allow_pvp_request(player, { allow_pvp = 0 }) {
      if (allow_pvp > 1) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
      player.record.user.allowPK = allow_pvp;
    },
  },
};
