import { lineup } from '../../../common/rules/player.ts';
import type { Gallery, Tools } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { player } from '../../model/player.ts';

const leader = () => GameData.RoleProxy.getHero([...lineup(player).values()][0]!)!;

/** Shows the leader's talisman at another level and step, without telling the server. */
const growTalisman = (lv: number, step: number) => () =>
  Object.assign(player.talismans.get(leader().talismanID)!, { lv, step });

async function givePieces({ give }: Tools): Promise<void> {
  await give(620001, 7);
  await give(622002, 45);
  await give(631001, 20);
}

const talisman = () => ({ talismanID: leader().talismanID });
const pet = () => ({ petID: leader().petID });

export const gallery: Gallery = {
  player: { lv: 100 },
  screens: {
    TalismanView: [
      { before: growTalisman(12, 4), params: talisman },
      { name: 'at its best', before: growTalisman(50, 10), params: talisman },
    ],
    PetView: { params: pet },
    TalismanReplaceView: { params: () => ({ mode: 0, ...talisman() }) },
    PetReplaceView: { params: { mode: 1 } },
    TalismanListView: { before: givePieces },
    PetListView: {},
    BagTalismanTipView: [
      { params: () => ({ itemID: leader().talismanID }) },
      { name: 'piece', params: { itemID: 620001 } },
    ],
    BagPetTipView: { name: 'on sale', params: { itemID: 711001, type: 'PET' } },
    MagicEquipManualView: {},
    PetManualView: { tabs: false },
    MagicEquipPreviewView: { params: { talismanTplID: 702002 } },
    PetPreviewView: { params: { petTplID: 711001 } },
  },
};
