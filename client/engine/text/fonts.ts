// The font registry. It emits 'change' when a font loads or changes, so that texts measure themselves again.
import { Emitter } from '../core/emitter.ts';
import type { BitmapFont } from './bitmap-font.ts';

class Fonts extends Emitter {
  /** Incremented on each change, so that texts off the stage notice it when they are next read. */
  version = 0;
  private family = 'sans-serif';
  private readonly drawn = new Map<string, BitmapFont>();

  /** The CSS family list for texts that name no font. */
  get defaultFamily(): string {
    return this.family;
  }
  set defaultFamily(family: string) {
    if (family === this.family) return;
    this.family = family;
    this.changed();
  }

  add(font: BitmapFont): void {
    this.drawn.set(font.name, font);
    this.changed();
  }

  find(name: string): BitmapFont | undefined {
    return this.drawn.get(name);
  }

  changed(): void {
    this.version++;
    this.emit('change');
  }
}

export const fonts = new Fonts();
