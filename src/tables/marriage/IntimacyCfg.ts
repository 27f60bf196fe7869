import { int, num } from '../columns';
import { record } from '../record';

export class IntimacyCfg extends record({
  id: int,
  level: int,
  exp: int,
  hp: num,
  atk: num,
  def: num,
  crit: num,
  dodge: num,
  hit: num,
  critDef: num,
}) {}
