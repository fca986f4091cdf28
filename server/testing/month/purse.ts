// Watches what the scripted player earns and spends, to tell which resources pile up because he has no use for them.
import { getSystemType, SystemID } from '../../../common/ids.ts';
import { breakCost, levelCost, starCost } from '../../../common/rules/hero-growth.ts';
import { sumItems } from '../../../common/rules/items.ts';
import type { PlayerState } from '../../../common/rules/player.ts';
import { Pool } from '../../../common/rules/recruit.ts';
import { treasureLevelCost, treasureStepCost, treasureTable } from '../../../common/rules/treasure.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { teamOf } from './heroes.ts';
import type { ScriptedPlayer } from './scripted-player.ts';
import { wornTreasures } from './treasures.ts';

const { GOLD, MONEY, FamilyContribution } = SystemID;

const stocksOf = ({ user, activeDegree, items }: PlayerState): ReadonlyMap<number, number> =>
  new Map([[GOLD, user.gold], [MONEY, user.money], [FamilyContribution, activeDegree], ...items]);

export class Purse {
  stocks: ReadonlyMap<number, number> = new Map();
  /** By item id, all that ever came in. */
  readonly income = new Map<number, number>();

  update(state: PlayerState): void {
    const before = this.stocks;
    this.stocks = stocksOf(state);
    for (const [id, stock] of this.stocks) {
      const gain = Math.max(0, stock - (before.get(id) ?? 0));
      this.income.set(id, (this.income.get(id) ?? 0) + gain);
    }
  }
}

/** What the player may be saving for: a ten-draw, the goods of the shops, and the next growth of the whole team. */
function wishes(player: ScriptedPlayer): ItemInfo[] {
  const { hero_shop, equip_shop, magic_equip_shop, pet_equip_shop, family_shop, recruit, shop, adventure } =
    player.tables;
  const [cards] = recruit.recruits.get(Pool.Ocean)!.cost1Item;
  const card = [...shop.goods.values()].find(({ itemID }) => itemID === cards!.id)!;
  const heroes = teamOf(player).flatMap(hero => [
    levelCost(player.tables, hero.lv),
    starCost(player.tables, hero),
    breakCost(player.tables, hero),
  ]);
  const worn = [...wornTreasures(player, 'talismans'), ...wornTreasures(player, 'pets')];
  const treasures = worn.flatMap(treasure => {
    const table = treasureTable(player.tables, treasure.tplId);
    const { quality } = table.templates.get(treasure.tplId)!;
    return [treasureLevelCost(table, quality, treasure.lv), treasureStepCost(table, treasure)];
  });
  return [
    { id: MONEY, amount: card.emoney * cards!.amount },
    ...adventure.cost,
    ...[hero_shop, equip_shop, magic_equip_shop, pet_equip_shop].flatMap(({ goods }) =>
      Array.from(goods.values(), ({ costID, costNumber }) => ({ id: costID, amount: costNumber })),
    ),
    ...Array.from(family_shop.fixed.values(), ({ costNumber }) => ({ id: FamilyContribution, amount: costNumber })),
    ...sumItems(...heroes, ...treasures),
  ];
}

/** Copies of talismans and pets, and the souls of heroes, are collected, not spent day by day. */
const isResource = (id: number) => ['ATTRIBUTE', 'PROP', 'MATERIAL'].includes(getSystemType(id)!);

/** Every resource that the player spends, with the income of a day, and the most that he may be saving for. */
export function resources(player: ScriptedPlayer, incomeBefore: ReadonlyMap<number, number>, days: number) {
  const { income } = player.purse;
  const dearest = new Map<number, number>();
  for (const { id, amount } of wishes(player)) dearest.set(id, Math.max(amount, dearest.get(id) ?? 0));
  return [...dearest]
    .filter(([id]) => isResource(id))
    .map(([id, price]) => ({
      id,
      name: player.tables.items.items.get(id)!.name,
      perDay: Math.round(((income.get(id) ?? 0) - (incomeBefore.get(id) ?? 0)) / days),
      price,
    }));
}
