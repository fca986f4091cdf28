// The tutorial's overlay: a frame round one control, an arrow and a text.
//
// Without parameters it shows the current step of the tutorial, and takes all taps; one inside the frame completes the
// step. With `guideInfo` it shows a hint, which by default takes no taps and goes at the next one. In every frame it
// follows its control, and closes if that is gone or covered, so that it can never lock the player in.
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { clock } from '../../engine/core/clock.ts';
import { Point } from '../../engine/core/geometry.ts';
import { call } from '../../engine/core/handler.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { Button } from '../../engine/widgets/button.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { shade } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { shrink } from '../../ui/widgets/press.ts';
import { ScaleButton } from '../../ui/widgets/ScaleButton.ts';
import type { Highlight } from './GuideModule.ts';
import { ARROW, type Area, FRAME_OVERHANG_PX, placeFrame, placePointer, TEXT_BOX } from './placement.ts';
import { isTargetAvailable } from './targets.ts';

const APPEAR_DELAY_MS = 100;
/** The frame shrinks from `START_SIZE_PX` onto the control in this time. Taps count only afterwards. */
const SHRINK_MS = 300;
const START_SIZE_PX = 1000;
const DIMMING = 0.2;
/** How far each of the four shades reaches from the frame: beyond any screen. */
const FAR_PX = 4000;

const GuideUI = layout(
  'ui.Guide.GuideUI',
  {
    box_blend: box(
      { width: 100, height: 100 },
      {
        img_maskbg: box(
          { fill: true, mouseEnabled: false },
          {
            box_above: box({ left: -FAR_PX, right: -FAR_PX, top: -FAR_PX, height: FAR_PX }, { shade1: shade(1) }),
            box_below: box({ left: -FAR_PX, right: -FAR_PX, bottom: -FAR_PX, height: FAR_PX }, { shade2: shade(1) }),
            box_left: box({ top: 0, bottom: 0, left: -FAR_PX, width: FAR_PX }, { shade3: shade(1) }),
            box_right: box({ top: 0, bottom: 0, right: -FAR_PX, width: FAR_PX }, { shade4: shade(1) }),
          },
        ),
        img_frame: image({
          skin: 'res/guide/frame.png',
          sizeGrid: '24,24,24,24',
          left: -FRAME_OVERHANG_PX,
          right: -FRAME_OVERHANG_PX,
          top: -FRAME_OVERHANG_PX,
          bottom: -FRAME_OVERHANG_PX,
        }),
      },
    ),
    box_content: box(
      { ...TEXT_BOX, mouseEnabled: false },
      {
        img_bg: image({ skin: 'res/guide/bubble.png', x: 160, y: 8 }),
        img_knight: image({ skin: 'res/guide/knight.png', x: 0, y: 0 }),
        lab_content: label({
          x: 200,
          centerY: -2,
          width: 440,
          fontSize: 28,
          leading: 6,
          color: '#ffffff',
          wordWrap: true,
        }),
      },
    ),
    box_indicator: box(
      { ...ARROW, anchorX: 0.5, anchorY: 0.5, mouseEnabled: false },
      { img_arrow: image({ skin: 'res/guide/yindao_2.png' }) },
    ),
  },
  { timelines: { bobAni: { fps: 60, keys: { img_arrow: { y: { 0: 0, 8: 10, 22: -10, 30: 0 } } } } } },
);

interface Params {
  /** The hint to show in place of the tutorial's current step. */
  guideInfo?: Highlight;
  isOptional?: boolean;
  isIdle?: boolean;
}

export class GuideView extends screen(() => GuideUI)<Params> {
  private guideInfo: Highlight | undefined;
  /** The clock time at which the frame appears. */
  private appearTime = 0;

  get isSpecial(): boolean {
    return !!this.params.guideInfo;
  }

  get isIdle(): boolean {
    return !!this.params.isIdle;
  }

