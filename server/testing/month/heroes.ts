// The scripted player fields his five rarest heroes with two warriors in front, and raises them evenly.
import { maxAssistants, maxHeroes, usablePositions } from '../../../common/rules/formation.ts';
import { canReborn, refuseBreak, refuseLevel, refuseStar } from '../../../common/rules/hero-growth.ts';
import { BattleArrayType, type HeroState, lineup } from '../../../common/rules/player.ts';
import { sortedBy } from '../../../common/sort.ts';
import type { ScriptedPlayer } from './scripted-player.ts';

const FRONT_POSITIONS = 2;
const WARRIOR_CAREER = 1;

export const teamOf = ({ state }: ScriptedPlayer): HeroState[] =>
  Array.from(lineup(state).values(), id => state.heroes.get(id)!);

/** The default line-up as requests name it. */
export const teamPositions = ({ state }: ScriptedPlayer) =>
  Array.from(lineup(state), ([pos, hero_id]) => ({ pos, hero_id }));

export async function pickTeam(player: ScriptedPlayer): Promise<void> {
  const { tables, state, lv } = player;
  const template = ({ id }: HeroState) => tables.hero.information.get(id)!;
  const ranked = sortedBy(state.heroes.values(), hero => [-template(hero).quality, -hero.lv]);
  const front = ranked.filter(hero => template(hero).occupation === WARRIOR_CAREER).slice(0, FRONT_POSITIONS);
  const ids = [...new Set([...front, ...ranked])].map(({ id }) => id);
  const team = ids.slice(0, maxHeroes(tables, lv));
  const assistants = ids.slice(team.length, team.length + maxAssistants(tables, lv));

  const isSameTeam = team.every(id => [...lineup(state).values()].includes(id));
  if (isSameTeam && assistants.length === state.assistants.size) return;
  if (state.assistants.size > 0) await player.ask('c2s_hero_fetter_support_update_request', { support_hero: [] });
  const heros = team.map((hero_id, index) => ({ pos: usablePositions(tables)[index], hero_id }));
  await player.ask('c2s_update_battlearray_request', { type: BattleArrayType.Default, heros });

  // A rebirth gives back what went into a hero who has left the team.
  for (const hero of state.heroes.values()) {
    if (canReborn(player.state, hero)) await player.ask('c2s_hero_reset_request', { id: hero.id });
  }
  const support_hero = assistants.map((hero_id, index) => ({ site_id: index + 1, hero_id }));
  if (support_hero.length > 0) await player.ask('c2s_hero_fetter_support_update_request', { support_hero });
}

export async function raiseHeroes(player: ScriptedPlayer): Promise<void> {
  const ways = [
    { request: 'c2s_hero_level_up_request', refuse: refuseLevel, field: 'lv' },
    { request: 'c2s_hero_star_up_request', refuse: refuseStar, field: 'star' },
    { request: 'c2s_hero_break_up_request', refuse: refuseBreak, field: 'breakStep' },
  ] as const;
  for (const { request, refuse, field } of ways) {
    const next = () =>
      sortedBy(teamOf(player), hero => [hero[field]]).find(hero => !refuse(player.tables, player.state, hero));
    for (let hero = next(); hero; hero = next()) {
      if (!(await player.ask(request, { id: hero.id, lev_up_count: 1 }))) break;
    }
  }
}
