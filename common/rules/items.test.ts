import { expect, test } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { FunctionId } from '../enums/functions.ts';
import { descriptionLines } from './items.ts';

const { tables } = checkedTables();
const MAP_SOURCES: readonly number[] = [FunctionId.NormalDungeon, FunctionId.EliteDungeon];

test('every item that the chapter map leads to has a map tip, which the bag leaves out', () => {
  const items = [...tables.items.items.values()].filter(({ sources }) =>
    sources.some(({ systemModule }) => MAP_SOURCES.includes(systemModule)),
  );
  expect(items).not.toHaveLength(0);
  for (const { id, name } of items) {
    const { summary, mapTip } = descriptionLines(tables, id);
    expect(mapTip, name).not.toBe('');
    expect(summary, name).not.toContain(mapTip);
  }
});
