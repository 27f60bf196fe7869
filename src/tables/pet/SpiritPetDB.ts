import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { groupBy, indexGroups } from '../grouping';
import { LingChongGroup } from './LingChongGroup';
import type { SpiritPetFateCfg } from './SpiritPetFateCfg';
import { shareOfGroups } from './spiritAttributes';

/**
 * Index of the kinds of spirit pets with their stages, and of their groups with the levels that the hero has reached.
 */
export class SpiritPetDB extends BaseDB {
  /** Rows with the first stage of each kind of spirit pet. */
  readonly huanhuaList = this.rows('SpiritPetChange').filter(({ level }) => level === 1);
  /** Rows by kind of spirit pet and by stage. */
  readonly huanhuaTypeData = indexGroups(
    this.rows('SpiritPetChange'),
    ({ type }) => type,
    ({ level }) => level,
  );
  readonly fateList: Table<LingChongGroup> = {};
  /** Share by which groups increase the attributes of a spirit pet, for each kind. */
  readonly fzAddMap: Partial<Record<number, number>> = {};
  /**
   * Rows of the levels that the groups have reached, by group. They contain the attributes that a group adds by itself.
   */
  readonly fzAttrMap: Table<SpiritPetFateCfg> = {};

  override init(): void {
    const groups = groupBy(this.rows('SpiritPetFate'), ({ group }) => group);
    for (const [id, levels] of Object.entries(groups)) {
      this.fateList[id] = new LingChongGroup(levels!);
    }
  }

  get groups(): LingChongGroup[] {
    return Object.values(this.fateList) as LingChongGroup[];
  }

  /** Sets the level of a group, and recalculates by which share groups increase the attributes of its spirit pets. */
  updateFzLevel(id: number, level: number): void {
    const group = this.fateList[id];
    if (!group) return;
    group.level = level;
    const row = group.getLevelInfo();
    if (!row) return;
    this.fzAttrMap[id] = row;
    const reached = Object.values(this.fzAttrMap) as SpiritPetFateCfg[];
    for (const kind of group.fabao) this.fzAddMap[kind] = shareOfGroups(kind, reached);
  }
}
