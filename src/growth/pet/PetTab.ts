import type { Live } from '#engine/ui/ui';

export type PetSkin = Live<'pet', 'Pet'>;

/** A page of the pet's screen. Only the one that shows is told of changes. */
export interface PetTab {
  open(): void;
  close?(): void;
  /** The pet has got something, or the bag has changed. */
  refresh(): void;
}
