// The scripted player joins the best family that has room, donates gold, fights its guards, and spends his
// contribution.
import { FamilyDungeonRound, FamilyDungeonType, FamilyShopType } from '../../../common/enums/family.ts';
import { SystemID } from '../../../common/ids.ts';
import { isChapterPassed } from '../../../common/rules/family-dungeon.ts';
import { MINUTE } from '../../../common/time.ts';
import { familyOf } from '../../features/family/records.ts';
import type { ScriptedPlayer } from './scripted-player.ts';

const type = FamilyDungeonType.Normal;
const ANSWER_WAIT_MS = 2 * MINUTE;

export async function playInFamily(player: ScriptedPlayer): Promise<void> {
  const { family, donate, family_shop } = player.tables;
  if (player.lv < family.openLv) return;
  if (!player.read(familyOf)) await join(player);

  const inGold = [...donate.donate.values()].find(({ cost }) => cost.every(({ id }) => id === SystemID.GOLD));
  await player.askUntilRefused('c2s_family_donate_req', { type: inGold?.type });
  for (const progress of donate.progress.keys()) await player.ask('c2s_get_donate_progress_reward_req', { progress });
  await fightGuards(player);
  for (const [index, { costNumber }] of family_shop.fixed) {
    if (costNumber > player.state.activeDegree) continue;
    await player.ask('c2s_family_shop_buy_req', { buy_type: FamilyShopType.Static, index });
  }
}

async function join(player: ScriptedPlayer): Promise<void> {
  for (const { id } of (await player.ask('c2s_family_rank_info_req', { rank: 0 }))!.base) {
    if (await player.ask('c2s_apply_for_join_family_req', { family_id: id })) break;
  }
  player.wait(ANSWER_WAIT_MS);
}

async function fightGuards(player: ScriptedPlayer): Promise<void> {
  const round = FamilyDungeonRound.Current;
  const passed = async () =>
    (await player.ask('c2s_family_dungeon_info_req', { type }))?.pass[round]?.pass_lv.length ?? 0;
  while (await player.ask('c2s_family_dungeon_play_req', { type, level: (await passed()) + 1 }));

  const lastPassed = await passed();
  for (const chapter of player.tables.family_chapter.chapter.keys()) {
    if (!isChapterPassed(player.tables, chapter, lastPassed)) break;
    await player.ask('c2s_family_dungeon_chapter_reward_req', { type, chapter, reward_type: round });
  }
}
