// The little cat that runs while the game is loading.
import { bold, dark, FLOOR_SHADOW, flat, oval, place, solid, stroke, tube, withLine } from '../kit/draw.ts';
import { headOf } from './figure.ts';

/** The four frames: the angles of the front and hind legs in degrees, the height of the jump, and the tail. */
const GALLOP = [
  { front: -46, hind: 44, lift: 12, tail: 'M-44,-40C-74,-44 -84,-66 -104,-62' },
  { front: 4, hind: 8, lift: 3, tail: 'M-44,-40C-70,-48 -78,-74 -100,-78' },
  { front: 46, hind: -42, lift: 0, tail: 'M-44,-40C-66,-54 -70,-82 -92,-90' },
  { front: -14, hind: -6, lift: 7, tail: 'M-44,-40C-72,-50 -82,-72 -104,-72' },
] as const;

const FUR = '#f9a642';

/** One of four frames. The cat runs to the right with its feet on (0,0). */
export function runningCat(frame: number) {
  const { front, hind, lift, tail } = GALLOP[frame % GALLOP.length]!;
  const leg = (x: number, turn: number, color: string) =>
    place(
      x,
      -26,
      tube('M0,0V20', 19, color, { shine: 0 }) + solid(oval(3, 22, 13, 9), color, { shade: [0, -3], shine: null }),
      { turn },
    );
  const head = place(34, -14, headOf({ fur: FUR, turn: 0.7, mouth: 'smile', eyes: 'big' }), { scale: 0.62 });
  return withLine(1.1, () => {
    const body =
      tube(tail, 18, FUR) +
      leg(30, front + 18, dark(FUR, 0.2)) +
      leg(-32, hind - 18, dark(FUR, 0.2)) +
      solid('M-52,-44C-54,-72 -20,-74 8,-70C44,-70 52,-50 46,-32C34,-14 -44,-12 -52,-44Z', FUR, {
        inside:
          stroke('M-30,-74V-58M-12,-76V-58M6,-76V-60', 8, dark(FUR, 0.25)) + flat(oval(0, -14, 40, 12), '#fff3df'),
      }) +
      leg(34, front, FUR) +
      leg(-28, hind, FUR) +
      head;
    return flat(oval(0, 0, 62 - lift, 8), FLOOR_SHADOW, 0.2) + place(0, -lift, bold(body, 3));
  });
}
