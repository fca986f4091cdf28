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
  pages: readonly AtlasPage[];
}

export interface AtlasPage {
  /** A logical path. */
  image: string;
  /**
   * Width and height in px, given for pages that are only decoded when something shows them. Such atlases stay loaded,
   * and hold far more than is shown at a time.
   */
  size?: readonly [number, number];
  /** Keyed by file name ("x.png") in playing order. */
  frames: Readonly<Record<string, AtlasFrame>>;
}
