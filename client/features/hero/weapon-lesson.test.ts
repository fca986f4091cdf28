// Tests on which hero the hero screen opens for the tutorial's lesson on weapons, against the real server.
import { expect, test, vi } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { settled } from '../../../tests/game.ts';
import { useSignedInGame } from '../../../tests/signed-in-game.ts';
import { GameData } from '../../app/GameData.ts';
import { player } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { HeroDetailView } from './HeroDetailView.ts';
import { hero } from './index.ts';

const server = useSignedInGame('armed11');
const [OLD_HERO, BEST_HERO] = [901001, 902001];
const [FIRST_WEAPON, SECOND_WEAPON] = [500001, 500002];

test('it opens on a hero with a weapon, if possible one that can be stepped up', async () => {
  const { GuideProxy, HeroDetailProxy } = GameData;
  const give = async (...ids: number[]) => {
    await server().give(
      'armed11',
      ids.map(id => ({ id, amount: 1 })),
    );
    await settled();
  };
  const arm = async (hero_id: number, weapon: number) => {
    await give(weapon);
    const [equip] = [...player.equips.values()].filter(({ tplId, hero }) => tplId === weapon && !hero);
    SocketManager.sendMsg('c2s_equip_put_on_req', { hero_id, equip_id: equip!.id });
    await settled();
  };
  const openScreen = () => {
    HeroDetailProxy.detailHero = undefined;
    hero.screens!.find(({ view }) => view === HeroDetailView)!.prepare!();
    return HeroDetailProxy.detailHero!.id;
  };
  await server().give('armed11', [{ id: SystemID.LEVEL, amount: 10 }]);
  await give(BEST_HERO);
  const step = vi.spyOn(GuideProxy, 'currSubModule', 'get');
  step.mockReturnValue({ name: 'hero.weapon' } as typeof GuideProxy.currSubModule);

  expect(openScreen()).toBe(BEST_HERO);
  // The materials for the first step of a weapon are in every new bag; those for the second are not.
  await arm(BEST_HERO, SECOND_WEAPON);
  expect(openScreen()).toBe(BEST_HERO);
  await arm(OLD_HERO, FIRST_WEAPON);
  expect(openScreen()).toBe(OLD_HERO);
  step.mockReturnValue(undefined);
  expect(openScreen()).toBe(BEST_HERO);
});
