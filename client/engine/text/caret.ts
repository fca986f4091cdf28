/**
 * The caret's position after code has rewritten the text. It stays after the same prefix, or else before the same
 * suffix.
 */
export function moveCaret(caret: number, before: string, after: string): number {
  if (after.startsWith(before.slice(0, caret))) return caret;
  const behind = before.length - caret;
  if (after.endsWith(before.slice(caret))) return after.length - behind;
  return Math.min(caret, after.length);
}
