import type { TestProject } from 'vitest/node';
import { prepare, prepareTables } from '../tools/prepare';

/** Generates all files before the tests, so that they run on a fresh clone and after a change of `content/`. */
export async function setup({ name }: TestProject): Promise<void> {
  await (name === 'browser' ? prepare() : prepareTables());
}
