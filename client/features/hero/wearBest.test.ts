// Tests the "wear best" button against the real server.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { wornEquips } from '../../../common/rules/equipment-best.ts';
import { next, open, seen, settled, signIn, type TestServer } from '../../../tests/game.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { features } from '../../features.ts';
import { player } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { wearBest } from './wearBest.ts';

const FIRST = 901001;
const account = 'dresser1';

let server: TestServer;
beforeAll(async () => {
  server = await open(features);
  await signIn(account, { register: true });
  await next('s2c_player_login_complete_notify');
});
afterAll(() => server.close());

async function have(...ids: number[]): Promise<void> {
  await server.give(
    account,
    ids.map(id => ({ id, amount: id === SystemID.LEVEL ? 32 : 1 })),
  );
  await settled();
}

/** Taps the button one or more times in quick succession, and returns the requests that were sent. */
async function wear(taps = 1): Promise<string[]> {
  await server.forgetTraffic();
  for (; taps; taps--) wearBest(GameData.RoleProxy.getHero(FIRST)!);
  await settled();
  const kinds = [
    'c2s_equip_take_off_req',
    'c2s_equip_put_on_req',
    'c2s_magic_equip_put_on_request',
    'c2s_pet_put_on_request',
  ];
  return (await server.traffic()).map(({ name }) => name).filter(name => kinds.includes(name));
}

test('a hero puts on the best gear, replaces weaker pieces, and shows a toast when nothing is better', async () => {
  const worn = () => [...wornEquips(GameData.tables, player, FIRST).values()].map(({ tplId }) => tplId);
  // A new player owns one piece for each of the four slots.
  expect(await wear(2)).toEqual(Array(4).fill('c2s_equip_put_on_req'));
  expect(worn()).toEqual([500001, 510001, 520001, 530001]);

  await have(500004, SystemID.LEVEL, 700001, 702001, 710001);
  expect(await wear()).toEqual([
    'c2s_equip_take_off_req',
    'c2s_equip_put_on_req',
    'c2s_magic_equip_put_on_request',
    'c2s_pet_put_on_request',
  ]);
  const { talismanID, petID } = GameData.RoleProxy.getHero(FIRST)!;
  expect([worn().sort(), player.talismans.get(talismanID)?.tplId, player.pets.get(petID)?.tplId]).toEqual([
    [500004, 510001, 520001, 530001],
    702001,
    710001,
  ]);

  expect([await wear(), seen.toasts]).toEqual([[], ['暂无可穿戴的装备。']]);
});

test('in the simulate mode a piece is worn at once, without a server', async () => {
  await have(510004);
  SocketManager.resetAll();
  GameTool.SIMULATE_LOGIN = true;
  wearBest(GameData.RoleProxy.getHero(FIRST)!);
  GameTool.SIMULATE_LOGIN = false;
  const wearers = [...player.equips.values()].filter(({ tplId }) => tplId === 510004).map(({ hero }) => hero);
  expect(wearers).toEqual([FIRST]);
});
