// The root of the node tree. It owns the canvas and the frame loop, and feeds the page's pointer events to `Input`.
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
  /** The element that receives the canvas; the page's body by default. */
  host?: HTMLElement;
}

/** A hidden tab gets no animation frames, so the clock is stepped at this interval instead. */
const HIDDEN_STEP_MS = 1000;

/** The longest time for which the last frame stays while pictures of the next are being prepared. */
const MAX_KEEP_MS = 500;

/** The device pixel ratio, capped at 3. It changes with the browser's zoom. */
const pixelRatio = () => Math.min(devicePixelRatio, 3);

/**
 * PixiJS snaps texts to the pixels of the whole texture it draws to. A filter uses only a part of its texture, so grey
 * texts would fall between the pixels and be blurred. This gives the size of the part in use.
 */
function snapWithinFilters({ globalUniforms, renderTarget }: Renderer): void {
  const push = globalUniforms.push.bind(globalUniforms);
  globalUniforms.push = options => {
    const { width, height } = renderTarget.viewport;
    push({ size: [width, height], ...options });
  };
}

export class Stage extends Node {
  readonly input = new Input(this);
  renderer!: Renderer;
  /** The scale from design px to page px. */
  factor = 1;

  protected override isDisplayed = true;
  private design = { width: 720, height: 1280 };
  private host!: HTMLElement;
  private readonly root = new Container();
  private hiddenTimer: ReturnType<typeof setInterval> | undefined;
  /** How many preparations the next frame waits for, and until when it does so. */
  private preparations = 0;
  private keptUntil = 0;

  override get onStage(): boolean {
    return true;
  }

  async start({ width, height, host = document.body }: StageOptions): Promise<void> {
    this.design = { width, height };
    this.host = host;
    this.renderer = await autoDetectRenderer({
      // Nothing else: the texts' own shaders and masks need it.
      preference: ['webgl'],
      antialias: true,
      autoDensity: true,
      backgroundAlpha: 0,
      resolution: pixelRatio(),
      // Hit testing is done on our own node tree, not by PixiJS.
      eventMode: 'none',
    });
    snapWithinFilters(this.renderer);
    host.append(this.renderer.canvas);
    this.root.addChild(this.pixi);
    this.root.interactiveChildren = false;
    this.listenToPage();
    this.fit();
    // Timers that are set before the first frame count from now, not from the page's start.
    clock.now = performance.now();
    const draw = (now: number) => {
      // Request the next frame first, so that an error in this one does not stop the loop.
      requestAnimationFrame(draw);
      this.frame(now);
    };
    requestAnimationFrame(draw);
  }

  /** Runs one frame: timers and callbacks, layout, then rendering. `now` is in `performance.now()` time. */
  frame(now: number): void {
    clock.step(now);
    placeAll();
    if (!this.isKeepingFrame) this.renderer.render(this.root);
  }

  /** Leaves the last frame on the screen while `preparation` runs, for a moment at most. The game goes on meanwhile. */
  keepFrameUntil(preparation: Promise<void>): void {
    if (!this.preparations++) this.keptUntil = clock.now + MAX_KEEP_MS;
    void preparation.then(() => this.preparations--);
  }

  get isKeepingFrame(): boolean {
    return this.preparations > 0 && clock.now < this.keptUntil;
  }

  /** Resizes the stage to its host element and emits 'resize'. */
  fit(): void {
    const { host, design } = this;
    const ratio = pixelRatio();
    // The exact size, which need not be whole on a phone, rounded up to the display's pixels. Anything less would leave a
    // line of the page's background at the edge.
    const roundUp = (length: number) => Math.ceil(length * ratio) / ratio;
    const box = host.getBoundingClientRect();
    const [width, height] = [roundUp(box.width), roundUp(box.height)];
    if (!width || !height) return;
    const isWide = width / height > design.width / design.height;
    this.factor = isWide ? height / design.height : width / design.width;
    this.renderer.resize(width, height, ratio);
    this.root.scale.set(this.factor);
    this.size(width / this.factor, height / this.factor);
    this.emit('resize');
  }

  /** The stage needs no placement: `fit` sizes it and emits 'resize' itself. */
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
      input.press(...at(event), event.timeStamp);
    });
    // Listen on the window, so that a drag can continue outside the canvas.
    addEventListener('pointermove', event => {
      if (!isOther(event)) input.move(...at(event));
    });
    addEventListener('pointerup', event => {
      if (isOther(event) || event.button !== 0) return;
      pointer = null;
      input.release(...at(event), event.timeStamp);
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
    // Phones may drop the WebGL context for a while, which erases all rendered textures.
    canvas.addEventListener('webglcontextrestored', () => this.emit('restored'));
    addEventListener('keydown', event => this.emit('key', event));
    new ResizeObserver(() => this.fit()).observe(this.host);
    document.addEventListener('visibilitychange', () => {
      clearInterval(this.hiddenTimer);
      if (document.hidden) this.hiddenTimer = setInterval(() => clock.step(performance.now()), HIDDEN_STEP_MS);
      this.emit(document.hidden ? 'background' : 'foreground');
    });
    // Events without an `error` object are only browser notices, and are ignored.
    addEventListener('error', ({ error }) => error && report(error));
    addEventListener('unhandledrejection', ({ reason }) => report(reason));
  }
}

function report(error: unknown): void {
  log.error(error);
  showFault(error);
}

export const stage = new Stage();

// A file that one screen has released may still be shown on another, which then reloads it.
loader.on('release', stage, () => clock.atFrameEnd(stage, stage.renewPictures));
