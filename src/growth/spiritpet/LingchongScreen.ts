import type { Live } from '#engine/ui/ui';
import type { SpiritPetChangeCfg } from '#tables/pet/SpiritPetChangeCfg';

export type LingchongSkin = Live<'lingchong', 'Lingchong'>;

/** Members of the screen that its tabs use. */
export interface LingchongScreen {
  readonly skin: LingchongSkin;
  /** Shows a kind in the centre, or nothing. */
  showFigure(kind?: SpiritPetChangeCfg): void;
}
