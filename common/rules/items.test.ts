import { expect, test } from 'vitest';
import { checkedTables } from '../../content/check.ts';
import { descriptionLines } from './items.ts';

const { tables } = checkedTables();
/** The function ids of the normal and the elite chapter map. */
const MAP_SOURCES = [320, 321];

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
