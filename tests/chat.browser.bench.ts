// A new line must cost about the same in a long chat as in a short one: the lines before it are not drawn again.
import { GameData } from '../client/app/GameData.ts';
import { clock } from '../client/engine/core/clock.ts';
import { lineOf } from '../client/features/chat/ChatInfo.ts';
import { ChatView } from '../client/features/chat/ChatView.ts';
import { UIManager } from '../client/ui/UIManager.ts';
import { ChatChannelID } from '../common/enums/chat.ts';
import { encodeContent } from '../common/rules/chat.ts';
import { atMost, elapsedMs, type Figure, median } from '../tools/figures.ts';
import { startSimulatedGame } from './pages/simulated.ts';

const ROUNDS = 31;
/** The first rounds run before the browser has optimised the code, and are not counted. */
const WARM_UP_ROUNDS = 6;
/** The browser's timer is too coarse for a single line. */
const TIMED_LINES = 10;

export default async function measure(): Promise<Figure[]> {
  await startSimulatedGame();
  await new Promise(loaded => UIManager.checkResNoLoading(UIManager.getViewData('ChatView')!.dependentRes, loaded));
  // The two sizes take turns, so that a busy machine slows both alike.
  const allRounds = Array.from({ length: ROUNDS }, () => ({ few: newLineMs(20), many: newLineMs(500) }));
  const rounds = allRounds.slice(WARM_UP_ROUNDS);
  const few = median(rounds.map(round => round.few));
  const many = median(rounds.map(round => round.many));
  return [
    `a new chat line takes ${few.toFixed(2)} ms after 20 lines, ${many.toFixed(2)} ms after 500`,
    atMost('a line after 500 against one after 20', median(rounds.map(round => round.many / round.few)), 2, 'times'),
  ];
}

/** The script time of one more line in an open chat that already has so many. */
function newLineMs(lines: number): number {
  const { ChatProxy, UserProxy } = GameData;
  ChatProxy.clearChat(ChatChannelID.WORLD);
  const chat = new ChatView();
  chat.ready();
  chat.open();
  let said = 0;
  const say = (count: number) => {
    for (let i = 0; i < count; i++) {
      const content = encodeContent(`今天的第${++said}条小鱼干`);
      ChatProxy.addChat(lineOf(ChatChannelID.WORLD, { player_id: UserProxy.userInfo.id, content, create_time: said }));
    }
    chat.refreshView(false);
    clock.step(clock.now);
  };
  say(lines);
  const ms = elapsedMs(() => {
    for (let i = 0; i < TIMED_LINES; i++) say(1);
  });
  if (!chat.panel_chat.vScrollBar.value) throw new Error('The chat has not laid out its lines.');
  chat.destroy();
  return ms / TIMED_LINES;
}
