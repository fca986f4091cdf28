// Which fonts there are, and what hears when one comes or changes: texts then measure themselves anew.
import { Emitter } from '../core/emitter.ts';
import type { BitmapFont } from './bitmap-font.ts';

class Fonts extends Emitter {
  /** Raised with each change, so that texts off the stage notice it when they are next read. */
  version = 0;
  private family = 'sans-serif';
  private readonly drawn = new Map<string, BitmapFont>();

  /** What texts are written in that name no font. It may list several, the later for what the earlier lack. */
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
