import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { dirname, join } from 'node:path';
import { threadId } from 'node:worker_threads';
import { outputFolder, recordFolder } from './folders';
import type { ArtOutput, ArtRow } from './job';

/** What one job has left behind, kept beside the pictures. */
export interface ArtRecord {
  name: string;
  fingerprint: string;
  files: string[];
  rows: ArtRow[];
}

export function readRecords(): ArtRecord[] {
  if (!existsSync(recordFolder)) return [];
  return readdirSync(recordFolder)
    .filter((file) => file.endsWith('.json'))
    .map((file) => JSON.parse(readFileSync(join(recordFolder, file), 'utf8')));
}

/** Writes a job's files, and last the record that says they are whole. */
export function saveOutput(name: string, fingerprint: string, output: ArtOutput): void {
  for (const { path, data } of output.files) write(join(outputFolder, path), data);
  const files = output.files.map((file) => file.path);
  const record: ArtRecord = { name, fingerprint, files, rows: output.rows ?? [] };
  write(recordPath(name), JSON.stringify(record));
}

export function isCurrent(record: ArtRecord, fingerprint: string): boolean {
  return (
    record.fingerprint === fingerprint &&
    record.files.every((file) => existsSync(join(outputFolder, file)))
  );
}

export function removeFile(path: string): void {
  rmSync(join(outputFolder, path), { force: true });
}

export function removeRecord(name: string): void {
  rmSync(recordPath(name), { force: true });
}

/** Others may paint or read the same file at this moment: they find the old one or the new one, but never a half. */
function write(path: string, data: string | Uint8Array): void {
  const draft = join(recordFolder, `draft-${process.pid}-${threadId}`);
  for (const file of [draft, path]) mkdirSync(dirname(file), { recursive: true });
  writeFileSync(draft, data);
  renameSync(draft, path);
}

const recordPath = (name: string): string =>
  join(recordFolder, `${name.replaceAll('/', '-')}.json`);
