import encodeQR from 'qr';
import type { Node } from '../../engine/display/node.ts';

/** Draws a QR code at one px per module and returns its size. High error correction lets an avatar cover its centre. */
export function drawQRCode(node: Node, text: string): number {
  // The library always adds a border of at least one module, so cut it off.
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
