// Lays labelled pictures side by side.
import sharp from 'sharp';

export interface SheetPicture {
  label: string;
  png: Buffer;
  /** Its label is red. */
  isFaulty: boolean;
}

const LABEL_PX = 32;
const GAP_PX = 8;

/** Each picture is scaled to `width` by `height`. */
export async function writeContactSheet(
  file: string,
  pictures: readonly SheetPicture[],
  { width, height, columns }: { width: number; height: number; columns: number },
): Promise<void> {
  const layers = await Promise.all(
    pictures.map(async ({ label, png, isFaulty }, index) => {
      const left = (index % columns) * (width + GAP_PX);
      const top = Math.floor(index / columns) * (height + LABEL_PX);
      const caption = `<svg width="${width}" height="${LABEL_PX}"><text x="4" y="24" font-family="sans-serif" font-size="18"
        fill="${isFaulty ? '#ff6a5c' : '#fff'}">${label.replace(/[<&]/g, ' ')}</text></svg>`;
      return [
        { input: Buffer.from(caption), left, top },
        {
          input: await sharp(png).resize(width, height).png({ compressionLevel: 0 }).toBuffer(),
          left,
          top: top + LABEL_PX,
        },
      ];
    }),
  );
  const size = {
    width: Math.min(columns, pictures.length) * (width + GAP_PX) - GAP_PX,
    height: Math.ceil(pictures.length / columns) * (height + LABEL_PX),
  };
  await sharp({ create: { ...size, channels: 3, background: '#222' } })
    .composite(layers.flat())
    .toFile(file);
}
