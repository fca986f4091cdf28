// Registers the loaders of outline fonts (".ttf") and bitmap fonts (".fnt").
import { Rectangle, Texture } from 'pixi.js';
import { fetchFile } from '../load/fetch-file.ts';
import { loader } from '../load/loader.ts';
import { openImage } from '../load/pictures.ts';
import { BitmapFont, parseBitmapFont } from './bitmap-font.ts';
import { fonts } from './fonts.ts';

const nameOf = (path: string) => path.slice(path.lastIndexOf('/') + 1).split('.', 1)[0]!;

/** A bitmap font is registered under its file name, and stays usable even if its file is released. */
loader.define<BitmapFont>('fnt', {
  extensions: ['fnt'],
  async load(path) {
    const name = nameOf(path);
    const known = fonts.find(name);
    if (known) return known;
    const font = new BitmapFont(name, parseBitmapFont(await fetchFile(path, 'text')));
    const source = await openImage(path.slice(0, path.lastIndexOf('/') + 1) + font.file.page);
    font.page = new Texture({ source });
    for (const glyph of font.file.glyphs.values()) {
      glyph.picture = new Texture({ source, frame: new Rectangle(glyph.x, glyph.y, glyph.width, glyph.height) });
    }
    fonts.add(font);
    return font;
  },
});

/** An outline font is registered as the family with its file's name. */
loader.define<FontFace>('ttf', {
  extensions: ['ttf', 'otf', 'woff', 'woff2'],
  async load(path) {
    const face = new FontFace(nameOf(path), await fetchFile(path, 'arraybuffer'));
    document.fonts.add(await face.load());
    fonts.changed();
    return face;
  },
});
