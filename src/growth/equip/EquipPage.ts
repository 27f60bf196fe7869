import type { Live } from '#engine/ui/ui';
import type { Page } from '#ui/tabbedScreen';

export type EquipSkin = Live<'equip', 'Equip'>;

/** What the three pages ask of their screen. */
export interface EquipScreen {
  readonly skin: EquipSkin;
  /** The selected one. */
  readonly part: number;
  choose(part: number): void;
}

/** One of the three pages of the screen, about the part that is selected. */
export interface EquipPage extends Page {
  /** The result code with what the gains are called. */
  readonly titleCode?: number;
  /** How far a part is. */
  levelOf?(part: number): number;
  /** Something can be done for a part. */
  isDue?(part: number): boolean;
  /** The combat power of all parts. */
  getPower(): string;
}
