import { createRequire } from 'node:module';

// Texts are measured with real letters. Most tests have none, so the canvas is loaded on demand.
Object.defineProperty(globalThis, 'OffscreenCanvas', {
  get: () => createRequire(import.meta.url)('@napi-rs/canvas').Canvas,
});
