// Layout pieces that the family's popups share.
import type { TextInput } from '../../engine/text/text-input.ts';
import { board, onPaper, shade } from '../../ui/common/styles.ts';

/** The board of a popup that holds a long list. */
export const tallBoard = { ...board, width: 692, centerX: 0, top: 130, bottom: 50 };
/** Darker than usual, because the island's notice and buttons stand out around a tall popup. */
export const tallShade = () => shade(0.8);

export const inputFrame = { skin: 'res/common/bg/shurudi.png', sizeGrid: '18,18,18,18' };
export const inputText = (prompt: string) => ({
  ...onPaper(28),
  prompt,
  promptColor: '#b98a5a',
  left: 18,
  right: 18,
  top: 8,
  bottom: 8,
});

/** Passes the field's text through `restrict` after every change. */
export function restrictInput(input: TextInput, restrict: (text: string) => string): void {
  input.on('input', input, () => {
    const allowed = restrict(input.text);
    if (allowed !== input.text) input.text = allowed;
  });
}
