// The buffs, and their wording in skill descriptions.
import { BuffKind, type buffTable } from '../common/tables/battle.ts';
import type { DraftOf } from '../common/tables/form.ts';

type Buff = NonNullable<DraftOf<typeof buffTable>['buffTemplateDic']>[number] & { words: string };

const ABOVE_NAME = 9;
const BREAST = 10;
const PICTURES: Partial<Record<number, readonly [good: number, bad: number]>> = {
  [BuffKind.Attack]: [206007, 206012],
  [BuffKind.Defence]: [206001, 206012],
  [BuffKind.Critical]: [206006, 0],
  [BuffKind.Dodge]: [206008, 0],
  [BuffKind.Guard]: [206001, 0],
  [BuffKind.Regeneration]: [206002, 0],
  [BuffKind.Shield]: [206005, 0],
  [BuffKind.Thorns]: [206001, 0],
  [BuffKind.LifeSteal]: [206007, 0],
  [BuffKind.Anger]: [206007, 0],
  [BuffKind.Immunity]: [206005, 0],
  [BuffKind.Cocoon]: [206004, 0],
  [BuffKind.Revival]: [206002, 0],
  [BuffKind.Poison]: [0, 206013],
  [BuffKind.Stun]: [0, 206003],
  [BuffKind.Sleep]: [0, 206004],
  [BuffKind.Blind]: [0, 206009],
  [BuffKind.NoHealing]: [0, 206012],
  [BuffKind.Silence]: [0, 206010],
  [BuffKind.Marked]: [0, 206014],
};

const OVER_THE_HEAD: readonly number[] = [BuffKind.Stun, BuffKind.Sleep, BuffKind.Cocoon, BuffKind.Marked];

const buff = (
  id: number,
  words: string,
  typeId: number,
  effect: number,
  time: number,
  more: Partial<Buff> = {},
): Buff => {
  const type = Math.floor(id / 1000) - 1;
  return {
    id,
    type,
    typeId,
    buffEffect: PICTURES[typeId]?.[type === 1 ? 1 : 0] ?? 0,
    pos: OVER_THE_HEAD.includes(typeId) ? ABOVE_NAME : BREAST,
    effect,
    time,
    words,
    ...more,
  };
};

const FOREVER = -1;

const buffs: Buff[] = [
  buff(1001, '攻击提升15%', BuffKind.Attack, 1500, 2),
  buff(1002, '攻击提升30%', BuffKind.Attack, 3000, 2),
  buff(1003, '防御提升20%', BuffKind.Defence, 2000, 2),
  buff(1004, '防御提升40%', BuffKind.Defence, 4000, 2),
  buff(1005, '暴击率提升15%', BuffKind.Critical, 1500, 2),
  buff(1006, '暴击率提升30%', BuffKind.Critical, 3000, 2),
  buff(1007, '闪避率提升15%', BuffKind.Dodge, 1500, 2),
  buff(1008, '闪避率提升30%', BuffKind.Dodge, 3000, 2),
  buff(1009, '受到的伤害减少10%', BuffKind.Guard, 1000, 2),
  buff(1010, '受到的伤害减少20%', BuffKind.Guard, 2000, 2),
  buff(1011, '每回合恢复生命', BuffKind.Regeneration, 5000, 2, { color: 2 }),
  buff(1012, '攻击提升20%', BuffKind.Attack, 2000, FOREVER),
  buff(1013, '防御提升25%', BuffKind.Defence, 2500, FOREVER),
  buff(1014, '获得一层护盾', BuffKind.Shield, 15000, 2),
  buff(1015, '获得一层厚护盾', BuffKind.Shield, 30000, 2),
  buff(1016, '免疫负面效果', BuffKind.Immunity, 0, 2),
  buff(1017, '反弹20%伤害', BuffKind.Thorns, 2000, 2),
  buff(1018, '每回合增加10点怒气', BuffKind.Anger, 10, 3),
  buff(1019, '隐身', BuffKind.Stealth, 0, 1, { buffEffect: 0 }),
  buff(1020, '攻击时吸取20%生命', BuffKind.LifeSteal, 2000, 3),
  buff(1021, '缩成一团，不怕打还能回血', BuffKind.Cocoon, 2000, 1),
  buff(1022, '倒下后能再站起来一次', BuffKind.Revival, 3000, FOREVER),
  buff(1023, '攻击提升10%，最多叠5层', BuffKind.Attack, 1000, FOREVER, { overlay: 5 }),
  buff(2001, '攻击降低15%', BuffKind.Attack, -1500, 2),
  buff(2002, '攻击降低30%', BuffKind.Attack, -3000, 2),
  buff(2003, '防御降低20%', BuffKind.Defence, -2000, 2),
  buff(2004, '防御降低40%', BuffKind.Defence, -4000, 2),
  buff(2005, '尾巴着火，每回合掉血', BuffKind.Poison, 5000, 2, { buffEffect: 206011 }),
  buff(2006, '中毒，每回合掉血', BuffKind.Poison, 4000, 3, { color: 3, overlay: 3 }),
  buff(2007, '眩晕', BuffKind.Stun, 0, 1),
  buff(2008, '睡着，挨打会醒', BuffKind.Sleep, 0, 2),
  buff(2009, '看不清路，三成攻击会打空', BuffKind.Blind, 3000, 2),
  buff(2010, '无法恢复生命', BuffKind.NoHealing, 0, 2),
  buff(2011, '沉默', BuffKind.Silence, 0, 2),
  buff(2012, '受到的伤害增加20%', BuffKind.Marked, 2000, 2),
  buff(3001, '受到的伤害减少30%', BuffKind.Guard, 3000, FOREVER),
  buff(3002, '攻击提升50%', BuffKind.Attack, 5000, FOREVER),
];

const known = new Map(buffs.map(one => [one.id, one]));

/** What a buff does and for how long. */
export function buffWords(id: number): string {
  const one = known.get(id);
  if (!one) throw new Error(`no buff ${id}`);
  return one.time === FOREVER ? `${one.words}，持续整场战斗` : `${one.words}，持续${one.time}回合`;
}

export const buffTableDraft: DraftOf<typeof buffTable> = {
  buffTemplateDic: buffs.map(({ words, ...template }) => template),
};
