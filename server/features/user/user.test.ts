/*
 * Checks that experience stops at the full bar of the highest level, both when more is given and
 * when an existing world already holds too much. The same folder is opened twice: first without
 * features, to store an excessive value, then with them, so that the upgrade has to correct it.
 */
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import type { Game } from '../../core/game.ts';
import type { Player } from '../../core/player.ts';
import { features } from '../../features.ts';
import { copyOldFolder, tempFolder, withGame } from '../../testing/data-folders.ts';
import { builtTables as tables } from '../../testing/tables.ts';

const { maxLv, exp } = tables.lv;
const FULL_BAR = exp.get(maxLv);

test('at the highest level the experience bar stays full, also in a world where it went on', async () => {
  const folder = tempFolder();
  copyOldFolder(folder);
  /** The last player of the old folder is a human. */
  const change = (game: Game, work: (player: Player) => void) =>
    game.run(transaction => {
      const player = transaction.player(transaction.playerIds().at(-1)!)!;
      work(player);
      return player.record.user.exp;
    });
  const overflow = ({ record }: Player) => Object.assign(record.user, { lv: maxLv, exp: 5_975_420 });
  // Without features no upgrade runs, so the excessive value reaches the folder as it is.
  await withGame(folder, [], game => change(game, overflow));
  await withGame(folder, features, game => {
    // The work does nothing here, so the lower value can only come from opening the world with its
    // features.
    expect(change(game, () => {})).toBe(FULL_BAR);
    expect(change(game, player => player.give([{ id: SystemID.EXP, amount: 1_000_000 }]))).toBe(FULL_BAR);
  });
});
