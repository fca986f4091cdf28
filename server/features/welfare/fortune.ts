// The fortune cat: a few draws a day, each of which pays the level's gold times a random multiplier.
import { TaskType } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { drawCosts, drawGold } from '../../../common/rules/welfare-fortune.ts';
import type { Feature } from '../../core/feature.ts';
import { dailyRecord, type Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { announce } from '../inbox/notices.ts';
import { vipOf } from '../recharge/index.ts';
import { countProgress } from './progress.ts';

const drawsToday = dailyRecord('fortune', () => ({ count: 0, lastTime: 0 }), ['lastTime']);

function fortuneData(player: Player) {
  const { count, lastTime } = drawsToday(player);
  return { draw_count: count, last_draw_time: lastTime };
}

export const fortune: Feature = {
  signIn(player) {
    player.send('s2c_fortune_data_notify', fortuneData(player));
  },

  requests: {
    c2s_fortune_draw_request(player) {
      const { tables, lv } = player;
      if (lv < tables.fortune.openLv) refuse(MSG_ERROR_CODE.eEC_LessLevel);
      const draws = drawsToday(player);
      const cost = drawCosts(tables, vipOf(player))[draws.count] ?? refuse(MSG_ERROR_CODE.eEC_Fortune_MaxCount);
      player.take([{ id: SystemID.MONEY, amount: cost }]);

      const { crit, news } = player.dice('fortune').draw(tables.fortune.crits);
      player.give([{ id: SystemID.GOLD, amount: drawGold(tables, lv) * crit }]);
      if (news) announce(player, news, crit);
      draws.count++;
      draws.lastTime = player.transaction.now;
      countProgress(player, TaskType.Fortune);
      // Sent after the reply, because the client counts the draw itself on the reply and would otherwise count it twice.
      player.sendAfterReply('s2c_fortune_data_notify', fortuneData(player));
      return { crit_mul: crit };
    },
  },
};
