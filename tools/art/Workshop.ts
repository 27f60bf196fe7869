import { once } from 'node:events';
import { availableParallelism } from 'node:os';
import { Worker } from 'node:worker_threads';
import { Fingerprints } from './fingerprint';
import { groupNames, jobsOf } from './groups';
import type { ArtJob, ArtRow } from './job';
import {
  type ArtRecord,
  isPainted,
  readMark,
  readMeasures,
  readRecords,
  removeFile,
  removeMark,
  writeMeasures,
  writeRecords,
} from './records';

/** Request to a worker thread, which replies with an `Answer`. */
export interface Order {
  name: string;
  scripts: string;
  task: 'describe' | 'paint';
}
export interface Answer {
  rows?: ArtRow[];
  sketch?: string;
  fault?: string;
}

interface Waiting extends ArtRecord {
  painted: Promise<void>;
  /** Resolves `painted`, so that requests for the picture continue. Called after an error, too. */
  settle(): void;
}

/** Number of worker threads. Each needs about 200 MB. */
const THREADS = availableParallelism();

/** Number of finished jobs after which the progress is printed, because painting everything takes minutes. */
const JOBS_BETWEEN_NEWS = 250;

/** Pictures that a new player needs first, in this order: start, choice of a hero, story, first fight. */
const seenFirst = [
  /^scenes\/(loading|logo|p-(server|createrole))/,
  /^figures\/NA1\d_ui/,
  /^scenes\/p-story/,
  /^(maps\/(1305|1431)|numbers|figures\/(NA1|monster_13))/,
];

/**
 * Paints all pictures whose scripts or definitions have changed. The names of all pictures and their table rows, such
 * as sizes, are available as soon as the workshop is open. The pictures are painted later: all at once, or in the
 * background, where those that the game is waiting for come first.
 */
export class Workshop {
  private readonly queue: Waiting[];
  private readonly byFile = new Map<string, Waiting>();
  /** Number of jobs at the start of the queue that come first because the game has requested their pictures */
  private asked = 0;

  private constructor(private readonly records: readonly ArtRecord[]) {
    const outdated = records.filter((record) => !isPainted(record));
    this.queue = outdated.sort((one, other) => turnOf(one) - turnOf(other)).map(waiting);
    for (const job of this.queue) for (const file of job.files) this.byFile.set(file, job);
  }

  static async open(): Promise<Workshop> {
    const jobs = (await Promise.all(groupNames.map(jobsOf))).flat();
    const before = readRecords();
    const records = await describe(jobs, before);
    checkNames(records);
    removeLeftovers(before, records);
    const workshop = new Workshop(records);
    workshop.note();
    return workshop;
  }

  /**
   * Opens the workshop with the list of jobs that another process has written, instead of checking all scripts again.
   */
  static reopen(): Workshop {
    return new Workshop(readRecords());
  }

  /**
   * Paints the pictures of all outdated jobs, or only those of one group, such as "icons". Stops at the first error.
   */
  async paintAll(group = ''): Promise<void> {
    const chosen = this.queue.filter(({ name }) => name.startsWith(group));
    if (chosen.length === 0) return;
    const start = performance.now();
    let fault: string | undefined;
    await employ(THREADS, chosen.length, async (ask) => {
      while (chosen.length > 0 && !fault) {
        if (chosen.length % JOBS_BETWEEN_NEWS === 0)
          console.log(`Painting: ${chosen.length} to go`);
        const result = await this.paint(chosen.shift()!, ask);
        fault ??= result;
      }
    });
    if (fault) throw new Error(`Could not paint ${fault}`);
    const seconds = ((performance.now() - start) / 1000).toFixed(1);
    console.log(`Painted the pictures in ${seconds} s`);
  }

  /**
   * Paints all outdated pictures with low priority while the game is running. Continues with the next one after an
   * error.
   */
  async paintInBackground(): Promise<void> {
    await employ(Math.ceil(THREADS / 2), this.queue.length, async (ask) => {
      for (let job = this.next(); job; job = this.next()) {
        const fault = await this.paint(job, ask);
        if (fault) console.error(`Could not paint ${fault}`);
      }
    });
  }

