// A won duel of one blow, for the walk through the game without a server.
import type { s2c_battle_notify } from '../../../common/messages.ts';

const NORMAL_ATTACK = 800001;

const side = (commander_name: string, id: number, pos: number) => ({
  commander_name,
  commander_lev: 20,
  hero_info: [{ id, pos, lev: 20, star: 1, max_hp: 800, init_hp: 800, init_anger: 20 }],
});

const blow = {
  cast: { src_pos: 1, skill_id: NORMAL_ATTACK, dst_pos: [7], cur_anger: 30 },
  damage: [{ src_pos: 1, dst_pos: 7, skill_id: NORMAL_ATTACK, effect_id: 1, damage: 800, hp_remain: 0 }],
  buff: [],
  anger: [],
};

export const sampleRecord: s2c_battle_notify = {
  attacker: side('小橘', 901001, 1),
  defender: side('隔壁老黑', 901002, 7),
  round_info: [{ round: 1, hero_round: [{ pre_action: [], action: [blow] }] }],
  is_win: true,
  drop_info: [],
};
