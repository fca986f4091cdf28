// A full bag must open about as quickly as a nearly empty one: its list builds only the rows that are seen.
import { GameData } from '../client/app/GameData.ts';
import { BagView } from '../client/features/bag/BagView.ts';
import { UIManager } from '../client/ui/UIManager.ts';
import { atMost, elapsedMs, type Figure, median } from '../tools/figures.ts';
import { startSimulatedGame } from './pages/simulated.ts';

const ROUNDS = 31;

export default async function measure(): Promise<Figure[]> {
  await startSimulatedGame();
  await new Promise(loaded => UIManager.checkResNoLoading(UIManager.getViewData('BagView')!.dependentRes, loaded));
  // The two sizes take turns, so that a busy machine slows both alike.
  const rounds = Array.from({ length: ROUNDS }, () => ({ few: openingMs(10), full: openingMs(200) }));
  const few = median(rounds.map(round => round.few));
  const full = median(rounds.map(round => round.full));
  return [
    `the bag opens in ${few.toFixed(1)} ms with 10 pieces, in ${full.toFixed(1)} ms with 200`,
    atMost('200 pieces against 10', full / few, 1.5, 'times'),
  ];
}

/** The script time to build the bag and fill its rows with so many pieces of equipment. */
function openingMs(pieces: number): number {
  const { EquipProxy, tables } = GameData;
  const templates = [...tables.equipment_basics.templates.keys()];
  EquipProxy.equipInfoDic.clear();
  for (let id = 1; id <= pieces; id++) {
    EquipProxy.updateEquip({ equip_id: id, item_id: templates[(id * 7) % templates.length], lv: id % 40 });
  }
  let bag!: BagView;
  const ms = elapsedMs(() => {
    bag = new BagView();
    bag.params = { viewType: 'Equip' };
    bag.ready();
    bag.open();
  });
  if (bag.list_bag.length !== pieces) throw new Error(`The bag lists ${bag.list_bag.length} of ${pieces} pieces.`);
  bag.destroy();
  return ms;
}
