const FIRST_ID = 90_000;

/** Tracking ids of the network client: a lost socket, or the time-out of a request. They never leave the device. */
export const LocalTrackEvent = {
  SocketClose: 90_001,
  SocketError: 90_002,
  c2g_player_handshake_request: 90_003,
  c2l_player_login_request: 90_004,
  c2l_player_regist_req: 90_005,
  c2s_player_rename_req: 90_006,

  isLocalEvent: (id: number): boolean => id >= FIRST_ID && id <= LocalTrackEvent.c2s_player_rename_req,
} as const;
