import { int, lists } from '../columns';
import { record } from '../record';

export class MonsterPointCfg extends record({
  id: int,
  monsterlist: lists,
}) {
  /** Returns the id of the monster in one of the groups. `index` counts the groups from 0. */
  getIdByIndex(index: number): number | undefined {
    const group = this.monsterlist[index];
    return group && Math.trunc(Number(group[0]));
  }

  getGroupIdByIndex(index: number): number | undefined {
    return this.monsterlist[index] && index + 1;
  }
}
