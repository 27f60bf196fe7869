import type { Live } from '#engine/ui/ui';

export type RuneSkin = Live<'godrune', 'GodRune'>;

/** One of the three pages of the screen. */
export interface RuneTab {
  show(): void;
}
