import { FrameInfo } from './FrameInfo';

export type ActionEntry = readonly [frames: readonly (readonly unknown[])[], isLoop?: unknown];

/** The frames that a unit or an effect shows during one action */
export class ActionInfo {
  constructor(
    readonly key: number,
    readonly frames: readonly FrameInfo[],
    readonly isLoop: boolean,
  ) {}

  /** Milliseconds until the first event of the action, such as a hit */
  get timeOfHit(): number {
    let time = 0;
    for (const { t, e } of this.frames) {
      if (e !== 0) break;
      time += t;
    }
    return time;
  }

  static fromData([frames, isLoop]: ActionEntry, key: number): ActionInfo {
    return new ActionInfo(key, frames.map(FrameInfo.fromData), Boolean(isLoop));
  }
}
