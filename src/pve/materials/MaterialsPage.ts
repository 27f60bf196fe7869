import type { Live } from '#engine/ui/ui';

export type MaterialsSkin = Live<'fubenmaterials', 'FubenMaterials'>;

/** One tab of the screen of material dungeons. */
export interface MaterialsPage {
  refresh(): void;
}
