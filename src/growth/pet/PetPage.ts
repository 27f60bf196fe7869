import type { Live } from '#engine/ui/ui';
import type { Page } from '#ui/tabbedScreen';

export type PetSkin = Live<'pet', 'Pet'>;

export interface PetPage extends Page {
  /** The pet has got something, or the bag has changed. */
  refresh(): void;
}
