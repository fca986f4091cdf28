// Plays any skill, any buff, the rarer happenings of a fight, and the result of any kind. Pick one in the lists at the top,
// or call `fights.skill(801001)`, `fights.buff(2006)`, `fights.scene('revival')` or `fights.result('COPY', true)`.
import { GameData } from '../../client/app/GameData.ts';
import { battleKinds, openResultPopup } from '../../client/features/battle/kinds.ts';
import { BattleInfo } from '../../client/model/BattleInfo.ts';
import { UIManager } from '../../client/ui/UIManager.ts';
import { BattleType, castType, HitType } from '../../common/enums/battle.ts';
import { SystemID } from '../../common/ids.ts';
import type { battle_action } from '../../common/messages.ts';
import { action, attack, buffChange, castOf, recordOf } from '../battle-records.ts';
import { startSimulatedGame } from './simulated.ts';

/**
 * Buff ids. POISON also goes into the ticks of the poison scene as their skill_id.
 */
const [STEALTH, POISON] = [1019, 2006];
/**
 * Any of these may still be open from an earlier pick, so closeFight shuts each one down by name.
 */
const RESULT_SCREENS = [
  'BattleVictoryView',
  'BattleDefeatView',
  'FamilyDungeonBattleView',
  'GrabbingBattleVictoryView',
] as const;
const REWARDS = [SystemID.GOLD, 600030, 500013, 700001, SystemID.MONEY].map(id => ({ id, amount: 120 }));

await startSimulatedGame();
const { tables, facade } = GameData;
// The menus and the `fights` global are made only after HomeView has opened. A later opening calls
// done again, which does nothing to a settled promise.
await new Promise<void>(done => facade.registerCommand('ON_VIEW_OPENED', ({ name }) => name === 'HomeView' && done()));

/**
 * Position 7 strikes, and position 1 answers with a copy of an ordinary blow whose cast is marked
 * Respond and carries a talent's skill. Both come from the first entries of their tables, so these
 * must not be empty.
 */
function counter(): battle_action[] {
  const [talisman] = tables.magic_equip.stepExtraAttribute.values();
  const [talent] = talisman!.talents.values();
  const blow = attack(1, 7);
  return [attack(7, 1), { ...blow, cast: { ...blow.cast!, extra: castType.Respond, extra_skill_id: talent!.skillID } }];
}

/**
 * The fields of `hit` are spread last, so they win over the defaults: tick(1, { hp_remain: 10 })
 * still deals 350 but leaves 10 instead of 2600.
 */
const tick = (dst_pos: number, hit: object) => action({ damage: [{ dst_pos, damage: 350, hp_remain: 2600, ...hit }] });

/**
 * Each scene is a function, so its actions are built anew whenever it is played.
 */
const scenes: Readonly<Record<string, () => battle_action[]>> = {
  // The first blow leaves position 7 with 0 hp, two blows pass between others, and the curing tick
  // puts 7 at 2600 before it strikes back.
  revival: () => [attack(1, 7, { hp_remain: 0 }), attack(9, 3), attack(3, 9), tick(7, { is_cure: true }), attack(7, 1)],
  counter,
  dodge: () => [attack(1, 7, { hit_type: HitType.DODGE }), attack(7, 1, { hit_type: HitType.IMMUNE })],
  critical: () => [attack(1, 12, { hit_type: HitType.CRITICAL }), attack(7, 6, { hit_type: HitType.CRITICAL })],
  stealth: () => [buffChange(STEALTH, [1, 7]), attack(3, 9), buffChange(STEALTH, [1, 7], true)],
  poison: () => [buffChange(POISON, [1, 7]), tick(7, { skill_id: POISON }), tick(1, { skill_id: POISON })],
  // The blow leaves position 1 at 900 hp, and the cure then reports 2600.
  heal: () => [attack(7, 1, { hp_remain: 900 }), tick(1, { is_cure: true })],
};

