import { int, num, text } from '../columns';
import { record } from '../record';

export class LeaderCfg extends record({
  id: int,
  name: text,
  limit: int,
  hp: num,
  atk: num,
  def: num,
  income: num,
}) {}
