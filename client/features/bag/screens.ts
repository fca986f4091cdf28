import '../../ui/UIManager.ts';
import type { Shortage } from './ItemLessView.ts';

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GetItemTipView: { itemID: number };
    GoldLessView: object;
    ItemLessView: Shortage;
  }
}