  /** A tap during a reconnect would complete the step while the request of its action is lost. */
  get canInteractive(): boolean {
    return clock.now >= this.appearTime + SHRINK_MS && (SocketManager.hasLogin || GameTool.SIMULATE_LOGIN);
  }

  private get isOptional(): boolean {
    return this.isSpecial && (this.params.isOptional ?? true);
  }

  protected override createChildren(): void {
    this.box_blend.on('click', this, this.onGuideClicked).on('press', this, this.onGuideMouseDown);
  }

  protected override onOpen(): void {
    this.guideInfo = this.params.guideInfo ?? GameData.GuideProxy.currSubModule;
    UIManager.guideLayer.mouseEnabled = this.mouseEnabled = !this.isOptional;
    this.box_blend.visible = !this.isOptional;
    const { description = '' } = this.guideInfo ?? {};
    this.box_content.visible = !!description;
    this.lab_content.text = `    ${description}`;
    this.bobAni.play(0, true);
    clock.eachFrame(this, this.followControl);
  }

  protected override onResize(): void {
    this.alpha = 0;
    this.appearTime = clock.now + APPEAR_DELAY_MS;
  }

  protected override onClosed(): void {
    UIManager.guideLayer.mouseEnabled = false;
  }

  override onBlur(): void {
    if (this.isOptional) UIManager.shutdown(this);
  }

  private followControl(): void {
    const control = this.guideInfo?.targetView;
    if (!isTargetAvailable(control, this.isSpecial)) {
      UIManager.shutdown(this);
      if (!this.isSpecial) GameData.GuideProxy.retrySoon();
    } else if (clock.now >= this.appearTime) {
      this.updateBlend(this.areaOf(control), Math.min(1, (clock.now - this.appearTime) / SHRINK_MS));
    }
  }

  /** A control's bounds in the overlay's coordinates. */
  private areaOf(control: Node): Area {
    const { x, y, width, height } = UIManager.getTargetStageBounds(control);
    const corner = this.fromStage(new Point(x, y));
    return { x: corner.x, y: corner.y, width, height };
  }

  /** Places frame, arrow and text. `progress` goes from 0 to 1 while the frame shrinks onto the control. */
  private updateBlend(control: Area, progress: number): void {
    const screen = UIManager.getStageBounds(this);
    const frame = placeFrame(control, screen);
    const sized = (length: number) => START_SIZE_PX + (length - START_SIZE_PX) * progress;
    const [width, height] = [sized(frame.width), sized(frame.height)];
    this.box_blend.size(width, height);
    this.box_blend.pos(frame.x + (frame.width - width) / 2, frame.y + (frame.height - height) / 2);
    this.img_maskbg.alpha = DIMMING * progress;
    this.img_frame.alpha = progress;
    const { arrow, text } = placePointer(control, screen);
    Object.assign(this.box_indicator, arrow);
    Object.assign(this.box_content, text);
    this.alpha = 1;
  }

  private onGuideMouseDown(): void {
    const control = this.guideInfo?.targetView;
    if (this.canInteractive && control instanceof ScaleButton) shrink(control);
  }

  private onGuideClicked(): void {
    if (!this.canInteractive || !this.guideInfo) return;
    const { targetView, handler } = this.guideInfo;
    const action = handler ?? (targetView instanceof Button ? targetView.clickHandler : null);
    GameData.SoundProxy.playClickSound();
    UIManager.shutdown(this);
    // The step completes first, so that a screen which the action opens finds the next step current.
    if (!this.isSpecial) GameData.GuideProxy.completeCurrGuide();
    call(action);
  }
}

export class GuideViewMediator extends ScreenMediator<GuideView> {
  override interests = [
    on('ON_VIEW_OPENED', ({ view }) => view === this.view || this.view.onBlur()),
    // Scrolling may have moved the control that a hint points at.
    on('WheelTurned', () => this.view.onBlur()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GuideView: Params;
  }
}
