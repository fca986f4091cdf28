// The player's settings card, the service popup and the QR card.
import type { Feature } from '../../app/feature.ts';
import { QRCodeProfileView } from './QRCodeProfileView.ts';
import { ServiceView } from './ServiceView.ts';
import { SettingView, SettingViewMediator } from './SettingView.ts';

export const settings: Feature = {
  screens: [
    { view: SettingView, mediator: SettingViewMediator, sound: true },
    { view: ServiceView, sound: true },
    { view: QRCodeProfileView, sound: true },
  ],
};
