import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { groupBy, indexGroups } from '../grouping';
import { LingChongGroup } from './LingChongGroup';
import type { SpiritPetFateCfg } from './SpiritPetFateCfg';
import { shareOfGroups } from './spiritAttributes';

/** Kinds of spirit pets with their stages, and the groups that they form, with the levels that these have reached. */
export class SpiritPetDB extends BaseDB {
  /** Each kind at its first stage. */
  readonly huanhuaList = this.rows('SpiritPetChange').filter(({ level }) => level === 1);
  /** By kind, then by stage. */
  readonly huanhuaTypeData = indexGroups(
    this.rows('SpiritPetChange'),
    ({ type }) => type,
    ({ level }) => level,
  );
  readonly fateList: Table<LingChongGroup> = {};
  /** By which share groups raise what the stage of a kind gives. */
  readonly fzAddMap: Partial<Record<number, number>> = {};
  /** What each group gives by itself. */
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

  /** The shares are summed up anew each time, so that the same news twice changes nothing. */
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
