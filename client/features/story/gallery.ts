import { GuideId } from '../../../common/enums/guide.ts';
import type { Gallery, Visit } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import type { BeginnerStoryView } from './BeginnerStoryView.ts';

/** The film a moment after the caption at `index` has appeared. */
const scene = (name: string, index: number): Visit => ({
  name,
  // The gallery's player has seen the story, so its module is made the current one again.
  before() {
    const { GuideProxy } = GameData;
    GuideProxy.currGuideModule = Object.assign(GuideProxy.getGuideModule(GuideId.Story)!, { subID: 1 });
  },
  async act({ find, until }) {
    const movie = find<BeginnerStoryView>('BeginnerStoryView').movie!;
    // While the module is unfinished, the tutorial would reopen the screen whenever the gallery closes it.
    GameData.GuideProxy.currGuideModule!.subID++;
    await until(() => movie.isLoaded);
    movie.play(GameData.BeginnerStoryProxy.story[index]![0] - 1);
  },
  waitMs: 2800,
});

export const gallery: Gallery = {
  screens: { BeginnerStoryView: [scene('meadow', 1), scene('demon', 3), scene('lamps', 8), scene('captain', 10)] },
};
