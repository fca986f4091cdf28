import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { fitsIntoBag } from '../../../common/rules/bag.ts';
import { sumItems } from '../../../common/rules/items.ts';
import { GetType, type ItemTemplateInfo } from '../../../common/tables/items.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import type { Dice } from '../../core/dice.ts';
import type { Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';

/** Opens `count` packs or boxes and returns what was in them. If it doesn't all fit into the bag, none is opened. */
export function useItem(player: Player, id: number, count: number): ItemInfo[] {
  const { tables, record } = player;
  const item = tables.items.items.get(id) ?? refuse(MSG_ERROR_CODE.eEC_Item_ConfigNotFound);
  if (item.type === 0) refuse(MSG_ERROR_CODE.eEC_Item_TypeNotFound);
  if (count === 0) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
  player.take([{ id, amount: count }]);
  const rewards = contents(item, count, player.dice(`box ${id}`));
  if (!fitsIntoBag(tables, record, rewards)) refuse(MSG_ERROR_CODE.eEC_PackageFull);
  player.checkRoom(rewards).give(rewards);
  return rewards;
}

/** A pack gives all that it lists; each box draws one entry anew. */
function contents({ getType, reward }: ItemTemplateInfo, count: number, dice: Dice): ItemInfo[] {
  if (getType === GetType.All) return sumItems(reward.map(({ id, amount }) => ({ id, amount: amount * count })));
  return sumItems(Array.from({ length: count }, () => dice.draw(reward)));
}
