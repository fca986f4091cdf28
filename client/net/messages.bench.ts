import { readFileSync } from 'node:fs';
import { createWire, type Wire } from '../../common/wire.ts';
import { useNoScreens } from '../../tests/game.ts';
import { atMost, elapsedMs, type Figure, median } from '../../tools/figures.ts';
import { GameData } from '../app/GameData.ts';
import { DebugLevel, GameTool } from '../app/GameTool.ts';
import { clock } from '../engine/core/clock.ts';
import { features } from '../features.ts';
import { startProgram } from '../startup/start-up.ts';
import { SocketManager } from './SocketManager.ts';

const ROUNDS = 600;

/** Measures a thousand messages from the socket to their handler, compared with only decoding them. */
export default function measure(): Figure[] {
  const schema = readFileSync('res/protobuf/client_message.proto', 'utf8');
  const wire = createWire(schema);
  const frames = mixedMessages(wire);
  const handled = { count: 0 };

  let line!: WebSocket;
  globalThis.WebSocket = class {
    static readonly OPEN = 1;
    readyState = 1;
    constructor() {
      line = this as unknown as WebSocket;
    }
    send() {}
    close() {}
  } as unknown as typeof WebSocket;

  useNoScreens();
  startProgram(features);
  GameTool.debugLevel = DebugLevel.Warn | DebugLevel.Error;
  SocketManager.setProto(schema);
  SocketManager.loginAddrWS = 'nowhere';
  for (const name of wire.names.values()) GameData.facade.registerCommand(name, () => handled.count++);
  SocketManager.connect();
  line.onopen!({} as Event);
  SocketManager.loggedIn();

  // The manager's own codec: a second one has generated code of its own, which the compiler may treat differently.
  const { wire: codec } = SocketManager as unknown as { wire: Wire };
  const bare = () => {
    for (const frame of frames) codec.decode(new Uint8Array(frame));
  };
  const whole = () => {
    for (const data of frames) line.onmessage!({ data } as MessageEvent);
  };
  // Each round is compared with its own bare decoding, so that a change in the machine's load affects both alike.
  const rounds = Array.from({ length: ROUNDS }, () => {
    clock.step(performance.now());
    const handlingMs = elapsedMs(whole);
    return { handlingMs, ratio: handlingMs / elapsedMs(bare) };
  });
  clock.step(performance.now());
  if (handled.count !== ROUNDS * frames.length) throw new Error(`only ${handled.count} messages were handled`);
  const handling = median(rounds.map(({ handlingMs }) => handlingMs));
  const ratio = median(rounds.map(round => round.ratio));
  return [
    atMost(`1,000 messages from bytes to handler, ${handling.toFixed(2)} ms`, ratio, 1.5, 'times the bare decoding'),
  ];
}

function mixedMessages(wire: Wire): ArrayBuffer[] {
  const data = Array.from({ length: 20 }, (_, i) => ({ id: 600000 + i, count: i * 100 }));
  const hero = Array.from({ length: 8 }, (_, i) => ({ id: 901001 + i, lev: i + 1, star: 1, break_step: 0 }));
  const kinds = [
    wire.encode('s2c_add_player_item_notify', { id: 2, delta: 500, count: 12_345 }),
    wire.encode('s2c_update_player_attribute_notify', { type: 2, value: 12_345 }),
    wire.encode('s2c_player_item_notify', { data }),
    wire.encode('s2c_hero_list_notify', { hero }),
    wire.encode('s2c_hero_level_up_response', { result: 0, id: 901001, lev: 5 }),
    wire.encode('s2c_quest_data_notify', { data: { id: 3, status: 1, progress: 5 } }),
    wire.encode('s2c_new_chat_notify'),
    wire.encode('s2c_heartbeat_ret'),
  ];
  return Array.from({ length: 1000 }, (_, i) => {
    const frame = kinds[i % kinds.length]!;
    return frame.buffer.slice(frame.byteOffset, frame.byteOffset + frame.length);
  });
}
