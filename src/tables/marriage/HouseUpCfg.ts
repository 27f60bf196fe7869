import { int } from '../columns';
import { record } from '../record';

export class HouseUpCfg extends record({
  id: int,
  level: int,
  exp: int,
  skill: int,
}) {}
