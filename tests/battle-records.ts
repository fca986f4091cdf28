// Hand-made battle records, for the page of fights and for tests of the playback.
import { HitType } from '../common/enums/battle.ts';
import type { battle_action, battle_action_damage, s2c_battle_notify } from '../common/messages.ts';
import { Aim, Camp, EffectType, type SkillInfo } from '../common/tables/battle.ts';

export const FULL_HP = 9000;
export const NORMAL_ATTACK = 800001;
export const HEROES = { 1: 901001, 3: 902004, 4: 903003, 5: 901009, 6: 901002 };
export const MONSTERS = { 7: 801001, 9: 802003, 10: 801002, 11: 804006, 12: 801005 };

type Lineup = Readonly<Record<number, number>>;

const camp = (commander_name: string, lineup: Lineup) => ({
  commander_name,
  commander_lev: 28,
  hero_info: Object.entries(lineup).map(([pos, id]) => ({
    id,
    pos: Number(pos),
    max_hp: FULL_HP,
    init_hp: FULL_HP,
    init_anger: (Number(pos) - 1) % 6 < 3 ? 20 : 0,
  })),
});

/** A won fight of five against five in which every action is a round of its own. */
export const recordOf = (
  actions: readonly battle_action[],
  more: Partial<s2c_battle_notify> = {},
): s2c_battle_notify => ({
  attacker: camp('橘座大人', HEROES),
  defender: camp('隔壁的洗澡大队长', MONSTERS),
  round_info: actions.map((action, index) => ({
    round: index + 1,
    hero_round: [{ pre_action: [], action: [action] }],
  })),
  is_win: true,
  drop_info: [],
  ...more,
});

export const action = (parts: Partial<battle_action>): battle_action => ({ damage: [], buff: [], anger: [], ...parts });

/** A normal attack. `hit` overrides what it does to the target. */
export const attack = (src_pos: number, dst_pos: number, hit: battle_action_damage = {}, skill_id = NORMAL_ATTACK) =>
  action({
    cast: { src_pos, skill_id, dst_pos: [dst_pos], cur_anger: 30 },
    damage: [{ src_pos, dst_pos, skill_id, effect_id: 1, damage: 1234, hp_remain: FULL_HP - 1234, ...hit }],
  });

export const buffChange = (buff_id: number, positions: readonly number[], is_destroy = false) =>
  action({ buff: positions.map(dst_pos => ({ buff_id, dst_pos, is_destroy })) });

/** The skill cast from a position on the fighters that it aims at. Its hit on a second target is critical. */
export function castOf(skill: SkillInfo, src_pos: number): battle_action {
  const cast = action({ cast: { src_pos, skill_id: skill.id, dst_pos: [], cur_anger: 0 } });
  for (const { id: effect_id, camp, aims, effect_type, effect_value } of skill.effects) {
    const side = Object.keys(src_pos <= 6 === (camp === Camp.Own) ? HEROES : MONSTERS).map(Number);
    const lines: Record<number, number[]> = {
      [Aim.FrontLine]: side.slice(0, 2),
      [Aim.BackLine]: side.slice(2),
      [Aim.All]: side,
      [Aim.Random]: side.slice(1, 3),
      [Aim.Self]: [src_pos],
    };
    const targets = lines[aims] ?? side.slice(0, 1);
    if (effect_id === 1) cast.cast!.dst_pos = targets;
    for (const [index, dst_pos] of targets.entries()) {
      const source = { src_pos, dst_pos, skill_id: skill.id, effect_id };
      const hit_type = index === 1 ? HitType.CRITICAL : HitType.NORMAL;
      if (effect_type === EffectType.Buff) cast.buff.push({ ...source, buff_id: effect_value });
      if (effect_type === EffectType.Damage) cast.damage.push({ ...source, hit_type, damage: 3456, hp_remain: 5544 });
      if (effect_type === EffectType.Heal)
        cast.damage.push({ ...source, is_cure: true, damage: 800, hp_remain: FULL_HP });
    }
  }
  return cast;
}
