// The scripted player composes talismans and pets from their pieces, gives the best to his team, and raises those.
import { canCompose } from '../../../common/rules/bag.ts';
import { betterTreasure, type TreasureKind, treasureOpenLv } from '../../../common/rules/equipment-best.ts';
import { spareCopies } from '../../../common/rules/items.ts';
import { refuseTreasureLevel, refuseTreasureStep, treasureStepCopies } from '../../../common/rules/treasure.ts';
import { sortedBy } from '../../../common/sort.ts';
import { teamOf } from './heroes.ts';
import type { ScriptedPlayer } from './scripted-player.ts';

/** What each kind's requests and table are named after. */
const NAMES = {
  talismans: { request: 'magic_equip', table: 'magic_equip' },
  pets: { request: 'pet', table: 'pet_equip' },
} as const;

export const wornTreasures = ({ state }: ScriptedPlayer, kind: TreasureKind) =>
  [...state[kind].values()].filter(({ hero }) => hero !== 0);

export async function tendTreasures(player: ScriptedPlayer): Promise<void> {
  for (const kind of ['talismans', 'pets'] as const) {
    if (player.lv < treasureOpenLv(player.tables, kind)) continue;
    await compose(player, kind);
    await handOut(player, kind);
    await raise(player, kind);
  }
}

async function compose(player: ScriptedPlayer, kind: TreasureKind): Promise<void> {
  const { request, table } = NAMES[kind];
  for (const { id: config_id, pieceID } of player.tables[table].templates.values()) {
    if (!canCompose(player.tables, player.state, pieceID)) continue;
    await player.askUntilRefused(`c2s_${request}_compose_request`, { config_id });
  }
}

async function handOut(player: ScriptedPlayer, kind: TreasureKind): Promise<void> {
  const { request } = NAMES[kind];
  const team = teamOf(player);
  for (const { hero: hero_id } of wornTreasures(player, kind)) {
    if (!team.some(({ id }) => id === hero_id)) await player.ask(`c2s_${request}_take_off_request`, { hero_id });
  }
  for (const hero of team) {
    const better = betterTreasure(player.tables, player.state, kind, hero);
    if (better) await player.ask(`c2s_${request}_put_on_request`, { serial_id: better.id, hero_id: hero.id });
  }
}

async function raise(player: ScriptedPlayer, kind: TreasureKind): Promise<void> {
  const { tables } = player;
  const { request, table } = NAMES[kind];
  for (const treasure of wornTreasures(player, kind)) {
    if (refuseTreasureStep(tables, player.state, treasure)) continue;
    const copies = spareCopies(player.state[kind], treasure.tplId).slice(
      0,
      treasureStepCopies(tables[table], treasure),
    );
    const comsume_serial_id = copies.map(({ id }) => id);
    await player.ask(`c2s_${request}_advance_star_request`, { serial_id: treasure.id, add_star: 1, comsume_serial_id });
  }
  const next = () =>
    sortedBy(wornTreasures(player, kind), ({ lv }) => [lv]).find(
      one => !refuseTreasureLevel(tables, player.state, one),
    );
  for (let treasure = next(); treasure; treasure = next()) {
    if (!(await player.ask(`c2s_${request}_advance_lev_request`, { serial_id: treasure.id, add_lev: 1 }))) break;
  }
}
