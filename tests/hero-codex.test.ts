// A player leafs through the hero codex and previews a hero who is not owned.
import { afterAll, expect, test } from 'vitest';
import { openAtHome, type Player } from './driver.ts';

const CODEX = 'HeroManualView';

let player: Player;
afterAll(() => player?.close());

test('the codex previews a hero at its maximum, pages to its end, and leads back to its entrance', async () => {
  player = await openAtHome({ lv: 10, heroes: 1, gear: false, riches: false });
  await player.tap('MoreView', 'btn_more');
  await player.tap('MoreView', 'list_functionBtn[3]');
  await player.tap('ManualEntranceView', 'list_recycle[0]');

  await player.tap(CODEX, 'box_book.list_hero[0]');
  const facts = ['lab_break', 'lab_hp', 'lab_atk', 'lab_defence', 'lab_fighting'];
  const shown = await Promise.all(facts.map(fact => player.text('HeroPreviewView', `box_right.${fact}`)));
  expect(shown).toEqual(['10阶', '330,960', '11,460', '5,670', '77,284']);
  await player.tap('HeroPreviewView', 'btn_back');

  await player.tap(CODEX, 'box_book.tab_quality.item2');
  await player.tap(CODEX, 'box_book.btn_next', 3);
  expect(await player.text(CODEX, 'box_book.lab_page')).toBe('4/4');
  expect(await player.text(CODEX, 'box_book.list_hero[2].lab_name')).toBe('薄荷药童');

  await player.tap(CODEX, 'btn_close');
  await player.waitFor('ManualEntranceView');
});
