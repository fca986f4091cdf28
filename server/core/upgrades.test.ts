import { describe, expect, test } from 'vitest';
import { features } from '../features.ts';
import { copyOldFolder, tempFolder, withGame } from '../testing/data-folders.ts';
import { useGame } from '../testing/game.ts';
import type { Feature } from './feature.ts';
import { playerRecord } from './player.ts';

test('an upgrade reaches every stored player exactly once, even if a start fails half-way', async () => {
  const folder = tempFolder();
  copyOldFolder(folder);
  const marks = playerRecord('marks', () => ({ count: 0 }));
  const calls = { player: 0, world: 0 };
  const marking: Feature = {
    upgrades: {
      mark: {
        player(player) {
          marks(player).count++;
          if (++calls.player === 100) throw new Error('interrupted');
        },
        world: () => void calls.world++,
      },
    },
  };
  await expect(withGame(folder, [marking])).rejects.toThrow('interrupted');
  // The failed start closes its store in the background.
  await expect.poll(() => withGame(folder, [marking], () => true)).toBe(true);
  const counts = await withGame(folder, [marking], game =>
    game.inspect(transaction => transaction.playerIds().map(id => marks(transaction.player(id)!).count)),
  );
  expect(counts).toEqual(Array(201).fill(1));
  expect(calls.world).toBe(1);
});

test('in a new folder only the world step runs, and it finds the simulated players', async () => {
  const seen: unknown[] = [];
  const counting: Feature = {
    upgrades: {
      count: { player: ({ id }) => void seen.push(id), world: each => void seen.push(each.playerIds().length > 0) },
    },
  };
  const folder = tempFolder();
  await withGame(folder, [counting, ...features]);
  await withGame(folder, [counting, ...features]);
  expect(seen).toEqual([true]);
});

describe('a folder from before stored data had a version', () => {
  const game = useGame();

  test('keeps its player, who can play on', async () => {
    await game().restartOnOldFolder();
    const player = game().connect('veteran1');
    expect(await player.signIn()).toBe(0);
    expect(player.last('s2c_player_attribute_notify')).toMatchObject({ name: '三朝老猫', lv: 35 });
    expect(player.last('s2c_pet_data_notify')?.data).toHaveLength(1);
    expect(player.last('s2c_syn_normal_friends_info')?.player_id).toHaveLength(1);
    const raised = await player.ask('c2s_hero_level_up_request', { id: 901001, lev_up_count: 1 });
    expect(raised).toMatchObject({ result: 0, lev: 4 });
  });
});
