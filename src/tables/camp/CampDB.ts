import { BaseDB } from '../BaseDB';
import type { TribeTypeCfg } from './TribeTypeCfg';

export class CampDB extends BaseDB {
  private readonly camps = this.table('TribeType');

  /** Nothing for heroes without a camp, whose id is empty or "0". */
  getCamp(id: string | undefined): TribeTypeCfg | undefined {
    return this.camps[id!];
  }
}
