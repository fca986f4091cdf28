// One step of the playback. Every change of hit points, buffs and anger is made through an `Action`, which writes it
// into the record in the same moment, so that the record and the fighters can never disagree.
import { HitType } from '../../../../common/enums/battle.ts';
import type { battle_action } from '../../../../common/messages.ts';
import { BuffKind, type BuffTemplateInfo } from '../../../../common/tables/battle.ts';
import { type Buff, type Fighter, FULL_ANGER } from './fighter.ts';

/** What brings a change about: an effect of a skill, or a buff (its id in `skillID`, and `effectID` 0). */
export interface Cause {
  readonly source: Fighter;
  readonly skillID: number;
  readonly effectID: number;
}

export const causedBy = ({ source, template }: Buff): Cause => ({ source, skillID: template.id, effectID: 0 });

const DEBUFF = 1;

export class Action {
  readonly record: battle_action = { damage: [], buff: [], anger: [] };

  get isEmpty(): boolean {
    const { cast, damage, buff, anger } = this.record;
    return !cast && damage.length + buff.length + anger.length === 0;
  }

  /** Deals damage, less what the target's protections take. Returns the hit points lost. */
  hurt(cause: Cause, target: Fighter, amount: number, hitType: number = HitType.NORMAL): number {
    const dealt = target.has(BuffKind.Cocoon) ? 0 : Math.max(1, Math.round(amount * target.vulnerability));
    const lost = Math.min(target.hp, this.#passShields(target, dealt));
    target.hp -= lost;
    this.#writeHit(cause, target, lost > 0 ? hitType : HitType.IMMUNE, lost);
    if (!target.isAlive) this.#fall(target);
    else if (lost > 0) for (const sleep of target.buffsOf(BuffKind.Sleep)) this.endBuff(target, sleep);
    return lost;
  }

  dodge(cause: Cause, target: Fighter): void {
    this.#writeHit(cause, target, HitType.DODGE, 0);
  }

  /** A heal that gives nothing is left out of the record. */
  heal(cause: Cause, target: Fighter, amount: number): void {
    const gained = Math.min(target.maxHp - target.hp, Math.round(amount));
    if (gained <= 0 || target.has(BuffKind.NoHealing)) return;
    target.hp += gained;
    this.#writeHit(cause, target, HitType.NORMAL, gained, true);
  }

  changeAnger({ source, skillID, effectID }: Cause, target: Fighter, points: number): void {
    const change = Math.max(-target.anger, Math.min(FULL_ANGER - target.anger, points));
    if (change === 0) return;
    target.anger += change;
    this.record.anger.push({
      skill_id: skillID,
      effect_id: effectID,
      src_pos: source.pos,
      dst_pos: target.pos,
      anger_change: change,
      cur_anger: target.anger,
    });
  }

  /** A buff that the target carries already starts its time anew, and gains a stack where it may. */
  layBuff(cause: Cause, target: Fighter, template: BuffTemplateInfo, points: number): void {
    if (template.type === DEBUFF && target.has(BuffKind.Immunity)) return;
    const { source, skillID, effectID } = cause;
    const carried = target.buffs.find(buff => buff.template === template);
    const stacks = Math.min(template.overlay, (carried?.stacks ?? 0) + 1);
    const buff = { template, source, stacks, turnsLeft: template.time, isFresh: true, points };
    if (carried) Object.assign(carried, buff);
    else target.buffs.push(buff);
    this.record.buff.push({
      buff_id: template.id,
      is_destroy: false,
      skill_id: skillID,
      effect_id: effectID,
      src_pos: source.pos,
      dst_pos: target.pos,
    });
  }

  endBuff(carrier: Fighter, buff: Buff): void {
    carrier.buffs = carrier.buffs.filter(other => other !== buff);
    this.record.buff.push({
      buff_id: buff.template.id,
      is_destroy: true,
      src_pos: buff.source.pos,
      dst_pos: carrier.pos,
    });
  }

  /** Returns the damage that the target's shields do not take. */
  #passShields(target: Fighter, damage: number): number {
    let left = damage;
    for (const shield of target.buffsOf(BuffKind.Shield)) {
      const taken = Math.min(left, shield.points);
      left -= taken;
      shield.points -= taken;
      if (shield.points === 0) this.endBuff(target, shield);
    }
    return left;
  }

  #fall(fighter: Fighter): void {
    [fighter.revival] = fighter.buffsOf(BuffKind.Revival);
    for (const buff of fighter.buffs) this.endBuff(fighter, buff);
  }

  #writeHit({ source, skillID, effectID }: Cause, target: Fighter, hitType: number, amount: number, isCure = false) {
    this.record.damage.push({
      skill_id: skillID,
      effect_id: effectID,
      src_pos: source.pos,
      dst_pos: target.pos,
      hit_type: hitType,
      damage: amount,
      hp_remain: target.hp,
      is_cure: isCure,
    });
  }
}
