/**
 * Screens with their real server in one process and without a page.
 *
 * ```ts
 * beforeEach(() => ({ yun, told } = startPlaying([1050, 2721])));
 * ```
 */
import { vi } from 'vitest';
import type { UIObject } from '#engine/ui/UIObject';
import { forgetSingletons } from '#framework/core/singleton';
import type { Requests } from '#framework/net/messages.generated';
import * as tips from '#framework/tips/SystemTips';
import { features } from '#server/features';
import { createHero, line } from './field';
import * as finger from './finger';
import { stepFrame, useSteppedClock } from './frames';
import { closeScreens } from './screens';
import { ServerBed, type TestPlayer } from './serverBed';

let yun: TestPlayer;

export { register } from './screens';

/** Starts a new game for a test. `questions` are the requests that the client sends after its login. */
export function startPlaying(questions: readonly (keyof Requests)[]) {
  vi.restoreAllMocks();
  useSteppedClock();
  closeScreens();
  forgetSingletons();
  createHero();
  const bed = new ServerBed(features);
  yun = bed.join();
  line.answer = ask;
  // All events are running, whatever the calendar says.
  yun.type('@ event');
  /** All tips that were shown. */
  const told: unknown[] = [];
  vi.spyOn(tips, 'showClientTips').mockImplementation((tip) => told.push(tip));
  vi.spyOn(tips, 'showServerTips').mockImplementation((tip) => told.push(tip));
  for (const cmd of questions) ask(cmd, {});
  return { bed, yun, told };
}

export function ask(cmd: number, record: object): void {
  yun.ask(cmd as keyof Requests, record as never);
  tell();
}

/** Passes the server's new messages to the client. */
export function tell(): void {
  for (const { cmd, record } of [...yun.received]) line.push(cmd as never, record as never);
  stepFrame();
}

/** Enters a developer command such as "@ level 30". */
export function type(text: string): void {
  yun.type(text);
  tell();
}

export function tap(part: UIObject): void {
  stepFrame(200);
  finger.tap(part);
  stepFrame();
}

/** Taps the same point twice, even if the first tap puts another part there. */
export function doubleTap(part: UIObject): void {
  const place = finger.middleOf(part);
  tap(part);
  stepFrame(200);
  finger.tapAt(place);
  // Waits until another tap counts as a new one.
  stepFrame(500);
}
