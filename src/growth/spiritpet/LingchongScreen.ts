import type { Live } from '#engine/ui/ui';
import type { SpiritPetChangeCfg } from '#tables/pet/SpiritPetChangeCfg';

export type LingchongSkin = Live<'lingchong', 'Lingchong'>;

/** Members of the screen that its tabs use. */
export interface LingchongScreen {
  readonly skin: LingchongSkin;
  /** Shows a kind of spirit pet in the centre, or nothing if it is undefined. */
  showFigure(kind?: SpiritPetChangeCfg): void;
}
