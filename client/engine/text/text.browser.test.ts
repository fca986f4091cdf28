import { type GlTextureSystem, Rectangle as PixiRectangle } from 'pixi.js';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { cdp, userEvent } from 'vitest/browser';
import { log } from '../core/log.ts';
import type { Node } from '../display/node.ts';
import { stage } from '../display/stage.ts';
import '../layout/builtin.ts';
import { box, label } from '../layout/controls.ts';
import { layout } from '../layout/layout.ts';
import { viewOf } from '../layout/view.ts';
import { loader } from '../load/loader.ts';
import { stubServer } from '../load/testing.ts';
import { Box } from '../widgets/box.ts';
import { pause } from '../widgets/testing.ts';
import { getFont } from './bitmap-font.ts';
import { fonts } from './fonts.ts';
import { HtmlText } from './html-text.ts';
import { Label } from './label.ts';
import { TextInput } from './text-input.ts';

/** Records each text that is drawn on a canvas, with its scale. */
const written: string[] = [];
let scale = 0;

beforeAll(async () => {
  const host = document.body.appendChild(document.createElement('div'));
  host.style.cssText = 'position: fixed; left: 0; top: 0; width: 720px; height: 1280px';
  await stage.start({ width: 720, height: 1280, host });
  const { fillText } = CanvasRenderingContext2D.prototype;
  CanvasRenderingContext2D.prototype.fillText = function (text, ...rest) {
    written.push(text);
    scale = this.getTransform().a;
    fillText.call(this, text, ...rest);
  };
});
afterEach(() => {
  for (const child of [...stage.children]) child.destroy();
});

const frame = () => {
  written.length = 0;
  stage.frame(performance.now());
  return written.join(' ');
};
const show = <N extends Node>(node: N, props: Partial<N> = {}, parent: Node = stage): N =>
  parent.addChild(Object.assign(node, props));

test('sizes are up to date on the next read, including those of stretched texts and their parents', () => {
  const label = show(new Label(), { fontSize: 20, text: 'cat' });
  const one = label.width;
  expect(label.height).toBeCloseTo(22.4);
  label.text = 'cat cat\ncat';
  expect([label.width > 2 * one, label.lineCount, label.textWidth]).toEqual([true, 2, label.width]);
  label.padding = '1,2,3,4';
  expect(label.width - label.textWidth).toBe(6);
  expect(label.height - label.textHeight).toBe(4);

  const box = show(new Box(), { width: 1000 });
  const text = show(new Label(), { left: 0, right: 0, wordWrap: true, text: 'nine lives '.repeat(9) }, box);
  expect([text.lineCount, box.height]).toEqual([1, text.height]);
  box.width = 200;
  expect(text.lineCount).toBeGreaterThan(2);
  expect(box.height).toBe(text.height);
  expect(text.unbrokenWidth).toBeGreaterThan(600);
});

test('a text is drawn at most once a frame, and only if it is visible and has changed', () => {
  const box = show(new Box(), { visible: false });
  const label = show(new Label(), { text: 'a' }, box);
  expect(frame()).toBe('');
  box.visible = true;
  expect(frame()).toBe('a');
  label.text = 'b';
  label.text = 'c';
  label.color = '#ff0000';
  expect(frame()).toBe('c');
  label.text = '';
  expect([frame(), label.width]).toEqual(['', 0]);
  label.text = 'c';
  frame();
  label.text = 'c';
  label.x = 10;
  label.size(200, 100);
  label.visible = false;
  frame();
  label.visible = true;
  expect(frame()).toBe('');
  box.visible = false;
  frame();
  label.text = 'd';
  expect(frame()).toBe('');
  box.visible = true;
  expect(frame()).toBe('d');
});

test('texts are redrawn after a font change, a stage resize and a lost WebGL context', () => {
  const box = show(new Box());
  const label = show(new Label(), { text: 'iiii' }, box);
  frame();
  const { width } = label;
  const sharp = scale;
  fonts.defaultFamily = 'monospace';
  expect(label.width).toBeGreaterThan(width);
  expect(frame()).toBe('iiii');
  stage.emit('restored');
  expect(frame()).toBe('iiii');
  box.removeSelf();
  fonts.defaultFamily = 'sans-serif';
  stage.addChild(box);
  frame();
  expect([frame(), box.width]).toEqual(['iiii', width]);
  stage.factor *= 2;
  stage.emit('resize');
  expect([frame(), scale]).toEqual(['iiii', sharp * 2]);
  stage.fit();
});

test('a text is rendered at the scale of its layout, whatever an animation makes of it', () => {
  show(new Label(), { text: 'one' });
  frame();
  const sharp = scale;
  const name = box({ scaleX: 1.5, scaleY: 1.5 }, { lab_name: label({ text: 'cat' }) });
  class Card extends viewOf(() => layout('ui.Card', { box_name: name })) {}
  const card = show(new Card().scale(0.1));
  expect([frame(), scale]).toEqual(['cat', sharp * 1.5]);
  card.scale(1.1);
  show(new Label(), { text: 'two' });
  expect([frame(), scale]).toEqual(['two', sharp]);
});

