import { int, num, raw } from '../columns';
import { record } from '../record';

export class PetMasterCfg extends record({
  id: int,
  power: raw,
  effectNum: num,
  EquipmentLevel: int,
  masterLevel: int,
}) {}
