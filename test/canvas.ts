import { createRequire } from 'node:module';

// Texts are measured with real letters. The canvas is loaded on demand, because most tests have no texts.
Object.defineProperty(globalThis, 'OffscreenCanvas', {
  get: () => createRequire(import.meta.url)('@napi-rs/canvas').Canvas,
});
