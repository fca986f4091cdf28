/*
 * Maps screen names to what it takes to show each one with sample data. An entry may give `params`
 * for opening the screen by name, or an `open` function that takes the route the game takes, such
 * as `showToast`. Screens that need no input have neither. Some entries add `waitMs`, from 100 for
 * the clouds to 2500 for the upgrade popup.
 */
import { SystemID } from '../../../common/ids.ts';
import type { Gallery } from '../../../tests/gallery/types.ts';
import { Point } from '../../engine/core/geometry.ts';
import { make } from '../../engine/layout/view.ts';
import { showGoldCollect, showGoldSplash, showPlayerLevelUp } from '../celebrations.ts';
import { UIManager } from '../UIManager.ts';
import { LoadingMiniView } from './LoadingOverlays.ts';
import { TipInfo } from './TipInfo.ts';

/**
 * The two tips build `params` in a function because `TipInfo` is given `UIManager.baseLayer`. A
 * plain object would read that layer while the module loads, and one `TipInfo` would serve every
 * opening.
 */
export const gallery: Gallery = {
  screens: {
    AlertView: { open: () => UIManager.showAlert('是否要退出游戏?', null, null, 2) },
    TipView: { params: () => ({ tipInfo: new TipInfo().initText(UIManager.baseLayer, '战斗力越高，猫越凶。', true) }) },
    HelpTipView: {
      params: () => ({ tipInfo: new TipInfo().initHelp(UIManager.baseLayer, '猫猫会累，累了就要睡觉。') }),
    },
    RewardPreviewView: {
      params: {
        rewards: [
          { id: SystemID.FOOD, amount: 20 },
          { id: SystemID.MONEY, amount: 50 },
        ],
      },
    },
    UpgradeSuccessView: { params: { id: 903001, oldValue: 3, newValue: 4 }, waitMs: 2500 },
    ExitTipView: {},
    CriticalAnimationView: { params: { criticalMul: 2 }, waitMs: 300 },
    SimpleLoadingView: {},
    // Opened by name it would close at once, having nothing to load.
    LoadingMiniView: { open: () => make(LoadingMiniView).open() },
    SwitchSceneView: { waitMs: 100 },
    SwitchSceneLoadingView: { waitMs: 400 },
    ToastView: { open: () => UIManager.showToast('猫粮不足'), waitMs: 500 },
    ToastPropertyView: { open: () => UIManager.showToastProperty(SystemID.GOLD, 500), waitMs: 400 },
    ToastPlayerPropertyView: { open: () => UIManager.showToastProperty(SystemID.GOLD, 120, true), waitMs: 400 },
    PlayerLevelUpView: { open: showPlayerLevelUp, waitMs: 900 },
    SplashView: { open: () => showGoldSplash(5000), waitMs: 400 },
    CollectGoldView: { open: () => showGoldCollect(200_000, new Point(600, 400)), waitMs: 400 },
    AdaptorView: {},
  },
};
