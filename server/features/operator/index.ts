// What may be typed into the operator console of a game in development: a word, and numbers after it.
import { getSystemType } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { itemTemplate } from '../../../common/rules/items.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { EVERYONE, refuse } from '../../core/transaction.ts';
import { duel, guard } from '../battle/commands.ts';
import { sendMail } from '../inbox/mail.ts';
import { purchase } from '../recharge/index.ts';
import { simulatedPlayers } from '../simulated/index.ts';
import { employ } from '../work/index.ts';

/** Enough for every test, and too little to make the server busy for long. */
const MOST_PIECES = 200;
const MOST_ITEMS = 1_000_000_000;

function add(player: Player, id: number, amount: number): void {
  const isPiece = ['EQUIPMENT', 'TALISMAN', 'PET', 'HERO'].includes(getSystemType(id) ?? '');
  const most = isPiece ? MOST_PIECES : MOST_ITEMS;
  const canBeOwned = getSystemType(id) !== 'MONSTER' && itemTemplate(player.tables, id) !== undefined;
  if (!canBeOwned || amount < 1 || amount > most) refuse(MSG_ERROR_CODE.eEC_GM_ArgError);
  player.give([{ id, amount }]);
}

const OPERATOR_MAIL = 6002;

function sendItem(player: Player, id: number, amount: number): void {
  const template = itemTemplate(player.tables, id) ?? refuse(MSG_ERROR_CODE.eEC_GM_ArgError);
  const params = [template.name];
  sendMail(player, { event: OPERATOR_MAIL, titleParams: params, params, items: [{ id, amount }] });
}

const neighbour = ({ transaction }: Player, number: number): Player =>
  transaction.player(simulatedPlayers[number - 1] ?? 0) ?? refuse(MSG_ERROR_CODE.eEC_GM_ArgError);

const commands = new Map<string, (player: Player, id: number, amount: number) => void>([
  ['add_item', add],
  ['add_equip', add],
  ['add_hero', add],
  // Neighbours go by their numbers, from 1.
  ['employ', (player, number) => employ(player, neighbour(player, number))],
  ['serve', (player, number) => employ(neighbour(player, number), player)],
  ['duel', (player, number) => duel(player, neighbour(player, number))],
  ['guard', guard],
  ['send_mail', sendItem],
  [
    'send_notify',
    ({ transaction }, prefab_id) => transaction.send(EVERYONE, 's2c_notice_notify', { data: { prefab_id } }),
  ],
]);

export const operator: Feature = {
  requests: {
    c2s_gm_command_request(player, { name = '', arg = '' }) {
      const { controls, settings } = player.transaction.game;
      // The one command for everybody: where no money can be taken, purchases come this way.
      const isPurchase = name === 'recharge' && settings.testPurchases;
      const command = isPurchase ? purchase : controls && commands.get(name);
      if (!command) refuse(MSG_ERROR_CODE.eEC_GM_NameError);
      if (!/^\d{1,10}( \d{1,10})?$/.test(arg)) refuse(MSG_ERROR_CODE.eEC_GM_ArgError);
      const [id = 0, amount = 1] = arg.split(' ').map(Number);
      command(player, id, amount);
      return { name };
    },
  },
};
