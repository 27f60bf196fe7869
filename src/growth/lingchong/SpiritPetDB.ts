import { BaseDB } from '#tables/BaseDB';
import type { SpiritPetChangeCfg } from '#tables/pet/SpiritPetChangeCfg';
import type { SpiritPetFateCfg } from '#tables/pet/SpiritPetFateCfg';
import { LingChongGroup } from './LingChongGroup';

type ByNumber<T> = Partial<Record<number, T>>;

/** Kinds of spirit pets with their stages, and the groups that they form, with the levels that these have reached. */
export class SpiritPetDB extends BaseDB {
  /** Each kind at its first stage. */
  readonly huanhuaList: SpiritPetChangeCfg[] = [];
  /** By kind, then by stage. */
  readonly huanhuaTypeData: ByNumber<ByNumber<SpiritPetChangeCfg>> = {};
  readonly fateList: ByNumber<LingChongGroup> = {};
  /** By which share groups raise what the stage of a kind gives. */
  readonly fzAddMap: ByNumber<number> = {};
  /** What each group gives by itself. */
  readonly fzAttrMap: ByNumber<SpiritPetFateCfg> = {};

  override init(): void {
    for (const row of this.rows('SpiritPetChange')) {
      (this.huanhuaTypeData[row.type] ??= {})[row.level] = row;
      if (row.level === 1) this.huanhuaList.push(row);
    }
    for (const row of this.rows('SpiritPetFate')) {
      (this.fateList[row.group] ??= new LingChongGroup(row)).childs.push(row);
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
    for (const kind of group.fabao) {
      this.fzAddMap[kind] = reached
        .filter(({ fabao }) => fabao.includes(kind))
        .reduce((sum, { AttributeAddPet }) => sum + AttributeAddPet, 0);
    }
  }
}
