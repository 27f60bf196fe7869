import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { threadId } from 'node:worker_threads';
import { outputFolder, recordFolder, sourceFolder } from './folders';
import type { ArtFile, ArtRow } from './job';

/** What is known of a job before it is painted. */
export interface ArtRecord extends Look {
  name: string;
  files: readonly string[];
  rows: readonly ArtRow[];
}

/** Two jobs of one name with the same scripts or the same sketch give the same pictures. */
export interface Look {
  scripts: string;
  sketch?: string;
}

const index = join(recordFolder, 'index.json');
/** Holds how a job looked when it was painted. */
const markOf = (name: string): string => join(recordFolder, 'painted', `${name}.json`);

/** All jobs as they were when the pictures were last looked through. */
export function readRecords(): ArtRecord[] {
  return existsSync(index) ? JSON.parse(readFileSync(index, 'utf8')) : [];
}

export function writeRecords(records: readonly ArtRecord[]): void {
  write(index, JSON.stringify(records));
}

/** Committed, so that a fresh clone can play before it has painted: the rows of all jobs, one job a line. */
const measures = join(sourceFolder, 'measures.json');
/** On ARM processors soft edges end elsewhere, and sheets are packed otherwise: there each machine measures for itself. */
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

/** Writes a job's files, and last the mark that says they are whole. */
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

/** Others may paint or read the same file at this moment: they find the old one or the new one, but never a half. */
function write(path: string, data: string | Uint8Array): void {
  const draft = join(recordFolder, `draft-${process.pid}-${threadId}`);
  for (const file of [draft, path]) mkdirSync(dirname(file), { recursive: true });
  writeFileSync(draft, data);
  renameSync(draft, path);
}
