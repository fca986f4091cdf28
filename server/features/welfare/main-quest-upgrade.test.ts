import { expect, test } from 'vitest';
import { builtTables as tables } from '../../testing/tables.ts';
import { placeInChain } from './main-quest-upgrade.ts';

test.each([
  ['a quest that stayed where it was', 200013, '玩家等级达到8级'],
  ['the next quest, if the last one moved back', 200014, '通关2-4普通副本'],
  ['a quest behind those that moved back', 200043, '玩家等级达到22级'],
  ['a quest behind all changes', 200070, '通关5-5精英副本'],
])('players of the former chain go on with %s', (_, formerId, name) => {
  expect(tables.main_quest.quests.get(placeInChain(formerId).id)!.name).toBe(name);
});
