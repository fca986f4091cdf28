// The scripted player takes every free draw, and saves his park cards and diamonds for the ten-draw.
import { SystemID } from '../../../common/ids.ts';
import { itemCount, shortItem } from '../../../common/rules/items.ts';
import { freeDrawWait, Pool } from '../../../common/rules/recruit.ts';
import { DAY } from '../../../common/time.ts';
import type { ScriptedPlayer } from './scripted-player.ts';

export async function recruitHeroes(player: ScriptedPlayer): Promise<void> {
  const { openLv, recruits } = player.tables.recruit;
  if (player.lv < openLv) return;
  await player.askUntilRefused('c2s_draw_req', { type: Pool.Clowns });

  // A paid draw in the forest would take the cards that the ten-draw needs.
  const forest = recruits.get(Pool.Forest)!;
  const last = player.last('s2c_sync_draw_info')!.free_time.find(({ type }) => type === Pool.Forest)!;
  const isFree = freeDrawWait(forest, { time: Number(last.pre_time), count: last.free_count ?? 0 }, player.now) <= 0;
  if (isFree || !shortItem(player.state, forest.replaceItem)) await player.ask('c2s_draw_req', { type: Pool.Forest });

  await buyMissingCards(player);
  await player.askUntilRefused('c2s_draw_req', { type: Pool.Ocean });
}

async function buyMissingCards(player: ScriptedPlayer): Promise<void> {
  const { tables, state } = player;
  const missing = shortItem(state, tables.recruit.recruits.get(Pool.Ocean)!.cost1Item);
  if (!missing) return;
  const goods = [...tables.shop.goods.values()].find(({ itemID }) => itemID === missing.id)!;
  if (itemCount(state, SystemID.MONEY) < goods.emoney * missing.amount) return;
  await player.ask('c2s_shop_buy_goods_request', { goods_id: goods.shopID, goods_num: missing.amount });
}

export async function takeFreeLimitedDraw(player: ScriptedPlayer): Promise<void> {
  const { openLv, time: days } = player.tables.limit_recruit;
  const lastFree = Number(player.last('s2c_sync_ssr_draw_info')!.last_free_time ?? 0);
  if (player.lv >= openLv && player.now >= lastFree + days * DAY) await player.ask('c2s_ssr_draw_req', { index: 0 });
}
