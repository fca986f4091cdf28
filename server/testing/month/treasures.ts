// The scripted player composes talismans and pets from their pieces, gives the best to his team, raises those, and
// recycles the others.
import { RecycleType } from '../../../common/enums/recycle.ts';
import { canCompose } from '../../../common/rules/bag.ts';
import { betterTreasure, type TreasureKind, treasureOpenLv } from '../../../common/rules/equipment-best.ts';
import { spareCopies } from '../../../common/rules/items.ts';
import { RESOLVE_SLOTS, recyclables } from '../../../common/rules/recycle.ts';
import { refuseTreasureLevel, refuseTreasureStep, treasureStepCopies } from '../../../common/rules/treasure.ts';
import { sortedBy } from '../../../common/sort.ts';
import { teamOf } from './heroes.ts';
import type { ScriptedPlayer } from './scripted-player.ts';

/** What each kind's requests and table are named after. */
const NAMES = {
  talismans: { request: 'magic_equip', table: 'magic_equip', recycling: RecycleType.MagicEquipResolve },
  pets: { request: 'pet', table: 'pet_equip', recycling: RecycleType.PetResolve },
} as const;

export const wornTreasures = ({ state }: ScriptedPlayer, kind: TreasureKind) =>
  [...state[kind].values()].filter(({ hero }) => hero !== 0);

/** Whether an item is, or is a piece of, a treasure that his team wears or would change to. */
export function isUsefulTreasure(player: ScriptedPlayer, kind: TreasureKind, itemID: number): boolean {
  const { templates } = player.tables[NAMES[kind].table];
  const offer = [...templates.values()].find(({ id, pieceID }) => id === itemID || pieceID === itemID);
  return wornTreasures(player, kind).some(
    ({ tplId }) => offer && (tplId === offer.id || templates.get(tplId)!.quality < offer.quality),
  );
}

export async function tendTreasures(player: ScriptedPlayer): Promise<void> {
  for (const kind of ['talismans', 'pets'] as const) {
    if (player.lv < treasureOpenLv(player.tables, kind)) continue;
    await compose(player, kind);
    await handOut(player, kind);
    await raise(player, kind);
    await recycleSpares(player, kind);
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

/** Keeps the copies that the worn ones need for their steps. */
async function recycleSpares(player: ScriptedPlayer, kind: TreasureKind): Promise<void> {
  const { request, recycling } = NAMES[kind];
  const worn = wornTreasures(player, kind);
  const spares = recyclables(player.tables, player.state, recycling)
    .filter(({ tplId }) => !worn.some(each => each.tplId === tplId))
    .map(({ id }) => id);
  while (spares.length > 0) {
    await player.ask(`c2s_${request}_decompose_request`, { serial_id: spares.splice(0, RESOLVE_SLOTS) });
  }
}
