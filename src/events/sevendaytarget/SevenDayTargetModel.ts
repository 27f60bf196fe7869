import type { ActSevBoxDTO, ActSevTargetDTO } from '#framework/net/messages.generated';
import { RewardState } from '#tables/event/RewardState';

/** Targets for each of a hero's first days. Their points open boxes. */
export class SevenDayTargetModel {
  score = 0;
  /** Total points of all targets. */
  allScore = 0;
  /** Number of days that have targets. */
  day = 0;
  box: ActSevBoxDTO[] = [];
  /** Targets by day, from 1. Future days have none. */
  targets: Partial<Record<number, ActSevTargetDTO[]>> = {};
  targetsDic: Partial<Record<number, ActSevTargetDTO>> = {};

  takeTargets(targets: readonly ActSevTargetDTO[]): void {
    this.targets = {};
    this.targetsDic = {};
    for (const target of targets) {
      const { id, day = 0 } = target;
      (this.targets[day] ??= []).push(target);
      this.targetsDic[id] = target;
    }
  }

  isShowRPByDay(day: number): boolean {
    return this.targets[day]?.some(({ state }) => state === RewardState.READY) ?? false;
  }

  updateSteak(): boolean {
    for (let day = 1; day <= this.day; day++) if (this.isShowRPByDay(day)) return true;
    return false;
  }
}
