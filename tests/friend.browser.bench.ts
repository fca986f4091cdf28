// A long friend list must scroll about as cheaply as a short one: only the rows that are seen exist.
import { GameData } from '../client/app/GameData.ts';
import { stage } from '../client/engine/display/stage.ts';
import { FriendView } from '../client/features/friend/FriendView.ts';
import { UIManager } from '../client/ui/UIManager.ts';
import { FriendType } from '../common/enums/friend.ts';
import { createPlayerId } from '../common/player-id.ts';
import { atMost, elapsedMs, type Figure, median } from '../tools/figures.ts';
import { withoutDrawing } from './bare.ts';
import { startSimulatedGame } from './pages/simulated.ts';

const ROUNDS = 7;
const FRAMES = 100;
const FRAME_MS = 1000 / 60;
/** A brisk flick: a new row every other frame, so that a round passes the short list several times. */
const SCROLL_PX_PER_FRAME = 76;

let now = 0;

export default async function measure(): Promise<Figure[]> {
  await startSimulatedGame();
  await new Promise(loaded => UIManager.checkResNoLoading(UIManager.getViewData('FriendView')!.dependentRes, loaded));
  // From here on the frames are ours.
  window.requestAnimationFrame = () => 0;
  now = performance.now();
  // Once for real, so that the textures and programs are there.
  stage.frame(now);
  // The two sizes take turns, so that a busy machine slows both alike.
  const rounds = withoutDrawing(() => Array.from({ length: ROUNDS }, () => ({ few: frameMs(20), many: frameMs(200) })));
  const few = median(rounds.map(round => round.few));
  const many = median(rounds.map(round => round.many));
  return [
    `a frame of scrolling takes ${few.toFixed(2)} ms with 20 friends, ${many.toFixed(2)} ms with 200`,
    atMost('200 friends against 20', many / few, 1.5, 'times'),
  ];
}

function makeFriends(count: number): void {
  const { FriendProxy } = GameData;
  FriendProxy.friends.length = 0;
  for (let n = 1; n <= count; n++) {
    const friend = FriendProxy.getOrCreatePlayer(createPlayerId(1, n));
    friend.initFriendData({ name: `猫友${n}`, level: 1 + (n % 100), vip_lev: n % 4, battle_value: 1000 + n * 37 });
    friend.initHomeData();
    friend.type = FriendType.Game;
    FriendProxy.friends.push(friend.id);
  }
}

/** The mean script time of a frame while the list scrolls up and down. */
function frameMs(friends: number): number {
  makeFriends(friends);
  const view = new FriendView();
  view.ready();
  view.open();
  const drawFrame = () => {
    now += FRAME_MS;
    stage.frame(now);
  };
  for (let frame = 0; frame < 20; frame++) drawFrame();
  const { scrollBar, length } = view.list_friend;
  if (length !== friends) throw new Error(`The screen lists ${length} of ${friends} friends.`);
  let step = SCROLL_PX_PER_FRAME;
  const ms = elapsedMs(() => {
    for (let frame = 0; frame < FRAMES; frame++) {
      if (scrollBar.value + step > scrollBar.max || scrollBar.value + step < 0) step = -step;
      scrollBar.value += step;
      drawFrame();
    }
  });
  view.destroy();
  return ms / FRAMES;
}
