import { BaseDB } from '../BaseDB';
import { indexGroups } from '../grouping';
import type { ArtifactAdvancedCfg } from './ArtifactAdvancedCfg';

export class GodEquipsDB extends BaseDB {
  private readonly levels = indexGroups(
    this.rows('ArtifactAdvanced'),
    ({ part }) => part,
    ({ level }) => level,
  );

  /** Returns the row for forging god equipment for a slot, with its price. Levels start at 1. */
  getCfg(part: number, level: number): ArtifactAdvancedCfg | undefined {
    return this.levels[part]?.[Math.max(1, level)];
  }
}
