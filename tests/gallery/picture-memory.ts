// The picture memory benchmark's half inside the page: how much the pictures take at home and in a fight.
import type { TextureSource } from 'pixi.js';
import { stage } from '../../client/engine/display/stage.ts';
import { BYTES_PER_PIXEL, collectGarbage } from '../browser-measurements.ts';
import { wait } from './frames.ts';
import type { Session } from './types.ts';
import { beginSession, isShown, openScreen } from './visits.ts';

/** Longer than the files of the sign-in and loading screens are kept. */
const RELEASE_MS = 40_000;
/** Mipmaps add a quarter, a sixteenth and so on. */
const MIPMAP_FACTOR = 4 / 3;

/** All images that have been decoded. One that is closed has no width. */
const images: WeakRef<ImageBitmap>[] = [];
const decode = createImageBitmap;
globalThis.createImageBitmap = (async (file: Blob, options: ImageBitmapOptions) => {
  const image = await decode(file, options);
  images.push(new WeakRef(image));
  return image;
}) as typeof decode;

async function megabytes(): Promise<number> {
  await probe.drawPictures();
  collectGarbage();
  const { managedTextures } = stage.renderer.texture as unknown as {
    managedTextures: readonly (TextureSource | null)[];
  };
  let pixels = 0;
  for (const source of managedTextures)
    if (source) pixels += source.pixelWidth * source.pixelHeight * (source.mipLevelCount > 1 ? MIPMAP_FACTOR : 1);
  for (const image of images) pixels += (image.deref()?.width ?? 0) * (image.deref()?.height ?? 0);
  return (pixels * BYTES_PER_PIXEL) / 1e6;
}

/** `session` has a visit to a fight. */
export async function pictureMemory(session: Session): Promise<{ home: number; fight: number }> {
  const [fight] = await beginSession(session);
  await wait(RELEASE_MS);
  const home = await megabytes();
  await openScreen(fight!);
  let most = 0;
  while (isShown('BattleFieldView') && !isShown('BattleVictoryView') && !isShown('BattleDefeatView')) {
    most = Math.max(most, await megabytes());
    await wait(1000);
  }
  return { home, fight: most };
}