test('outlines and overhanging glyphs are not cut off', () => {
  const looks = [{ stroke: 12 }, { stroke: 12, letterSpacing: 4, bold: true }, { font: 'serif', underline: true }];
  for (const look of looks) {
    const label = show(new Label(), { text: 'Åjgf|喵', fontSize: 40, ...look });
    frame();
    const { pixels, width, height } = stage.renderer.extract.pixels({ target: label.pixi, resolution: 1 });
    const isInk = (x: number, y: number) => pixels[(y * width + x) * 4 + 3]! > 0;
    const rim = [];
    for (let x = 0; x < width; x++) rim.push(isInk(x, 0), isInk(x, height - 1));
    for (let y = 0; y < height; y++) rim.push(isInk(0, y), isInk(width - 1, y));
    expect([pixels.some(Boolean), rim.includes(true)]).toEqual([true, false]);
    label.destroy();
  }
});

test('a grey text is as sharp as any other', () => {
  const box = show(new Box());
  const label = show(new Label(), { fontSize: 20, text: '未穿戴', x: 10.4, y: 20.3 }, box);
  const pixels = () => {
    frame();
    const area = new PixiRectangle(0, 0, 150, 60);
    return [...stage.renderer.extract.pixels({ target: box.pixi, frame: area, resolution: 1 }).pixels];
  };
  const plain = pixels();
  label.gray = true;
  const grey = pixels();
  expect(Math.max(...plain)).toBe(255);
  expect(Math.max(...plain.map((value, i) => Math.abs(value - grey[i]!)))).toBeLessThan(4);
});

test("a bitmap font falls back to the default for missing characters, and survives its file's release", async () => {
  const page = new OffscreenCanvas(9, 9);
  const white = page.getContext('2d')!;
  white.fillStyle = '#ffffff';
  white.fillRect(0, 0, 9, 9);
  const file = `info size=10
common lineHeight=12 base=9
page id=0 file="page.png"
char id=49 x=0 y=0 width=9 height=9 xoffset=0 yoffset=0 xadvance=10`;
  const files: Record<string, BodyInit> = {
    'res/font/digits.fnt': file,
    'res/font/page.png': await page.convertToBlob(),
  };
  stubServer(async url => new Response(files[url]));
  await loader.file('res/font/digits.fnt');
  loader.release('res/font/digits.fnt');
  vi.unstubAllGlobals();

  const label = show(new Label(), { font: 'digits', fontSize: 20, text: '111', color: '#ff0000' });
  expect([label.width, frame()]).toEqual([60, '']);
  const draw = () => stage.renderer.extract.pixels({ target: label.pixi, resolution: 1 });
  expect([...draw().pixels.slice(0, 4)]).toEqual([255, 0, 0, 255]);
  const widths = ['11', '1111', '1'].map(text => {
    label.text = text;
    frame();
    return draw().width;
  });
  expect(widths).toEqual([38, 78, 18]);
  label.text = '111';
  getFont('digits').letterSpacing = 5;
  expect(label.width).toBe(80);
  label.text = '112';
  expect(frame()).toBe('112');
});

test('a web font is known by the name of its file', async () => {
  const label = show(new Label(), { text: 'Meow' });
  const { width } = label;
  await loader.file('/node_modules/@expo-google-fonts/baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf');
  expect(label.width).toBe(width);
  label.font = 'Baloo2_800ExtraBold';
  expect(label.width).not.toBe(width);
});

test('a link tap bubbles to the ancestors, and rich text elements can be typed out one by one', () => {
  const box = show(new Box());
  const text = show(new HtmlText(), { fontSize: 20, width: 200 }, box);
  text.text = 'one <span href="itemID=7">two two two two two two two two</span><br>three';
  frame();
  const heard: unknown[] = [];
  const hear = (href: string, event: { target: Node }) => heard.push(href, event.target.parent === text);
  for (const node of [text, box]) node.on('link', node, hear);
  const tap = (x: number, y: number) => {
    stage.input.press(x, y);
    stage.input.release(x, y);
    return heard.splice(0);
  };
  const { height } = text;
  expect(tap(100, 10)).toEqual(['itemID=7', true, 'itemID=7', true]);
  expect(tap(10, 30)).toHaveLength(4);
  expect([tap(10, 10), tap(10, height - 5)]).toEqual([[], []]);

  const words = text.elements.map(element => (element.kind === 'text' ? element.text : ''));
  expect(words).toEqual(['one ', 'two two two two two two two two', '', 'three']);
  for (const element of text.elements) if (element.kind === 'text') element.text = element.text.slice(0, 2);
  text.layOut();
  expect([frame(), text.height < height]).toEqual(['on tw th', true]);
});

