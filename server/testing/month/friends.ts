// The scripted player makes friends, trades gifts with them, and collects the balloons over his home and theirs.
import { friendIds } from '../../features/friend/index.ts';
import { canHelp } from '../../features/home/index.ts';
import type { ScriptedPlayer } from './scripted-player.ts';

export async function visitFriends(player: ScriptedPlayer): Promise<void> {
  for (const { player_id } of (await player.ask('c2s_recommend_friend_req'))?.info ?? []) {
    if (!(await player.ask('c2s_add_friend_req', { player_id }))) break;
  }
  const friends = player.read(friendIds);
  for (const player_id of friends) if (!(await player.ask('c2s_send_friend_reward_req', { player_id }))) break;
  for (const { player_id } of player.last('s2c_syn_receive_reward_info')!.rewards) {
    if (!(await player.ask('c2s_receive_friend_reward_req', { player_id }))) break;
  }
  await collectBalloons(player, player.id);
  for (const id of friends) if (player.read(canHelp)) await collectBalloons(player, id);
}

async function collectBalloons(player: ScriptedPlayer, player_id: string): Promise<void> {
  const home = await player.ask('c2s_get_player_home_data_request', { player_id });
  for (const { pos } of home?.welfare_item ?? []) {
    await player.ask('c2s_get_welfare_item_request', { player_id, item_pos: pos });
  }
}
