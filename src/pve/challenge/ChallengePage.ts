import type { Live } from '#engine/ui/ui';

export type ChallengeSkin = Live<'challengefuben', 'ChallengeFuben'>;

/** One tab of the screen of challenges. */
export interface ChallengePage {
  /** The player has turned to it. */
  show(): void;
  hide(): void;
}
