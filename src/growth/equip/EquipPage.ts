import type { Live } from '#engine/ui/ui';
import type { Page } from '#ui/tabbedScreen';

export type EquipSkin = Live<'equip', 'Equip'>;

/** Methods and data of the equipment screen that its tabs use. */
export interface EquipScreen {
  readonly skin: EquipSkin;
  /** Selected equipment slot. */
  readonly part: number;
  choose(part: number): void;
}

/** A tab of the equipment screen, which improves the gear in the selected slot. */
export interface EquipPage extends Page {
  /** Code of the text above the attributes that the tab adds. */
  readonly titleCode?: number;
  /** Returns the level that an equipment slot has on this tab. */
  levelOf?(part: number): number;
  /** Returns whether the gear in an equipment slot can be improved. */
  isDue?(part: number): boolean;
  /** Returns the combat power that the tab's improvements add in all equipment slots. */
  getPower(): string;
}
