import { int, lists } from '../columns';
import { record } from '../record';

export class MonsterPointCfg extends record({
  id: int,
  monsterlist: lists,
}) {}
