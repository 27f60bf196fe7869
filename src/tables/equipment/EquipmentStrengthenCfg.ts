import { attributes, cost, int } from '../columns';
import { record } from '../record';

export class EquipmentStrengthenCfg extends record({
  id: int,
  equipPart: int,
  level: int,
  price: cost,
  ...attributes,
}) {}
