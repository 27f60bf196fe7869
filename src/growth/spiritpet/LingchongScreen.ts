import type { Live } from '#engine/ui/ui';
import type { SpiritPetChangeCfg } from '#tables/pet/SpiritPetChangeCfg';

export type LingchongSkin = Live<'lingchong', 'Lingchong'>;

/** Methods and data of the screen of spirit pets that its tabs use. */
export interface LingchongScreen {
  readonly skin: LingchongSkin;
  /** Shows a kind of spirit pet in the centre, or nothing if it is undefined. */
  showFigure(kind?: SpiritPetChangeCfg): void;
}
