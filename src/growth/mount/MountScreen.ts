import type { Live } from '#engine/ui/ui';

export type MountSkin = Live<'mount', 'Mount'>;

/** Methods and data of the mount screen that its tabs use. */
export interface MountScreen {
  readonly skin: MountSkin;
  /** Shows a mount in the centre, or nothing without an id. */
  showFigure(id?: number): void;
}
