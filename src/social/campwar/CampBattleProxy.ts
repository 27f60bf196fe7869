import type { RoleDTO } from '#framework/net/messages.generated';

/** The war of the three camps as the server last sent it. */
export class CampBattleProxy {
  isOpen = false;
  /** The best fighter of the last war. */
  roleDTO: RoleDTO | undefined;
  /** Time at which the war ends that the hero has joined. */
  overTime = 0;
  /** Score of each camp by camp id, and the number of its strength bonuses in `buffInfo`. */
  scoreInfo: Partial<Record<string, number>> = {};
  buffInfo: Partial<Record<string, number>> = {};
  /** Points that the hero has added to its camp's score. */
  selfSocre = 0;
  /** Time from which a member can call the camp to the war again. */
  zhaohuanTimer = 0;

  /** Enters a war. A new one starts with a score of 0; a return to the same one keeps it. */
  enter(overTime: number): void {
    if (overTime !== this.overTime) this.selfSocre = 0;
    this.overTime = overTime;
    this.scoreInfo = {};
    this.buffInfo = {};
  }
}
