// Registers the device and platform services, and the statistics reports to the platform.

import { SystemID } from '../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../common/result.ts';
import type { Feature } from '../app/feature.ts';
import { GameData } from '../app/GameData.ts';
import { DeviceProxy } from './DeviceProxy.ts';
import { LocalProxy } from './LocalProxy.ts';
import { QuickProxy } from './QuickProxy.ts';
import { SDKProxy } from './SDKProxy.ts';
import { SoundProxy } from './SoundProxy.ts';

export const platform: Feature = {
  order: -100,
  services: [DeviceProxy, LocalProxy, SoundProxy, SDKProxy, QuickProxy],
};

/**
 * Screens missing from this table are not reported at all.
 */
const places: Readonly<Record<string, number>> = {
  HomeView: 101000,
  AdventureView: 106000,
  RaceView: 109000,
  DrawView: 110000,
  VisitView: 112000,
};
function track(screen: string, status: number): void {
  // An unlisted screen gives undefined and is skipped, so a new screen goes unreported until it
  // gets an id in the table. An id of 0 would be skipped too.
  const id = places[screen];
  if (id) GameData.SDKProxy.statEventTracking(id, status);
}

/** Statistics reports. They start last, so that the other features have handled each message first. */
export const reports: Feature = {
  order: 100,
  commands: {
    c2g_player_handshake_response({ result }) {
      if (result === MSG_ERROR_CODE.eEC_Sucess) GameData.SDKProxy.setShareHandler();
    },
    s2c_player_rename_ret({ result }) {
      if (result === MSG_ERROR_CODE.eEC_Sucess) GameData.SDKProxy.statUpdateRole();
    },
    // The message may leave out its value, which then counts as 0. Changes of other attributes
    // pass through here too and are ignored.
    s2c_update_player_attribute_notify({ type, value = 0 }) {
      if (type === SystemID.LEVEL) GameData.SDKProxy.statLevel(value);
    },
    // Opening sends status 0 and closing status 1, so one visit to HomeView reports 101000 twice,
    // first with 0 and then with 1.
    ON_VIEW_OPENED: ({ name }) => track(name, 0),
    ON_VIEW_CLOSED: ({ name }) => track(name, 1),
  },
};
