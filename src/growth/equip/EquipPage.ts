import type { Live } from '#engine/ui/ui';
import type { Page } from '#ui/tabbedScreen';

export type EquipSkin = Live<'equip', 'Equip'>;

/** Members of the screen that its tabs use. */
export interface EquipScreen {
  readonly skin: EquipSkin;
  /** Selected part. */
  readonly part: number;
  choose(part: number): void;
}

/** A tab of the screen, for the selected part. */
export interface EquipPage extends Page {
  /** Result code of the title for the gains. */
  readonly titleCode?: number;
  /** Returns the level of a part. */
  levelOf?(part: number): number;
  /** Returns whether a part can be improved. */
  isDue?(part: number): boolean;
  /** Returns the combat power of all parts. */
  getPower(): string;
}
