// The launch parameters: the page URL's query, or those that a platform's runtime passes.

import { GameTool, SDKType } from '../app/GameTool.ts';
import { SocketManager } from '../net/SocketManager.ts';

type Params = Readonly<Record<string, string>>;

declare global {
  /** The launch information that the Wanyiwan runtime provides; undefined elsewhere. */
  var GameStatusInfo: { gameParam?: string; gameVersion?: string; platform?: string } | undefined;
}

export function readLaunchParams(): Params {
  const query = () => Object.fromEntries(new URLSearchParams(globalThis.location?.search));
  switch (GameTool.SDK_TYPE) {
    case SDKType.None:
    case SDKType.Wanba:
      return query();
    case SDKType.Wanyiwan:
      if (!globalThis.GameStatusInfo) return query();
      return parseRecord(globalThis.GameStatusInfo.gameParam, 'GameStatusInfo.gameParam error') as Params;
    default:
      return {};
  }
}

function parseRecord(text = '{}', complaint = 'launch parameter error'): Readonly<Record<string, unknown>> {
  try {
    return Object(JSON.parse(text)) as Record<string, unknown>;
  } catch {
    GameTool.log(complaint, text);
    return {};
  }
}

/** Anybody can write a link, so it may set only switches that cannot harm the player. */
const LINK_SWITCHES = [
  'EnableRecharge',
  'EnableLimitActivity',
  'EnableFavorite',
  'EnablePlatformFriend',
  'EnableShare',
  'EnableActivation',
  'EnableTmpDailyGift',
  'EnableSkeleton',
  'EnableRingEffect',
  'EnableGetPower',
  'GUIDE_FLAG',
  'NORMAL_GUIDE_FLAG',
  'JSON_DATA',
  'IsZipData',
] as const;
const SWITCH_VALUES: readonly unknown[] = [true, false, 1, 0];

/** Applies `?GameTool={"EnableShare":false}`: the switches above, the log level and the server id, and nothing else. */
export function applyLaunchSettings(params: Params): void {
  const wanted = parseRecord(params.GameTool);
  for (const key of LINK_SWITCHES) if (SWITCH_VALUES.includes(wanted[key])) GameTool[key] = Boolean(wanted[key]);
  if (Number.isSafeInteger(wanted.debugLevel)) GameTool.debugLevel = wanted.debugLevel as number;

  const { serviceID } = parseRecord(params.SocketManager);
  if (Number.isSafeInteger(serviceID)) SocketManager.serviceID = serviceID as number;

  if ('zorv_normalguide' in params) GameTool.NORMAL_GUIDE_FLAG = isOn(params.zorv_normalguide);
  if ('zorv_fake' in params) GameTool.FAKE_MODE = isOn(params.zorv_fake);
}

const isOn = (text = '') => Boolean(Number.parseInt(text, 10));
