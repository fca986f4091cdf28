// All tables written out, with every fault that the drafts have among themselves.
import { getSystemType, type SystemIDType } from '../common/ids.ts';
import type { DraftOf, Form, Reference } from '../common/tables/form.ts';
import { readTables, type TableName, type Tables, tableForms, tableNames } from '../common/tables.ts';
import { drafts } from './tables.ts';
import { type Mention, type WrittenElement, writeTable } from './write.ts';

type Documents = Record<TableName, { root: WrittenElement }>;

export function checkedTables(): { documents: Documents; tables: Tables; faults: string[] } {
  const documents = {} as Documents;
  const mentions: Mention[] = [];
  const faults: string[] = [];
  for (const name of tableNames) {
    const written = writeTable(name, tableForms[name] as Form, (drafts[name] ?? {}) as DraftOf<Form>);
    documents[name] = { root: written.root };
    mentions.push(...written.mentions);
    faults.push(...written.faults);
  }

  const tables = readTables(name => documents[name]);
  const known: Partial<Record<Reference, { has(id: number): boolean }>> = {
    buff: tables.buff.buffTemplateDic,
    effect: tables.effect_times.effectTplDic,
    equipment: tables.equipment_basics.templates,
    hero: tables.hero.information,
    monster: tables.monster.information,
    pay: tables.pay.goods,
    pet: tables.pet_equip.templates,
    skill: tables.skill.skills,
    talisman: tables.magic_equip.templates,
    function: tables.function_module.functions,
  };
  const ofKind: Partial<Record<SystemIDType, Exclude<Reference, 'item'>>> = {
    EQUIPMENT: 'equipment',
    TALISMAN: 'talisman',
    PET: 'pet',
    MONSTER: 'monster',
    HERO: 'hero',
  };
  for (const { names, id, where } of mentions) {
    const kind = names === 'item' ? (ofKind[getSystemType(id) ?? 'PROP'] ?? names) : names;
    const there = kind === 'item' ? tables.items.items : known[kind];
    if (there && !there.has(id)) faults.push(`${where}: no ${kind} ${id}`);
  }
  return { documents, tables, faults };
}
