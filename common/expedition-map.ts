// Where things stand on the expeditions' maps, in design px. The screens place their controls by it, and the
// backgrounds draw the ground beneath them.

/** The middles of the dream's five clouds, from a chapter's first checkpoint to its last. */
export const DREAM_CLOUDS = [
  { x: 490, y: 1070 },
  { x: 300, y: 905 },
  { x: 470, y: 740 },
  { x: 560, y: 545 },
  { x: 320, y: 430 },
] as const;
export const DREAM_CHEST = { x: 540, y: 230 } as const;

/** The tops of the three little planets, from a chapter's first checkpoint to its last. */
export const PLANET_TOPS = [
  { x: 520, y: 880 },
  { x: 200, y: 690 },
  { x: 390, y: 370 },
] as const;
export const PLANET_CHEST = { x: 610, y: 250 } as const;
