// The two forms in which chat lines travel: what a player typed, and an event that the family's server reports.

/** What a player typed. `heroID` is the hero that the line shows off, or 0. */
export interface ChatContent {
  readonly text: string;
  readonly heroID: number;
}

const Kind = { Plain: '0', Hero: '1' } as const;

/** Writes a JSON array: ["0", text], or ["1", text, heroID]. */
export const encodeContent = (text: string, heroID = 0): string =>
  JSON.stringify(heroID ? [Kind.Hero, text, heroID] : [Kind.Plain, text]);

/** Undefined for anything that is not such an array. */
export function decodeContent(content: string): ChatContent | undefined {
  try {
    const line: unknown = JSON.parse(content);
    if (!Array.isArray(line) || typeof line[1] !== 'string') return undefined;
    return { text: line[1], heroID: line[0] === Kind.Hero ? Number.parseInt(line[2], 10) || 0 : 0 };
  } catch {
    return undefined;
  }
}

/** Writes an event of the news table as "7003|汤圆|1". A bar inside a parameter becomes a full-width one. */
export const encodeEventLine = (eventID: number, ...params: readonly (string | number)[]): string =>
  [eventID, ...params.map(param => `${param}`.replaceAll('|', '｜'))].join('|');

/** `eventID` is NaN for a text that does not begin with a number. */
export function decodeEventLine(line: string): { eventID: number; params: string[] } {
  const [id, ...params] = line.split('|');
  return { eventID: Number(id), params };
}
