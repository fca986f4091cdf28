// The scripted player dresses his team in the best pieces, raises them evenly, and recycles what is left over.
import { RecycleType } from '../../../common/enums/recycle.ts';
import { refuseEquipLevel, refuseEquipStep } from '../../../common/rules/equipment.ts';
import { betterEquips, EQUIP_SLOTS, wornEquips } from '../../../common/rules/equipment-best.ts';
import { itemCount } from '../../../common/rules/items.ts';
import type { EquipState } from '../../../common/rules/player.ts';
import { RESOLVE_SLOTS, recyclables } from '../../../common/rules/recycle.ts';
import { sortedBy } from '../../../common/sort.ts';
import { teamOf } from './heroes.ts';
import type { ScriptedPlayer } from './scripted-player.ts';

/** How many unworn pieces he keeps for heroes to come. */
const KEPT_SPARES = 8;

const wornPieces = ({ state }: ScriptedPlayer) => [...state.equips.values()].filter(({ hero }) => hero !== 0);

/** The ids of the materials that he lacks for the next step of any worn piece. */
export function missingMaterials(player: ScriptedPlayer): Set<number> {
  const costs = wornPieces(player).flatMap(({ tplId }) => player.tables.advanced_lvup.steps.get(tplId)?.cost ?? []);
  return new Set(costs.filter(({ id, amount }) => itemCount(player.state, id) < amount).map(({ id }) => id));
}

export const isTeamDressed = (player: ScriptedPlayer): boolean =>
  wornPieces(player).length === teamOf(player).length * EQUIP_SLOTS.length;

/** Whether an item is a piece that somebody of the team would change to, and none like it waits in the bag. */
export function isBetterPiece(player: ScriptedPlayer, id: number): boolean {
  const { tables, state } = player;
  const { templates } = tables.equipment_basics;
  const offer = templates.get(id);
  if (!offer || [...state.equips.values()].some(({ tplId, hero }) => tplId === id && hero === 0)) return false;
  return teamOf(player).some(hero => {
    const worn = templates.get(wornEquips(tables, state, hero.id).get(offer.type)?.tplId ?? 0);
    return tables.hero.information.get(hero.id)!.occupation === offer.career && (worn?.quality ?? 0) < offer.quality;
  });
}

export async function dressTeam(player: ScriptedPlayer): Promise<void> {
  const team = teamOf(player).map(({ id }) => id);
  for (const { id: equip_id, hero } of wornPieces(player)) {
    if (!team.includes(hero)) await player.ask('c2s_equip_take_off_req', { equip_id });
  }
  for (const hero_id of team) {
    for (const { id: equip_id } of betterEquips(player.tables, player.state, hero_id)) {
      await player.ask('c2s_equip_put_on_req', { hero_id, equip_id });
    }
  }
}

export async function recycleSpareGear(player: ScriptedPlayer): Promise<void> {
  const spares = recyclables(player.tables, player.state, RecycleType.EquipResolve).map(({ id }) => id);
  const unwanted = spares.filter((id, index) => index < spares.length - KEPT_SPARES || player.state.equips.get(id)!.lv);
  while (unwanted.length > 0)
    await player.ask('c2s_equip_resolve_req', { equip_id: unwanted.splice(0, RESOLVE_SLOTS) });
}

export async function raiseGear(player: ScriptedPlayer): Promise<void> {
  const next = (refuse: typeof refuseEquipStep, order: (piece: EquipState) => number) =>
    sortedBy(wornPieces(player), piece => [order(piece)]).find(piece => !refuse(player.tables, player.state, piece));
  const nextStep = () =>
    next(refuseEquipStep, ({ tplId }) => player.tables.equipment_basics.templates.get(tplId)!.quality);
  const nextLevel = () => next(refuseEquipLevel, ({ lv }) => lv);

  for (let piece = nextStep(); piece; piece = nextStep()) {
    if (!(await player.ask('c2s_equip_step_up_req', { equip_id: piece.id }))) break;
  }
  for (let piece = nextLevel(); piece; piece = nextLevel()) {
    if (!(await player.ask('c2s_equip_lv_up_req', { equip_id: piece.id, lv: 1 }))) break;
  }
}
