import type { Live } from '#engine/ui/ui';
import type { SpiritPetChangeCfg } from '#tables/pet/SpiritPetChangeCfg';

export type LingchongSkin = Live<'lingchong', 'Lingchong'>;

/** What the three pages ask of their screen. */
export interface LingchongScreen {
  readonly skin: LingchongSkin;
  /** Shows a kind in the middle; without one, nothing. */
  showFigure(kind?: SpiritPetChangeCfg): void;
}
