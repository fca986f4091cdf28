// "x.atlas": which pictures stand where on which page.

/** Place on the page, then, for a trimmed picture, its offset in the source and the source's size. All in page px. */
export type AtlasFrame =
  | readonly [x: number, y: number, width: number, height: number]
  | readonly [
      x: number,
      y: number,
      width: number,
      height: number,
      offsetX: number,
      offsetY: number,
      sourceWidth: number,
      sourceHeight: number,
    ];

export interface AtlasFile {
  /** Page px per design px. */
  scale: number;
  /** The pictures are shown far smaller than they are, too: ready-made smaller ones keep them from looking rough. */
  mipmaps?: boolean;
  /** `image` is a logical path. Frames go by file name ("x.png"), in playing order. */
  pages: readonly { image: string; frames: Readonly<Record<string, AtlasFrame>> }[];
}
