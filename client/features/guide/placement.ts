// Where the overlay's arrow and text box stand for a control.
export interface Area {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

export const ARROW = { width: 120, height: 160 };
export const TEXT_BOX = { width: 671, height: 160 };
/** Between the arrow and the control, and the distance from an edge at which the arrow steps aside. */
const MARGIN_PX = 20;
const TILT_DEGREES = 45;

/** Between the control and the area that takes its taps. */
const PADDING_PX = 10;
/** How far the frame's picture reaches beyond that area. */
export const FRAME_OVERHANG_PX = 8;

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most));

/** The area that takes the taps on a control. At the edge of the screen it is smaller, so that its frame stays whole. */
export function placeFrame(control: Area, screen: Area): Area {
  const limit = (at: number, start: number, length: number) =>
    clamp(at, start + FRAME_OVERHANG_PX, start + length - FRAME_OVERHANG_PX);
  const x = limit(control.x - PADDING_PX, screen.x, screen.width);
  const y = limit(control.y - PADDING_PX, screen.y, screen.height);
  return {
    x,
    y,
    width: limit(control.x + control.width + PADDING_PX, screen.x, screen.width) - x,
    height: limit(control.y + control.height + PADDING_PX, screen.y, screen.height) - y,
  };
}

/** The arrow's centre and the text box's corner. Both stand on the side of the control that has more room. */
export function placePointer(control: Area, screen: Area) {
  const middleX = control.x + control.width / 2;
  const pointsDown = control.y + control.height / 2 >= screen.y + screen.height / 2;
  const reach = ARROW.height / 2 + MARGIN_PX;
  const y = pointsDown ? control.y - reach : control.y + control.height + reach;
  const side = Number(middleX < screen.x + MARGIN_PX) - Number(middleX > screen.x + screen.width - MARGIN_PX);
  const x = middleX + side * (MARGIN_PX + ARROW.width);
  const tilt = pointsDown && side < 0 ? -TILT_DEGREES : TILT_DEGREES;
  const rotation = side ? tilt : 0;

  const textX = x + (ARROW.width / 2 - TEXT_BOX.width) / 2;
  const textY = pointsDown ? y - ARROW.height / 2 - TEXT_BOX.height : y + ARROW.height / 2;
  return {
    arrow: { x, y, rotation, scaleY: pointsDown ? 1 : -1 },
    text: {
      x: clamp(textX, screen.x, screen.x + screen.width - TEXT_BOX.width),
      y: clamp(textY, screen.y, screen.y + screen.height - TEXT_BOX.height),
    },
  };
}
