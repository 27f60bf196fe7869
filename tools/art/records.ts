import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { threadId } from 'node:worker_threads';
import { outputFolder, recordFolder, sourceFolder } from './folders';
import type { ArtFile, ArtRow } from './job';

/** Data about a job that is known before its pictures are painted: their files and table rows */
export interface ArtRecord extends Look {
  name: string;
  files: readonly string[];
  rows: readonly ArtRow[];
}

/**
 * Fingerprints of a job's scripts and of its sketch, which is a small version of the pictures. If one of the two is
 * unchanged, the pictures are still up to date.
 */
export interface Look {
  scripts: string;
  sketch?: string;
}

const index = join(recordFolder, 'index.json');
/** Returns the path of the file that stores the fingerprints of a painted job. */
const markOf = (name: string): string => join(recordFolder, 'painted', `${name}.json`);

/** Returns the records of all jobs, as the last start of the workshop has written them. */
export function readRecords(): ArtRecord[] {
  return existsSync(index) ? JSON.parse(readFileSync(index, 'utf8')) : [];
}

export function writeRecords(records: readonly ArtRecord[]): void {
  write(index, JSON.stringify(records));
}

/**
 * Path of the file with the table rows of all jobs, such as the sizes of pictures. It is committed, so that a fresh
 * clone can start the game before the pictures are painted.
 */
const measures = join(sourceFolder, 'measures.json');
/**
 * Whether this machine can use the committed rows. On ARM processors, soft edges have slightly different sizes, so
 * sheets are packed differently and each machine measures for itself.
 */
const measuresHold = process.arch === 'x64';

export function readMeasures(): Readonly<Record<string, readonly ArtRow[]>> {
  return measuresHold ? JSON.parse(readFileSync(measures, 'utf8')) : {};
}

export function writeMeasures(records: readonly ArtRecord[]): void {
  if (!measuresHold) return;
  const lines = records
    .filter(({ rows }) => rows.length > 0)
    .map(({ name, rows }) => `${JSON.stringify(name)}: ${JSON.stringify(rows)}`);
  const text = `{\n${lines.join(',\n')}\n}\n`;
  if (text !== readFileSync(measures, 'utf8')) write(measures, text);
}

export function isPainted({ name, scripts, sketch, files }: ArtRecord): boolean {
  const painted = readMark(name);
  if (!painted) return false;
  const isSame = painted.scripts === scripts || (sketch && painted.sketch === sketch);
  return Boolean(isSame) && files.every((file) => existsSync(join(outputFolder, file)));
}

export function readMark(name: string): Look | undefined {
  const mark = markOf(name);
  return existsSync(mark) ? JSON.parse(readFileSync(mark, 'utf8')) : undefined;
}

/** Writes the files of a job, and its fingerprints last, which mark it as complete. */
export function savePictures(name: string, look: Look, files: readonly ArtFile[]): void {
  for (const { path, data } of files) write(join(outputFolder, path), data);
  write(markOf(name), JSON.stringify(look));
}

export function removeFile(path: string): void {
  rmSync(join(outputFolder, path), { force: true });
}

export function removeMark(name: string): void {
  rmSync(markOf(name), { force: true });
}

/** Writes a file atomically, because other processes may write or read it at the same time. */
function write(path: string, data: string | Uint8Array): void {
  const draft = join(recordFolder, `draft-${process.pid}-${threadId}`);
  for (const file of [draft, path]) mkdirSync(dirname(file), { recursive: true });
  writeFileSync(draft, data);
  renameSync(draft, path);
}
