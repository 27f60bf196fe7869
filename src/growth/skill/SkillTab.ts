import type { Live } from '#engine/ui/ui';

export type SkillSkin = Live<'skill', 'Skill'>;

/** One of the three pages of the screen. It hears of changes only while it shows. */
export interface SkillTab {
  open(): void;
  close?(): void;
  /** The skills have new levels, or the hero has. */
  skillsChanged?(): void;
  moneyChanged?(): void;
  bagChanged?(): void;
  meridiansChanged?(): void;
  weaponsChanged?(): void;
  weaponActivated?(): void;
}
