/*
 * Checks masking against a table of cases, and that a text counts as bad exactly when masking
 * changes it.
 */
import { expect, test } from 'vitest';
import { SensitiveWordFilter } from './SensitiveWordFilter.ts';

// In 'abx' the word 'abc' breaks off at x, so the scan must resume at b, not after it.
test.each([
  ['the longest word that begins there', ['ab', 'abcd'], 'xabcy', 'x**cy'],
  ['a word within one that comes to nothing', ['abc', 'b'], 'abx', 'a*x'],
  ['nothing that is only begun', ['abc'], 'ab', 'ab'],
  ['words in a row', ['你好', '你好吗', 'ab'], '你好吗你好abAB', '*******AB'],
  ['nothing for an empty line', ['ab', ''], 'xy', 'xy'],
])('masks %s', (_, words, text, masked) => {
  const filter = new SensitiveWordFilter(words);
  expect(filter.replaceSensitiveWord(text)).toBe(masked);
  expect(filter.containsBadWords(text)).toBe(text !== masked);
});
