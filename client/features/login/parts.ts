// Boards, buttons and fields for the windows before sign-in. The common atlases are not loaded yet, so each window
// takes these pictures from its own atlas.
import { image, label } from '../../engine/layout/controls.ts';
import type { Props } from '../../engine/layout/layout.ts';
import type { TextInput } from '../../engine/text/text-input.ts';
import type { Button } from '../../engine/widgets/button.ts';
import type { Image } from '../../engine/widgets/image.ts';
import { onColor, onPaper } from '../../ui/common/styles.ts';

/** The window parts, with their pictures taken from the named atlas. */
export function partsOf(atlas: string) {
  const skin = (name: string) => `res/${atlas}/${name}.png`;
  return {
    skin,
    board: { skin: skin('board'), sizeGrid: '44,44,48,44', mouseEnabled: true } satisfies Props<Image>,
    sheet: { skin: skin('sheet'), sizeGrid: '30,30,30,30' } satisfies Props<Image>,
    frame: { skin: skin('shurukuang'), sizeGrid: '20,20,20,20' } satisfies Props<Image>,
    ribbon: (text: string) =>
      image(
        { skin: skin('ribbon'), sizeGrid: '0,60,0,60', width: 380, centerX: 0, top: -28 },
        { lab_title: label({ text, ...onColor(40), centerX: 0, centerY: -3 }) },
      ),
    textButton: (text: string, color: 'orange' | 'blue'): Props<Button> => ({
      skin: skin(color),
      sizeGrid: '0,40,0,40',
      width: 200,
      label: text,
      labelStyle: { ...onColor(34), centerY: -3 },
    }),
  };
}

/** Makes Enter and Tab move to the next field. Enter in the last field calls `done`. */
export function linkFields(fields: readonly TextInput[], done: () => void): void {
  for (const [i, field] of fields.entries()) {
    const next = fields[i + 1];
    field.on('enter', field, () => (next ? next.focus() : done()));
    field.on('tab', field, () => (next ?? fields[0]!).focus());
  }
}

/** The properties of a text input inside a field's frame. */
export const fieldText = (width: number, props: Props<TextInput> = {}): Props<TextInput> => ({
  ...onPaper(30),
  width,
  height: 58,
  padding: '0,18,0,18',
  promptColor: '#c0a17c',
  ...props,
});
