import '../ui/UIManager.ts';

declare module '../ui/UIManager.ts' {
  interface Screens {
    LoginView: object;
  }
}
