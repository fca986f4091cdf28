/** Where the caret belongs after code has rewritten the text around it: behind what it stood behind, else before what it stood before. */
export function moveCaret(caret: number, before: string, after: string): number {
  if (after.startsWith(before.slice(0, caret))) return caret;
  const behind = before.length - caret;
  if (after.endsWith(before.slice(caret))) return after.length - behind;
  return Math.min(caret, after.length);
}
