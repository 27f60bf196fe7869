import { parentPort } from 'node:worker_threads';
import { jobsOf } from './groups';
import { saveOutput } from './records';

export interface Order {
  name: string;
  fingerprint: string;
}

/** Answers each order with the fault's text, or with nothing when all went well. */
parentPort!.on('message', async (order: Order) => {
  try {
    await paint(order);
    parentPort!.postMessage(undefined);
  } catch (fault) {
    parentPort!.postMessage(fault instanceof Error ? fault.message : String(fault));
  }
});

async function paint({ name, fingerprint }: Order): Promise<void> {
  const jobs = await jobsOf(name.split('/')[0]!);
  const output = await jobs.find((job) => job.name === name)!.paint();
  saveOutput(name, fingerprint, output);
}
