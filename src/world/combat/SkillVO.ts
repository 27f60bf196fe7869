import { Global } from '#framework/clock/Global';
import { recyclable } from '#framework/core/recyclable';
import type { SkillCfg } from '#tables/skill/SkillCfg';

/**
 * Milliseconds added to each cooldown, because the server needs a moment to answer and refuses casts that come too
 * early.
 */
const MARGIN_MS = 100;

/** A skill of a unit, with its level and cooldown */
export class SkillVO {
  cfg!: SkillCfg;
  level = 1;
  private readyTime = 0;

  declare recycle: () => void;

  static getInstance(cfg: SkillCfg, level = 1): SkillVO {
    const skill = recyclable(SkillVO);
    skill.cfg = cfg;
    skill.level = level || 1;
    skill.clearCD();
    return skill;
  }

  checkDist(distance: number): boolean {
    return distance <= this.cfg.distanceValid;
  }

  isReady(now: number): boolean {
    return now > this.readyTime;
  }

  /** Starts the cooldown, unless one is still running. */
  cast(now: number): boolean {
    if (!this.isReady(now)) return false;
    this.readyTime = now + this.cfg.cd1 + MARGIN_MS;
    return true;
  }

  /** Sets the remaining cooldown in milliseconds; 0 means the whole cooldown. */
  updateCD(ms: number): void {
    this.readyTime = Global.now + (ms || this.cfg.cd1);
  }

  clearCD(): void {
    this.readyTime = 0;
  }

  /**
   * Applies the common cooldown that another skill has started. Skills that take part in it wait at least this long.
   */
  updateCommomCD(ms: number): void {
    if (ms > 0 && this.cfg.cd2 > 0 && this.readyTime < Global.now + ms) this.updateCD(ms);
  }
}
