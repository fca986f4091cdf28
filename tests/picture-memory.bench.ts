// How much memory the pictures take on a phone, as textures and decoded images. Phones with little reload the page.
import { atMost, type Figure } from '../tools/figures.ts';
import { GalleryRunner } from './gallery/runner.ts';

const PHONE = { width: 390, height: 844, deviceScaleFactor: 3 };
const HOME_LIMIT_MB = 150;
const FIGHT_LIMIT_MB = 300;

export default async function measure(): Promise<Figure[]> {
  const runner = await GalleryRunner.start('--js-flags=--expose-gc');
  try {
    const { sessions } = await runner.plan(['BattleFieldView']);
    const { home, fight } = await runner.withPage(PHONE, page =>
      page.evaluate(session => gallery.pictureMemory(session), sessions[0]!),
    );
    return [
      atMost('pictures at home', home, HOME_LIMIT_MB, 'MB'),
      atMost('pictures in a fight', fight, FIGHT_LIMIT_MB, 'MB'),
    ];
  } finally {
    await runner.close();
  }
}
