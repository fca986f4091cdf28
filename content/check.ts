// Writes all tables in memory and checks the references between them.
import { getSystemType, type SystemIDType } from '../common/ids.ts';
import type { Form, Reference } from '../common/tables/form.ts';
import { userAgreementTable } from '../common/tables/guide.ts';
import { readTables, type TableName, type Tables, tableForms, tableNames } from '../common/tables.ts';
import { itemSourceFaults } from './item-sources.ts';
import { userAgreement } from './login.ts';
import { drafts } from './tables.ts';
import { type Mention, type WrittenElement, writeTable } from './write.ts';

type Documents = Record<string, { root: WrittenElement }>;

const ofKind: Partial<Record<SystemIDType, Reference>> = {
  EQUIPMENT: 'equipment',
  TALISMAN: 'talisman',
  PET: 'pet',
  MONSTER: 'monster',
  HERO: 'hero',
};

export function checkedTables(): { documents: Documents; tables: Tables; faults: string[] } {
  const documents: Documents = {};
  const mentions: Mention[] = [];
  const faults: string[] = [];
  const add = (name: string, form: Form, draft: object) => {
    const written = writeTable(name, form, draft);
    documents[name] = { root: written.root };
    mentions.push(...written.mentions);
    faults.push(...written.faults);
  };
  for (const name of tableNames) add(name, tableForms[name], drafts[name]);
  // Read before anybody has signed in, and so apart from the others.
  add('user_agreement', userAgreementTable, userAgreement);

  const tables = readTables((name: TableName) => documents[name]);
  const rows = rowsByReference(tables);
  for (const { names, id, where } of mentions) {
    const kind = names === 'item' ? (ofKind[getSystemType(id) ?? 'PROP'] ?? names) : names;
    if (!rows[kind].has(id)) faults.push(`${where}: no ${kind} ${id}`);
  }
  faults.push(...itemSourceFaults(tables));
  return { documents, tables, faults };
}

function rowsByReference(tables: Tables): Record<Reference, { has(id: number): boolean }> {
  return {
    buff: tables.buff.buffTemplateDic,
    chapter: new Set([...tables.chapter.dungeons.values()].flatMap(dungeon => [...dungeon.chapter.keys()])),
    effect: tables.effect_times.effectTplDic,
    equipment: tables.equipment_basics.templates,
    function: tables.function_module.functions,
    hero: tables.hero.information,
    item: tables.items.items,
    monster: tables.monster.information,
    pay: tables.pay.goods,
    pet: tables.pet_equip.templates,
    skill: tables.skill.skills,
    talisman: tables.magic_equip.templates,
  };
}
