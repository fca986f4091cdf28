// What a frame of the open scene costs, against the same pictures making the same moves as bare sprites.
import { clock } from '../client/engine/core/clock.ts';
import { stage } from '../client/engine/display/stage.ts';
import { UIManager } from '../client/ui/UIManager.ts';
import { atMost, type Figure } from '../tools/figures.ts';
import { compare, withoutDrawing } from './browser-measurements.ts';
import { filmSprites } from './sprite-film.ts';

export const FRAME_MS = 1000 / 60;
/** Long enough to hold all that a scene does, such as several casts of a fight. */
const FILM_FRAMES = 1200;

/** With `keepSkeletons`, the skeletons move as such in the baseline too, and not as filmed pictures. */
export async function frameCost(
  name: string,
  drawFrame: () => void,
  { keepSkeletons = false, limit = 1.5 } = {},
): Promise<Figure[]> {
  drawFrame();
  muteSounds();
  const film = await withoutDrawing(() => filmSprites(drawFrame, FILM_FRAMES, keepSkeletons));
  const [ours] = await compare([drawFrame, film.play], FILM_FRAMES);
  return [
    `${name}: ${film.sprites} sprites`,
    atMost(`${name}, ${ours.ms.toFixed(3)} ms a frame`, ours.ratio, limit, 'times its bare sprites'),
  ];
}

/** Takes over the page's frames and measures the scene without its menus. `beforeFrame` may keep the scene moving. */
export function sceneCost(name: string, beforeFrame?: () => void): Promise<Figure[]> {
  window.requestAnimationFrame = () => 0;
  for (const layer of [UIManager.mainLayer, UIManager.menuLayer]) layer.visible = false;
  return frameCost(name, () => {
    beforeFrame?.();
    stage.frame(clock.now + FRAME_MS);
  });
}

/**
 * Sounds last their real time, but the frames run hundreds of times faster. Thousands would play at once, and the browser
 * would take far longer to start another than it does in the game.
 */
function muteSounds(): void {
  AudioContext.prototype.createBufferSource = () => ({ connect() {}, start() {}, stop() {} }) as never;
}
