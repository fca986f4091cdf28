import { expect, test } from 'vitest';
import '../../../tests/browserless.ts';
import { clock } from '../../engine/core/clock.ts';
import { ReminderProxy } from './ReminderProxy.ts';

const pass = (ms: number) => clock.step(clock.now + ms);

test('a burst of changes is heard once, 500 ms after its last change, values before items', () => {
  const reminders = new ReminderProxy();
  const heard: unknown[] = [];
  const owner = {};
  reminders.registerItemChgReminder(owner, 2, count => heard.push(count));
  for (const type of ['GOLD', 'EQUIP'] as const) reminders.registerReminder(owner, type, () => heard.push(type));

  reminders.changeItem(2, 10);
  for (const type of ['EQUIP', 'GOLD', 'EQUIP'] as const) reminders.changeValue(type);
  pass(400);
  reminders.changeItem(2, 20);
  pass(499);
  expect(heard).toEqual([]);
  pass(1);
  expect(heard).toEqual(['EQUIP', 'GOLD', 20]);
});

test('a listener is not called for a change that it reports itself, nor once it is removed', () => {
  const reminders = new ReminderProxy();
  const heard: string[] = [];
  const [first, second] = [{}, {}];
  reminders.registerReminder(first, 'DrawCard', () => {
    heard.push('first');
    reminders.changeValue('DrawCard');
    reminders.removeReminder(second);
  });
  reminders.registerReminder(second, 'DrawCard', () => heard.push('second'));

  reminders.changeValue('DrawCard');
  pass(500);
  pass(500);
  expect(heard).toEqual(['first']);
});

test('a listener to any change is called once after each burst of values, and last', () => {
  const reminders = new ReminderProxy();
  const heard: string[] = [];
  reminders.registerReminder({}, 'any', () => heard.push('any'));
  reminders.registerReminder({}, 'EQUIP', () => heard.push('EQUIP'));

  for (const type of ['GOLD', 'EQUIP'] as const) reminders.changeValue(type);
  pass(500);
  pass(500);
  expect(heard).toEqual(['EQUIP', 'any']);
});
