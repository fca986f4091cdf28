// Line breaking. The text is split into unbreakable units (words, or single Chinese characters with their punctuation),
// which fill lines greedily. It measures only through `Face`, so it needs no browser.

/** The metrics of a font at one size. */
export interface Face {
  /** The distance from the top of a line to the baseline; `descent` is from there to the bottom. */
  readonly ascent: number;
  readonly descent: number;
  /** The extra space after each character. `widthOf` includes it; it is subtracted at the end of a line. */
  readonly spacing: number;
  widthOf(text: string): number;
}

/** A stretch of text in one face. A picture is a run of one character, as wide as the picture. */
export interface Run {
  readonly text: string;
  readonly face: Face;
}

/** The part of a run that lies on one line. */
export interface Span<R extends Run = Run> {
  readonly run: R;
  text: string;
  x: number;
  width: number;
}

export interface Line<R extends Run = Run> {
  readonly spans: readonly Span<R>[];
  readonly width: number;
  /** The y of the line's top within the paragraph; `base` is the y of its baseline. */
  readonly top: number;
  readonly base: number;
  readonly height: number;
}

export interface Paragraph<R extends Run = Run> {
  readonly lines: readonly Line<R>[];
  readonly width: number;
  readonly height: number;
}

export interface Setting {
  /** The width at which lines wrap. */
  maxWidth?: number;
  /** The extra space between lines. */
  leading?: number;
  /** The minimum height of a line. */
  lineHeight?: number;
}

/** Matches a whole emoji, including flags, skin tones and joined sequences. */
const EMOJI = String.raw`\p{RI}{2}|\p{ExtPict}(?:[\ufe0f\u{1f3fb}-\u{1f3ff}]|\u200d\p{ExtPict})*`;
const CHARACTER = new RegExp(String.raw`${EMOJI}|[^]\p{M}*`, 'gu');

const BLANK = String.raw`[ \t\u3000]`;
/** Punctuation that may not end a line; `CLOSING` may not begin one. */
const OPENING = String.raw`[（【《〈「『“‘〔［｛(\[{]`;
const CLOSING = String.raw`[）】》〉」』”’〕］｝)\]}，。、！？：；…～·％,.!?:;%\u00a0]`;
/** Latin letters and digits form unbreakable words. Chinese text may break anywhere. */
const WORD = String.raw`[!-~\u00a0-\u02af\u0370-\u052f]+`;
const UNIT = new RegExp(String.raw`\r?\n|${BLANK}+|${OPENING}*(?:${EMOJI}|${WORD}|[^\r\n])\p{M}*${CLOSING}*|\r`, 'gu');
const ONE_LINE = /^[^\r\n]+$/;
const WHOLE_LINE = /\r?\n|[^\r\n]+|\r/g;

const isBreak = (text: string) => text.endsWith('\n');
const isBlank = new RegExp(`^${BLANK}`, 'u');

/** A tolerance, so that floating-point error in summed widths does not break a line. */
const TOLERANCE_PX = 0.01;

export function setLines<R extends Run>(runs: readonly R[], setting: Setting = {}): Paragraph<R> {
  const { maxWidth = Number.POSITIVE_INFINITY } = setting;
  const wraps = maxWidth < Number.POSITIVE_INFINITY;
  if (!wraps && runs.length === 1 && ONE_LINE.test(runs[0]!.text)) return singleLine(runs[0]!, setting);
  const setter = new LineBuilder<R>(setting);
  const cutter = new RunReader(runs);
  /** Pending spaces. They are added before the next unit, or dropped if the line breaks there. */
  let blanks: Span<R>[] = [];
  const text = runs.map(run => run.text).join('');
  for (const [unit] of text.matchAll(wraps ? UNIT : WHOLE_LINE)) {
    const spans = cutter.take(unit.length);
    if (wraps && isBlank.test(unit)) {
      blanks = spans;
      continue;
    }
    const width = widthOf(spans);
    const isFull =
      !isBreak(unit) && setter.width + widthOf(blanks) + width > maxWidth + TOLERANCE_PX && !setter.isEmpty;
    if (isFull) setter.endLine();
    else setter.add(blanks);
    blanks = [];
    if (isBreak(unit)) setter.endLine(spans[0]!.run);
    else if (width > maxWidth + TOLERANCE_PX) {
      for (const character of spans.flatMap(charactersOf)) {
        if (setter.width + character.width > maxWidth + TOLERANCE_PX && !setter.isEmpty) setter.endLine();
        setter.add([character]);
      }
    } else setter.add(spans);
  }
  setter.add(blanks);
  if (!setter.isEmpty) setter.endLine();
  return { lines: setter.lines, width: Math.max(0, ...setter.lines.map(line => line.width)), height: setter.height };
}