  /** Paints a picture next, given by its path below `resource/zhcn/`. Resolves at once if it is up to date. */
  async fetch(path: string): Promise<void> {
    const job = this.byFile.get(path);
    if (!job) return;
    const place = this.queue.indexOf(job);
    if (place >= this.asked) this.queue.splice(this.asked++, 0, ...this.queue.splice(place, 1));
    await job.painted;
  }

  private next(): Waiting | undefined {
    if (this.asked > 0) this.asked--;
    return this.queue.shift();
  }

  private async paint(job: Waiting, ask: Ask): Promise<string | undefined> {
    const { fault, rows = [] } = await ask({ ...orderFor(job), task: 'paint' });
    for (const file of job.files) this.byFile.delete(file);
    job.settle();
    if (!fault) this.compare(job.name, rows);
    return fault;
  }

  /**
   * Prints a warning if a newly painted picture has another size or position than its committed table row says. The
   * game uses the new row after its next start.
   */
  private compare(name: string, rows: readonly ArtRow[]): void {
    const record = this.records.find((it) => it.name === name)!;
    if (JSON.stringify(rows) === JSON.stringify(record.rows)) return;
    record.rows = rows;
    this.note();
    console.warn(`${name} has other measures now: please commit tools/art/measures.json`);
  }

  private note(): void {
    writeRecords(this.records);
    writeMeasures(this.records);
  }
}

type Ask = (order: Order) => Promise<Answer>;

function turnOf({ name }: ArtRecord): number {
  const turn = seenFirst.findIndex((names) => names.test(name));
  return turn < 0 ? seenFirst.length : turn;
}

const orderFor = ({ name, scripts }: ArtRecord) => ({ name, scripts });

function waiting(record: ArtRecord): Waiting {
  let settle!: () => void;
  const painted = new Promise<void>((resolve) => {
    settle = resolve;
  });
  return { ...record, painted, settle };
}

/** Starts worker threads that share a number of tasks, at most one thread for each task. `work` runs once in each. */
async function employ(
  threads: number,
  tasks: number,
  work: (ask: Ask) => Promise<void>,
): Promise<void> {
  const one = async () => {
    const worker = new Worker(new URL('./worker.mjs', import.meta.url));
    await work(async (order) => {
      worker.postMessage(order);
      return (await once(worker, 'message'))[0];
    });
    await worker.terminate();
  };
  await Promise.all(Array.from({ length: Math.min(threads, tasks) }, one));
}

/**
 * Returns a record of each job: its files and their table rows. A job whose scripts have not changed keeps its old
 * record. On a fresh clone, the committed table rows are used until a picture is painted.
 */
async function describe(jobs: ArtJob[], before: readonly ArtRecord[]): Promise<ArtRecord[]> {
  const known = new Map(before.map((record) => [record.name, record]));
  const measures = before.length === 0 ? readMeasures() : {};
  const prints = new Fingerprints();
  const faults: string[] = [];
  const changed: ArtRecord[] = [];
  const records = jobs.map((job): ArtRecord => {
    const { name, files } = job;
    const scripts = prints.of(job);
    const old = known.get(name);
    if (old?.scripts === scripts) return { ...old, files };
    const committed = readMark(name) ? undefined : measures[name];
    const record = { name, scripts, files, rows: committed ?? [] };
    if ((job.rows && !committed) || (job.sketch && old)) changed.push(record);
    return record;
  });
  await employ(THREADS, Math.ceil(changed.length / 8), async (ask) => {
    for (let record = changed.shift(); record; record = changed.shift()) {
      const { rows = [], sketch, fault } = await ask({ ...orderFor(record), task: 'describe' });
      if (fault) faults.push(fault);
      Object.assign(record, { rows, sketch });
    }
  });
  if (faults.length > 0) throw new Error(`Could not describe\n${faults.join('\n')}`);
  return records;
}

function checkNames(records: readonly ArtRecord[]): void {
  const files = new Map<string, string>();
  for (const record of records) {
    for (const file of record.files) {
      const other = files.get(file);
      if (other) throw new Error(`${other} and ${record.name} both paint ${file}`);
      files.set(file, record.name);
    }
  }
}

function removeLeftovers(before: readonly ArtRecord[], now: readonly ArtRecord[]): void {
  const names = new Set(now.map((record) => record.name));
  const files = new Set(now.flatMap((record) => record.files));
  for (const record of before) {
    if (!names.has(record.name)) removeMark(record.name);
    for (const file of record.files) if (!files.has(file)) removeFile(file);
  }
}
