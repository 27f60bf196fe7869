import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { sourceFolder } from './folders';
import type { ArtJob } from './job';

const localImport = /^\s*(?:import|export)\s+(?!type\b)[^;]*?from\s+'(\.[^']+)'/gm;

/** Changes when a script that the job is painted by, or its definition, does. */
export function fingerprint(job: ArtJob): string {
  const hash = createHash('sha256').update(JSON.stringify(job.definition ?? null));
  for (const file of withImports(job.sources.map((source) => join(sourceFolder, source)))) {
    hash.update(relative(sourceFolder, file)).update(readFileSync(file));
  }
  return hash.digest('base64url');
}

function withImports(sources: string[]): string[] {
  const files = new Set(sources);
  for (const file of files) {
    for (const target of importsOf(file)) files.add(target);
  }
  return [...files].sort();
}

const imports = new Map<string, string[]>();

function importsOf(file: string): string[] {
  let found = imports.get(file);
  if (!found) {
    found = [...readFileSync(file, 'utf8').matchAll(localImport)]
      .map((match) => `${join(dirname(file), match[1]!)}.ts`)
      .filter(existsSync);
    imports.set(file, found);
  }
  return found;
}
