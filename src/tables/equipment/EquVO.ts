import { PartVO } from '../items/PartVO';
import type { ArtifactCfg } from './ArtifactCfg';
import type { EquipmentCfg } from './EquipmentCfg';

/** A piece of equipment or god equipment. */
export class EquVO extends PartVO<EquipmentCfg | ArtifactCfg> {
  /** The part on which the hero wears it, and its template there. */
  slot?: number;
  equipId?: string;
}
