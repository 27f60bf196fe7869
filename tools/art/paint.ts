import { once } from 'node:events';
import { availableParallelism } from 'node:os';
import { Worker } from 'node:worker_threads';
import { fingerprint } from './fingerprint';
import { groupNames, jobsOf } from './groups';
import { type ArtRecord, isCurrent, readRecords, removeFile, removeRecord } from './records';
import type { Order } from './worker';

/**
 * Paints every picture whose scripts or definition have changed, and removes what nothing paints any
 * more. With a group it leaves the pictures of all others as they are.
 */
export async function paintArt({ group }: { group?: string } = {}): Promise<void> {
  const chosen = group ? [group] : groupNames;
  const orders = (await Promise.all(chosen.map(jobsOf)))
    .flat()
    .map((job): Order => ({ name: job.name, fingerprint: fingerprint(job) }));
  checkNames(orders);

  const before = readRecords().filter(({ name }) => chosen.some((it) => name.startsWith(`${it}/`)));
  const records = new Map(before.map((record) => [record.name, record]));
  const changed = orders.filter(({ name, fingerprint }) => {
    const record = records.get(name);
    return !record || !isCurrent(record, fingerprint);
  });

  const start = performance.now();
  await paintAll(changed);
  removeLeftovers(
    before,
    orders.map((order) => order.name),
  );
  if (changed.length > 0) {
    const seconds = ((performance.now() - start) / 1000).toFixed(1);
    console.log(`Painted ${changed.length} of ${orders.length} sets of pictures in ${seconds} s`);
  }
}

function checkNames(orders: Order[]): void {
  const names = new Set<string>();
  for (const { name } of orders) {
    if (names.has(name)) throw new Error(`Two sets of pictures are named ${name}`);
    names.add(name);
  }
}

async function paintAll(orders: Order[]): Promise<void> {
  const queue = [...orders];
  const faults: string[] = [];
  const workers = Math.min(availableParallelism(), orders.length);
  await Promise.all(Array.from({ length: workers }, () => workOff(queue, faults)));
  if (faults.length > 0) throw new Error(`Could not paint\n${faults.join('\n')}`);
}

/** Paints one order after the other in a thread of its own; after a fault nobody starts another. */
async function workOff(queue: Order[], faults: string[]): Promise<void> {
  const worker = new Worker(new URL('./worker.mjs', import.meta.url));
  while (queue.length > 0 && faults.length === 0) {
    const order = queue.shift()!;
    worker.postMessage(order);
    const [fault] = await once(worker, 'message');
    if (fault) faults.push(`${order.name}: ${fault}`);
  }
  await worker.terminate();
}

function removeLeftovers(before: ArtRecord[], names: string[]): void {
  for (const { name } of before) if (!names.includes(name)) removeRecord(name);
  const wanted = new Set(readRecords().flatMap((record) => record.files));
  for (const file of before.flatMap((record) => record.files)) {
    if (!wanted.has(file)) removeFile(file);
  }
}
