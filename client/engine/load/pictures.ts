// Loads textures. A picture has the same logical path whether it is a file of its own or part of an atlas.
import { Rectangle, Texture, type TextureSource } from 'pixi.js';
import { warnOnce } from '../core/log.ts';
import type { AtlasFile, AtlasFrame, AtlasPage } from './atlas-format.ts';
import { fetchFile } from './fetch-file.ts';
import { loader } from './loader.ts';
import { decode, type PictureOptions, PictureSource } from './picture-source.ts';

/** An atlas's textures by file name, in playing order. */
export type Atlas = ReadonlyMap<string, Texture>;

/** The textures of all loaded atlases, by logical path. */
const pieces = new Map<string, Texture>();

/** "res/atlas/res/home.atlas" holds the pictures of "res/home/". */
const folderOf = (atlas: string) => `${atlas.replace(/^res\/atlas\//, '').replace(/\.atlas$/, '')}/`;
const atlasOf = (picture: string) => `res/atlas/${picture.slice(0, picture.lastIndexOf('/'))}.atlas`;

/** Set by the game: which pictures are files of their own instead of parts of an atlas. */
export const singlePictures = {
  has: (_path: string) => true,
  /** The pixels per design px. Atlases store their own scale. */
  scaleOf: (_path: string) => 1,
};

export async function openImage(path: string, options?: PictureOptions): Promise<PictureSource> {
  const file = await fetchFile(path, 'blob');
  const bitmap = await decode(file);
  const source = new PictureSource(file, bitmap.width, bitmap.height, options);
  source.label = path;
  source.take(bitmap);
  return source;
}

async function openPage({ image, size }: AtlasPage, scale: number, mipmaps = false) {
  if (!size) return openImage(image, { resolution: scale, mipmaps });
  const options = { resolution: scale, mipmaps, isOnDemand: true };
  const source = new PictureSource(await fetchFile(image, 'blob'), ...size, options);
  source.label = image;
  return source;
}

function cut(source: TextureSource, scale: number, frame: AtlasFrame): Texture {
  const [x, y, width, height, offsetX = 0, offsetY = 0, sourceWidth = width, sourceHeight = height] = frame.map(
    px => px / scale,
  ) as unknown as AtlasFrame;
  return new Texture({
    source,
    frame: new Rectangle(x, y, width, height),
    orig: new Rectangle(0, 0, sourceWidth, sourceHeight),
    trim: frame.length > 4 ? new Rectangle(offsetX, offsetY, width, height) : undefined,
  });
}

export const sourceOf = (picture: Texture): PictureSource => picture.source as PictureSource;
export const sourcesOf = (atlas: Atlas): ReadonlySet<PictureSource> => new Set(Array.from(atlas.values(), sourceOf));

loader.define<Texture>('image', {
  extensions: ['png', 'jpg', 'jpeg', 'webp'],
  load: async path => new Texture({ source: await openImage(path, { resolution: singlePictures.scaleOf(path) }) }),
  release: texture => sourceOf(texture).release(),
});

loader.define<Atlas>('atlas', {
  extensions: ['atlas'],
  async load(path) {
    const file = JSON.parse(await fetchFile(path, 'text')) as AtlasFile;
    const folder = folderOf(path);
    const atlas = new Map<string, Texture>();
    const sources = await Promise.all(file.pages.map(page => openPage(page, file.scale, file.mipmaps)));
    for (const [i, page] of file.pages.entries()) {
      for (const [name, frame] of Object.entries(page.frames)) {
        const texture = cut(sources[i]!, file.scale, frame);
        atlas.set(name, texture);
        pieces.set(folder + name, texture);
      }
    }
    return atlas;
  },
  release(atlas, path) {
    for (const name of atlas.keys()) pieces.delete(folderOf(path) + name);
    for (const source of sourcesOf(atlas)) source.release();
  },
});

/** Whether a texture's file has been released. */
export const isReleased = (picture: Texture): boolean => sourceOf(picture).isReleased;

/** A picture's texture, if it is loaded. */
export const findPicture = (path: string): Texture | undefined => pieces.get(path) ?? loader.get<Texture>(path);

/** The file that holds a picture: its atlas when it belongs to one. */
export const fileOfPicture = (picture: string): string => (singlePictures.has(picture) ? picture : atlasOf(picture));

/** A picture's texture, loading its file or atlas if needed. With `isPatient`, it first waits for a lost connection. */
export async function loadPicture(path: string, isPatient = false): Promise<Texture | undefined> {
  const file = fileOfPicture(path);
  await loader.file(file, file === path ? 'image' : 'atlas', isPatient);
  const picture = findPicture(path);
  if (!picture) warnOnce(`no picture ${path}`);
  return picture;
}
