// Forms describe how a data table maps to typed records. A table file is a tree of elements with string attributes; a
// form lists a record's fields and where in the tree each one is. The reader here and the writer in content/ follow the
// same form, so they cannot drift apart.

export interface TableElement {
  readonly $?: Readonly<Record<string, string>>;
  readonly [tag: string]: readonly TableElement[] | Readonly<Record<string, string>> | undefined;
}

/** The kinds of id that a field may refer to. The content build fails on a reference to a missing row. */
export type Reference =
  | 'item'
  | 'hero'
  | 'monster'
  | 'skill'
  | 'buff'
  | 'effect'
  | 'equipment'
  | 'talisman'
  | 'pet'
  | 'function'
  | 'pay'
  | 'chapter';

type Shape =
  | { readonly is: 'number'; readonly attribute: string; readonly otherwise: number; readonly names?: Reference }
  | { readonly is: 'text'; readonly attribute: string }
  | { readonly is: 'list'; readonly attribute: string; readonly numbers: boolean }
  | { readonly is: 'row'; readonly tag: string; readonly form: Form }
  | { readonly is: 'beside'; readonly form: Form }
  | { readonly is: 'rows'; readonly tag: string; readonly form: Form }
  | { readonly is: 'values'; readonly tag: string; readonly value: Field }
  | {
      readonly is: 'keyed';
      readonly tag: string;
      readonly key: string;
      readonly form: Form;
      readonly unbroken: boolean;
    }
  | { readonly is: 'map'; readonly tag: string; readonly key: Field; readonly value: Field; readonly unbroken: boolean }
  | { readonly is: 'within'; readonly tag: string; readonly field: Field };

declare const record: unique symbol;
declare const draft: unique symbol;

/** One field of a record: `R` is what the reader gives, `D` what the writer takes (with undefined where it may be left out). */
export type Field<R = unknown, D = unknown> = Shape & { readonly [record]?: () => R; readonly [draft]?: () => D };
export type Form = Readonly<Record<string, Field>>;

type RecordOf<F> = F extends { readonly [record]?: () => infer R } ? R : never;
type DraftValue<F> = F extends { readonly [draft]?: () => infer D } ? D : never;
type Omittable<F extends Form> = { [K in keyof F]: undefined extends DraftValue<F[K]> ? K : never }[keyof F];

export type RowOf<F extends Form> = { readonly [K in keyof F]: RecordOf<F[K]> };
export type DraftOf<F extends Form> = { readonly [K in Exclude<keyof F, Omittable<F>>]: DraftValue<F[K]> } & {
  readonly [K in Omittable<F>]?: DraftValue<F[K]>;
};

/** Rows by their key, in table order. */
export class Rows<T> extends Map<number, T> {
  readonly #what: string;
  readonly #missed = new Set<number>();

  constructor(what: string) {
    super();
    this.#what = what;
  }

  /** Like `get`, for a row that is expected to exist: a missing one is logged once. */
  named(key: number): T | undefined {
    const row = this.get(key);
    if (row === undefined && !this.#missed.has(key)) {
      this.#missed.add(key);
      console.warn(`数据表没有这一行：${this.#what} ${key}`);
    }
    return row;
  }

  first(): number {
    return this.keys().next().value ?? 0;
  }

  last(): number {
    let last = 0;
    for (const key of this.keys()) last = key;
    return last;
  }
}

/** A numeric attribute. With a default in `otherwise`, the writer may leave it out. */
export function number(attribute: string): Field<number, number>;
export function number(attribute: string, otherwise: number): Field<number, number | undefined>;
export function number(attribute: string, otherwise = 0): Field<number, number> {
  return { is: 'number', attribute, otherwise };
}

/** A numeric attribute that refers to a row of another table; 0 or absent means none. */
export function ref(names: Reference, attribute: string): Field<number, number | undefined> {
  return { is: 'number', attribute, otherwise: 0, names };
}

/** A text attribute. A literal backslash-n in the file is read as a line break. */
export function text(attribute: string): Field<string, string | undefined> {
  return { is: 'text', attribute };
}

/** An attribute with comma-separated numbers. */
export function numbers(attribute: string): Field<readonly number[], readonly number[] | undefined> {
  return { is: 'list', attribute, numbers: true };
}

