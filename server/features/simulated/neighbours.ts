// The social life of humans with simulated players, who ask for friendship, send gifts, collect balloons and duel.
//
// Every human who has played lately has one deadline. When it falls due, a simulated player does one thing, and the
// next deadline is set some hours from then. A night with the server off therefore brings one event, not a flood.
import { DAY, HOUR } from '../../../common/time.ts';
import { setDeadline } from '../../core/deadlines.ts';
import type { Dice } from '../../core/dice.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { playerSide } from '../battle/index.ts';
import { canFight } from '../battle/simulation/simulate.ts';
import { duel } from '../friend/duels.ts';
import { askForFriendship, hasSentGift, isFriend, sendGift, waitingRequests } from '../friend/index.ts';
import { canHelp, collectBalloon, firstBalloon } from '../home/index.ts';
import { profileOf } from '../user/profiles.ts';
import { simulatedPlayers } from './index.ts';

const DEADLINE = 'neighbour calls';
/** The pause between two events, which makes at most about five a day. */
const PAUSE_MS = { least: 3 * HOUR, most: 6 * HOUR };
/** A human who has been away for longer is left in peace until the next sign-in. */
const GIVE_UP_AFTER_MS = 3 * DAY;
/** Nobody asks for friendship while this many requests are unanswered. */
const ENOUGH_REQUESTS = 3;
/** A challenger is one of this many simulated players who are closest to the human's level. */
const RIVALS = 10;

const schedule = playerRecord('neighbours', () => ({ isScheduled: false }));

/** Something that a simulated player does to a human. Does nothing if it is not possible now. */
type SocialEvent = (human: Player, dice: Dice) => void;

/** Opens one of the simulated players at random; undefined if there are none. */
const pickPlayer = ({ transaction }: Player, dice: Dice, ids: readonly string[]) =>
  ids.length ? transaction.player(dice.pick(ids)) : undefined;

const simulatedFriends = (human: Player) => simulatedPlayers.filter(id => isFriend(human, id));

const askToBeFriends: SocialEvent = (human, dice) => {
  const waiting = waitingRequests(human);
  const strangers = simulatedPlayers.filter(id => !isFriend(human, id) && !waiting.includes(id));
  const asker = waiting.length < ENOUGH_REQUESTS && pickPlayer(human, dice, strangers);
  if (asker) askForFriendship(asker, human);
};

const giveFirst: SocialEvent = (human, dice) => {
  const friend = pickPlayer(human, dice, simulatedFriends(human));
  if (!friend || hasSentGift(friend, human)) return;
  sendGift(friend, human);
};

const popBalloon: SocialEvent = (human, dice) => {
  const friend = pickPlayer(human, dice, simulatedFriends(human));
  const place = firstBalloon(human);
  if (!friend || !place || !canHelp(friend)) return;
  collectBalloon(friend, human, place);
};

const duelWhileAway: SocialEvent = (human, dice) => {
  const { transaction, record } = human;
  if (transaction.game.online.has(human.id) || !record.user.allowPK || !canFight(playerSide(human))) return;
  const distance = (id: string) => Math.abs(profileOf(transaction, id)!.lv - human.lv);
  const rivals = simulatedPlayers.toSorted((a, b) => distance(a) - distance(b)).slice(0, RIVALS);
  const rival = pickPlayer(human, dice, rivals)!;
  if (!canFight(playerSide(rival))) return;
  duel(rival, human);
};

const SOCIAL_EVENTS = [askToBeFriends, giveFirst, popBalloon, duelWhileAway];

function scheduleNext(human: Player): void {
  const { transaction } = human;
  const pause = human.dice('neighbour pause').number(PAUSE_MS.least, PAUSE_MS.most);
  setDeadline(transaction, DEADLINE, human.id, transaction.now + pause);
  schedule(human).isScheduled = true;
}

export const neighbours: Feature = {
  signIn(player) {
    if (!schedule(player).isScheduled) scheduleNext(player);
  },

  deadlines: {
    [DEADLINE](transaction, id) {
      const human = transaction.player(id)!;
      const { loginTime, logoutTime } = human.record;
      const awayMs = transaction.game.online.has(id) ? 0 : transaction.now - Math.max(loginTime, logoutTime);
      schedule(human).isScheduled = false;
      if (awayMs > GIVE_UP_AFTER_MS) return;
      const dice = human.dice('neighbour call');
      dice.pick(SOCIAL_EVENTS)(human, dice);
      scheduleNext(human);
    },
  },
};
