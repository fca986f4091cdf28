// What may be typed into the operator console of a game in development: a word, and numbers after it.
import { getSystemType, SystemID } from '../common/ids.ts';
import { MSG_ERROR_CODE } from '../common/result.ts';
import type { Tables } from '../common/tables.ts';
import type { Feature } from './core/feature.ts';
import type { Player } from './core/player.ts';
import { refuse } from './core/turn.ts';

/** Enough for every test, and too little to make the server busy for long. */
const MOST_PIECES = 200;
const MOST_ITEMS = 1_000_000_000;

function add(player: Player, id: number, amount: number): void {
  const isPiece = ['EQUIPMENT', 'TALISMAN', 'PET', 'HERO'].includes(getSystemType(id) ?? '');
  const most = isPiece ? MOST_PIECES : MOST_ITEMS;
  if (!exists(player.tables, id) || amount < 1 || amount > most) refuse(MSG_ERROR_CODE.eEC_GM_ArgError);
  player.give([{ id, amount }]);
}

function exists(tables: Tables, id: number): boolean {
  switch (getSystemType(id)) {
    case 'ATTRIBUTE':
      return id <= SystemID.FamilyContribution;
    case 'EQUIPMENT':
      return tables.equipment_basics.templates.has(id);
    case 'TALISMAN':
      return tables.magic_equip.templates.has(id);
    case 'PET':
      return tables.pet_equip.templates.has(id);
    case 'HERO':
      return tables.hero.information.has(id);
    default:
      return tables.items.items.has(id);
  }
}

const commands = new Map([
  ['add_item', add],
  ['add_equip', add],
  ['add_hero', add],
]);

export const operator: Feature = {
  requests: {
    c2s_gm_command_request(player, { name = '', arg = '' }) {
      const command = player.turn.game.controls && commands.get(name);
      if (!command) refuse(MSG_ERROR_CODE.eEC_GM_NameError);
      const [, id, amount] = /^(\d{1,10}) (\d{1,10})$/.exec(arg) ?? refuse(MSG_ERROR_CODE.eEC_GM_ArgError);
      command(player, Number(id), Number(amount));
      return { name };
    },
  },
};
