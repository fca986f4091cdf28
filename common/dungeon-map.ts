// Where the planets of the chapter map stand. The client places them by it, and the art draws the routes between them.

export const MAP_ROW = { width: 720, height: 300 } as const;

/** The centre of a planet's ball within its row, for each of the four placements. */
export const PLANET_PLACES = [
  { x: 490, y: 150 },
  { x: 200, y: 170 },
  { x: 540, y: 160 },
  { x: 220, y: 180 },
] as const;

/** The placement of a chapter by its index. The first has one of its own, and the other three repeat. */
export const placementOf = (chapterIndex: number): number => chapterIndex && ((chapterIndex - 1) % 3) + 1;

/** A route's picture begins this far below the top of the row that it leads to, and reaches into the row beneath. */
export const ROUTE_TOP_PX = 110;
