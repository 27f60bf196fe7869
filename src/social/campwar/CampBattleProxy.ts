import type { RoleDTO } from '#framework/net/messages.generated';

/** The war of the three camps, as the server has last told of it. */
export class CampBattleProxy {
  isOpen = false;
  /** Who fought best in the last one. */
  roleDTO: RoleDTO | undefined;
  /** When the hero's war ends. */
  overTime = 0;
  /** What each camp has reached, and how often its force has risen, by its id. */
  scoreInfo: Partial<Record<string, number>> = {};
  buffInfo: Partial<Record<string, number>> = {};
  /** What the hero has added. */
  selfSocre = 0;
  /** Until then the camp can't be called again. */
  zhaohuanTimer = 0;

  /** A new war begins at nothing; whoever comes back to the same one keeps its score. */
  enter(overTime: number): void {
    if (overTime !== this.overTime) this.selfSocre = 0;
    this.overTime = overTime;
    this.scoreInfo = {};
    this.buffInfo = {};
  }
}
