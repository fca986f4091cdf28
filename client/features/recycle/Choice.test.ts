import { expect, test } from 'vitest';
import { Choice } from './Choice.ts';

test('a freed slot is filled first, a full choice takes no more, and ids keep the order of choosing', () => {
  const choice = new Choice(3);
  for (const id of [10, 20, 30, 40, 20, 50]) choice.toggle(id);
  expect([0, 1, 2].map(slot => choice.idAt(slot))).toEqual([10, 50, 30]);
  expect(choice.ids).toEqual([10, 30, 50]);
  choice.keep(id => id !== 10);
  choice.add(30);
  choice.add(60);
  expect([0, 1, 2].map(slot => choice.idAt(slot))).toEqual([60, 50, 30]);
});

test('a single slot takes the newest id, and a second tap clears it', () => {
  const choice = new Choice(1);
  for (const id of [10, 20]) choice.toggle(id);
  expect(choice.ids).toEqual([20]);
  choice.toggle(20);
  expect(choice.ids).toEqual([]);
});
