/**
 * Screens with the server behind them, in one process and without a page: what a test taps is really answered.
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

/** A new game for each test. The questions are those that the client asks after its login. */
export function startPlaying(questions: readonly (keyof Requests)[]) {
  vi.restoreAllMocks();
  useSteppedClock();
  closeScreens();
  forgetSingletons();
  createHero();
  const bed = new ServerBed(features);
  yun = bed.join();
  line.answer = ask;
  // Whatever the calendar says.
  yun.type('@ event');
  /** All tips that have shown. */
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

/** The client hears what the server has said meanwhile. */
export function tell(): void {
  for (const { cmd, record } of [...yun.received]) line.push(cmd as never, record as never);
  stepFrame();
}

/** "@ level 30" */
export function type(text: string): void {
  yun.type(text);
  tell();
}

export function tap(part: UIObject): void {
  stepFrame(200);
  finger.tap(part);
  stepFrame();
}

/** Taps the same place twice, as many players do, even if the first tap has brought something else there. */
export function doubleTap(part: UIObject): void {
  const place = finger.middleOf(part);
  tap(part);
  stepFrame(200);
  finger.tapAt(place);
  // A tap after this time is a new one.
  stepFrame(500);
}
