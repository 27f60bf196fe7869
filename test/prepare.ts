import type { TestProject } from 'vitest/node';
import { prepare, prepareTables } from '../tools/prepare';

/** Nobody has to remember what a fresh clone lacks, or that a row of the sample world has changed. */
export async function setup({ name }: TestProject): Promise<void> {
  await (name === 'browser' ? prepare() : prepareTables());
}
