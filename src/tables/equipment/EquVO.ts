import { PartVO } from '../items/PartVO';
import type { ArtifactCfg } from './ArtifactCfg';
import type { EquipmentCfg } from './EquipmentCfg';

/** A piece of equipment or god equipment. */
export class EquVO extends PartVO<EquipmentCfg | ArtifactCfg> {
  /** Equipment slot in which the hero wears the piece */
  slot?: number;
  equipId?: string;
}
