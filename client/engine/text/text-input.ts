import { clock } from '../core/clock.ts';
import { Point, Rectangle } from '../core/geometry.ts';
import type { Node } from '../display/node.ts';
import { stage } from '../display/stage.ts';
import { moveCaret } from './caret.ts';
import { Label } from './label.ts';
import type { Paragraph, Run } from './paragraph.ts';
import { Pen } from './pen.ts';

type Field = HTMLInputElement | HTMLTextAreaElement;

/** The `keyCode` of a key that an input method has used itself. */
const INPUT_METHOD_KEY = 229;

/**
 * A text field. While it has the focus, a DOM input lies over it, so that keyboards, input methods and the clipboard
 * work normally; otherwise it is drawn as a label. Emits 'input' after each change by the player (the handler may set
 * another text), and 'enter' or 'tab' on that key, which also ends the editing.
 */
export class TextInput extends Label {
  private hint = '';
  private hintColor = '#999999';
  private isSecret = false;
  private isEditable = true;
  private isMultiline = false;
  /** The most characters the player can write; 0 sets no limit. */
  maxLength = 0;
  /** Enter does not end the editing, so that the player can write on, as in a chat. */
  keepsFocus = false;
  /** The text is a proposal: it is selected as the editing begins, so that typing replaces it. */
  isProposal = false;
  private field: Field | null = null;

  constructor() {
    super();
    this.mouseEnabled = true;
    this.verticalAlign = 'middle';
    this.on('click', this, this.focus);
  }

  override get text(): string {
    return super.text;
  }
  override set text(value: string) {
    // The DOM input may be ahead of the text while an input method composes. A screen that redraws must not reset it.
    if (value === this.text) return;
    super.text = value;
    const { field } = this;
    if (!field || field.value === value) return;
    const caret = moveCaret(field.selectionStart ?? 0, field.value, value);
    field.value = value;
    field.setSelectionRange(caret, caret);
  }

  /** The placeholder that is shown while the field is empty. */
  get prompt(): string {
    return this.hint;
  }
  set prompt(value: string) {
    if (value === this.hint) return;
    this.hint = value;
    this.layOut();
  }

  get promptColor(): string {
    return this.hintColor;
  }
  set promptColor(value: string) {
    if (value === this.hintColor) return;
    this.hintColor = value;
    this.layOut();
  }

  /** Shows a dot for each character. */
  get password(): boolean {
    return this.isSecret;
  }
  set password(value: boolean) {
    if (value === this.isSecret) return;
    this.isSecret = value;
    this.layOut();
  }

  get editable(): boolean {
    return this.isEditable;
  }
  set editable(value: boolean) {
    this.isEditable = value;
    if (!value) this.blur();
  }

  /** Allows several lines, which start at the top and wrap at the field's width. */
  get multiline(): boolean {
    return this.isMultiline;
  }
  set multiline(value: boolean) {
    if (value === this.isMultiline) return;
    this.isMultiline = value;
    this.wordWrap = value;
    this.verticalAlign = value ? 'top' : 'middle';
  }

  get hasFocus(): boolean {
    return !!this.field;
  }

  focus(): void {
    if (this.field || !this.isEditable || !this.onStage) return;
    const field = document.createElement(this.isMultiline ? 'textarea' : 'input');
    this.field = field;
    if (this.isSecret && field instanceof HTMLInputElement) field.type = 'password';
    if (this.maxLength) field.maxLength = this.maxLength;
    field.value = this.text;
    field.autocomplete = 'off';
    field.spellcheck = false;
    // Phones would otherwise write an account's first letter as a capital, or "correct" a name.
    field.autocapitalize = 'off';
    field.setAttribute('autocorrect', 'off');
    field.enterKeyHint = this.isMultiline ? 'enter' : 'done';
    this.styleField(field);
    field.addEventListener('input', event => {
      if (!(event as InputEvent).isComposing) this.readField();
    });
    // Read the text only once an input method has finished composing it.
    field.addEventListener('compositionend', () => this.readField());
    field.addEventListener('blur', () => this.blur());
    field.addEventListener('keydown', event => this.end(event as KeyboardEvent));
    stage.renderer.canvas.after(field);
    this.positionField();
    field.focus();
    // Nobody can see where in a password to write on, so typing replaces it too.
    field.setSelectionRange(this.isProposal || this.isSecret ? 0 : field.value.length, field.value.length);
    clock.eachMove(this, this.positionField);
    stage.on('press', this, this.blur);
    this.layOut();
  }

