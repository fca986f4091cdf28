// The parameter types of screens that menus and routes already open, but that are not built yet. When you build one,
// move its entry next to the screen.
import type { BattleInfo } from '../../model/BattleInfo.ts';

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GrabbingBattleVictoryView: { battleInfo: BattleInfo };
    GrabbingMineView: object;
  }
}
