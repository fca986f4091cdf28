// The format of "x.atlas" files: where each picture is on which page.

/** A picture's rectangle on the page, plus its offset and original size if it was trimmed. All in page px. */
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
  /** The page's pixels per design px. */
  scale: number;
  /** Generates mipmaps, for pictures that are also shown much smaller than they are drawn. */
  mipmaps?: boolean;
  /** The pages: `image` is a logical path, and `frames` are keyed by file name ("x.png") in playing order. */
  pages: readonly { image: string; frames: Readonly<Record<string, AtlasFrame>> }[];
}
