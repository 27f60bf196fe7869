import type { Live } from '#engine/ui/ui';
import type { Page } from '#ui/tabbedScreen';

export type SkillSkin = Live<'skill', 'Skill'>;

export interface SkillPage extends Page {
  /** The skills have new levels, or the hero has. */
  skillsChanged?(): void;
  moneyChanged?(): void;
  meridiansChanged?(): void;
  weaponsChanged?(): void;
  weaponActivated?(): void;
}
