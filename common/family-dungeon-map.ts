// Where things stand in the family dungeon. The screens place them, and the pictures draw the ground beneath them.

/** One stretch of the chapter map. Two kinds of stretch alternate, and each holds four chapters. */
export const MAP_GROUP = { width: 1170, height: 1560 };

/** A chapter on the map, as large as it is shown. `footY` is where its picture stands. */
export const CHAPTER_BOX = { width: 308, height: 254, footY: 186 };

/** The slots are measured in a stretch of 1035 px. The picture is wider, to cover the widest window. */
const MARGIN_PX = (MAP_GROUP.width - 1035) / 2;
const slot = (x: number, y: number) => ({ x: Math.round(x + MARGIN_PX), y });

/** The upper left corners of the chapters in each kind of stretch, from top to bottom. */
export const CHAPTER_SLOTS = [
  [slot(156, 2), slot(491, 333), slot(410, 995), slot(339, 1301)],
  [slot(481, 234), slot(303, 619), slot(170, 981), slot(546, 1175)],
] as const;

/** Where the feet of a chapter's five guards stand, in the 720 x 1280 of the design. */
export const GUARD_SPOTS = [
  { x: 160, y: 1040 },
  { x: 560, y: 1040 },
  { x: 140, y: 510 },
  { x: 580, y: 560 },
  { x: 360, y: 770 },
] as const;

export const CHAPTER_CHEST = { x: 612, y: 212 };
