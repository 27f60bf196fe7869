import { createHash } from 'node:crypto';
import { constants, setPriority } from 'node:os';
import { parentPort } from 'node:worker_threads';
import { freeCanvases } from './common/memory';
import { Fingerprints } from './fingerprint';
import { jobsOf } from './groups';
import type { ArtJob } from './job';
import { readMark, savePictures } from './records';
import type { Answer, Order } from './Workshop';

parentPort!.on('message', async (order: Order) => {
  try {
    parentPort!.postMessage(await carryOut(order));
  } catch (fault) {
    const text = fault instanceof Error ? fault.message : String(fault);
    parentPort!.postMessage({ fault: `${order.name}: ${text}` } satisfies Answer);
  }
});

async function carryOut({ name, scripts, task }: Order): Promise<Answer> {
  const jobs = await jobsOf(name.split('/')[0]!);
  const job = jobs.find((it) => it.name === name)!;
  if (task === 'describe') {
    // The sketch is only needed to check whether an existing picture is still up to date, so it is not painted for new
    // ones.
    return { rows: await job.rows?.(), sketch: readMark(name) && (await sketchOf(job)) };
  }
  // Low priority, because other programs on the machine come first.
  setPriority(constants.priority.PRIORITY_LOW);
  const files = await job.paint();
  checkFiles(job, new Set(files.map((file) => file.path)));
  savePictures(name, { scripts, sketch: await sketchOf(job) }, files);
  await freeCanvases();
  return { rows: await job.rows?.() };
}

/**
 * Scripts that encode every picture. If one of them changes, all pictures are painted again, even those whose sketch is
 * unchanged.
 */
const FINISH = ['common/canvas.ts', 'common/FrameSheet.ts'];

async function sketchOf({ sketch, definition }: ArtJob): Promise<string | undefined> {
  if (!sketch) return undefined;
  const hash = createHash('sha256');
  for (const picture of await sketch()) hash.update(picture.data());
  const pixels = hash.digest('base64url');
  return new Fingerprints().of({ sources: FINISH, definition: [definition, pixels] });
}

/** Throws if a job has painted other files than it has announced, because the game looks for the announced ones. */
function checkFiles({ files }: ArtJob, painted: Set<string>): void {
  const isSame = files.length === painted.size && files.every((file) => painted.has(file));
  if (!isSame) throw new Error(`says ${files.join(', ')}, but paints ${[...painted].join(', ')}`);
}
