// The kit for screens: boards, ribbons, buttons, bars and badges as drawings. They are drawn from their left top,
// unless their comment says otherwise. interface/shapes.ts has the usual ones as finished pictures.
import { block, both, dark, flat, INK, mix, oval, place, solid, star, stroke } from '../kit/draw.ts';
import { caption, text, textWidth } from '../kit/text.ts';

export const wooden = { face: '#c98a4b', light: '#e2aa68', dark: '#8a5a2e', deep: '#6d4022' };
export const paper = { face: '#fff3dc', band: '#f3ddb4', text: '#7c3c00' };
/** Face and foot of a button. */
export const BUTTON = {
  green: ['#8fe04a', '#5fb32a'],
  orange: ['#ffb53a', '#e5861a'],
  blue: ['#5cc0ff', '#2b8fdc'],
  red: ['#ff8a6b', '#e0523f'],
  purple: ['#c58bff', '#8f53d6'],
  grey: ['#d5cfc6', '#a49a8c'],
} as const;
export type ButtonColor = keyof typeof BUTTON;
/** Items from common to rare, and heroes. */
export const QUALITY = ['#7ccf4a', '#39a9ff', '#b55cf5', '#ff9a2e', '#f5453d'] as const;
export const RANK = { R: '#3fa9f5', SR: '#b45cf0', SSR: '#ff9526' } as const;

/** Widgets stand on this much room for their line and their shadow. */
const EDGE = 3;
export const shadow = (path: string, opacity = 0.28) => flat(path, INK, opacity);

/** A wooden board with paper on it. */
export function board(width: number, height: number, { radius = 24, edge = 11, face = paper.face } = {}) {
  const [w, h] = [width - EDGE * 2, height - EDGE * 2 - 6];
  const sheet = block(edge, edge, w - 2 * edge, h - 2 * edge, radius - edge * 0.6);
  return place(
    EDGE,
    EDGE,
    shadow(block(0, 6, w, h, radius)) +
      solid(block(0, 0, w, h, radius), wooden.face, { line: 5, shade: [0, -5], shine: [0, 4] }) +
      flat(sheet, face) +
      stroke(sheet, 3, wooden.dark),
  );
}

/** A ribbon with folded ends, and its title. */
export function ribbon(width: number, height: number, title = '', { color = '#e8564f', size = height * 0.5 } = {}) {
  const half = width / 2 - 20;
  const k = (height - 14) / 2;
  const end = (side: -1 | 1) =>
    solid(
      `M${side * (half + 16)},${-k + 9}L${side * (half - 26)},${-k + 9}V${k + 7}L${side * (half + 16)},${k + 7}L${side * (half + 2)},8Z`,
      dark(color, 0.3),
      { line: 4, shine: null },
    );
  return place(
    width / 2,
    height / 2 - 2,
    both(end) +
      solid(block(-half + 10, -k, half * 2 - 20, k * 2, 7), color, { shade: [0, -5], shine: [0, 5] }) +
      (title ? caption(0, 0, title, size) : ''),
  );
}

/** A button has a foot, a face and a light strip. */
export function button(
  width: number,
  height: number,
  color: ButtonColor,
  label = '',
  { icon = '', iconScale = 1, size = (height - 12) * 0.46, pressed = false } = {},
) {
  const [w, h] = [width - EDGE * 2, height - EDGE * 2 - 5];
  const [face, foot] = BUTTON[color];
  const radius = h * 0.4;
  const span = icon ? textWidth(label, size) : 0;
  const middle = h / 2 - 3;
  return place(
    EDGE,
    EDGE,
    shadow(block(0, 5, w, h, radius), 0.3) +
      solid(block(0, 0, w, h, radius), foot, { shade: null, shine: null }) +
      flat(block(3.5, pressed ? 8 : 3.5, w - 7, h - 12, radius - 3), face) +
      flat(block(radius * 0.55, pressed ? 12 : 7.5, w - radius * 1.1, h * 0.2, h * 0.1), '#ffffff', 0.42) +
      (icon ? place(label ? w / 2 - span / 2 - 6 : w / 2, middle, icon, { scale: (iconScale * h) / 78 }) : '') +
      (label ? caption(w / 2 + (icon ? h * 0.34 : 0), middle, label, size, { outline: size * 0.22 }) : ''),
  );
}

