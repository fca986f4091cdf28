import { expect, test, vi } from 'vitest';
import { RankingType } from '../../../common/enums/ranking.ts';
import { MINUTE } from '../../../common/time.ts';
import { Store } from '../../core/store.ts';
import { useGame } from '../../testing/game.ts';

const game = useGame();

test('a board shows the best hundred, page by page, and changes every five minutes', async () => {
  const player = await game().enter('abc123');
  const rank_type = RankingType.Hero;
  const info = () => player.ask('c2s_get_rank_info_request', { rank_type });
  const page = (begin_idx: number, end_idx: number) =>
    player.ask('c2s_get_rank_list_request', { rank_type, begin_idx, end_idx });
  expect(await info()).toMatchObject({ total_rank: 100, self_rank: 0 });
  const { rank_list } = await page(0, 11);
  const values = rank_list.map(({ rank_value }) => rank_value!);
  expect(values).toHaveLength(12);
  expect(values).toEqual([...values].sort((a, b) => b - a));
  expect(await page(96, 108)).toMatchObject({ begin_idx: 96, end_idx: 108, rank_list: Array(4).fill({}) });

  await player.ask('c2s_player_rename_req', { name: '大橘为重' });
  const heroes = Array.from({ length: 60 }, (_, index) => ({ id: 901001 + index, amount: 1 }));
  for (const hero of heroes)
    await game()
      .dev.give('abc123', [hero])
      .catch(() => {});
  expect(await info()).toMatchObject({ self_rank: 0 });
  await game().dev.setTime(Date.now() + 5 * MINUTE);
  expect(await info()).toMatchObject({ self_rank: 1 });
  expect((await page(0, 0)).rank_list[0]?.player_brief?.name).toBe('大橘为重');
});

test('an unreadable record takes only its own player off the boards', async () => {
  const best = async (account: string) => {
    const request = { rank_type: RankingType.battleValue, begin_idx: 0, end_idx: 9 };
    const { rank_list } = await (await game().enter(account)).ask('c2s_get_rank_list_request', request);
    return rank_list.map(({ player_brief }) => player_brief!.player_id);
  };
  const [first, ...others] = await best('abc123');
  await game().server.close();
  const store = new Store(game().dataDir);
  store.write(new Map([[`player/${first}`, Buffer.from('garbage')]]), () => {});
  await store.close();
  vi.spyOn(console, 'error').mockReturnValue();
  await game().start();
  expect((await best('abc124')).slice(0, 9)).toEqual(others);
  expect(console.error).toHaveBeenCalledWith(expect.stringContaining(`player/${first} is unreadable`));
});
