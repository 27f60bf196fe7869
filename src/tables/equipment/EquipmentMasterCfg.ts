import { attributes, int } from '../columns';
import { record } from '../record';

export class EquipmentMasterCfg extends record({
  id: int,
  equipPart: int,
  level: int,
  ...attributes,
  masterLevel: int,
}) {}
