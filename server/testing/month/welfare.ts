// The scripted player claims all rewards, and does the small things that daily tasks ask for.
import { TaskStatus, TaskType } from '../../../common/enums/welfare.ts';
import { encodeContent } from '../../../common/rules/chat.ts';
import { todayProgress } from '../../features/welfare/progress.ts';
import type { ScriptedPlayer } from './scripted-player.ts';

const isClaimable = ({ status }: { status?: number }) => status === TaskStatus.FinishNotRewarded;

export const currentQuest = (player: ScriptedPlayer) => player.last('s2c_main_quest_data_notify')!;

export async function claimMainQuests(player: ScriptedPlayer): Promise<void> {
  for (;;) {
    // The next quest is told after the reply to a claim, so one more reply is awaited.
    await player.ask('c2s_heartbeat_req');
    const { main_quest_id, main_quest_status: status } = currentQuest(player);
    if (!isClaimable({ status }) || !(await player.ask('c2s_get_main_quest_reward_request', { main_quest_id }))) return;
  }
}

export async function claimDailyTasks(player: ScriptedPlayer): Promise<void> {
  const changes = player.all('s2c_quest_data_notify').map(({ data }) => data!);
  const tasks = new Map([...player.last('s2c_quest_list_notify')!.data, ...changes].map(task => [task.id, task]));
  for (const { id } of [...tasks.values()].filter(isClaimable))
    await player.ask('c2s_get_quest_reward_request', { id });
}

export async function claimLevelGifts(player: ScriptedPlayer): Promise<void> {
  const claimed = player.last('s2c_level_gift_get_status_notify')!.status.map(({ level }) => level);
  for (const level of player.tables.level_gift.gifts.keys()) {
    if (level <= player.lv && !claimed.includes(level)) await player.ask('c2s_get_level_gift_request', { level });
  }
}

/** Claims what the lists of the sign-in show as waiting. */
export async function claimWaitingRewards(player: ScriptedPlayer): Promise<void> {
  await player.ask('c2s_daily_sign_request');
  await player.ask('c2s_everyday_vitality_get_request');
  for (const { id, has_attachment } of player.last('s2c_mail_list_notify')!.mails) {
    if (has_attachment) await player.ask('c2s_get_mail_attachment_request', { id });
  }
  for (const { id: quest_id } of player.last('s2c_seven_day_quest_list_notify')!.data.filter(isClaimable)) {
    await player.ask('c2s_get_seven_day_quest_reward_request', { quest_id });
  }
  const { status, point = 0, got_point_reward_id: taken } = player.last('s2c_achievement_data_notify')!;
  for (const { id } of status.filter(isClaimable)) await player.ask('c2s_achievement_get_reward_request', { id });
  for (const [id, tier] of player.tables.achievement.points) {
    if (tier.point <= point && !taken.includes(id))
      await player.ask('c2s_achievement_get_point_reward_request', { id });
  }
}

export async function doChores(player: ScriptedPlayer): Promise<void> {
  const { shop, adventure } = player.tables;
  const counts = player.read(todayProgress);
  await player.askUntilRefused('c2s_get_invite_rand_gift_request');
  await player.askUntilRefused('c2s_fortune_draw_request');
  if (!counts[TaskType.Share]) await player.ask('c2s_share_operation_request');
  if (!counts[TaskType.Chat]) await player.ask('c2s_send_chat_request', { content: encodeContent('喵') });
  if (!counts[TaskType.BuyVitality]) await player.ask('c2s_buy_vitality_request');
  if (!counts[TaskType.Shop]) {
    const card = [...shop.goods.values()].find(({ itemID }) => itemID === adventure.cost[0]!.id)!;
    await player.ask('c2s_shop_buy_goods_request', { goods_id: card.shopID, goods_num: 1 });
  }
}
