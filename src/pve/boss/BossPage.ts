import type { Live } from '#engine/ui/ui';

export type BossSkin = Live<'boss', 'Boss'>;

/** One tab of the screen of bosses. */
export interface BossPage {
  show(): void;
  hide(): void;
}
