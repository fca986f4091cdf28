const MAX_PROGRESS_LENGTH = 4096;

/** Reads the tutorial's progress, such as "[200,201,203]". Undefined unless it is a short JSON list of module ids. */
export function parseProgress(text: string): number[] | undefined {
  if (text.length > MAX_PROGRESS_LENGTH || !/^\[(\d+(,\d+)*)?\]$/.test(text)) return undefined;
  return text.match(/\d+/g)?.map(Number) ?? [];
}
