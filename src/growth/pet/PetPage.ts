import type { Live } from '#engine/ui/ui';
import type { Page } from '#ui/tabbedScreen';

export type PetSkin = Live<'pet', 'Pet'>;

export interface PetPage extends Page {
  /** Updates the tab after a change of the pet or the bag. */
  refresh(): void;
}
