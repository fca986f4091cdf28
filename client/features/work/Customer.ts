// One customer's visit to the counter: walking in, ordering, paying, eating in three stages and walking out.

export const workHeroStatus = { empty: 0, wait: 1, order: 2, eat: 3, eating: 4, eatEnd: 5, end: 6 } as const;
type Status = (typeof workHeroStatus)[keyof typeof workHeroStatus];

const PASTRY_COUNT = 5;
/** Customers come from this far left of the first seat, and vanish this far right of it. */
const STREET_END_PX = 800;
const WALK_PX_PER_MS = 0.2;
const MAX_ARRIVAL_DELAY_MS = 1000;
const CHOOSING_MS = 1000;
const ORDERING_MS = 1500;

export class Customer {
  readonly heroID: number;
  /** Which pastry the customer orders. */
  readonly foodNum = Math.floor(Math.random() * PASTRY_COUNT);
  status: Status;

  private readonly seatX: number;
  /** How long each status lasts, in ms. */
  private readonly durations: Readonly<Record<Status, number>>;
  /** The ms spent in the current status. */
  private time = 0;

  /** A customer who `isEating` has ordered and paid already. */
  constructor(heroID: number, seatX: number, isEating: boolean) {
    const mealMs = (Math.round(Math.random() * 10) + 5) * 1000;
    this.heroID = heroID;
    this.seatX = seatX;
    this.status = isEating ? workHeroStatus.eat : workHeroStatus.empty;
    const walkInMs = (STREET_END_PX + seatX) / WALK_PX_PER_MS;
    this.durations = {
      [workHeroStatus.empty]: Math.random() * MAX_ARRIVAL_DELAY_MS,
      [workHeroStatus.wait]: walkInMs + CHOOSING_MS,
      [workHeroStatus.order]: ORDERING_MS,
      [workHeroStatus.eat]: 0.4 * mealMs,
      [workHeroStatus.eating]: 0.4 * mealMs,
      [workHeroStatus.eatEnd]: 0.2 * mealMs,
      [workHeroStatus.end]: (STREET_END_PX - seatX) / WALK_PX_PER_MS,
    };
  }

  get x(): number {
    const walked = this.time * WALK_PX_PER_MS;
    if (this.status === workHeroStatus.empty) return -STREET_END_PX;
    if (this.status === workHeroStatus.wait) return Math.min(this.seatX, walked - STREET_END_PX);
    return this.status === workHeroStatus.end ? this.seatX + walked : this.seatX;
  }

  get inSite(): boolean {
    return this.status !== workHeroStatus.end && this.x === this.seatX;
  }

  get hasLeft(): boolean {
    return this.time >= this.durations[this.status];
  }

  /** Returns whether the status has changed. */
  update(ms: number): boolean {
    this.time += ms;
    if (this.time < this.durations[this.status] || this.status === workHeroStatus.end) return false;
    this.status++;
    this.time = 0;
    return true;
  }
}
