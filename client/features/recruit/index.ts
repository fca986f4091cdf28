// Recruiting: the three parks and the limited draw.
import type { Feature } from '../../app/feature.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { commands } from './commands.ts';
import { DrawProxy } from './DrawProxy.ts';
import { DrawSuccessView } from './DrawSuccessView.ts';
import { DrawView, DrawViewMediator } from './DrawView.ts';
import { LimitDrawPreviewView } from './LimitDrawPreviewView.ts';
import { LimitDrawProxy } from './LimitDrawProxy.ts';
import { LimitDrawRewardView, LimitDrawRewardViewMediator } from './LimitDrawRewardView.ts';
import { LimitDrawView, LimitDrawViewMediator } from './LimitDrawView.ts';

const { portraitAtlas, drawLightStartUPAni, drawHeroLightStartUPAni, boxCanRewardAni, limitDrawStartSwf } = ResManifest;
const fullScreen = { isFullScreen: true, effect: 'static' } as const;

export const recruit: Feature = {
  screens: [
    { view: DrawView, mediator: DrawViewMediator, ...fullScreen, resources: ['res/atlas/res/planetmap.atlas'] },
    {
      view: DrawSuccessView,
      effect: 'static',
      resources: [portraitAtlas, drawLightStartUPAni, drawHeroLightStartUPAni],
    },
    { view: LimitDrawView, mediator: LimitDrawViewMediator, ...fullScreen, resources: [boxCanRewardAni] },
    { view: LimitDrawPreviewView, sound: true },
    {
      view: LimitDrawRewardView,
      mediator: LimitDrawRewardViewMediator,
      layer: 'alertLayer',
      effect: 'static',
      resources: [limitDrawStartSwf.atlas],
    },
  ],
  proxies: [DrawProxy, LimitDrawProxy],
  commands,
};
