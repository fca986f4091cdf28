import '../../ui/UIManager.ts';

declare module '../../ui/UIManager.ts' {
  interface Screens {
    /** Where vitality is to be had. */
    VitalityLessView: { type?: boolean };
  }
}
