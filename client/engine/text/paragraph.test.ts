import { expect, test } from 'vitest';
import { type Face, type Run, type Setting, setLines } from './paragraph.ts';

/** A fake font in which Chinese characters are 10 px wide and all others 5. */
const face = (change: Partial<Face> = {}): Face => ({
  ascent: 9,
  descent: 2,
  spacing: 0,
  widthOf: text => [...text].reduce((sum, each) => sum + (each < '\u2e80' ? 5 : 10), 0),
  ...change,
});
const broken = (text: string, maxWidth?: number) =>
  setLines([{ text, face: face() }], { maxWidth }).lines.map(line => line.spans.map(span => span.text).join(''));

test('lines break at the allowed positions', () => {
  const cases: [string, string, number | undefined, string[]][] = [
    ['hanzi anywhere', '喵星人大作战', 30, ['喵星人', '大作战']],
    ['words stay whole, and the blank between them is gone', '喵 hello cat 喵', 35, ['喵', 'hello', 'cat 喵']],
    ['words that fit no line are cut', 'abcdefgh 喵', 20, ['abcd', 'efgh', '喵']],
    ['numbers stay whole', '获得12,345金币', 30, ['获得', '12,345', '金币']],
    ['no line begins with a closing mark', '喵喵喵，喵', 30, ['喵喵', '喵，喵']],
    ['no line ends with an opening one', '喵喵（喵）喵', 30, ['喵喵', '（喵）', '喵']],
    ['joined emoji are one character', '喵👨‍👩‍👧👨‍👩‍👧', 40, ['喵', '👨‍👩‍👧', '👨‍👩‍👧']],
    ['both kinds of breaks, and empty lines', '喵\r\n\n喵', 30, ['喵', '', '喵']],
    ['an opening mark before a break', '喵（\r\n喵', 30, ['喵（', '喵']],
    ['a last break opens no line', '喵\n', 30, ['喵']],
    ['blanks at the ends count', '  喵   喵    ', undefined, ['  喵   喵    ']],
    ['an indent counts', '　　喵喵喵', 40, ['　　喵喵', '喵']],
    ['nothing', '', 30, []],
  ];
  for (const [what, text, width, lines] of cases) expect([what, broken(text, width)]).toEqual([what, lines]);
});

test('a text that was measured on one line fits into just that width', () => {
  const odd = face({ widthOf: text => text.length * 0.1 });
  const runs = [{ text: 'one two three four 喵喵喵喵喵喵', face: odd }];
  const { width } = setLines(runs);
  expect(setLines(runs, { maxWidth: width }).lines).toHaveLength(1);
});

test('several runs share lines: words span them, and the tallest sets the line height', () => {
  const small = { text: '喵喵', face: face() };
  const comma = { text: '，喵', face: face() };
  const large = { text: '大', face: face({ ascent: 18, descent: 4 }) };
  const end = { text: '\n\n喵', face: face({ spacing: 3, widthOf: () => 13 }) };
  const show = (setting: Setting) => {
    const { lines, width, height } = setLines<Run>([small, comma, large, end], setting);
    return {
      lines: lines.map(line => [line.spans.map(span => `${span.x}${span.text}`).join(' '), line.base]),
      width,
      height,
    };
  };
  expect(show({ maxWidth: 25, leading: 4 })).toEqual({
    lines: [
      ['0喵', 9],
      ['0喵 10，', 24],
      ['0喵 10大', 48],
      ['', 65],
      ['0喵', 80],
    ],
    width: 20,
    height: 82,
  });
  expect(show({ lineHeight: 31 }).lines.map(([, base]) => base)).toEqual([22.5, 50, 81]);
});
