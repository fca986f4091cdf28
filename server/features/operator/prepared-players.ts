// Levels, heroes, gear and riches for the players that tests and the screen gallery ask for. Nothing here is random.
import { getSystemType, SystemID } from '../../../common/ids.ts';
import { betterEquips, betterTreasure, treasureSlot } from '../../../common/rules/equipment-best.ts';
import { maxHeroes, usablePositions } from '../../../common/rules/formation.ts';
import { BattleArrayType, lineup } from '../../../common/rules/player.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { isNameTaken, rename } from '../user/index.ts';

const RICHES = [
  { id: SystemID.GOLD, amount: 8_000_000 },
  { id: SystemID.MONEY, amount: 50_000 },
  { id: SystemID.FOOD, amount: 3_000_000 },
  { id: SystemID.SOUL, amount: 20_000 },
  { id: SystemID.HORN, amount: 20 },
  { id: SystemID.EQUIP_PIECE, amount: 20_000 },
  { id: SystemID.HERO_SOUL, amount: 20_000 },
  { id: SystemID.MAGIC_EQUIP_ESSENCE, amount: 20_000 },
  { id: SystemID.PET_ESSENCE, amount: 20_000 },
];
const MATERIALS_EACH = 500;

export const preparedPlayers: Feature = {
  prepare(player, { lv, heroes, gear, riches }) {
    player.record.user.lv = lv;
    giveName(player);
    giveHeroes(player, heroes);
    if (gear) giveGear(player);
    if (riches) giveRiches(player);
  },
};

function giveName(player: Player): void {
  let number = 1;
  while (isNameTaken(player.transaction, `橘猫队长${number}`)) number++;
  rename(player, `橘猫队长${number}`);
}

function giveHeroes(player: Player, count: number): void {
  const { record, tables, lv } = player;
  const all = [...tables.hero.information.values()];
  // One of each quality in turn, the best first, so that even a few heroes show every kind of frame.
  const byQuality = [3, 2, 1].map(quality => all.filter(hero => hero.quality === quality));
  const mixed = all.flatMap((_, index) => byQuality.flatMap(heroes => heroes[index] ?? []));
  for (const { id } of mixed)
    if (record.heroes.size < count && !record.heroes.has(id)) player.give([{ id, amount: 1 }]);

  const team = byQuality
    .flat()
    .filter(({ id }) => record.heroes.has(id))
    .slice(0, maxHeroes(tables, lv));
  const positions = usablePositions(tables);
  record.formations.set(BattleArrayType.Default, new Map(team.map(({ id }, index) => [positions[index]!, id])));
  for (const { id } of team) player.changeHero(id, { lv, star: Math.min(4, 1 + Math.floor(lv / 25)) });
}

function giveGear(player: Player): void {
  const { record, tables } = player;
  const quality = Math.min(4, 1 + Math.floor(player.lv / 20));
  const equips = [...tables.equipment_basics.templates.values()].filter(each => each.quality === quality && !each.star);
  const treasures = [...tables.magic_equip.templates.keys(), ...tables.pet_equip.templates.keys()];
  player.give([...equips.map(({ id }) => ({ id, amount: 3 })), ...treasures.map(id => ({ id, amount: 1 }))]);

  for (const hero of lineup(record).values()) {
    for (const { id } of betterEquips(tables, record, hero)) {
      player.changeEquip(id, { hero, lv: Math.floor(player.lv / 2) });
    }
    for (const kind of ['talismans', 'pets'] as const) {
      const treasure = betterTreasure(tables, record, kind, player.hero(hero));
      if (!treasure) continue;
      player.changeTreasure(kind, treasure.id, { hero });
      player.changeHero(hero, { [treasureSlot[kind]]: treasure.id });
    }
  }
}

function giveRiches(player: Player): void {
  const materials = [...player.tables.items.items.keys()].filter(id => getSystemType(id) === 'MATERIAL');
  player.give([...RICHES, ...materials.map(id => ({ id, amount: MATERIALS_EACH }))]);
}
