// The texture of a picture file. Only the compressed file stays in memory: its pixels would take fifty times as much.
//
// `upload` decodes the file, gives the pixels to the graphics card and drops them. Most pictures are uploaded when they
// load. Those with `isOnDemand` wait until a node shows them, which calls `addUser`; meanwhile the stage keeps its last
// frame, so that nothing appears late. When their last user has gone, they stay until the memory is needed.
//
// After a lost WebGL context PixiJS uploads what it draws anew, through the uploader at the end of this file. The pixels
// are gone by then, so it takes an empty texture and starts `upload`.
import { ExtensionType, extensions, type GLTextureUploader, TextureSource } from 'pixi.js';
import { log } from '../core/log.ts';
import { stage } from '../display/stage.ts';

export interface PictureOptions {
  /** The pixels per design px. */
  resolution?: number;
  mipmaps?: boolean;
  isOnDemand?: boolean;
}

/** When the pictures take more graphics memory than this, those that no node shows make room for the next. */
const COMFORTABLE_BYTES = 135e6;
const BYTES_PER_PIXEL = 4;
/** Mipmaps add a quarter, a sixteenth and so on. */
const MIPMAP_FACTOR = 4 / 3;

let uploadedBytes = 0;
/** The uploaded pictures on demand that no node shows, the longest unused first. */
const unused = new Set<PictureSource>();

function makeRoom(): void {
  for (const source of unused) {
    if (uploadedBytes <= COMFORTABLE_BYTES) break;
    source.unload();
  }
}

let uploads = 0;
/** Whether any picture is on its way to the graphics card. */
export const isUploading = (): boolean => uploads > 0;

export const decode = (file: Blob): Promise<ImageBitmap> =>
  createImageBitmap(file, { premultiplyAlpha: 'premultiply' });

export class PictureSource extends TextureSource {
  override uploadMethodId = 'picture';
  isReleased = false;
  /** The decoded pixels, only while they are being uploaded. */
  bitmap: ImageBitmap | null = null;

  private readonly file: Blob;
  private readonly isOnDemand: boolean;
  private users = 0;
  /** Whether the picture can be drawn. */
  private isUploaded = false;
  private running: Promise<void> | null = null;

  /** The size is in px of the file. */
  constructor(file: Blob, width: number, height: number, options: PictureOptions = {}) {
    const { resolution = 1, mipmaps = false, isOnDemand = false } = options;
    super({
      width: width / resolution,
      height: height / resolution,
      resolution,
      alphaMode: 'premultiplied-alpha',
      autoGenerateMipmaps: mipmaps,
    });
    this.file = file;
    this.isOnDemand = isOnDemand;
  }

  /** Call when a node begins to show a picture of this source. */
  addUser(): void {
    if (!this.users++) this.updateUnused();
    if (!this.isUploaded) stage.keepFrameUntil(this.upload());
  }

  removeUser(): void {
    if (!--this.users) this.updateUnused();
  }

  /** Resolves once the picture can be drawn, or cannot be decoded. */
  async upload(): Promise<void> {
    if (this.isUploaded || this.isReleased) return;
    this.running ??= this.decodeAndUpload();
    await this.running;
  }

  /** Uploads the pixels and frees them. */
  take(bitmap: ImageBitmap): void {
    if (!this.isReleased) {
      makeRoom();
      this.bitmap = bitmap;
      // Before the stage has started there is no renderer yet.
      stage.renderer?.texture.initSource(this);
      // The texture existed already, but was empty.
      if (!this.isUploaded) this.update();
      this.bitmap = null;
    }
    bitmap.close();
  }

  /** Frees the texture for good. Sprites that still use it show nothing. */
  release(): void {
    this.isReleased = true;
    this.unload();
  }

  override unload(): void {
    this.setUploaded(false);
    super.unload();
  }

  /** For the uploader below: whether graphics memory now has the pixels. */
  setUploaded(isUploaded: boolean): void {
    if (isUploaded === this.isUploaded) return;
    this.isUploaded = isUploaded;
    const bytes = this.pixelWidth * this.pixelHeight * BYTES_PER_PIXEL * (this.autoGenerateMipmaps ? MIPMAP_FACTOR : 1);
    uploadedBytes += isUploaded ? bytes : -bytes;
    this.updateUnused();
  }

  private async decodeAndUpload(): Promise<void> {
    uploads++;
    try {
      this.take(await decode(this.file));
    } catch (error) {
      log.error(`${this.label} cannot be decoded`, error);
    } finally {
      uploads--;
      this.running = null;
    }
  }

  private updateUnused(): void {
    if (!this.isOnDemand) return;
    if (this.isUploaded && !this.users) unused.add(this);
    else unused.delete(this);
  }
}

const uploader: GLTextureUploader = {
  id: 'picture',
  upload(source, { target, internalFormat, format, type }, gl) {
    const picture = source as PictureSource;
    picture.setUploaded(!!picture.bitmap);
    if (picture.bitmap) gl.texImage2D(target, 0, internalFormat, format, type, picture.bitmap);
    else {
      gl.texImage2D(target, 0, internalFormat, 1, 1, 0, format, type, null);
      void picture.upload();
    }
  },
};
extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: uploader.id, ref: uploader });
