// The drawing kit. A drawing is SVG text, and drawings are put together with `+`. An outline is path data, made by
// `oval`, `block`, `star`, `polygon` or `puff` or written by hand; `solid`, `flat`, `stroke` and `tube` paint it;
// `place` moves, scales and turns a drawing. `picture.ts` gives a drawing its frame.

// ---- colour. Those of buttons, qualities and ranks are in parts/widgets.ts, those of icons in parts/icons.ts.
/** All outlines. */
export const INK = '#4a2c17';
export const GOLD = '#ffcb3d';
export const RED = '#e8564f';
export const PUPIL = '#23130c';
/** The shadows of things that stand on grass, and on any other ground. */
export const GRASS_SHADOW = '#2d5a1c';
export const FLOOR_SHADOW = '#3a1a2a';

const channels = (color: string) => [1, 3, 5].map(at => Number.parseInt(color.slice(at, at + 2), 16));
export const mix = (from: string, to: string, share: number) => {
  const target = channels(to);
  return `#${channels(from)
    .map((value, i) =>
      Math.round(value + (target[i]! - value) * share)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;
};
/** Shadows lean to plum, never to grey; lights lean to cream. */
export const dark = (color: string, share = 0.22) => mix(color, '#5c1f3a', share);
export const light = (color: string, share = 0.35) => mix(color, '#fffbe6', share);

// ---- line weight
let weight = 1;
/** Multiplies the width of all lines that `draw` makes, so that a figure that is shown small keeps bold lines. */
export function withLine<T>(factor: number, draw: () => T): T {
  const before = weight;
  weight = factor;
  try {
    return draw();
  } finally {
    weight = before;
  }
}
export const lineWidth = (width: number) => round(width * weight);

// ---- path data
export const round = (value: number) => Math.round(value * 100) / 100;

export const oval = (cx: number, cy: number, rx: number, ry = rx) =>
  `M${round(cx - rx)},${round(cy)}A${round(rx)},${round(ry)},0,1,1,${round(cx + rx)},${round(cy)}A${round(rx)},${round(ry)},0,1,1,${round(cx - rx)},${round(cy)}Z`;

/** A rectangle with round corners. */
export function block(x: number, y: number, width: number, height: number, radius = 8) {
  const r = round(Math.min(radius, width / 2, height / 2));
  const [left, top, right, bottom] = [x, y, x + width, y + height].map(round) as [number, number, number, number];
  const corner = (cx: number, cy: number) => `A${r},${r},0,0,1,${round(cx)},${round(cy)}`;
  return `M${round(x + r)},${top}H${round(right - r)}${corner(right, y + r)}V${round(bottom - r)}${corner(right - r, bottom)}H${round(x + r)}${corner(left, bottom - r)}V${round(y + r)}${corner(x + r, top)}Z`;
}

export function star(cx: number, cy: number, outer: number, inner = outer * 0.5, points = 5, turn = -90) {
  const at = (i: number) => {
    const angle = ((turn + (i * 180) / points) * Math.PI) / 180;
    const radius = i % 2 ? inner : outer;
    return `${round(cx + radius * Math.cos(angle))},${round(cy + radius * Math.sin(angle))}`;
  };
  return `M${Array.from({ length: points * 2 }, (_, i) => at(i)).join('L')}Z`;
}

export type Point = readonly [x: number, y: number];
export const polygon = (...points: readonly Point[]) =>
  `M${points.map(([x, y]) => `${round(x)},${round(y)}`).join('L')}Z`;

/** A ring of bumps: clouds, wool, whipped cream, foliage. */
export function puff(cx: number, cy: number, rx: number, ry: number, bumps = 9, swell = 0.28, turn = 0) {
  const at = (i: number): Point => {
    const angle = turn + (i * 2 * Math.PI) / bumps;
    return [cx + rx * Math.cos(angle), cy + ry * Math.sin(angle)];
  };
  const [startX, startY] = at(0);
  let path = `M${round(startX)},${round(startY)}`;
  for (let i = 1; i <= bumps; i++) {
    const [x, y] = at(i);
    const [lastX, lastY] = at(i - 1);
    const r = round(Math.hypot(x - lastX, y - lastY) * (0.5 + swell * 0.25));
    path += `A${r},${r},0,0,1,${round(x)},${round(y)}`;
  }
  return `${path}Z`;
}

/** A gate or a door, whose foot has its middle at `x`. */
export const arch = (x: number, foot: number, width: number, height: number) =>
  `M${x - width / 2},${foot}V${foot - height + width / 2}A${width / 2},${width / 2},0,0,1,${x + width / 2},${foot - height + width / 2}V${foot}Z`;

/**
 * The numbers of path data, each with its axis. Radii of arcs have the axis "r", and their flags none. Only absolute
 * commands are understood.
 */
function* coordinates(path: string) {
  for (const [, command, rest] of path.matchAll(/([MLHVCSQTAZ])([^MLHVCSQTAZ]*)/g)) {
    const numbers = (rest!.match(/-?\d*\.?\d+/g) ?? []).map(Number);
    const axis = (i: number) => {
      if (command === 'H') return 'x';
      if (command === 'V') return 'y';
      if (command === 'A') return (['r', 'r', '', '', '', 'x', 'y'] as const)[i % 7]!;
      return i % 2 ? 'y' : 'x';
    };
    yield { command: command!, values: numbers.map((value, i) => ({ value, axis: axis(i) })) };
  }
}

function shift(path: string, dx: number, dy: number) {
  const by = { x: dx, y: dy, r: 0, '': 0 };
  let moved = '';
  for (const { command, values } of coordinates(path)) {
    moved += command + values.map(({ value, axis }) => round(value + by[axis])).join(' ');
  }
  return moved;
}

/** A rectangle that holds the path and a little more. */
function fieldOf(path: string) {
  const found = { x: [] as number[], y: [] as number[], r: [0], '': [] as number[] };
  for (const { values } of coordinates(path)) for (const { value, axis } of values) found[axis].push(value);
  const rim = Math.max(...found.r) + 12;
  const [left, top] = [Math.min(...found.x) - rim, Math.min(...found.y) - rim];
  return `M${round(left)},${round(top)}H${round(Math.max(...found.x) + rim)}V${round(Math.max(...found.y) + rim)}H${round(left)}Z`;
}

// ---- shapes
let ids = 0;
/**
 * An id for a clip or gradient. Each picture numbers its own anew, so a change to one drawing leaves the others alone.
 */
export const newId = () => `i${++ids}`;

export interface Solid {
  /** Width of the outline, 0 for none, and its colour. */
  line?: number;
  ink?: string;
  /** The dark band is what the shape moved by this leaves uncovered; null for none. The light band likewise. */
  shade?: readonly [dx: number, dy: number] | null;
  shine?: readonly [dx: number, dy: number] | null;
  shadeColor?: string;
  /** What lies on the shape, cut off at its edge. */
  inside?: string;
}

/** Options of `solid` for small or flat things, which have no dark and no light band. */
export const UNSHADED = { shade: null, shine: null } as const;

/**
 * The one way to draw a solid thing: flat colour, what lies on it, one light band above, one dark band below, outline.
 */
export function solid(
  path: string,
  fill: string,
  { line = 4.5, ink = INK, shade = [-4, -7], shine = [3, 6], shadeColor = '#7a2040', inside = '' }: Solid = {},
) {
  const field = fieldOf(path);
  const band = (by: readonly [number, number], color: string, opacity: number) =>
    `<path d="${field}${shift(path, ...by)}" fill-rule="evenodd" fill="${color}" fill-opacity="${opacity}"/>`;
  const bands = (shade ? band(shade, shadeColor, 0.2) : '') + (shine ? band(shine, '#ffffff', 0.32) : '');
  const id = newId();
  return (
    `<path d="${path}" fill="${fill}"/>` +
    (inside || bands
      ? inner(`<clipPath id="${id}"><path d="${path}"/></clipPath><g clip-path="url(#${id})">${inside}${bands}</g>`)
      : '') +
    (line ? stroke(path, line, ink) : '')
  );
}
/** A shape of one colour, without an outline. */
export const flat = (path: string, fill: string, opacity?: number) =>
  `<path d="${path}" fill="${fill}"${opacity === undefined ? '' : ` fill-opacity="${opacity}"`}/>`;
/** A line, by default in the colour of outlines. */
export const stroke = (path: string, width = 3.5, color = INK, opacity?: number) =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${lineWidth(width)}" stroke-linecap="round" stroke-linejoin="round"${opacity === undefined ? '' : ` stroke-opacity="${opacity}"`}/>`;

/** A rounded tube (arm, leg, tail, rope): outline under colour, a light streak on it. */
export function tube(path: string, width: number, fill: string, { line = 4.5, shine = 0.3, ink = INK } = {}) {
  const draw = (color: string, thick: number, more = '') =>
    `<path d="${path}" fill="none" stroke="${color}" stroke-width="${round(thick)}" stroke-linecap="round" stroke-linejoin="round"${more}/>`;
  const core = width - lineWidth(line);
  const streak = ` stroke-opacity="${shine}" transform="translate(${round(-width * 0.12)},${round(-width * 0.14)})"`;
  return (
    draw(ink, width + lineWidth(line)) + draw(fill, core) + (shine ? inner(draw('#ffffff', core * 0.3, streak)) : '')
  );
}

/** A hoop, drawn like a tube: rims, rings, handles. */
export const hoop = (path: string, width: number, fill: string, line = 3.2) =>
  `<path d="${path}" fill="none" stroke="${INK}" stroke-width="${round(width + lineWidth(line) * 2)}" stroke-linejoin="round"/><path d="${path}" fill="none" stroke="${fill}" stroke-width="${round(width)}" stroke-linejoin="round"/>`;

export interface Placing {
  scale?: number;
  scaleX?: number;
  scaleY?: number;
  turn?: number;
}
/** Moves a drawing, and turns it by `turn` degrees and scales it around its origin. */
export function place(
  x: number,
  y: number,
  drawing: string,
  { scale = 1, scaleX = scale, scaleY = scale, turn = 0 }: Placing = {},
) {
  const size = scaleX !== 1 || scaleY !== 1 ? ` scale(${round4(scaleX)},${round4(scaleY)})` : '';
  return `<g transform="translate(${round(x)},${round(y)})${turn ? ` rotate(${round(turn)})` : ''}${size}">${drawing}</g>`;
}
const round4 = (value: number) => Math.round(value * 10000) / 10000;
export const mirror = (drawing: string) => place(0, 0, drawing, { scaleX: -1, scaleY: 1 });
/** Draws something for the left side (-1) and the right side (1). */
export const both = (draw: (side: -1 | 1) => string) => draw(-1) + draw(1);

// ---- the outer line of a figure: a silhouette of the same drawing, which is a little larger and lies beneath it
const [OPEN, CLOSE] = ['<!--i-->', '<!--/i-->'];
/** Marks what lies inside an outline, so that the silhouette can leave it out. */
export const inner = (drawing: string) => OPEN + drawing + CLOSE;

function withoutInner(drawing: string) {
  let depth = 0;
  let kept = '';
  for (const piece of drawing.split(/(<!--\/?i-->)/)) {
    if (piece === OPEN) depth++;
    else if (piece === CLOSE) depth--;
    else if (!depth) kept += piece;
  }
  return kept;
}
/** The shape of a drawing in one colour, larger on all sides by `grow`. */
export const silhouette = (drawing: string, grow: number, color = INK) =>
  withoutInner(drawing)
    .replace(/ (fill|stroke)="(?!none)[^"]*"/g, ` $1="${color}"`)
    .replace(/ (fill-|stroke-)?opacity="[^"]*"/g, '')
    .replace(/<path ([^>]*)\/>/g, (path, rest: string) =>
      /stroke-width/.test(rest)
        ? path.replace(/stroke-width="([\d.]+)"/, (_, width) => `stroke-width="${round(Number(width) + 2 * grow)}"`)
        : `<path ${rest} stroke="${color}" stroke-width="${2 * grow}" stroke-linejoin="round"/>`,
    );
/** A drawing with an outer line. */
export const bold = (drawing: string, grow = 2.5, color = INK) => silhouette(drawing, grow, color) + drawing;

/** Draws something once for each row of arguments, such as [x, y, radius], and joins the drawings. */
export const each = <Row extends readonly [unknown, ...unknown[]]>(
  rows: readonly Row[],
  draw: (...row: Row) => string,
) => rows.map(row => draw(...row)).join('');
