import { int, item, num, text } from '../columns';
import { record } from '../record';

export class HouseSkillCfg extends record({
  id: int,
  skillid: int,
  url: text,
  describe: text,
  level: int,
  name: text,
  houesrLevel: int,
  cost: item,
  hp: num,
  atk: num,
  def: num,
  crit: num,
  dodge: num,
}) {}
