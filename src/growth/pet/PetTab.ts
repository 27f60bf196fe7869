import type { Live } from '#engine/ui/ui';
import type { Page } from '#framework/modules/tabbedScreen';

export type PetSkin = Live<'pet', 'Pet'>;

export interface PetTab extends Page {
  /** The pet has got something, or the bag has changed. */
  refresh(): void;
}
