import type { ActSevBoxDTO, ActSevTargetDTO } from '#framework/net/messages.generated';
import { RewardState } from '#tables/event/RewardState';

/** Goals for each of a hero's first days, and boxes for the points that they bring. */
export class SevenDayTargetModel {
  score = 0;
  /** What all goals together bring. */
  allScore = 0;
  /** How many days there are. */
  day = 0;
  box: ActSevBoxDTO[] = [];
  /** By day, from 1 on. Days that are still to come have none. */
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
