import { type GLTextureUploader, glUploadImageResource, type TextureSource } from 'pixi.js';

/**
 * Maximum number of bytes to upload at once. The browser blocks the page while it allocates memory for larger parts.
 */
const STRIP_BYTES = 512 * 1024;
const BYTES_PER_PIXEL = 4;

const stripHeight = (width: number): number => Math.floor(STRIP_BYTES / BYTES_PER_PIXEL / width);

/** Returns whether a picture is so large that it is uploaded in several strips. */
export const isLarge = ({ pixelWidth, pixelHeight }: TextureSource): boolean =>
  pixelHeight > stripHeight(pixelWidth);

/** The next row to upload of each picture that is uploaded in several tasks. */
export const nextRows = new WeakMap<TextureSource, number>();

/**
 * Uploads large pictures to the graphics card in strips, which blocks the page only for a tenth of the time that a
 * whole picture takes. For a picture in `nextRows`, each call uploads only the next strip.
 */
export const stripUploader: GLTextureUploader = {
  id: 'image',

  upload(source, glTexture, gl, webGLVersion, ...options) {
    const { pixelWidth: width, pixelHeight: height, resource } = source;
    const rows = stripHeight(width);
    // Small pictures are uploaded as a whole. So are large ones with WebGL 1, which cannot upload a part of an image.
    if (!isLarge(source) || webGLVersion === 1) {
      glUploadImageResource.upload(source, glTexture, gl, webGLVersion, ...options);
      nextRows.delete(source);
      return;
    }
    const { target, internalFormat, format, type } = glTexture;
    // If the graphics card has lost the texture in the meantime, start again with the first strip.
    const start = glTexture.width === width ? (nextRows.get(source) ?? 0) : 0;
    const end = nextRows.has(source) ? Math.min(start + rows, height) : height;
    if (start === 0) {
      gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, null);
      Object.assign(glTexture, { width, height });
    }
    for (let top = start; top < end; top += rows) {
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, top);
      gl.texSubImage2D(target, 0, 0, top, width, Math.min(rows, end - top), format, type, resource);
    }
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
    if (end < height) nextRows.set(source, end);
    else nextRows.delete(source);
  },
};
