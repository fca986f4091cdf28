// How long the red dots and glow rings of the home and its menus take to compute, for a player who has everything.
import { PieceShopType } from '../../../common/enums/shop.ts';
import { next, open, settled, signIn } from '../../../tests/game.ts';
import { atMost, type Figure, medianMs } from '../../../tools/figures.ts';
import { GameData } from '../../app/GameData.ts';
import { features } from '../../features.ts';
import { player } from '../../model/player.ts';

const ACCOUNT = 'hoarder1';
const RUNS = 100;

/** In the order of the home's houses, the bottom menu, the more menu and the activity rows. Some are asked twice. */
const getters = [
  ...(['getActivityDungeon', 'getWork', 'getMenuMessage', 'getDraw', 'getRace', 'getAdventure', 'getFamily'] as const),
  ...(['getMenuBattleArray', 'getMenuHeroList', 'getTalismanPiece', 'getPetPiece'] as const),
  ...(['getMenuMessage', 'getFamilyApply', 'getTalismanPiece', 'getPetPiece'] as const),
  ...(['getActive', 'getDaily', 'getFortune', 'getPower', 'getLimitDrawReward', 'getTimeActivity'] as const),
  ...(['getServerOpenTargets', 'getFirstRecharge', 'getCollect'] as const),
];

function computeAll(): void {
  const { ReminderProxy } = GameData;
  for (const getter of getters) ReminderProxy[getter]();
  for (const type of Object.values(PieceShopType)) ReminderProxy.getShopFreeRefreshTimes(type);
}

/** What fills a bag, in equal shares of all templates. */
function filling(templates: ReadonlyMap<number, unknown>, room: number) {
  const ids = [...templates.keys()];
  return Array.from({ length: room }, (_, index) => ({ id: ids[index % ids.length]!, amount: 1 }));
}

export default async function measure(): Promise<Figure[]> {
  const server = await open(features);
  try {
    await server.createPlayer(ACCOUNT, { lv: 80, heroes: 90, family: 'member' });
    const complete = next('s2c_player_login_complete_notify');
    await signIn(ACCOUNT, { password: ACCOUNT });
    await complete;
    const { items, equipment_basics, magic_equip, pet_equip } = GameData.tables;
    const { equipMax, talismanMax, petMax } = items.bag_limit;
    await server.give(ACCOUNT, [
      ...filling(equipment_basics.templates, equipMax - player.equips.size),
      ...filling(magic_equip.templates, talismanMax - player.talismans.size),
      ...filling(pet_equip.templates, petMax - player.pets.size),
    ]);
    await settled();
    const roundMs = medianMs(() => {
      for (let run = 0; run < RUNS; run++) computeAll();
    });
    const pieces = player.equips.size + player.talismans.size + player.pets.size;
    return [
      atMost(`all red dots, with ${player.heroes.size} heroes and ${pieces} pieces of gear`, roundMs / RUNS, 2, 'ms'),
    ];
  } finally {
    await server.close();
  }
}
