// The heroes' rooms: the den in which they live, and the hall in which they train.
import { wheel } from '../effects/frames.ts';
import { block, flat, INK, light, oval, place, solid, stroke } from '../kit/draw.ts';
import { caption } from '../kit/text.ts';
import { icons } from '../parts/icons.ts';
import { band, pawPrints, STAGE } from '../parts/landscape.ts';
import { lostWool } from '../parts/landscape-details.ts';
import { motifs } from '../skills/motifs.ts';

const { left, top, right, bottom } = STAGE;

/** Boards that grow wider towards the onlooker. */
const boards = (from: number, color: string, seam: string) =>
  flat(`M${left},${from}H${right}V${bottom}H${left}Z`, color) +
  [26, 62, 108, 164, 230, 308, 398, 500, 620, 750]
    .map(y => stroke(`M${left},${from + y}H${right}`, 3, seam, 0.6))
    .join('');
const skirting = (y: number) =>
  flat(`M${left},${y - 4}H${right}V${y + 12}H${left}Z`, '#8a5230') +
  flat(`M${left},${y - 4}H${right}V${y + 1}H${left}Z`, '#c98a4b');
const shelf = (x: number, y: number, width: number, things: string) =>
  flat(block(x - width / 2 + 8, y + 10, width - 16, 10, 4), INK, 0.16) +
  things +
  solid(block(x - width / 2, y, width, 14, 5), '#c98a4b', { line: 4, shade: [0, -4], shine: null });
/** Where the heroes live: a round window, a rug, toys on the shelves. */
export const den = () => {
  const view =
    flat('M150,420Q250,360 350,410T580,390V560H150Z', '#9fdc78') +
    flat('M150,462Q290,420 420,456T580,440V560H150Z', '#7fc956') +
    flat('M230,260C214,258 216,240 234,242C238,222 266,222 272,238C290,230 300,252 284,260Z', '#ffffff', 0.9) +
    flat('M450,230C434,228 436,212 452,214C458,196 486,198 490,212C508,208 512,226 500,230Z', '#ffffff', 0.9) +
    place(360, 345, wheel(18, 0, 210, '#fffbe0', 0, 0.42));
  const rug =
    flat(oval(360, 606, 236, 40), '#6b2f1e', 0.3) +
    solid(oval(360, 598, 232, 38), '#e8564f', { shade: [0, -6], shine: null }) +
    stroke(oval(360, 596, 206, 29), 6, '#ffd98a') +
    solid(oval(360, 591, 150, 20), '#fff0c4', { line: 4, shade: [0, -6], shine: null });
  const cushion = (x: number, y: number, color: string) =>
    solid(
      `M${x - 60},${y}C${x - 70},${y - 40} ${x + 70},${y - 40} ${x + 60},${y}Q${x},${y + 14} ${x - 60},${y}Z`,
      color,
      { shade: [-4, -8] },
    ) + solid(oval(x, y - 20, 7), light(color, 0.4), { line: 3, shade: null, shine: null });
  return (
    band(top, 560, [0, '#4fb0bd'], [1, '#b5ebd9']) +
    pawPrints(left, top + 20, right, 540, '#ffffff', 0.2) +
    solid(oval(360, 342, 206), '#b5703c', { line: 5, shade: [-6, -8] }) +
    solid(oval(360, 342, 183), '#7fd0ff', { shade: null, shine: null, inside: view }) +
    shelf(
      -100,
      300,
      190,
      place(-150, 268, motifs.yarn('#ff8ab0'), { scale: 1 }) +
        place(-92, 272, icons.lantern(), { scale: 0.9 }) +
        place(-44, 274, icons.book(), { scale: 0.8 }),
    ) +
    shelf(
      820,
      300,
      190,
      place(770, 272, icons.cup(), { scale: 0.9 }) +
        place(826, 268, motifs.yarn('#ffd23f'), { scale: 1 }) +
        place(878, 272, icons.gift(), { scale: 0.8 }),
    ) +
    shelf(
      -100,
      460,
      190,
      place(-140, 434, icons.house(), { scale: 0.8 }) + place(-70, 432, icons.fish(), { scale: 0.9 }),
    ) +
    shelf(
      820,
      460,
      190,
      place(780, 434, icons.chick(), { scale: 0.8 }) + place(856, 432, icons.bell(), { scale: 0.8 }),
    ) +
    boards(560, '#d99a5a', '#b97a3f') +
    skirting(560) +
    // Morning light on the floor.
    flat('M250,660H470L600,1180H60Z', '#fff0c0', 0.2) +
    flat('M356,660H364L346,1180H318Z', '#b97a3f', 0.25) +
    rug +
    cushion(-90, 660, '#8f78e0') +
    cushion(810, 660, '#5cc0ff') +
    lostWool(-120, 900, '#ffb53a', 'M0,-6C-40,8 -20,22 -66,18C-100,14 -96,34 -140,28', 2) +
    lostWool(850, 940, '#8fe04a', 'M0,-6C40,8 20,22 66,18C100,14 96,34 140,28', 2)
  );
};