  private end(event: KeyboardEvent): void {
    const { key, keyCode, isComposing } = event;
    // Safari reports the Enter that accepts a composed text only after the composing has ended.
    if (isComposing || keyCode === INPUT_METHOD_KEY) return;
    if (this.isMultiline || (key !== 'Enter' && key !== 'Tab')) return;
    // Keep the browser from moving the focus to one of its own controls.
    event.preventDefault();
    const isEnter = key === 'Enter';
    if (isEnter && this.keepsFocus) this.readField();
    else this.blur();
    this.emit(isEnter ? 'enter' : 'tab');
  }

  blur(): void {
    const { field } = this;
    if (!field) return;
    this.readField();
    this.field = null;
    field.remove();
    clock.cancel(this, this.positionField);
    stage.off('press', this, this.blur);
    // Some phones leave the page scrolled after making room for the keyboard.
    scrollTo(0, 0);
    if (!this.destroyed) this.layOut();
  }

  protected override runs(): Run[] {
    if (!this.text) return this.runsOf(this.hint, { ...this.style, color: this.hintColor });
    return this.runsOf(this.isSecret ? '•'.repeat(this.text.length) : this.text, this.style);
  }

  protected override write(paragraph: Paragraph, x: number, y: number, isNew: boolean): void {
    if (this.field) {
      this.draw(null);
      return;
    }
    super.write(paragraph, x, y, isNew);
    const { width, height } = this;
    const isLarger = paragraph.width > width || paragraph.height > height;
    this.clip = isLarger ? new Rectangle(0, 0, width, height) : null;
  }

  protected override onDestroy(): void {
    this.blur();
    super.onDestroy();
  }

  /** Copies the DOM input's text to the label, and emits 'input' if it changed. */
  private readField(): void {
    if (!this.field || this.field.value === this.text) return;
    super.text = this.field.value;
    this.isProposal = false;
    this.emit('input');
  }

  /** Styles the DOM input so that its text lines up with the label's. */
  private styleField(field: Field): void {
    const { style } = this;
    const [top = 0, right = 0, bottom = 0, left = 0] = style.padding.split(',').map(Number);
    const pen = new Pen(style);
    Object.assign(field.style, {
      position: 'absolute',
      boxSizing: 'border-box',
      width: `${this.width}px`,
      height: `${this.height}px`,
      margin: '0',
      padding: `${Math.max(0, top - style.leading / 2)}px ${right}px ${bottom}px ${left}px`,
      border: '0',
      borderRadius: '0',
      outline: '0',
      background: 'none',
      appearance: 'none',
      resize: 'none',
      overflow: 'hidden',
      color: style.color || '#000000',
      font: pen.css,
      lineHeight: this.isMultiline ? `${pen.ascent + pen.descent + style.leading}px` : '',
      letterSpacing: `${style.letterSpacing}px`,
      textAlign: style.align,
      userSelect: 'text',
      webkitUserSelect: 'text',
      transformOrigin: '0 0',
    });
  }

  private get isReachable(): boolean {
    for (let node: Node | null = this; node; node = node.parent) if (!node.visible || node.disabled) return false;
    return this.onStage && !this.isCovered;
  }

  /** Whether something that takes touches, such as an alert, lies over the field. */
  private get isCovered(): boolean {
    this.toStage(origin.set(this.width / 2, this.height / 2));
    const topmost = stage.hit(origin.x, origin.y);
    return !!topmost && topmost !== this;
  }

  /** Keeps the DOM input positioned over the node, and blurs it when the node is hidden, covered or disabled. */
  private positionField(): void {
    const { field } = this;
    if (!field) return;
    if (!this.isReachable) {
      this.blur();
      return;
    }
    const { canvas } = stage.renderer;
    this.toStage(origin.set(0, 0));
    this.toStage(across.set(1, 0));
    this.toStage(down.set(0, 1));
    const sides = [across.x - origin.x, across.y - origin.y, down.x - origin.x, down.y - origin.y, origin.x, origin.y];
    const transform = `matrix(${sides.map(side => side * stage.factor).join()})`;
    if (field.style.transform === transform) return;
    field.style.transform = transform;
    field.style.left = `${canvas.offsetLeft}px`;
    field.style.top = `${canvas.offsetTop}px`;
  }
}

const origin = new Point();
const across = new Point();
const down = new Point();
