import { expect, it } from 'vitest';
import { keyed, map, number, readTable, ref, row, text, values, within } from '../common/tables/form.ts';
import { checkedTables } from './check.ts';
import { heroNamed } from './hero.ts';
import { pets, talismans } from './treasure-cast.ts';
import { writeTable } from './write.ts';

const form = {
  open: number('open_lv'),
  title: within('head', text('title')),
  heroes: keyed('hero', 'id', { id: number('id'), skills: values('skill', ref('skill', 'skill')) }),
  costs: map('cost', number('lv'), number('gold'), 'unbroken'),
  extra: row('extra', { help: text('help') }),
};

it('has no fault in any table', () => {
  expect(checkedTables().faults).toEqual([]);
});

it('keeps the ids under which players own heroes, talismans and pets', () => {
  const idOf = (key: string) => [...talismans, ...pets].find(treasure => treasure.key === key)?.id;
  expect([heroNamed(0, 'herbalist'), idOf('scroll'), idOf('tiger')]).toEqual([901030, 702005, 712005]);
});

it('reads what it wrote', () => {
  const { root, mentions, faults } = writeTable('t', form, {
    open: 9,
    title: '一\n二',
    heroes: [{ id: 7, skills: [801001, 0] }],
    costs: [[3, 0.5]],
  });
  const read = readTable(form, JSON.parse(JSON.stringify({ root })));
  expect(read).toMatchObject({ open: 9, title: '一\n二', extra: { help: '' } });
  expect(read.heroes.get(7)?.skills).toEqual([801001, 0]);
  expect(read.costs.get(3)).toBe(0.5);
  expect(mentions).toEqual([{ names: 'skill', id: 801001, where: 't.heroes 7.skills[0]' }]);
  expect(faults).toEqual([]);
});

it('names the row that is listed twice, follows a gap, or is no number', () => {
  const { faults } = writeTable('t', form, {
    open: Number.NaN,
    heroes: [{ id: 7 }, { id: 8 }, { id: 7 }],
    costs: [
      [1, 1],
      [3, 1],
    ],
  });
  expect(faults).toEqual(['t.open: NaN is no number', 't.heroes 7: is listed twice', 't.costs 3: follows 1, a gap']);
});

it.each([undefined, 'no table', { root: { hero: 'x' } }])('reads %o as empty', document => {
  const read = readTable(form, document);
  expect([read.open, read.title, read.heroes.size]).toEqual([0, '', 0]);
});
