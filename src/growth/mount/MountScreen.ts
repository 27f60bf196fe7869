import type { Live } from '#engine/ui/ui';

export type MountSkin = Live<'mount', 'Mount'>;

/** What the three pages ask of their screen. */
export interface MountScreen {
  readonly skin: MountSkin;
  /** Shows a mount in the middle; without one, nothing. */
  showFigure(id?: number): void;
}
