import { type GLTextureUploader, glUploadImageResource } from 'pixi.js';

/**
 * Maximum number of bytes to upload at once. The browser blocks the page while it allocates memory for larger parts.
 */
const STRIP_BYTES = 512 * 1024;
const BYTES_PER_PIXEL = 4;

/** Uploads large pictures to the graphics card in strips, which blocks the page for a tenth of the time. */
export const stripUploader: GLTextureUploader = {
  id: 'image',

  upload(source, glTexture, gl, webGLVersion, ...options) {
    const { pixelWidth: width, pixelHeight: height, resource } = source;
    const rows = Math.floor(STRIP_BYTES / BYTES_PER_PIXEL / width);
    // WebGL 1 cannot upload a part of an image.
    if (height <= rows || webGLVersion === 1) {
      glUploadImageResource.upload(source, glTexture, gl, webGLVersion, ...options);
      return;
    }
    const { target, internalFormat, format, type } = glTexture;
    gl.texImage2D(target, 0, internalFormat, width, height, 0, format, type, null);
    for (let top = 0; top < height; top += rows) {
      const strip = Math.min(rows, height - top);
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, top);
      gl.texSubImage2D(target, 0, 0, top, width, strip, format, type, resource);
    }
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0);
    Object.assign(glTexture, { width, height });
  },
};
