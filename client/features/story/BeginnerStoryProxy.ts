import { GameData } from '../../app/GameData.ts';
import type { MovieClip } from '../../engine/anim/movie-clip.ts';
import { BaseProxy } from '../../facade/facade.ts';

/** The captions of the opening story. */
export class BeginnerStoryProxy extends BaseProxy {
  static override readonly NAME = 'BeginnerStoryProxy';

  /** Each caption with the frame of the film at which it appears. */
  get story(): [frame: number, caption: string][] {
    return [...GameData.tables.source_text.story];
  }

  /** Makes the film emit 'label' with each caption at its frame. */
  initLabelEvent(movie: MovieClip): void {
    for (const [frame, caption] of this.story) movie.addLabel(caption, frame);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    BeginnerStoryProxy: BeginnerStoryProxy;
  }
}
