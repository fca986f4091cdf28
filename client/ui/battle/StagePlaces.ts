import { isOffense, SIDE_SIZE } from '../../model/BattleInfo.ts';

export interface Place {
  readonly x: number;
  readonly y: number;
}

/** The right side is the left side mirrored about this x. */
const MIRROR_X = 350;
const LINE_SIZE = 3;

const between = (a: Place, b: Place): Place => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });

/** Where fighters stand in an action area of 720 by 400, and the points between them that skills aim at. */
export class StagePlaces {
  private readonly places: readonly Place[];

  /** The places of positions 1 to 6: the front line, then the back line, each from far to near. */
  constructor(leftSide: readonly (readonly [x: number, y: number])[]) {
    this.places = [...leftSide.map(([x, y]) => ({ x, y })), ...leftSide.map(([x, y]) => ({ x: 2 * MIRROR_X - x, y }))];
  }

  of(pos: number): Place {
    return this.places[pos - 1] ?? this.stageMiddle;
  }

  get stageMiddle(): Place {
    return between(this.of(2), this.of(2 + SIDE_SIZE));
  }

  /** The middle of the line in which a position stands. */
  lineMiddle(pos: number): Place {
    return this.of(Math.ceil(pos / LINE_SIZE) * LINE_SIZE - 1);
  }

  ownSideMiddle(pos: number): Place {
    const offset = isOffense(pos) ? 0 : SIDE_SIZE;
    return between(this.of(2 + offset), this.of(5 + offset));
  }

  otherSideMiddle(pos: number): Place {
    return this.ownSideMiddle(isOffense(pos) ? pos + SIDE_SIZE : pos - SIDE_SIZE);
  }
}
