import '../../ui/UIManager.ts';

declare module '../../ui/UIManager.ts' {
  interface Screens {
    /** Any hero at its best, or with `Detail` the player's own as it is. */
    HeroPreviewView: { heroID: number; viewType?: 'Preview' | 'Detail' };
  }
}
