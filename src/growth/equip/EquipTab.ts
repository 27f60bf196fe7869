import type { Live } from '#engine/ui/ui';

export type EquipSkin = Live<'equip', 'Equip'>;

/** One of the three pages of the screen, about the part that is selected. Only the one that shows is called. */
export interface EquipTab {
  /** The result code with what the gains are called. */
  readonly titleCode?: number;
  /** Shows a part. */
  show(part: number): void;
  /** What can be paid for may have changed. */
  bagChanged(): void;
  /** How far a part is. */
  levelOf?(part: number): number;
  /** Something can be done for a part. */
  isDue?(part: number): boolean;
  /** The combat power of all parts. */
  getPower(): string;
  close?(): void;
}
