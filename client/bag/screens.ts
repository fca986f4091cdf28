import '../ui/UIManager.ts';

declare module '../ui/UIManager.ts' {
  interface Screens {
    /** Where gold is to be had. */
    GoldLessView: object;
    GetItemTipView: { itemID: number };
  }
}
