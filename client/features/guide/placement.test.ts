/*
 * Checks the overlay's geometry on one fixed screen: where arrow and text box go for a small
 * control, and how the tap area is cut at the edges.
 */
import { expect, test } from 'vitest';
import { placeFrame, placePointer } from './placement.ts';

const screen = { x: 0, y: 0, width: 720, height: 1280 };

// For the first row, the arrow's centre is 100 above the control's top: 980 - 100 = 880. The text
// would start at x 54.5, but 720 - 671 = 49 is the furthest right it fits.
test.each([
  ['in the lower half', 360, 1000, { x: 360, y: 880, rotation: 0, scaleY: 1 }, { x: 49, y: 640 }],
  ['in the upper half', 100, 200, { x: 100, y: 320, rotation: 0, scaleY: -1 }, { x: 0, y: 400 }],
  ['at the left edge', 10, 1000, { x: 150, y: 880, rotation: 45, scaleY: 1 }, { x: 0, y: 640 }],
  ['at the lower right edge', 710, 1000, { x: 570, y: 880, rotation: -45, scaleY: 1 }, { x: 49, y: 640 }],
  ['at the upper right edge', 710, 200, { x: 570, y: 320, rotation: 45, scaleY: -1 }, { x: 49, y: 400 }],
])('arrow and text stand clear of a control %s, and on the screen', (_, x, y, arrow, text) => {
  // The table gives the control's centre; its corner is 20 less each way.
  expect(placePointer({ x: x - 20, y: y - 20, width: 40, height: 40 }, screen)).toEqual({ arrow, text });
});

// In the corner row the left edge -10 is raised to 8 and the right edge stays 60, which leaves a
// width of 52.
test.each([
  ['in the middle', { x: 100, y: 200, width: 50, height: 60 }, { x: 90, y: 190, width: 70, height: 80 }],
  ['in a corner', { x: 0, y: 1200, width: 50, height: 80 }, { x: 8, y: 1190, width: 52, height: 82 }],
  ['partly off the screen', { x: 600, y: -30, width: 150, height: 60 }, { x: 590, y: 8, width: 122, height: 32 }],
])('the frame surrounds a control %s, and stays on the screen', (_, control, frame) => {
  expect(placeFrame(control, screen)).toEqual(frame);
});
