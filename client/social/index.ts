/*
 * Bundles screens, proxies and server message handlers into one feature that is registered as a
 * whole. The handlers in `commands` write what the server reports into the two proxies listed
 * here. Three of the screens can be diverted by a detour into the welfare hub, each tied to its
 * own GameTool switch. The switches are passed as functions, so their values are read when the
 * detour asks and not when this module loads.
 */
import type { Feature } from '../app/feature.ts';
import { GameTool } from '../app/GameTool.ts';
import { inWelfareHub } from '../ui/hubs.ts';
import { ActivationCodeView, ActivationCodeViewMediator } from './ActivationCodeView.ts';
import { CollectProxy } from './CollectProxy.ts';
import { CollectView } from './CollectView.ts';
import { commands } from './commands.ts';
import { InviteFriendView, InviteFriendViewMediator } from './InviteFriendView.ts';
import { InviteProxy } from './InviteProxy.ts';
import { QRCodeProfileView } from './QRCodeProfileView.ts';
import { ServiceView } from './ServiceView.ts';
import { SettingView, SettingViewMediator } from './SettingView.ts';
import { ShareView } from './ShareView.ts';

/**
 * Shared by the three screens that have a detour.
 */
const page = { layer: 'activityLayer', effect: 'static' } as const;

/** The player's own card, and presents for those who tell others of the game. */
export const social: Feature = {
  screens: [
    { view: SettingView, mediator: SettingViewMediator, sound: true },
    { view: ServiceView, sound: true },
    { view: QRCodeProfileView, sound: true },
    { view: ShareView, effect: 'static', isFullScreen: true },
    {
      view: ActivationCodeView,
      mediator: ActivationCodeViewMediator,
      ...page,
      detour: inWelfareHub(() => GameTool.EnableActivation),
    },
    { view: CollectView, sound: true, ...page, detour: inWelfareHub(() => GameTool.EnableFavorite) },
    {
      view: InviteFriendView,
      mediator: InviteFriendViewMediator,
      ...page,
      detour: inWelfareHub(() => GameTool.EnablePlatformFriend),
    },
  ],
  proxies: [CollectProxy, InviteProxy],
  commands,
};
