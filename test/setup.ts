import './navigator';
import { createRequire } from 'node:module';
import { afterEach, expect } from 'vitest';
import { faults } from '#engine/faults';

// Texts are measured with real letters. Most tests have none, so the canvas is loaded on demand.
Object.defineProperty(globalThis, 'OffscreenCanvas', {
  get: () => createRequire(import.meta.url)('@napi-rs/canvas').Canvas,
});

/** Faults that are caught so that the game goes on must not pass a test unseen. */
const unexpected: unknown[] = [];
faults.report = (error) => {
  unexpected.push(error);
};

afterEach(() => {
  expect(unexpected.splice(0), 'faults that the test did not expect').toEqual([]);
});
