/*
 * Describes the states in which the two assistant screens are shown in the gallery, with the steps
 * that lead to them.
 */
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';

/**
 * Requests a site for each hero without counting the open ones.
 */
const fillSites: Step = () => {
  const formation = GameData.BattleArrayProxy.getBattleArray();
  for (const { id } of GameData.RoleProxy.heroInfos) formation.requestAssistantHero(id);
};

const unlockFirstLevel: Step = async ({ tap, wait }) => {
  // btn_unlock appears only when no level costs are left, so raising comes first.
  await tap('ResonateView', 'btn_lv_up');
  await wait(2000);
  await tap('ResonateView', 'btn_unlock');
};

export const gallery: Gallery = {
  player: { lv: 75, heroes: 40 },
  screens: {
    ResonateView: [{ name: 'empty' }, { before: fillSites, act: unlockFirstLevel, waitMs: 2500 }],
    AssistantView: [{}, { name: 'beginner', player: { lv: 40, heroes: 30 } }],
  },
};
