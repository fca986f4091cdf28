import { Rectangle, Texture } from 'pixi.js';
import { type Callback, call } from '../core/handler.ts';
import { Label } from '../text/label.ts';
import { Image } from './image.ts';

/** Plays the click sound after a button's handler. The game sets `play`. */
export const clickSound: { play?: () => void } = {};

/** A cache of the state textures cut from skins that stack several states vertically. */
const cuts = new WeakMap<Texture, Texture[]>();

function cutStates(picture: Texture, count: number): Texture[] {
  const known = cuts.get(picture);
  if (known?.length === count) return known;
  const { x, y, width } = picture.frame;
  const height = picture.frame.height / count;
  const states = Array.from(
    { length: count },
    (_, i) => new Texture({ source: picture.source, frame: new Rectangle(x, y + height * i, width, height) }),
  );
  cuts.set(picture, states);
  return states;
}

export class Button extends Image {
  clickHandler: Callback | null = null;
  /** Makes a click toggle `selected`. Without it, a selected button ignores presses and clicks. */
  toggle = false;

  private states = 1;
  private state = 0;
  private isSelected = false;
  private isPressed = false;
  private text: Label | null = null;

  constructor() {
    super();
    this.mouseEnabled = true;
    this.on('press', this, this.onPress);
    this.on('release', this, this.onPointerUp);
    this.on('out', this, this.onPointerUp);
    this.on('click', this, this.click);
  }

  /** How many states the skin stacks: 2 are normal and pressed or selected; 3 are normal, pressed and selected. */
  get stateNum(): number {
    return this.states;
  }
  set stateNum(value: number) {
    if (value === this.states) return;
    this.states = value;
    this.redraw();
  }

  get selected(): boolean {
    return this.isSelected;
  }
  set selected(value: boolean) {
    if (value === this.isSelected) return;
    this.isSelected = value;
    this.showState();
  }

  /** The text in the middle of the button. */
  get label(): string {
    return this.text?.text ?? '';
  }
  set label(value: string) {
    if (value || this.text) this.caption.text = value;
  }

  set labelStyle(style: Partial<
    Pick<Label, 'fontSize' | 'color' | 'font' | 'bold' | 'stroke' | 'strokeColor' | 'centerX' | 'centerY'>
  >) {
    Object.assign(this.caption, style);
  }

  get caption(): Label {
    this.text ??= this.addChild(Object.assign(new Label(), { centerX: 0, centerY: 0 }));
    return this.text;
  }

  /** Performs a click. Code may call it too. */
  click(): void {
    if (this.ignoresClicks) return;
    if (this.toggle) this.selected = !this.selected;
    call(this.clickHandler);
    clickSound.play?.();
  }

  protected override part(picture: Texture): Texture {
    return this.states === 1 ? picture : cutStates(picture, this.states)[this.state]!;
  }

  private get ignoresClicks(): boolean {
    return this.isSelected && !this.toggle;
  }

  private onPress(): void {
    if (this.ignoresClicks) return;
    this.isPressed = true;
    this.showState();
  }

  private onPointerUp(): void {
    this.isPressed = false;
    this.showState();
  }

  private showState(): void {
    const last = this.states - 1;
    const state = this.isSelected ? last : this.isPressed ? Math.min(1, last) : 0;
    if (state === this.state) return;
    this.state = state;
    this.redraw();
  }
}