/** A round button with a picture on it, drawn round its middle. */
export const knob = (radius: number, color: string, icon: string, scale = 1) =>
  shadow(oval(0, 5, radius), 0.3) +
  solid(oval(0, 0, radius), color, { line: 5, shade: [0, -6], shine: [0, 5] }) +
  place(0, 0, icon, { scale });

/** A picture on a coloured disc with its name across the foot, drawn round the disc's middle. */
export function medallion(
  icon: string,
  label: string,
  color: string,
  { radius = 39, size = 23, glow = false, scale = 1 } = {},
) {
  const disc = radius - 6;
  return (
    (glow ? flat(star(0, 0, radius + 7, radius + 1, 14), '#fff3a0', 0.95) : '') +
    shadow(oval(0, 4, radius + 2)) +
    solid(oval(0, 0, radius), '#fff1cf', { shade: [0, -4], shine: null }) +
    flat(oval(0, 0, disc), color) +
    flat(`M${-disc},0A${disc},${disc},0,0,1,${disc},0Q0,${-radius * 0.3} ${-disc},0Z`, '#ffffff', 0.26) +
    place(0, -5, icon, { scale: (scale * radius) / 39 }) +
    (label ? text(0, radius + 7, label, size, { outline: size * 0.26 }) : '')
  );
}

/** The frame of an item: its quality's colour, a paler plate, a horizon. */
export function frame(
  size: number,
  color: string,
  { plate = mix(color, '#ffffff', 0.62), hill = mix(color, '#ffffff', 0.44) } = {},
) {
  const s = size - EDGE * 2;
  const radius = s * 0.2;
  const [low, inset] = [s - 8, radius * 0.7];
  return place(
    EDGE,
    EDGE,
    solid(block(0, 0, s, s, radius), color, { shade: [0, -5], shine: [0, 4] }) +
      flat(block(8, 8, s - 16, s - 16, inset), plate) +
      flat(
        `M8,${s * 0.62}Q${s / 2},${s * 0.5} ${low},${s * 0.62}V${low - inset}Q${low},${low} ${low - inset},${low}H${8 + inset}Q8,${low} 8,${low - inset}Z`,
        hill,
      ),
  );
}

export const redDot = (radius: number) =>
  solid(oval(0, 0, radius), '#f5453d', { line: 3.4, shade: null, shine: null }) +
  flat(oval(-radius * 0.3, -radius * 0.4, radius * 0.34, radius * 0.24), '#ffffff', 0.65);

/** The groove of a bar, and what fills it. */
export const groove = (width: number, height: number) => {
  const path = block(2, 2, width - 4, height - 4, height / 2);
  return (
    flat(path, wooden.deep) + flat(block(6, 5, width - 12, height * 0.2, height * 0.1), INK, 0.35) + stroke(path, 3.6)
  );
};
export const filling = (width: number, height: number, color: string) => {
  const path = block(4, 4, width - 8, height - 8, height / 2);
  return (
    solid(path, color, { line: 0, shade: [0, -3], shine: null }) +
    flat(block(height * 0.4, height * 0.27, width - height * 0.8, height * 0.16, height * 0.08), '#ffffff', 0.55)
  );
};

export function rankBadge(rank: keyof typeof RANK) {
  const width = { R: 34, SR: 46, SSR: 60 }[rank];
  return (
    solid(`M${-width / 2 - 4},-15H${width / 2 + 4}L${width / 2},15H${-width / 2}Z`, RANK[rank], {
      line: 4,
      shade: [0, -4],
      shine: [0, 4],
    }) + text(0, 9, rank, 25, { outline: 5, fill: rank === 'SSR' ? '#fff4a8' : '#ffffff' })
  );
}

/** Text on a wooden plate, for houses and posts. */
export function sign(
  x: number,
  y: number,
  label: string,
  { size = 22, face = '#f7dfae', fill = paper.text, margin = 13 } = {},
) {
  const width = textWidth(label, size) + margin * 2;
  const height = size + 15;
  return place(
    x - width / 2,
    y - height / 2,
    shadow(block(1, 4, width, height, 9), 0.3) +
      solid(block(0, 0, width, height, 9), '#b5703c', { line: 3.8, shade: [0, -3], shine: null }) +
      flat(block(5, 5, width - 10, height - 10, 5), face) +
      caption(width / 2, height / 2, label, size, { fill, outline: 0 }),
  );
}
