// The state of one combatant while a fight runs.
import { roleTemplate } from '../../../../common/rules/statistics.ts';
import { BuffKind, type BuffTemplateInfo, type SkillInfo } from '../../../../common/tables/battle.ts';
import type { RoleTemplateInfo } from '../../../../common/tables/hero.ts';
import type { Tables } from '../../../../common/tables.ts';
import type { Combatant } from './types.ts';

/** Chances and shares in the tables are in ten-thousandths. */
export const WHOLE = 10000;
export const FULL_ANGER = 40;
const SITES_PER_SIDE = 6;
const ACTIVE_SKILL = 1;
/** However many debuffs add up, this share of attack, defence or damage stays. */
const LEAST_SHARE = 0.2;

export interface Buff {
  readonly template: BuffTemplateInfo;
  /** The fighter who last applied the buff. */
  source: Fighter;
  stacks: number;
  /** How many more of its carrier's turns the buff lasts; negative when it lasts to the end of the fight. */
  turnsLeft: number;
  /** Whether the buff was applied during its carrier's current turn, which then does not shorten it. */
  isFresh: boolean;
  /** Hit points: what a shield can still take, or what one stack of poison or regeneration does each turn. */
  points: number;
}

export class Fighter {
  readonly combatant: Combatant;
  readonly template: RoleTemplateInfo;
  readonly isAttacker: boolean;
  /** Position on the battlefield: 1 to 6 for attackers, 7 to 12 for defenders. */
  readonly pos: number;
  readonly maxHp: number;
  readonly startHp: number;
  readonly startAnger: number;
  /** The starting anger of the fighter's position, which it also has after a revival. */
  readonly siteAnger: number;
  readonly normalAttack: SkillInfo;
  readonly passives: readonly SkillInfo[];
  hp: number;
  anger: number;
  buffs: Buff[] = [];
  /** The revival buff that it carried when it fell, until it gets up. */
  revival: Buff | undefined;
  readonly #actives: readonly SkillInfo[];
  #activesCast = 0;

  constructor(tables: Tables, combatant: Combatant, isAttacker: boolean) {
    const template = roleTemplate(tables, combatant.id);
    if (!template) throw new Error(`no hero or monster ${combatant.id}`);
    this.combatant = combatant;
    this.template = template;
    this.isAttacker = isAttacker;
    this.pos = combatant.site + (isAttacker ? 0 : SITES_PER_SIDE);
    this.maxHp = Math.max(1, Math.trunc(combatant.hp));
    this.startHp = Math.min(this.maxHp, Math.trunc(combatant.startHp ?? this.maxHp));
    this.siteAnger = tables.skill.angerDic.get(combatant.site) ?? 0;
    this.startAnger = Math.min(FULL_ANGER, combatant.startAnger ?? this.siteAnger);
    this.hp = this.startHp;
    this.anger = this.startAnger;

    const skills = combatant.skillIDs.map(id => tables.skill.skills.get(id)!);
    this.normalAttack = tables.skill.skills.get(template.normalSkillId)!;
    this.#actives = skills.filter(({ type }) => type === ACTIVE_SKILL);
    this.passives = skills.filter(({ type }) => type !== ACTIVE_SKILL);
  }

  get isAlive(): boolean {
    return this.hp > 0;
  }

  get canAct(): boolean {
    return this.isAlive && !this.has(BuffKind.Stun) && !this.has(BuffKind.Sleep) && !this.has(BuffKind.Cocoon);
  }

  get attack(): number {
    return this.combatant.atk * share(this.bonus(BuffKind.Attack));
  }

  get defence(): number {
    return this.combatant.def * share(this.bonus(BuffKind.Defence));
  }

  /** The factor on all damage that it takes. */
  get vulnerability(): number {
    return share(this.bonus(BuffKind.Marked) - this.bonus(BuffKind.Guard) - this.template.avoid_injury);
  }

  has(kind: number): boolean {
    return this.buffs.some(({ template }) => template.typeId === kind);
  }

  buffsOf(kind: number): Buff[] {
    return this.buffs.filter(({ template }) => template.typeId === kind);
  }

  /** The sum of the amounts of all its buffs of a kind. */
  bonus(kind: number): number {
    let sum = 0;
    for (const { template, stacks } of this.buffs) if (template.typeId === kind) sum += template.effect * stacks;
    return sum;
  }

  /** Spends full anger on the next of its active skills. Without anger, skill or voice there is none. */
  takeActiveSkill(): SkillInfo | undefined {
    if (this.anger < FULL_ANGER || this.#actives.length === 0 || this.has(BuffKind.Silence)) return undefined;
    this.anger = 0;
    return this.#actives[this.#activesCast++ % this.#actives.length];
  }
}

const share = (bonus: number) => Math.max(LEAST_SHARE, 1 + bonus / WHOLE);
