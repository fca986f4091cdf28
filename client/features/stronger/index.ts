// The become-stronger guide.
import type { Feature } from '../../app/feature.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { StrongerProxy } from './StrongerProxy.ts';
import { StrongerView } from './StrongerView.ts';

export const stronger: Feature = {
  proxies: [StrongerProxy],
  screens: [{ view: StrongerView, prepare: () => UIManager.closeLayer(UIManager.secondLayer) }],
};
