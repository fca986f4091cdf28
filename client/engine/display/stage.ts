// The root of everything shown: the canvas, the frame, and the pointer that comes from the page.
import { autoDetectRenderer, Container, type Renderer } from 'pixi.js';
import { clock } from '../core/clock.ts';
import { log } from '../core/log.ts';
import { loader } from '../load/loader.ts';
import { showFault } from './fault-box.ts';
import { Input } from './input.ts';
import { Node } from './node.ts';
import { placeAll } from './placement.ts';

export interface StageOptions {
  /** The design size. A wider window keeps the height and adds width, any other keeps the width and adds height. */
  width: number;
  height: number;
  /** Where the canvas goes; the page's body unless given. */
  host?: HTMLElement;
}

/** In a hidden tab no frames come; timers go on at this pace. */
const HIDDEN_STEP = 1000;

/** Px of the screen for each px of the page. It changes with the browser's zoom. */
const sharpness = () => Math.min(devicePixelRatio, 3);

export class Stage extends Node {
  readonly input = new Input(this);
  renderer!: Renderer;
  /** Design px to screen px. */
  factor = 1;

  private design = { width: 720, height: 1280 };
  private host!: HTMLElement;
  private readonly root = new Container();
  private hiddenTimer: ReturnType<typeof setInterval> | undefined;

  override get onStage(): boolean {
    return true;
  }

  get clientWidth(): number {
    return this.host.clientWidth;
  }

  get clientHeight(): number {
    return this.host.clientHeight;
  }

  async start({ width, height, host = document.body }: StageOptions): Promise<void> {
    this.design = { width, height };
    this.host = host;
    this.renderer = await autoDetectRenderer({
      preference: 'webgl',
      antialias: true,
      autoDensity: true,
      backgroundAlpha: 0,
      resolution: sharpness(),
      // Hits are found on our own tree.
      eventMode: 'none',
    });
    host.append(this.renderer.canvas);
    this.root.addChild(this.pixi);
    this.root.interactiveChildren = false;
    this.listenToPage();
    this.fit();
    // What is armed before the first frame counts from here, however long the page took to load.
    clock.now = performance.now();
    const draw = (now: number) => {
      // First, so that a fault in this frame leaves the next one.
      requestAnimationFrame(draw);
      this.frame(now);
    };
    requestAnimationFrame(draw);
  }

  /** One whole frame. `now` is the host's clock. */
  frame(now: number): void {
    clock.step(now);
    placeAll();
    this.renderer.render(this.root);
  }

  /** Takes the shape of the window. */
  fit(): void {
    const { clientWidth, clientHeight, design } = this;
    if (!clientWidth || !clientHeight) return;
    const isWide = clientWidth / clientHeight > design.width / design.height;
    this.factor = isWide ? clientHeight / design.height : clientWidth / design.width;
    this.renderer.resize(clientWidth, clientHeight, sharpness());
    this.root.scale.set(this.factor);
    this.size(clientWidth / this.factor, clientHeight / this.factor);
    this.emit('resize');
  }

  /** 'resize' is told by `fit`, at once. */
  override place(): void {}

  private listenToPage(): void {
    const { canvas } = this.renderer;
    const { input } = this;
    canvas.style.touchAction = 'none';
    const at = (event: MouseEvent): [number, number] => {
      const box = canvas.getBoundingClientRect();
      return [(event.clientX - box.left) / this.factor, (event.clientY - box.top) / this.factor];
    };
    let pointer: number | null = null;
    const isOther = (event: PointerEvent) => pointer !== null && event.pointerId !== pointer;
    canvas.addEventListener('pointerdown', event => {
      if (event.button !== 0 || isOther(event)) return;
      pointer = event.pointerId;
      input.press(...at(event));
    });
    // Followed on the window, so that a drag may leave the canvas.
    addEventListener('pointermove', event => {
      if (!isOther(event)) input.move(...at(event));
    });
    addEventListener('pointerup', event => {
      if (isOther(event) || event.button !== 0) return;
      pointer = null;
      input.release(...at(event));
    });
    const leave = (event: PointerEvent) => {
      if (isOther(event)) return;
      pointer = null;
      input.leave();
    };
    addEventListener('pointercancel', leave);
    document.documentElement.addEventListener('pointerleave', leave);
    canvas.addEventListener('wheel', event => input.wheel(...at(event), event.deltaY), { passive: true });
    canvas.addEventListener('contextmenu', event => event.preventDefault());
    // Phones may take the graphics card away for a while. What was drawn into textures is gone then.
    canvas.addEventListener('webglcontextrestored', () => this.emit('restored'));
    addEventListener('keydown', event => this.emit('key', event));
    new ResizeObserver(() => this.fit()).observe(this.host);
    document.addEventListener('visibilitychange', () => {
      clearInterval(this.hiddenTimer);
      if (document.hidden) this.hiddenTimer = setInterval(() => clock.step(performance.now()), HIDDEN_STEP);
      this.emit(document.hidden ? 'background' : 'foreground');
    });
    // Without an error of its own it is a remark of the browser's.
    addEventListener('error', ({ error }) => error && report(error));
    addEventListener('unhandledrejection', ({ reason }) => report(reason));
  }
}

function report(error: unknown): void {
  log.error(error);
  showFault(error);
}

export const stage = new Stage();

// A file that one screen needs no more may still be seen on another.
loader.on('release', stage, () => clock.atFrameEnd(stage, stage.renewPictures));
