// The rules for a formation's fighting positions and the default formation's assistant sites. A `refuse…` function
// checks a change; a `with…` function then computes the new line-up, on the client and the server alike.
import type { Tables } from '../tables.ts';
import { BattleArrayType, type Lineup, lineup, type PlayerState } from './player.ts';

export function usablePositions(tables: Tables): number[] {
  return [...tables.matrix.positionStatusMap].filter(([, status]) => status !== 0).map(([position]) => position);
}

/** How many heroes a formation may hold at a player's level. */
export function maxHeroes(tables: Tables, lv: number): number {
  let allowed = 1;
  for (const [heroes, openLv] of tables.matrix.positionOpenMap) {
    if (openLv > lv) break;
    allowed = heroes;
  }
  return allowed;
}

export function maxAssistants(tables: Tables, lv: number): number {
  let open = 0;
  for (const [site, openLv] of tables.hero_fetter.siteOpenLv) {
    if (openLv > lv) break;
    open = site;
  }
  return open;
}

/** The position of a hero in a line-up, 0 when it is not there. */
export function positionOf(heroes: Lineup, heroID: number): number {
  for (const [position, id] of heroes) if (id === heroID) return position;
  return 0;
}

/** Whether the hero fights or assists in the default formation. */
export function isDeployed(player: PlayerState, heroID: number): boolean {
  return positionOf(lineup(player), heroID) !== 0 || positionOf(player.assistants, heroID) !== 0;
}

/** The hero's position in the first formation that has it, 0 when none does. */
export function firstPositionOf(player: PlayerState, heroID: number): number {
  for (const heroes of player.formations.values()) {
    const position = positionOf(heroes, heroID);
    if (position !== 0) return position;
  }
  return 0;
}

/** Whether the hero is an assistant of this formation. Only the default formation has assistants. */
const assistsIn = (player: PlayerState, type: BattleArrayType, heroID: number) =>
  type === BattleArrayType.Default && positionOf(player.assistants, heroID) !== 0;

/** The reason why a hero may not join a formation, if any. No `position` means the first free one. */
export function refuseHero(
  tables: Tables,
  player: PlayerState,
  type: BattleArrayType,
  heroID: number,
  position?: number,
): string | undefined {
  const heroes = lineup(player, type);
  const stands = positionOf(heroes, heroID);
  if (stands !== 0 && (!position || position === stands)) return '英雄已上阵';
  if (stands === 0 && heroes.size >= maxHeroes(tables, player.user.lv)) return '阵法已满，请先下阵一个英雄。';
  if (assistsIn(player, type, heroID)) return '英雄已在助阵位上';
  if (!player.heroes.has(heroID)) return '英雄未激活';
  return undefined;
}

/** The line-up with a hero added or moved. It is unchanged if the position is taken or closed. */
export function withHero(tables: Tables, heroes: Lineup, heroID: number, position?: number): Lineup {
  const target = usablePositions(tables).find(free => !heroes.has(free) && (!position || free === position));
  return arranged(tables, at => (at === target ? heroID : heroes.get(at) === heroID && target ? 0 : heroes.get(at)));
}

export function refuseRemoval(
  tables: Tables,
  player: PlayerState,
  type: BattleArrayType,
  heroID: number,
): string | undefined {
  if (assistsIn(player, type, heroID)) return '英雄处于助阵位';
  if (withoutHero(tables, lineup(player, type), heroID).size === 0) return '必须保留一个喵星人在阵法上';
  return undefined;
}

export function withoutHero(tables: Tables, heroes: Lineup, heroID: number): Lineup {
  return arranged(tables, at => (heroes.get(at) === heroID ? 0 : heroes.get(at)));
}

/** The line-up with two positions swapped; one may be empty. It is unchanged if either is closed. */
export function swapped(tables: Tables, heroes: Lineup, one: number, other: number): Lineup {
  const usable = usablePositions(tables);
  if (!usable.includes(one) || !usable.includes(other)) return heroes;
  return arranged(tables, at => heroes.get(at === one ? other : at === other ? one : at));
}

function arranged(tables: Tables, heroAt: (position: number) => number | undefined): Lineup {
  const heroes = new Map<number, number>();
  for (const position of usablePositions(tables)) {
    const heroID = heroAt(position);
    if (heroID) heroes.set(position, heroID);
  }
  return heroes;
}

export function refuseAssistant(tables: Tables, player: PlayerState, heroID: number): string | undefined {
  if (positionOf(player.assistants, heroID) !== 0) return '英雄已助阵';
  if (positionOf(lineup(player), heroID) !== 0) return '英雄已上阵';
  if (player.assistants.size >= maxAssistants(tables, player.user.lv)) return '助阵位已满，请先下阵一个英雄。';
  if (!player.heroes.has(heroID)) return '英雄未激活';
  return undefined;
}

/** The assistants with a hero appended, and any gaps closed. */
export function withAssistant(assistants: Lineup, heroID: number): Lineup {
  return new Map([...assistants.values(), heroID].map((id, index) => [index + 1, id]));
}

/** The assistants without a hero, whose site is left empty. */
export function withoutAssistant(assistants: Lineup, heroID: number): Lineup {
  return new Map(
    [...assistants.values()].map((id, index) => [index + 1, id] as const).filter(([, id]) => id !== heroID),
  );
}

export type FormationFault = 'empty' | 'position' | 'hero' | 'full';

/** Validates a whole line-up that a client sent, and returns its first fault. */
export function formationFault(
  tables: Tables,
  player: PlayerState,
  type: BattleArrayType,
  heroes: Lineup,
): FormationFault | undefined {
  if (heroes.size === 0) return 'empty';
  const usable = usablePositions(tables);
  if ([...heroes.keys()].some(position => !usable.includes(position))) return 'position';
  const ids = [...heroes.values()];
  const isOff = (id: number) => !player.heroes.has(id) || assistsIn(player, type, id);
  if (new Set(ids).size < ids.length || ids.some(isOff)) return 'hero';
  if (heroes.size > maxHeroes(tables, player.user.lv)) return 'full';
  return undefined;
}

/** Validates a whole list of assistants that a client sent. */
export function areAssistantsAllowed(tables: Tables, player: PlayerState, assistants: Lineup): boolean {
  const open = maxAssistants(tables, player.user.lv);
  const ids = [...assistants.values()];
  return (
    new Set(ids).size === ids.length &&
    [...assistants.keys()].every(site => site >= 1 && site <= open) &&
    ids.every(id => player.heroes.has(id) && positionOf(lineup(player), id) === 0)
  );
}
