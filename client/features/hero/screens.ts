import '../../ui/UIManager.ts';

declare module '../../ui/UIManager.ts' {
  interface Screens {
    /** Shows any hero at its maximum or, with 'Detail', the player's own hero as it is. */
    HeroPreviewView: { heroID: number; viewType?: 'Preview' | 'Detail' };
  }
}
