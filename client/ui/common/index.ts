// Registers the screens that all features share: alerts, toasts, tooltips, overlays and celebrations.
import type { Feature } from '../../app/feature.ts';
import { AdaptorView } from './AdaptorView.ts';
import { AlertView } from './AlertView.ts';
import { CriticalAnimationView } from './CriticalAnimationView.ts';
import { SwitchSceneLoadingView, SwitchSceneView } from './Curtains.ts';
import { CollectGoldView, SplashView } from './coins.ts';
import { ExitTipView } from './ExitTipView.ts';
import { HelpTipView } from './HelpTipView.ts';
import { LoadingMiniView, SimpleLoadingView } from './LoadingOverlays.ts';
import { LoadingViewMediator } from './LoadingViewMediator.ts';
import { PlayerLevelUpView } from './PlayerLevelUpView.ts';
import { RewardPreviewView } from './RewardPreviewView.ts';
import { TipView, TipViewMediator } from './TipView.ts';
import { ToastPlayerPropertyView, ToastPropertyView, ToastView } from './Toasts.ts';
import { UpgradeSuccessView } from './UpgradeSuccessView.ts';

/** Overlays open without an effect or a loading screen, and keep their files loaded. */
const overlay = { layer: 'loadingLayer', effect: 'static', loading: 'none', keepsResources: true } as const;
/** Views that their creator opens directly, without notifications or an input lock. */
const unmanaged = { mediator: null, ignoreViewEvent: true } as const;

/**
 * An entry that names no layer gets the default of the registration: `RewardPreviewView` opens on
 * `secondLayer`. `SplashView` and `CollectGoldView` name none either, but they can be made
 * directly and then play on `toastLayer`. They have no mediator, yet do not set `ignoreViewEvent`,
 * so `unmanaged` is no drop-in replacement for their settings. A key written after a spread wins
 * over the same key inside it, so an exception to `overlay` or `unmanaged` must follow the spread.
 * Through the `detour` of `SwitchSceneView`, scene changes requested while the clouds are still
 * closing share one curtain.
 */
export const common: Feature = {
  screens: [
    { view: AdaptorView, layer: 'adaptorLayer', effect: 'static' },
    { view: AlertView, layer: 'alertLayer' },
    { view: TipView, mediator: TipViewMediator, layer: 'tipLayer', effect: 'static', ignoreViewEvent: true },
    { view: HelpTipView, layer: 'alertLayer', sound: true },
    { view: SimpleLoadingView, ...overlay },
    { view: LoadingMiniView, mediator: LoadingViewMediator, ...overlay },
    { view: SwitchSceneLoadingView, ...overlay },
    { view: SwitchSceneView, ...overlay, detour: SwitchSceneView.join },
    { view: ExitTipView, effect: 'static' },
    { view: CriticalAnimationView, layer: 'toastLayer', effect: 'static', ignoreViewEvent: true },
    { view: UpgradeSuccessView, layer: 'toastLayer', effect: 'static' },
    { view: RewardPreviewView, sound: true },
    { view: ToastView, ...unmanaged },
    { view: ToastPropertyView, ...unmanaged, effect: 'fade' },
    { view: ToastPlayerPropertyView, ...unmanaged },
    { view: PlayerLevelUpView, ...unmanaged, effect: 'static' },
    { view: SplashView, mediator: null, effect: 'static' },
    { view: CollectGoldView, mediator: null, effect: 'static' },
  ],
};
