import { expect, test } from 'vitest';
import { escapeText, parseMarkup } from './markup.ts';

/** Parses markup into a short notation: text with its style, "|" for a break, pictures in brackets. */
const read = (source: string) =>
  parseMarkup(source).elements.map(({ style, link, ...element }) => {
    const what =
      element.kind === 'text'
        ? element.text
        : element.kind === 'break'
          ? '|'
          : `[${element.src} ${element.width}x${element.height}]`;
    return [what, ...Object.entries(style).map(([key, value]) => `${key}=${value}`), ...(link ? [link.href] : [])].join(
      ' ',
    );
  });

test('markup is parsed into styled texts, breaks and pictures', () => {
  const cases: [string, string[]][] = [
    ['plain  text', ['plain  text']],
    ['<font style="size:20;color:#ff0000;">红</font>字', ['红 size=20 color=#ff0000', '字']],
    [
      '<font color="#1">a<font style="bold:true;text-decoration:underline">b</font></font>',
      ['a color=#1', 'b color=#1 bold=true underline=true'],
    ],
    ['一<br>二<br/>\r\n三', ['一', '|', '二', '|', '|', '三']],
    ['<img src="res/items/1.png" style="width: 36.5px; height: 36px;"/>', ['[res/items/1.png 36.5x36]']],
    ['<span href="itemID=1"><font color="#2">鱼</font>!</span>', ['鱼 color=#2 itemID=1', '! itemID=1']],
    ['a &lt;b&gt; &amp;lt; &quot;&nbsp;&copy;', ['a <b> &lt; "\u00a0&copy;']],
    ['<b>x</b> 1 < 2 <3 <font', ['<b>x</b> 1 < 2 <3 <font']],
  ];
  for (const [source, elements] of cases) expect(read(source)).toEqual(elements);
});

test('markup errors are reported, and the rest is still parsed', () => {
  const cases: [string, string[], string[]][] = [
    ['<font color="#1">a', ['a color=#1'], ['<font> is not closed']],
    ['a</span>b', ['a', 'b'], ['</span> closes nothing']],
    ['<font color="#1"><span href="x">a</font>b', ['a color=#1 x', 'b'], ['<span> is not closed']],
    ['<img src="https://else.where/1.png"/>a', ['a'], ['"https://else.where/1.png" is no picture of the game']],
    ['<img src="res/../1.png"/>a', ['a'], ['"res/../1.png" is no picture of the game']],
  ];
  for (const [source, elements, faults] of cases) {
    expect([read(source), parseMarkup(source).faults]).toEqual([elements, faults]);
  }
});

test('escaped player text is never parsed as markup', () => {
  const name = '<img src="res/x.png"/>&lt;"喵"';
  expect(read(escapeText(name))).toEqual([name]);
});
