// A long friend list must scroll about as cheaply as a short one: only the rows that are seen exist.
import { GameData } from '../client/app/GameData.ts';
import { stage } from '../client/engine/display/stage.ts';
import { FriendView } from '../client/features/friend/FriendView.ts';
import { UIManager } from '../client/ui/UIManager.ts';
import { FriendType } from '../common/enums/friend.ts';
import { createPlayerId, type PlayerId } from '../common/player-id.ts';
import { atMost, type Figure } from '../tools/figures.ts';
import { compare } from './browser-measurements.ts';
import { startSimulatedGame } from './pages/simulated.ts';

const FRAME_MS = 1000 / 60;
/** A brisk flick: a new row every other frame. */
const SCROLL_PX_PER_FRAME = 76;
/** Enough frames for a screen to slide in. */
const OPENING_FRAMES = 30;

let now = 0;
let shownView: FriendView | undefined;

export default async function measure(): Promise<Figure[]> {
  await startSimulatedGame();
  await new Promise(loaded => UIManager.checkResNoLoading(UIManager.getViewData('FriendView')!.dependentRes, loaded));
  // From here on only the benchmark draws frames.
  window.requestAnimationFrame = () => 0;
  now = performance.now();
  const [many, few] = await compare([scrollingScene(200), scrollingScene(20)]);
  if (!many.calls || !few.calls) throw new Error('A friend screen was not drawn.');
  return [
    `a frame of scrolling takes ${few.ms.toFixed(2)} ms with 20 friends, ${many.ms.toFixed(2)} ms with 200`,
    atMost('200 friends against 20', many.ratio, 1.5, 'times'),
  ];
}

function drawFrame(): void {
  now += FRAME_MS;
  stage.frame(now);
}

/** Every friend has texts of the same lengths, so that a row costs the same in both lists. */
function makeFriend(n: number): PlayerId {
  const friend = GameData.FriendProxy.getOrCreatePlayer(createPlayerId(1, n));
  friend.initFriendData({ name: `猫友${100 + n}`, level: 50, vip_lev: n % 4, battle_value: 10_000 + n * 37 });
  friend.initHomeData();
  friend.type = FriendType.Game;
  return friend.id;
}

/** Opens a screen with so many friends. Each call of the result shows only that screen, and scrolls it for a frame. */
function scrollingScene(count: number): () => void {
  const ids = Array.from({ length: count }, (_, index) => makeFriend(index + 1));
  const view = new FriendView();
  const show = () => {
    if (shownView) shownView.visible = false;
    shownView = view;
    view.visible = true;
    GameData.FriendProxy.friends.splice(0, Number.POSITIVE_INFINITY, ...ids);
  };
  show();
  view.ready();
  view.open();
  for (let frame = 0; frame < OPENING_FRAMES; frame++) drawFrame();
  const { scrollBar, length } = view.list_friend;
  if (length !== count) throw new Error(`The screen lists ${length} of ${count} friends.`);

  let step = SCROLL_PX_PER_FRAME;
  return () => {
    if (shownView !== view) show();
    if (scrollBar.value + step > scrollBar.max || scrollBar.value + step < 0) step = -step;
    scrollBar.value += step;
    drawFrame();
  };
}