/** Where heroes grow stronger: a wooden hall with a sock for a punching bag. */
export const dojo = () => {
  const post = (x: number) =>
    solid(block(x - 19, top, 38, 700 - top, 2), '#a5623a', { line: 4, shade: [-6, 0], shine: [5, 0] });
  const paperWall = (x: number) =>
    flat(`M${x},${top}H${x + 232}V640H${x}Z`, '#fff3dc') +
    stroke(
      `M${x + 58},${top}V640M${x + 116},${top}V640M${x + 174},${top}V640${[60, 200, 340, 480].map(y => `M${x},${y}H${x + 232}`).join('')}`,
      5,
      '#d9a866',
    );
  const bag = (x: number, y: number) =>
    stroke(`M${x - 36},${y - 130}L${x},${y - 168}L${x + 36},${y - 130}`, 5, '#6a7288') +
    solid(oval(x, y - 168, 9), '#8a4f2e') +
    solid(
      `M${x - 44},${y - 130}H${x + 44}V${y - 20}C${x + 44},${y + 10} ${x + 92},${y + 2} ${x + 96},${y + 34}C${x + 98},${y + 72} ${x + 40},${y + 70} ${x + 8},${y + 66}C${x - 34},${y + 62} ${x - 44},${y + 36} ${x - 44},${y}Z`,
      '#f4efe2',
      {
        shade: [-7, -9],
        inside: stroke(
          `M${x - 60},${y - 90}H${x + 60}M${x - 60},${y - 50}H${x + 60}M${x - 60},${y - 10}H${x + 60}`,
          17,
          '#e8564f',
        ),
      },
    );
  // The scroll and the sock hang low, so that the heroes' names and stars have bare wall behind them.
  const scroll = place(
    123,
    470,
    solid(block(-86, -110, 172, 230, 4), '#fffbe8', { shade: null, shine: null }) +
      solid(block(-100, -124, 200, 20, 9), '#8a4f2e', { shine: null }) +
      solid(block(-100, 112, 200, 20, 9), '#8a4f2e', { shine: null }) +
      caption(0, 0, '喵', 136, { fill: '#3d3a44', outline: 0 }),
    { scale: 0.72 },
  );
  return (
    [-225, 7, 239, 471, 703, 935].map(paperWall).join('') +
    band(top, 640, [0, '#8a4f2e', 0.35], [0.5, '#8a4f2e', 0.05], [1, '#8a4f2e', 0]) +
    [7, 239, 471, 703].map(post).join('') +
    flat(`M${left},${top}H${right}V${top + 60}H${left}Z`, '#8a4f2e') +
    scroll +
    place(598, 500, bag(0, 0), { scale: 0.78 }) +
    flat(`M${left},640H${right}V${bottom}H${left}Z`, '#cfd98a') +
    stroke(
      `M${left},780H${right}M${left},980H${right}M${left},1230H${right}M360,640L360,${bottom}M60,640L-160,${bottom}M660,640L880,${bottom}`,
      7,
      '#8fa05a',
    ) +
    flat(`M${left},640H${right}V656H${left}Z`, '#7a8a4a', 0.5) +
    skirting(640) +
    place(-120, 740, motifs.yarn('#ff8ab0'), { scale: 1.9 }) +
    place(850, 740, motifs.yarn('#5cc0ff'), { scale: 1.9 })
  );
};