/** An attribute with comma-separated strings. */
export function words(attribute: string): Field<readonly string[], readonly string[]> {
  return { is: 'list', attribute, numbers: false };
}

/** A record from the first child element with this tag; all defaults if there is none. */
export function row<const F extends Form>(tag: string, form: F): Field<RowOf<F>, DraftOf<F> | undefined> {
  return { is: 'row', tag, form };
}

/** A nested record whose attributes are on the same element as its parent's. */
export function beside<const F extends Form>(form: F): Field<RowOf<F>, DraftOf<F>> {
  return { is: 'beside', form };
}

/** A record from each child element with this tag, in order. */
export function rows<const F extends Form>(
  tag: string,
  form: F,
): Field<readonly RowOf<F>[], readonly DraftOf<F>[] | undefined> {
  return { is: 'rows', tag, form };
}

/** One value from each child element with this tag, in order. */
export function values<R, D>(tag: string, value: Field<R, D>): Field<readonly R[], readonly D[] | undefined> {
  return { is: 'values', tag, value };
}

/** The records of the child elements with this tag, by one of their fields. 'unbroken' requires consecutive keys. */
export function keyed<const F extends Form>(
  tag: string,
  key: keyof F & string,
  form: F,
  order?: 'unbroken',
): Field<Rows<RowOf<F>>, readonly DraftOf<F>[] | undefined> {
  return { is: 'keyed', tag, key, form, unbroken: order === 'unbroken' };
}

/** A map with one key and one value from each child element with this tag. */
export function map<K extends number | undefined, R, D>(
  tag: string,
  key: Field<number, K>,
  value: Field<R, D>,
  order?: 'unbroken',
): Field<Rows<R>, Iterable<readonly [key: number, value: D]> | undefined> {
  return { is: 'map', tag, key, value, unbroken: order === 'unbroken' };
}

/** A field that is read from the first child element with this tag. */
export function within<R, D>(tag: string, field: Field<R, D>): Field<R, D> {
  return { is: 'within', tag, field };
}

const DECIMAL = /^[+-]?(\d+|\d+\.\d+|\.\d+)$/;
const EMPTY: TableElement = {};

function attributeOf(element: TableElement, attribute: string): string {
  return element.$?.[attribute] ?? '';
}

function children(element: TableElement, tag: string): readonly TableElement[] {
  const found = element[tag];
  return Array.isArray(found) ? found : [];
}

function decimal(written: string, otherwise: number): number {
  const trimmed = written.trim();
  return DECIMAL.test(trimmed) ? Number(trimmed) : otherwise;
}

function splitList(written: string): string[] {
  return written === '' ? [] : written.split(',');
}

function readField(field: Field, element: TableElement): unknown {
  switch (field.is) {
    case 'number':
      return decimal(attributeOf(element, field.attribute), field.otherwise);
    case 'text':
      return attributeOf(element, field.attribute).replaceAll('\\n', '\n');
    case 'list': {
      const parts = splitList(attributeOf(element, field.attribute));
      return field.numbers ? parts.map(part => decimal(part, 0)) : parts;
    }
    case 'row':
      return readForm(field.form, children(element, field.tag)[0] ?? EMPTY);
    case 'beside':
      return readForm(field.form, element);
    case 'rows':
      return children(element, field.tag).map(child => readForm(field.form, child));
    case 'values':
      return children(element, field.tag).map(child => readField(field.value, child));
    case 'keyed': {
      const found = new Rows(field.tag);
      for (const child of children(element, field.tag)) {
        const record = readForm(field.form, child);
        found.set(record[field.key] as number, record);
      }
      return found;
    }
    case 'map': {
      const found = new Rows(field.tag);
      for (const child of children(element, field.tag))
        found.set(readField(field.key, child) as number, readField(field.value, child));
      return found;
    }
    case 'within':
      return readField(field.field, children(element, field.tag)[0] ?? EMPTY);
  }
}

function readForm(form: Form, element: TableElement): Record<string, unknown> {
  const record: Record<string, unknown> = {};
  for (const name in form) record[name] = readField(form[name]!, element);
  return record;
}

/** The record of a whole table. A document that is missing or malformed gives empty rows and zeros. */
export function readTable<F extends Form>(form: F, document: unknown): RowOf<F> {
  const root = (document as { root?: TableElement } | undefined)?.root ?? EMPTY;
  return readForm(form, root) as RowOf<F>;
}
