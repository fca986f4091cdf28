// The adventure: each step costs a card and brings one event. A raid or a guess stays pending until the player finishes
// it; the next step drops it, because after a reload no screen could finish it.
import { EVENT_ID } from '../../../common/enums/adventure.ts';
import { TaskType } from '../../../common/enums/welfare.ts';
import { playerKey } from '../../../common/player-id.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { fixedEvents, guardStep, raidLoot } from '../../../common/rules/adventure.ts';
import { numberArg } from '../../core/command-args.ts';
import type { Dice } from '../../core/dice.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { countProgress } from '../welfare/progress.ts';
import { employeeData } from '../work/index.ts';
import { drawMultiplier, eventHandlers, giveEventGold } from './events.ts';
import { isLampFull, type PendingEvent, progressOf, takeOrder } from './progress.ts';
import { canBeRaided, drawRaidOutcome, settleRaid } from './raids.ts';

const eventOf = ({ tables }: Player, id: number) =>
  tables.adventure.events.get(id) ?? refuse(MSG_ERROR_CODE.eEC_Adventure_NotFoundEventConfig);

function chooseEvent(player: Player, dice: Dice): number {
  const { tables } = player;
  const { planetLv, steps, isGuardWaiting } = progressOf(player);
  const isGuardDue = steps + 1 >= (guardStep(tables, planetLv) ?? Number.POSITIVE_INFINITY);
  if (isGuardDue && !isGuardWaiting && !isLampFull(player)) return EVENT_ID.BOSS;
  const fixed = fixedEvents(tables, planetLv).find(row => row.adventure_number === steps);
  if (fixed && fixed.event !== EVENT_ID.BOSS) return fixed.event;
  const open = [...tables.adventure.events.values()].filter(({ weight, openlv }) => weight > 0 && openlv <= player.lv);
  return dice.draw(open).event;
}

function playEvent(player: Player, event_id: number, dice: Dice) {
  const result = eventHandlers[event_id]?.(player, eventOf(player, event_id), dice);
  return result && { event_id, ...result };
}

function finishRaid(player: Player, targetID: string, dice: Dice) {
  const target = player.transaction.player(targetID)!;
  const isHit = Boolean(takeOrder(player, 'outcome') ?? drawRaidOutcome(player.tables, dice));
  // Others may have raided the target while this player took aim. The card is paid, so only the target is spared.
  const { isWin, caught } = canBeRaided(target) ? settleRaid(player, target, isHit, dice) : { isWin: isHit };
  const gold_mul = drawMultiplier(player, eventOf(player, EVENT_ID.ATTACK_FRIEND), isWin, dice);
  if (isWin) player.give(raidLoot(player.tables, player.lv, gold_mul));
  else giveEventGold(player, gold_mul);
  return { is_win: isWin, gold_mul, extra: caught && employeeData(player.transaction, caught.id) };
}

function finishGuess(player: Player, guess: PendingEvent & { kind: 'guess' }, picked: string, dice: Dice) {
  if (!guess.candidates.includes(picked)) refuse(MSG_ERROR_CODE.eEC_InvalidParam);
  const is_win = Boolean(takeOrder(player, 'outcome') ?? picked === guess.richest);
  const gold_mul = drawMultiplier(player, eventOf(player, EVENT_ID.GUESS_RICH), is_win, dice);
  giveEventGold(player, gold_mul);
  return { is_win, gold_mul };
}

export const adventure: Feature = {
  signIn(player) {
    player.send('s2c_adventure_data_notify', { adventure_times: progressOf.read(player).steps });
  },

  commands: {
    /** "next_event 21 2": the next step finds a treasure box with the multiplier 2. */
    next_event(player, id, multiplier?: string) {
      const { orders } = progressOf(player);
      orders.event = eventOf(player, numberArg(id)).event;
      orders.multiplier = multiplier ? Math.max(1, numberArg(multiplier)) : undefined;
    },
    /** "next_outcome 1": the next raid or guess is won; with 0 it is lost. */
    next_outcome(player, outcome) {
      progressOf(player).orders.outcome = numberArg(outcome);
    },
  },

  requests: {
    c2s_enter_adventure_request(player) {
      player.take(player.tables.adventure.cost);
      const progress = progressOf(player);
      const dice = player.dice('adventure step');
      progress.pending = null;
      const chosen = takeOrder(player, 'event') ?? chooseEvent(player, dice);
      // A refusal would draw the same event again and again, so one that cannot happen becomes a treasure box.
      const reply = playEvent(player, chosen, dice) ?? playEvent(player, EVENT_ID.TREASURE_BOX, dice);
      progress.steps++;
      countProgress(player, TaskType.Adventure);
      return reply;
    },

    c2s_finish_adventure_request(player, { player_id = 0 }) {
      const progress = progressOf(player);
      const pending = progress.pending ?? refuse(MSG_ERROR_CODE.eEC_Adventure_NotInAdventure);
      const dice = player.dice('adventure finish');
      progress.pending = null;
      return pending.kind === 'raid'
        ? finishRaid(player, pending.target, dice)
        : finishGuess(player, pending, playerKey(player_id), dice);
    },
  },
};
