/*
 * Marks the caret with `|` in both texts, so that each row shows where it stands before and after
 * the rewrite.
 */
import { expect, test } from 'vitest';
import { moveCaret } from './caret.ts';

test.each([
  ['a blank was taken out before it', '喵 |星人', '喵|星人'],
  ['the end was cut off behind it', '喵喵|星人', '喵喵|星'],
  ['all was replaced', '喵喵喵|', '猫|'],
  ['nothing changed', '喵|喵', '喵|喵'],
])('the caret stays when %s', (_, before, after) => {
  const caret = moveCaret(before.indexOf('|'), before.replace('|', ''), after.replace('|', ''));
  expect(caret).toBe(after.indexOf('|'));
});
