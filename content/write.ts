// Writes a table from its draft, using the form that also reads it, and collects the errors that it finds.
import type { DraftOf, Field, Form, Reference } from '../common/tables/form.ts';

export type WrittenElement = { $?: Record<string, string> } & {
  [tag: string]: WrittenElement[] | Record<string, string>;
};

/** A number that names a row elsewhere, and the row in which it stands. */
export interface Mention {
  names: Reference;
  id: number;
  where: string;
}

export interface WrittenTable {
  root: WrittenElement;
  mentions: Mention[];
  faults: string[];
}

class Writer {
  readonly mentions: Mention[] = [];
  readonly faults: string[] = [];

  form(form: Form, draft: Readonly<Record<string, unknown>>, element: WrittenElement, where: string): void {
    for (const name in form) {
      const value = draft[name];
      if (value !== undefined) this.field(form[name]!, value, element, `${where}.${name}`);
    }
  }

  private field(field: Field, value: unknown, element: WrittenElement, where: string): void {
    switch (field.is) {
      case 'number': {
        if (!Number.isFinite(value)) this.faults.push(`${where}: ${value} is no number`);
        if (field.names && value !== 0) this.mentions.push({ names: field.names, id: value as number, where });
        if (field.names && value === 0) return;
        this.attribute(element, field.attribute, `${value}`, where);
        return;
      }
      case 'text':
        this.attribute(element, field.attribute, (value as string).replaceAll('\n', '\\n'), where);
        return;
      case 'list':
        this.attribute(element, field.attribute, (value as readonly unknown[]).join(','), where);
        return;
      case 'row':
        this.form(field.form, value as Record<string, unknown>, this.child(element, field.tag), where);
        return;
      case 'beside':
        this.form(field.form, value as Record<string, unknown>, element, where);
        return;
      case 'rows':
        for (const [index, row] of (value as Record<string, unknown>[]).entries())
          this.form(field.form, row, this.child(element, field.tag), `${where}[${index}]`);
        return;
      case 'values':
        for (const [index, one] of (value as unknown[]).entries())
          this.field(field.value, one, this.child(element, field.tag), `${where}[${index}]`);
        return;
      case 'keyed': {
        const keys: number[] = [];
        for (const row of value as Record<string, unknown>[]) {
          const key = row[field.key] as number;
          keys.push(key);
          this.form(field.form, row, this.child(element, field.tag), `${where} ${key}`);
        }
        this.keys(keys, field.unbroken, where);
        return;
      }
      case 'map': {
        const keys: number[] = [];
        for (const [key, one] of value as Iterable<[number, unknown]>) {
          keys.push(key);
          const child = this.child(element, field.tag);
          this.field(field.key, key, child, `${where} ${key}`);
          this.field(field.value, one, child, `${where} ${key}`);
        }
        this.keys(keys, field.unbroken, where);
        return;
      }
      case 'within': {
        const found = element[field.tag] as WrittenElement[] | undefined;
        this.field(field.field, value, found?.[0] ?? this.child(element, field.tag), where);
        return;
      }
    }
  }

  private keys(keys: readonly number[], unbroken: boolean, where: string): void {
    const seen = new Set<number>();
    for (const [index, key] of keys.entries()) {
      if (seen.has(key)) this.faults.push(`${where} ${key}: is listed twice`);
      else if (unbroken && index > 0 && key !== keys[index - 1]! + 1)
        this.faults.push(`${where} ${key}: follows ${keys[index - 1]}, a gap`);
      seen.add(key);
    }
  }

  private attribute(element: WrittenElement, name: string, value: string, where: string): void {
    element.$ ??= {};
    if (element.$[name] !== undefined && element.$[name] !== value)
      this.faults.push(`${where}: ${name} is written twice`);
    element.$[name] = value;
  }

  private child(element: WrittenElement, tag: string): WrittenElement {
    const child: WrittenElement = {};
    element[tag] ??= [];
    (element[tag] as WrittenElement[]).push(child);
    return child;
  }
}

export function writeTable<F extends Form>(name: string, form: F, draft: DraftOf<F>): WrittenTable {
  const writer = new Writer();
  const root: WrittenElement = {};
  writer.form(form, draft as Record<string, unknown>, root, name);
  return { root, mentions: writer.mentions, faults: writer.faults };
}
