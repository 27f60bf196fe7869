// PixiJS reads the browser's name while it loads; its containers need no renderer.
if (!globalThis.navigator) {
  Object.defineProperty(globalThis, 'navigator', { value: { userAgent: 'node' } });
}
