// The parser of the game's rich text: the tags font, span, img and br. Anything else is text; the DOM is never used.

export interface RichStyle {
  readonly size?: number;
  readonly color?: string;
  readonly bold?: boolean;
  readonly underline?: boolean;
}

/** A link. All elements inside one `<span href>` share the same object. */
export interface RichLink {
  readonly href: string;
}

interface Placed {
  readonly style: RichStyle;
  readonly link: RichLink | null;
}
export interface RichText extends Placed {
  readonly kind: 'text';
  text: string;
}
export interface RichBreak extends Placed {
  readonly kind: 'break';
}
export interface RichPicture extends Placed {
  readonly kind: 'picture';
  readonly src: string;
  /** The picture's width in px; undefined means the font size. */
  readonly width: number | undefined;
  readonly height: number | undefined;
}
export type RichElement = RichText | RichBreak | RichPicture;

const TAG = /<(\/?)(font|span|img|br)((?:\s+[\w-]+\s*=\s*(?:"[^"]*"|'[^']*'))*)\s*\/?>/gi;
const ATTRIBUTE = /([\w-]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/g;
const OWN_PICTURE = /^res\/(?!.*\.\.)/;

const ENTITIES: Readonly<Record<string, string>> = {
  '&amp;': '&',
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&nbsp;': '\u00a0',
};
const decode = (text: string) => text.replace(/&(?:amp|lt|gt|quot|nbsp);/g, entity => ENTITIES[entity]!);

/** Escapes text that a player wrote, so that it is never parsed as markup. */
export const escapeText = (text: string) =>
  text.replace(/[&<>"]/g, sign => Object.keys(ENTITIES).find(entity => ENTITIES[entity] === sign)!);

const isOn = (value: string) => value !== 'false' && value !== 'normal';

const STYLES: Readonly<Record<string, (value: string) => RichStyle>> = {
  size: value => (Number.parseFloat(value) > 0 ? { size: Number.parseFloat(value) } : {}),
  color: color => ({ color }),
  bold: value => ({ bold: isOn(value) }),
  'text-decoration': value => ({ underline: value === 'underline' }),
};

/** Splits a style such as "size:20;color:#ff0000" into name and value pairs. */
const declarations = (style: string) =>
  style.split(';').flatMap(each => {
    const colon = each.indexOf(':');
    return colon < 0 ? [] : [[each.slice(0, colon).trim(), each.slice(colon + 1).trim()] as const];
  });

function styled(style: RichStyle, attributes: ReadonlyMap<string, string>): RichStyle {
  const wanted = [...attributes, ...declarations(attributes.get('style') ?? '')];
  return Object.assign({ ...style }, ...wanted.map(([name, value]) => STYLES[name]?.(value)));
}

/** Parses markup into its elements and a list of errors. An error affects only its own tag. */
export function parseMarkup(source: string): { elements: RichElement[]; faults: string[] } {
  const elements: RichElement[] = [];
  const faults: string[] = [];
  const open: (Placed & { name: string })[] = [];
  const around = (): Placed => open.at(-1) ?? { style: {}, link: null };

  const write = (text: string) => {
    const { style, link } = around();
    for (const [i, line] of text.split(/\r?\n/).entries()) {
      if (i) elements.push({ kind: 'break', style, link });
      if (line) elements.push({ kind: 'text', text: decode(line), style, link });
    }
  };

  const close = (name: string) => {
    const index = open.findLastIndex(tag => tag.name === name);
    if (index < 0) faults.push(`</${name}> closes nothing`);
    else for (const inner of open.splice(index).slice(1)) faults.push(`<${inner.name}> is not closed`);
  };

  const begin = (name: string, attributes: ReadonlyMap<string, string>) => {
    const { style, link } = around();
    if (name === 'br') elements.push({ kind: 'break', style, link });
    else if (name === 'img') {
      const src = attributes.get('src') ?? '';
      const size = new Map(declarations(attributes.get('style') ?? ''));
      const px = (side: string) => Number.parseFloat(size.get(side) ?? '') || undefined;
      if (!OWN_PICTURE.test(src)) faults.push(`"${src}" is no picture of the game`);
      else elements.push({ kind: 'picture', src, width: px('width'), height: px('height'), style, link });
    } else {
      const href = attributes.get('href');
      open.push({ name, style: styled(style, attributes), link: href === undefined ? link : { href } });
    }
  };

  let end = 0;
  for (const match of source.matchAll(TAG)) {
    const [tag, isEnd, name, attributes] = match as unknown as [string, string, string, string];
    write(source.slice(end, match.index));
    end = match.index + tag.length;
    if (isEnd) close(name.toLowerCase());
    else {
      const pairs = attributes.matchAll(ATTRIBUTE);
      const values = Array.from(pairs, ([, key, a, b]) => [key!.toLowerCase(), decode(a ?? b ?? '')] as const);
      begin(name.toLowerCase(), new Map(values));
    }
  }
  write(source.slice(end));
  for (const { name } of open) faults.push(`<${name}> is not closed`);
  return { elements, faults };
}
