// The operator console of development mode. Features bring their own commands in `Feature.commands`; those here belong
// to no single feature.
import { MessageEventID } from '../../../common/enums/inbox.ts';
import { getSystemType } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { numberArg } from '../../core/command-args.ts';
import type { Command, Feature } from '../../core/feature.ts';
import { canBeOwned } from '../../core/player.ts';
import { EVERYONE, refuse } from '../../core/transaction.ts';
import { purchase } from '../recharge/index.ts';

/** The most that one command adds: enough for every test, and too little to keep the server busy for long. */
const MAX_PIECES = 200;
const MAX_ITEMS = 1_000_000_000;

const add: Command = (player, idArg, amountArg = '1') => {
  const [id, amount] = [numberArg(idArg), numberArg(amountArg)];
  const isPiece = ['EQUIPMENT', 'TALISMAN', 'PET', 'HERO'].includes(getSystemType(id) ?? '');
  const max = isPiece ? MAX_PIECES : MAX_ITEMS;
  if (!canBeOwned(player.tables, id) || amount < 1 || amount > max) refuse(MSG_ERROR_CODE.eEC_GM_ArgError);
  player.give([{ id, amount }]);
};

const recharge: Command = (player, payID, amount = '1') => purchase(player, numberArg(payID), numberArg(amount));

export const operator: Feature = {
  commands: {
    add_item: add,
    add_equip: add,
    add_hero: add,
    /** The words after the id are the notice's parameters. An announcement has only one, so its words stay together. */
    send_notify({ transaction }, id, ...words) {
      const prefab_id = numberArg(id);
      const content_param = prefab_id === MessageEventID.GM_NOTICE ? [words.join(' ')] : words;
      transaction.send(EVERYONE, 's2c_notice_notify', { data: { prefab_id, content_param } });
    },
  },

  requests: {
    c2s_gm_command_request(player, { name = '', arg = '' }) {
      const { controls, settings, commands } = player.transaction.game;
      // Test purchases arrive as the `recharge` command, the only one that is open outside development mode.
      const isPurchase = name === 'recharge';
      if (isPurchase && !settings.testPurchases) refuse(MSG_ERROR_CODE.eEC_Shop_OffShelf);
      const command = isPurchase ? recharge : controls && commands.get(name);
      if (!command) refuse(MSG_ERROR_CODE.eEC_GM_NameError);
      command(player, ...arg.split(' ').filter(word => word !== ''));
      return { name };
    },
  },
};
