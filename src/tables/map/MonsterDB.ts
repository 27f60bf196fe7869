import { BaseDB } from '../BaseDB';
import type { MonsterCfg } from './MonsterCfg';
import type { MonsterPointCfg } from './MonsterPointCfg';

export class MonsterDB extends BaseDB {
  private readonly monsters = this.table('Monster');
  private readonly points = this.table('MonsterPoint');

  getMonsterCfg(id: number | string): MonsterCfg | undefined {
    return this.monsters[id];
  }

  getMonsterPointByMapid(mapId: number | string): MonsterPointCfg | undefined {
    return this.points[mapId];
  }
}
