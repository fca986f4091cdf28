import encodeQR from 'qr';
import type { Node } from '../../engine/display/node.ts';

/** Draws a text for cameras to read, so that it stays legible with a picture on it. Gives its size: a dot takes a px. */
export function drawQRCode(node: Node, text: string): number {
  // The package leaves a border of at least one dot.
  const dots = encodeQR(text, 'raw', { ecc: 'high', border: 1 })
    .slice(1, -1)
    .map(line => line.slice(1, -1));
  const { graphics } = node;
  graphics.clear();
  for (const [y, line] of dots.entries())
    for (const [x, isDark] of line.entries()) if (isDark) graphics.rect(x, y, 1, 1);
  graphics.fill(0x000000);
  return dots.length;
}
