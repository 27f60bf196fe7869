import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { sourceFolder } from './folders';
import type { ArtJob } from './job';

const localImport = /^\s*(?:import|export)\s+(?!type\b)[^;]*?from\s+'(\.[^']+)'/gm;

interface Script {
  hash: string;
  imports: string[];
}

/**
 * Computes the fingerprint of a job, a text that changes whenever the job's scripts or its definition change. The job's
 * pictures are then painted again.
 */
export class Fingerprints {
  private readonly scripts = new Map<string, Script>();

  of(job: Pick<ArtJob, 'sources' | 'definition'>): string {
    const hash = createHash('sha256').update(JSON.stringify(job.definition ?? null));
    for (const file of this.withImports(job.sources.map((source) => join(sourceFolder, source)))) {
      hash.update(relative(sourceFolder, file)).update(this.read(file).hash);
    }
    return hash.digest('base64url');
  }

  private withImports(sources: string[]): string[] {
    const files = new Set(sources);
    for (const file of files) {
      for (const target of this.read(file).imports) files.add(target);
    }
    return [...files].sort();
  }

  private read(file: string): Script {
    let script = this.scripts.get(file);
    if (!script) {
      const text = readFileSync(file, 'utf8');
      const imports = [...text.matchAll(localImport)]
        .map((match) => `${join(dirname(file), match[1]!)}.ts`)
        .filter(existsSync);
      script = { hash: createHash('sha256').update(text).digest('base64url'), imports };
      this.scripts.set(file, script);
    }
    return script;
  }
}