/** The usual label, such as a counting number, needs none of the work of breaking lines. */
function singleLine<R extends Run>(run: R, { lineHeight = 0 }: Setting): Paragraph<R> {
  const { ascent, descent, spacing } = run.face;
  const span = spanOf(run, run.text);
  const width = span.width - spacing;
  const spare = Math.max(0, lineHeight - ascent - descent);
  const height = ascent + descent + spare;
  return { lines: [{ spans: [span], width, top: 0, base: spare / 2 + ascent, height }], width, height };
}

const widthOf = (spans: readonly Span[]) => spans.reduce((sum, span) => sum + span.width, 0);

const spanOf = <R extends Run>(run: R, text: string): Span<R> => ({ run, text, x: 0, width: run.face.widthOf(text) });

export const charactersIn = (text: string): string[] => text.match(CHARACTER) ?? [];

const charactersOf = <R extends Run>({ run, text }: Span<R>) =>
  charactersIn(text).map(character => spanOf(run, character));

/** Cuts successive pieces of text from the runs. A piece may span several runs. */
class RunReader<R extends Run> {
  private readonly runs: readonly R[];
  private index = 0;
  private offset = 0;

  constructor(runs: readonly R[]) {
    this.runs = runs;
  }

  take(length: number): Span<R>[] {
    const spans: Span<R>[] = [];
    for (let left = length; left > 0; ) {
      const run = this.runs[this.index]!;
      const text = run.text.slice(this.offset, this.offset + left);
      if (text) spans.push(spanOf(run, text));
      left -= text.length;
      this.offset += text.length;
      if (this.offset < run.text.length) break;
      this.index++;
      this.offset = 0;
    }
    return spans;
  }
}

class LineBuilder<R extends Run> {
  readonly lines: Line<R>[] = [];
  height = 0;
  width = 0;

  private readonly leading: number;
  private readonly lineHeight: number;
  private spans: Span<R>[] = [];

  constructor({ leading = 0, lineHeight = 0 }: Setting) {
    this.leading = leading;
    this.lineHeight = lineHeight;
  }

  get isEmpty(): boolean {
    return !this.spans.length;
  }

  add(spans: readonly Span<R>[]): void {
    for (const span of spans) {
      const last = this.spans.at(-1);
      if (last?.run === span.run) {
        last.text += span.text;
        last.width += span.width;
      } else {
        this.spans.push(span);
        span.x = this.width;
      }
      this.width += span.width;
    }
  }

  /** Finishes the current line. An empty line takes the height of `run`. */
  endLine(run?: R): void {
    const { spans } = this;
    const faces = spans.length ? spans.map(span => span.run.face) : [run!.face];
    const ascent = Math.max(...faces.map(face => face.ascent));
    const descent = Math.max(...faces.map(face => face.descent));
    const spare = Math.max(0, this.lineHeight - ascent - descent);
    const top = this.height + (this.lines.length ? this.leading : 0);
    const height = ascent + descent + spare;
    const width = spans.length ? this.width - faces.at(-1)!.spacing : 0;
    this.lines.push({ spans, width, top, base: top + spare / 2 + ascent, height });
    this.height = top + height;
    this.spans = [];
    this.width = 0;
  }
}