/** Ends whatever is on show, then plays the actions as a duel. */
function play(actions: readonly battle_action[]): void {
  // This comes before the notification, or the old fight and its result screen would still be
  // there when the new record arrives.
  closeFight();
  facade.sendNotification('s2c_battle_notify', recordOf(actions));
}

function closeFight(): void {
  GameData.BattleFieldProxy.endBattle(true);
  for (const name of RESULT_SCREENS) UIManager.shutdown(name);
}

const fights = {
  play,
  /** Cast once from each side. */
  skill: (id: number) => play([1, 7].map(pos => castOf(tables.skill.skills.get(id)!, pos))),
  // The buff is changed on three positions, two attacks run between them, and the same three are
  // changed again with the last argument true.
  buff: (id: number) =>
    play([buffChange(id, [1, 7, 11]), attack(3, 9), attack(9, 3), buffChange(id, [1, 7, 11], true)]),
  // The name must be a key of `scenes`; another one gives undefined, and the call throws.
  scene: (name: string) => play(scenes[name]!()),
  // Opens a result screen without a fight: it first fills the proxies with rewards and a record
  // that has no actions, then calls the opener for that kind. The filling must come after
  // closeFight, which ends the current battle, and before the opener.
  result(type: BattleType, isWin: boolean): void {
    const { BattleFieldProxy, DungeonProxy, RaceProxy, DreamLandProxy, PlanetAdventureProxy } = GameData;
    closeFight();
    DungeonProxy.reward = DreamLandProxy.quickReward = PlanetAdventureProxy.quickReward = REWARDS;
    // Empties the existing array and refills it in place, so whoever holds a reference to it sees
    // the two new rewards.
    RaceProxy.reward.splice(0, Number.POSITIVE_INFINITY, ...REWARDS.slice(0, 2));
    BattleFieldProxy.battleType = type;
    BattleFieldProxy.battleInfo = new BattleInfo(recordOf([], { is_win: isWin, star: 2, drop_info: REWARDS }));
    GameData.FamilyDungeonProxy.challengeLv = 1;
    // A quick play of the family dungeon has no replay, but ends in the same screen as a watched one.
    const { openResult = openResultPopup } =
      battleKinds[type === BattleType.FamilyDungeonQuick ? BattleType.FamilyDungeon : type];
    openResult(BattleFieldProxy.battleInfo);
  },
};
Object.assign(globalThis, { fights });

type Choice = readonly [label: string, act: () => void];
const menus: Readonly<Record<string, readonly Choice[]>> = {
  skill: [...tables.skill.skills.values()].map(({ id, name }) => [`${id} ${name}`, () => fights.skill(id)]),
  buff: [...tables.buff.buffTemplateDic.keys()].map(id => [`${id}`, () => fights.buff(id)]),
  scene: Object.keys(scenes).map(name => [name, () => fights.scene(name)]),
  victory: Object.values(BattleType).map(type => [type, () => fights.result(type, true)]),
  defeat: Object.values(BattleType).map(type => [type, () => fights.result(type, false)]),
};

const bar = document.body.appendChild(document.createElement('div'));
bar.id = 'menus';
bar.style.cssText = 'position: fixed; top: 0; left: 0; z-index: 1; display: flex';
for (const [title, choices] of Object.entries(menus)) {
  const select = bar.appendChild(document.createElement('select'));
  select.style.width = '70px';
  select.append(new Option(title), ...choices.map(([label]) => new Option(label)));
  select.onchange = () => {
    // Option 0 is the title, so the choices are shifted by one: the first choice has selectedIndex
    // 1 and is choices[0]. The title itself gives choices[-1], which is undefined, and nothing is
    // called.
    choices[select.selectedIndex - 1]?.[1]();
    // Going back to the title lets the same choice be picked twice in a row, since a select
    // reports only changes. Setting the index from code fires no change event.
    select.selectedIndex = 0;
  };
}
