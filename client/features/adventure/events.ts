// How the scene presents each event. The icon, the animation and the line of text are in the adventure table.
import { EVENT_ID } from '../../../common/enums/adventure.ts';

export interface EventShow {
  /** What follows the effect: toasts, the reward popup, the guard's cage, a fight, or a screen of its own. */
  readonly ending: 'toasts' | 'drop' | 'guard' | 'fight' | 'AttackFriendView' | 'GuessRichView';
  /** Set when the event plays its animation: the scale at which it is shown. */
  readonly effectScale?: number;
  /** Set when the event pays gold: the time from the start of the animation to the coins. */
  readonly goldDelayMs?: number;
  /** The event's icon lies on the road. */
  readonly hasIcon?: boolean;
}

const treat: EventShow = { ending: 'toasts', effectScale: 1, hasIcon: true };
const fight: EventShow = { ending: 'fight', effectScale: 1 };

export const eventShows: Readonly<Record<number, EventShow>> = {
  [EVENT_ID.ATTACK_FRIEND]: { ending: 'AttackFriendView' },
  [EVENT_ID.GUESS_RICH]: { ending: 'GuessRichView' },
  [EVENT_ID.TREASURE_BOX]: { ...treat, goldDelayMs: 500 },
  [EVENT_ID.TREASURY]: { ...treat, goldDelayMs: 400 },
  [EVENT_ID.FORTUNE_CAT]: { ...treat, goldDelayMs: 50, effectScale: 0.5 },
  [EVENT_ID.DRUM_STICK]: treat,
  [EVENT_ID.BEAUTY_SHOWER]: treat,
  [EVENT_ID.PK]: fight,
  [EVENT_ID.BATTLE]: fight,
  [EVENT_ID.BOSS]: { ending: 'guard' },
  [EVENT_ID.DROP_ITEM]: { ending: 'drop', hasIcon: true },
};
