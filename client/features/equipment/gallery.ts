import { heroEquips, masterBonus } from '../../../common/rules/equipment.ts';
import { lineup } from '../../../common/rules/player.ts';
import type { Gallery } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { player } from '../../model/player.ts';
import type { ForgeView } from './ForgeView.ts';

const leaderID = () => [...lineup(player).values()][0]!;
const weapon = () => heroEquips(player, leaderID()).sort((a, b) => a.tplId - b.tplId)[0]!;

function chooseLeader(): void {
  GameData.HeroDetailProxy.detailHero = GameData.RoleProxy.getHero(leaderID());
}

const ofWeapon = { before: chooseLeader, params: () => ({ equipID: weapon().id }) };

export const gallery: Gallery = {
  screens: {
    EquipView: [
      ofWeapon,
      {
        name: 'at its best',
        before() {
          chooseLeader();
          GameData.EquipProxy.updateEquip({ equip_id: 9000, item_id: 500015, lv: 100, hero_id: leaderID() });
        },
        params: { equipID: 9000 },
        player: { gear: false },
      },
      {
        ...ofWeapon,
        name: 'strike',
        async act({ find, wait }) {
          await wait(1000);
          find<ForgeView>('ForgeView').strike();
        },
        waitMs: 50,
      },
    ],
    EquipSuitView: [{ before: chooseLeader }, { name: 'nothing worn', before: chooseLeader, player: { gear: false } }],
    EquipSuitUpView: { params: () => ({ bonus: masterBonus(GameData.tables, leaderID(), 12)! }), waitMs: 700 },
    ReplaceEquipView: [
      { before: chooseLeader, params: () => ({ type: 0, equipID: weapon().id }) },
      { name: 'empty slot', before: chooseLeader, params: { type: 1 } },
    ],
    GetEquipView: [{}, { name: 'talisman', params: { viewType: 'Talisman' } }],
  },
};
