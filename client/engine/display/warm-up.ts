import { ColorMatrixFilter, Container, Graphics, RenderTexture, Sprite, Texture } from 'pixi.js';
import { stage } from './stage.ts';

/**
 * Draws a clip, a mask and the grey filter once, off screen. The first use of each compiles a shader, which would
 * otherwise stall the first screen that shows one.
 */
export function warmUpEffects(): void {
  const scene = new Container();
  const addSprite = () => scene.addChild(new Sprite(Texture.WHITE));
  addSprite().mask = scene.addChild(new Graphics().rect(0, 0, 1, 1).fill(0xffffff));
  addSprite().setMask({ mask: addSprite(), channel: 'alpha' });
  addSprite().filters = [new ColorMatrixFilter()];
  const target = RenderTexture.create({ width: 4, height: 4 });
  stage.renderer.render({ container: scene, target });
  scene.destroy({ children: true });
  target.destroy(true);
}
