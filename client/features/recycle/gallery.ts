import { RecycleType } from '../../../common/enums/recycle.ts';
import type { Gallery } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';

type View = 'RecycleHeroView' | 'RecycleEquipView' | 'RecycleMagicEquipView' | 'RecyclePetView';
type Tools = { tap(view: View, control: string): Promise<unknown> };

const filled = (view: View) =>
  ({ name: 'filled', tabs: false, act: ({ tap }: Tools) => tap(view, 'btn_auto') }) as const;

const chosen = (view: View, viewType: RecycleType) =>
  ({
    name: 'chosen',
    tabs: false,
    params: { viewType },
    before: raiseSpares,
    act: ({ tap }: Tools) => tap(view, 'list_candidates[0]'),
  }) as const;

/** Raises the idle heroes, talismans and pets in the client's models only, so that the rebirth tabs list them. */
function raiseSpares(): void {
  const { RoleProxy, TalismanProxy, PetProxy } = GameData;
  for (const { id } of RoleProxy.heroInfos) RoleProxy.updateHero({ id, lev: 10, star: 2 });
  for (const treasure of [...TalismanProxy.talismanInfoDic.values(), ...PetProxy.petInfoDic.values()]) {
    Object.assign(treasure, { lv: 12, step: 5 });
  }
}

export const gallery: Gallery = {
  async setUp({ give }) {
    for (const id of [640001, 640002, 640003, 642001]) await give(id, 12);
  },
  screens: {
    RecycleEntranceView: {},
    RecycleHeroView: [{}, filled('RecycleHeroView'), chosen('RecycleHeroView', RecycleType.HeroReborn)],
    RecycleEquipView: filled('RecycleEquipView'),
    RecycleMagicEquipView: [
      filled('RecycleMagicEquipView'),
      chosen('RecycleMagicEquipView', RecycleType.MagicEquipReborn),
    ],
    RecyclePetView: [filled('RecyclePetView'), chosen('RecyclePetView', RecycleType.PetReborn)],
    RecycleRewardView: {
      params() {
        const type = RecycleType.EquipResolve;
        const best = GameData.RecycleProxy.getCandidates(type).slice(-5);
        return { type, items: best.map(({ id }) => id) };
      },
    },
  },
};
