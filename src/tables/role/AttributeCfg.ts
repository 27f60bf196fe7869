import { bool, int, num, text } from '../columns';
import { record } from '../record';

export class AttributeCfg extends record({
  id: int,
  name: text,
  type: int,
  describe: text,
  parameter: num,
  combatPower: num,
  show: bool,
  jinjie: bool,
}) {}
