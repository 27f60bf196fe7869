import { attributes, cost, int, num } from '../columns';
import { record } from '../record';

export class EquipmentStarsCfg extends record({
  id: int,
  equipPart: int,
  level: int,
  price: cost,
  possibility: num,
  perfectPrice: cost,
  increasePercent: num,
  ...attributes,
}) {}
