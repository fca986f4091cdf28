import { GameData } from '../../app/GameData.ts';
import { Rectangle } from '../../engine/core/geometry.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { HeroFoodItemUI } from '../../ui/common/HeroFoodItemUI.ts';
import { onColor } from '../../ui/common/styles.ts';
import { getHeroPath } from '../../ui/res/paths.ts';
import { Customer, workHeroStatus } from './Customer.ts';

/** The customers are SR heroes, owned or not. */
const CUSTOMER_QUALITY = 2;
const SEAT_XS = [0, 140, 289, 438] as const;

const wholePastry = (n: number) => `res/work/mianbao${n ? `_${n}` : ''}.png`;
/** What lies on the plate in each status. In any other the plate is hidden. */
const servings: Readonly<Record<number, (foodNum: number) => string>> = {
  [workHeroStatus.eat]: wholePastry,
  [workHeroStatus.eating]: n => `res/work/mianbao-${n || ''}.png`,
  [workHeroStatus.eatEnd]: () => 'res/work/panzi1.png',
};

const breath = { 0: 1, 30: 0.97, 60: 1 };
const WorkHeroItemUI = layout(
  'ui.Work.WorkHeroItemUI',
  {
    img_hero: image({ anchorX: 0.5, anchorY: 0.95, x: 146, y: 297 }),
    lab_name: label({ ...onColor(24), centerX: -2, y: 56 }),
    box_order: view(() => HeroFoodItemUI, { x: 100, y: 0 }),
  },
  {
    width: 297,
    height: 313,
    timelines: {
      ani_idle: { fps: 30, keys: { img_hero: { y: { 0: 287 }, scaleX: breath, scaleY: breath } } },
      // Portraits look left, so a walking one is mirrored.
      ani_walk: {
        fps: 30,
        keys: {
          img_hero: {
            y: { 0: [290, 'sineInOut'], 10: [280, 'sineInOut'], 20: 290 },
            scaleX: { 0: -1 },
            scaleY: { 0: 1 },
          },
        },
      },
    },
  },
);

class WorkHeroItemView extends viewOf(() => WorkHeroItemUI) {
  refreshHero({ heroID, status, foodNum }: Customer): void {
    const { name, res_id } = GameData.tables.hero.information.get(heroID)!;
    this.visible = status !== workHeroStatus.empty;
    this.img_hero.skin = getHeroPath(res_id);
    this.box_order.img_content.skin = wholePastry(foodNum);
    this.box_order.visible = status === workHeroStatus.order;
    this.lab_name.text = name;
  }

  /** Seated customers are drawn in front of walking ones. */
  moveWith({ x, inSite }: Customer, seatNumber: number): void {
    const [wanted, other] = inSite ? [this.ani_idle, this.ani_walk] : [this.ani_walk, this.ani_idle];
    this.x = x;
    this.zOrder = inSite ? seatNumber : 0;
    // A passing customer's name would run through those of the seated ones.
    this.lab_name.visible = inSite && !this.box_order.visible;
    if (wanted.isPlaying) return;
    other.stop();
    wanted.play(0, true);
  }
}

const seat = () => view(() => WorkHeroItemView, { visible: false });
const counter = (n: number) => image({ skin: `res/work/guaji-1_0${n + 1}.png`, x: n * 240, y: 233 });
const plate = (n: 0 | 1 | 2 | 3) =>
  image(
    { skin: 'res/work/panzi.png', x: SEAT_XS[n] + 94, y: 235, visible: false },
    { img_onPlate: image({ centerX: 0, bottom: 12 }) },
  );

const WorkHeroUI = layout(
  'ui.Work.WorkHeroUI',
  {
    box_window: box({ fill: true }, { box_hero4: seat(), box_hero3: seat(), box_hero2: seat(), box_hero1: seat() }),
    img_counter1: counter(0),
    img_counter2: counter(1),
    img_counter3: counter(2),
    img_plate1: plate(0),
    img_plate2: plate(1),
    img_plate3: plate(2),
    img_plate4: plate(3),
  },
  { width: 720, height: 313 },
);

const randomIndex = (length: number) => Math.floor(Math.random() * length);

/** The counter with its four seats. When a customer has left, the next one comes for the same seat. */
export class WorkHeroView extends viewOf(() => WorkHeroUI) {
  /** Called with a customer's order bubble when that customer pays. */
  payHandler: ((bubble: Node) => void) | null = null;

  private readonly heroArr = [this.box_hero1, this.box_hero2, this.box_hero3, this.box_hero4];
  private readonly plates = [this.img_plate1, this.img_plate2, this.img_plate3, this.img_plate4];
  /** By seat; empty until `init`. */
  private readonly customers: Customer[] = [];

  protected override createChildren(): void {
    this.mouseEnabled = false;
    this.box_window.clip = new Rectangle(26, 0, 666, 234);
  }

  /** Starts the show with two or three customers already eating. */
  init(): void {
    const free = [...SEAT_XS.keys()];
    for (let seated = 2 + randomIndex(2); seated > 0; seated--) free.splice(randomIndex(free.length), 1);
    for (const seat of SEAT_XS.keys()) this.admit(seat, !free.includes(seat));
  }

  update(ms: number): void {
    for (let seat = 0; seat < this.customers.length; seat++) {
      const customer = this.customers[seat]!;
      const item = this.heroArr[seat]!;
      if (customer.update(ms)) {
        this.refreshSeat(seat);
        if (customer.status === workHeroStatus.eat) this.payHandler?.(item.box_order);
      }
      if (customer.hasLeft) this.admit(seat, false);
      else item.moveWith(customer, seat + 1);
    }
  }

  hideCustomers(): void {
    this.customers.length = 0;
    this.box_window.visible = false;
  }

  /** Draws a hero who is at no other seat. */
  private admit(seat: number, isEating: boolean): void {
    const present = this.customers.filter((_, other) => other !== seat).map(({ heroID }) => heroID);
    const candidates = [...GameData.tables.hero.information].filter(
      ([id, { quality }]) => quality === CUSTOMER_QUALITY && !present.includes(id),
    );
    const [heroID] = candidates[randomIndex(candidates.length)]!;
    this.customers[seat] = new Customer(heroID, SEAT_XS[seat]!, isEating);
    this.refreshSeat(seat);
  }

  private refreshSeat(seat: number): void {
    const customer = this.customers[seat]!;
    const plate = this.plates[seat]!;
    const serving = servings[customer.status];
    this.heroArr[seat]!.refreshHero(customer);
    this.heroArr[seat]!.moveWith(customer, seat + 1);
    plate.visible = !!serving;
    if (serving) plate.in.img_onPlate.skin = serving(customer.foodNum);
  }
}
