// A list of a thousand rows, flung from end to end.
import type { WebGLRenderer } from 'pixi.js';
import { clock } from '../core/clock.ts';
import { Node } from '../display/node.ts';
import { stage } from '../display/stage.ts';
import { Label } from '../text/label.ts';
import { List } from './list.ts';
import { drag, lift } from './testing.ts';

const ROWS = 1000;
const PARTS = 5;
const FRAME = 1000 / 60;

let made = 0;

class Row extends Node {
  readonly title = this.addChild(Object.assign(new Label(), { x: 20, y: 15, fontSize: 30, color: '#8d3500' }));
  readonly number = this.addChild(
    Object.assign(new Label(), { right: 20, centerY: 0, fontSize: 24, color: '#333333' }),
  );

  constructor() {
    super();
    made++;
    this.size(680, 110);
    this.graphics.roundRect(0, 0, 680, 110, 20).fill('#ffe9c4');
  }
}

/** Flings through the list in one direction. Returns the script time per frame for each stretch of the way. */
function flingThrough(list: List<Row>, direction: 1 | -1): number[] {
  const bar = list.scrollBar;
  const end = direction > 0 ? bar.max : 0;
  const times: number[][] = Array.from({ length: PARTS }, () => []);
  while (bar.value !== end) {
    const move = -60 * direction;
    drag(360, 640, [0, move], [0, move], [0, move]);
    lift();
    for (let i = 0; i < 20; i++) {
      const part = Math.min(PARTS - 1, Math.floor((bar.value / bar.max) * PARTS));
      const start = performance.now();
      stage.frame(clock.now + FRAME);
      times[part]!.push(performance.now() - start);
    }
  }
  return times.map(usual);
}

/** The mean without the slowest tenth of the times, which is put down to machine noise. */
function usual(times: number[]): number {
  const kept = times.sort((a, b) => a - b).slice(0, Math.ceil(times.length * 0.9));
  return kept.reduce((sum, time) => sum + time, 0) / kept.length;
}

export default async function measure(): Promise<string[]> {
  await stage.start({ width: 720, height: 1280 });
  // Only script time is measured, so drawing is switched off.
  const { gl } = stage.renderer as WebGLRenderer;
  gl.drawElements = gl.drawArrays = () => {};
  const list = stage.addChild(Object.assign(new List<Row>(), { left: 20, right: 20, top: 40, bottom: 40, gap: 10 }));
  list.makeCell = Row;
  // The way is measured only from end to end.
  list.scrollBar.elasticDistance = 0;
  list.show(new Array(ROWS).fill(0), (row, _, index) => {
    row.title.text = `第${index + 1}只猫`;
    row.number.text = `${index * 37}`;
  });
  stage.frame(clock.now + FRAME);
  const first = made;
  // The way down warms up the compiler; only the way back is measured.
  flingThrough(list, 1);
  const times = flingThrough(list, -1);
  return [
    `${ROWS} rows: ${first} cells in the first window, ${made - first} made after it`,
    `script time a frame, by fifths of the way: ${times.map(time => `${time.toFixed(2)} ms`).join(', ')}`,
    `last fifth to first: ${(times.at(-1)! / times[0]!).toFixed(2)}`,
  ];
}
