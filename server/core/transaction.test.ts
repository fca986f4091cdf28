import { expect, test } from 'vitest';
import { SystemID } from '../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../common/result.ts';
import { tempFolder, withGame } from '../testing/data-folders.ts';
import { createPlayer } from './accounts.ts';
import type { Player } from './player.ts';
import { Refused, sharedRecord } from './transaction.ts';

const PET = 710001;

/** `act` runs one transaction on the same new player each time. */
function withPlayer(use: (act: <T>(work: (player: Player) => T) => T) => void) {
  return withGame(tempFolder(), [], game => {
    const { id } = game.run(transaction => createPlayer(transaction, 1));
    use(work => game.run(transaction => work(transaction.player(id)!)));
  });
}

test('keys are listed and deleted alike on disk, on their way there, and in a draft', async () => {
  const folder = tempFolder();
  await withGame(folder, [], game => {
    for (const key of ['cat/a', 'cat/b', 'cat/猫', 'cats']) game.run(transaction => transaction.put(key, {}));
  });
  await withGame(folder, [], game => {
    game.run(transaction => transaction.delete('cat/a'));
    game.run(transaction => transaction.put('cat/c', {}));
    game.run(transaction => {
      transaction.delete('cat/b');
      transaction.put('cat/d', {});
      expect(transaction.keys('cat/')).toEqual(['cat/c', 'cat/d', 'cat/猫']);
      expect([transaction.find('cat/a'), transaction.read('cat/b')]).toEqual([undefined, undefined]);
    });
  });
  const keys = await withGame(folder, [], game => game.inspect(transaction => transaction.keys('cat/')));
  expect(keys).toEqual(['cat/c', 'cat/d', 'cat/猫']);
});

test('a read-only record is unpacked once, cannot be changed, and follows stored changes only', async () => {
  const ladder = sharedRecord('ladder', () => ({ places: [1] }));
  await withGame(tempFolder(), [], game => {
    const places = () => game.inspect(ladder.read).places;
    game.run(transaction => ladder(transaction).places.push(2));
    expect(places()).toBe(places());
    expect(() => (places() as number[]).push(3)).toThrow(TypeError);
    game.inspect(transaction => ladder(transaction).places.push(4));
    game.run(transaction => ladder(transaction).places.push(5));
    expect(places()).toEqual([1, 2, 5]);
  });
});

test('a draw that was undone comes again, whatever is drawn for other purposes; a stored one does not', () =>
  withPlayer(act => {
    const draw = (player: Player, purpose = 'box') => player.dice(purpose).number(1, 2 ** 32);
    let undone = 0;
    const drawAndRefuse = (player: Player) => {
      undone = draw(player);
      player.take([{ id: SystemID.GOLD, amount: 1 }]);
    };
    expect(() => act(drawAndRefuse)).toThrow(Refused);
    act(player => draw(player, 'other'));
    expect(act(draw)).toBe(undone);
    expect(act(draw)).not.toBe(undone);
  }));

test('take and give throw on bad amounts and unknown ids', () =>
  withPlayer(act => {
    const badAmounts = [-1, 0.5, Number.NaN, Number.POSITIVE_INFINITY].map(amount => ({ id: SystemID.GOLD, amount }));
    const badIds = [0, 99, 599_999, 609_999, 800_001, 999_999].map(id => ({ id, amount: 1 }));
    for (const item of [...badAmounts, ...badIds]) {
      expect(() => act(player => player.give([item]))).toThrow(RangeError);
      expect(() => act(player => player.take([item]))).toThrow(RangeError);
    }
    for (const id of Object.values(SystemID)) act(player => player.give([{ id, amount: 1 }]));
  }));

test('gear is removed only if it is owned and not worn, and a cost takes only spare copies', () =>
  withPlayer(act => {
    act(player => {
      player.give([{ id: PET, amount: 4 }]);
      player.changeTreasure('pets', 1, { hero: 901001 });
      player.changeTreasure('pets', 2, { lv: 3 });
    });
    for (const ids of [[3, 1], [3, 3], [9]])
      expect(() => act(player => player.removeGear('pets', ids))).toThrow(Refused);
    expect(() => act(player => player.take([{ id: PET, amount: 3 }]))).toThrow(`${MSG_ERROR_CODE.eEC_Item_NotEnough}`);
    act(player => player.take([{ id: PET, amount: 1 }]));
    act(player => player.removeGear('pets', [2]));
    expect(act(({ record }) => [...record.pets.keys()])).toEqual([1, 4]);
  }));