test('rich text with an unclosed tag is shown, with a warning', () => {
  const warn = vi.spyOn(log, 'warn').mockImplementation(() => {});
  show(new HtmlText(), { name: 'lab_tale', text: '<font color="#ff0000">meow' });
  expect([frame(), warn.mock.calls.flat().join()]).toEqual(['meow', expect.stringMatching(/lab_tale.*<font>/)]);
  warn.mockRestore();
});

test('only the part of a long text near the screen is drawn', () => {
  const text = show(new HtmlText(), { width: 400, text: '喵喵喵喵喵喵喵喵喵喵<br>'.repeat(700) });
  const first = frame().split(' ').length;
  expect(text.height).toBeGreaterThan(15_000);
  expect(first).toBeLessThan(150);
  text.y = -8000;
  frame();
  expect(frame()).toBe('');
  text.y = 0;
  expect(frame().split(' ')).toHaveLength(first);
});

test('a field takes the keyboard; its handler may rewrite the text and the caret stays', async () => {
  const input = show(new TextInput(), { width: 300, height: 40, prompt: 'name', maxLength: 8 });
  const heard: string[] = [];
  input.on('input', input, () => {
    heard.push(input.text);
    input.text = input.text.replace(' ', '');
  });
  expect([frame(), input.text]).toEqual(['name', '']);
  pause();
  stage.input.press(20, 20);
  stage.input.release(20, 20);
  await userEvent.keyboard('cats{ArrowLeft}{ArrowLeft} x');
  expect([frame(), heard.at(-2), input.text]).toEqual(['', 'ca ts', 'caxts']);
  await userEvent.keyboard('1234');
  expect(input.text).toBe('cax123ts');
  await userEvent.keyboard('{Enter}');
  stage.frame(performance.now());
  expect([input.hasFocus, written.at(-1), document.querySelector('input')]).toEqual([false, 'cax123ts', null]);
  input.password = true;
  expect(frame()).toBe('••••••••');
});

test('typing replaces a proposed text or a password, and else goes on where the player left off', async () => {
  const input = show(new TextInput(), { width: 300, height: 40, text: 'Tom', isProposal: true });
  input.focus();
  await userEvent.keyboard('Kit{Enter}');
  input.focus();
  await userEvent.keyboard('ty{Enter}');
  expect(input.text).toBe('Kitty');
  input.password = true;
  input.focus();
  await userEvent.keyboard('meow');
  expect(input.text).toBe('meow');
});

test('text is neither read nor reset while an input method is composing it', async () => {
  const input = show(new TextInput(), { width: 300, height: 40 });
  const heard: string[] = [];
  input.on('input', input, () => heard.push(input.text));
  input.focus();
  const page = cdp();
  await page.send('Input.imeSetComposition', { text: 'miao', selectionStart: 4, selectionEnd: 4 });
  // A screen that redraws sets the text that it knows.
  input.text = '';
  expect([heard, document.querySelector('input')!.value]).toEqual([[], 'miao']);
  await page.send('Input.insertText', { text: '喵' });
  expect([heard, input.text]).toEqual([['喵'], '喵']);
});

test('the Enter that accepts a composed text is not heard, even where it comes after the composing', async () => {
  const input = show(new TextInput(), { width: 300, height: 40, keepsFocus: true });
  const sent: string[] = [];
  input.on('enter', input, () => sent.push(input.text));
  input.focus();
  await cdp().send('Input.insertText', { text: '喵' });
  // As Safari sends it.
  document.querySelector('input')!.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', keyCode: 229 }));
  expect(sent).toEqual([]);
  await userEvent.keyboard('{Enter}');
  expect(sent).toEqual(['喵']);
});

test('a field that is hidden, covered or disabled loses the focus', () => {
  const box = show(new Box());
  const input = show(new TextInput(), { width: 300, height: 40, multiline: true, text: 'a\nb' }, box);
  const cover = show(new Box(), { width: 300, height: 40, mouseEnabled: true });
  const endings: (() => void)[] = [
    () => stage.input.press(600, 600),
    () => {
      input.editable = false;
    },
    () => {
      box.visible = false;
    },
    () => {
      cover.visible = true;
    },
    () => box.destroy(),
  ];
  for (const end of endings) {
    input.editable = true;
    box.visible = true;
    cover.visible = false;
    input.focus();
    frame();
    expect([input.hasFocus, document.querySelector('textarea')?.value]).toEqual([true, 'a\nb']);
    end();
    frame();
    expect([input.hasFocus, document.querySelector('textarea')]).toEqual([false, null]);
  }
});

test('an emptied label gives up its texture, and draws again when it gets a text', () => {
  const textures = () => (stage.renderer.texture as GlTextureSystem).managedTextures.filter(Boolean).length;
  const label = show(new Label(), { text: 'cat' });
  frame();
  const withText = textures();
  label.text = '';
  frame();
  expect(textures()).toBe(withText - 1);
  label.text = 'cat';
  expect(frame()).toBe('cat');
  expect(textures()).toBe(withText);
});
