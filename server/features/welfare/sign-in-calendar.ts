// The sign-in calendar: a reward for each consecutive day, and milestone rewards for the total number of days.
import type { Messages } from '../../../common/messages.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { daysBetween, SECOND } from '../../../common/time.ts';
import type { Feature } from '../../core/feature.ts';
import { type Player, playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { midnightJob } from '../time-activity/schedule.ts';

const calendars = playerRecord('attendance', () => ({ inRow: 0, inAll: 0, last: 0 }), ['last']);

/** A player's calendar as of today. The streak restarts after a missed day or a completed week. */
function calendarOf(player: Player) {
  const { dailyPeriod, totalPeriod } = player.tables.sign;
  const calendar = calendars(player);
  const days = daysBetween(calendar.last, player.transaction.now);
  if (days > 1 || (days === 1 && calendar.inRow === dailyPeriod)) calendar.inRow = 0;
  if (days >= 1 && calendar.inAll === totalPeriod) calendar.inAll = 0;
  return { calendar, isSigned: days < 1 };
}

function calendarData(player: Player): Messages['s2c_daily_sign_data_notify'] {
  const { inRow, inAll, last } = calendarOf(player).calendar;
  return { daily_sign_day: inRow, total_sign_day: inAll, last_sign_time: last };
}

const sendCalendar = (player: Player) => player.send('s2c_daily_sign_data_notify', calendarData(player));

export const signInCalendar: Feature = {
  signIn: sendCalendar,

  jobs: { attendance: midnightJob(sendCalendar, 3 * SECOND) },

  requests: {
    c2s_daily_sign_request(player) {
      const { dailyReward, totalReward } = player.tables.sign;
      const { calendar, isSigned } = calendarOf(player);
      if (isSigned) refuse(MSG_ERROR_CODE.eEC_DailySign_AlreadySign);
      calendar.inRow++;
      calendar.inAll++;
      calendar.last = player.transaction.now;
      const rewards = [...(dailyReward.get(calendar.inRow) ?? []), ...(totalReward.get(calendar.inAll) ?? [])];
      player.checkRoom(rewards).give(rewards);
      // Sent after the reply, because the client adds the day itself on the reply and would otherwise count it twice.
      player.sendAfterReply('s2c_daily_sign_data_notify', calendarData(player));
    },
  },
};
