// PixiJS reads the browser's name when it is imported, even if only its containers are used.
if (!globalThis.navigator) {
  Object.defineProperty(globalThis, 'navigator', { value: { userAgent: 'node' } });
}
