import { singleton } from '#framework/core/singleton';
import type { Table } from '../DD';
import type { Property } from '../role/Property';
import { RoleDB } from '../role/RoleDB';
import type { CluesCfg } from './CluesCfg';
import type { SupremeCfg } from './SupremeCfg';

const NOTHING: Property = { hp: 0, atk: 0, def: 0, crit: 0, critDef: 0, hit: 0, dodge: 0 };

/** A divine weapon, with the clues that lead to it and its attributes by level. */
export class SupremeGroupCfg {
  /** Clues by their places around the weapon. */
  readonly childrenDic: Table<CluesCfg> = Object.create(null);
  readonly levelDic: Table<SupremeCfg> = Object.create(null);
  isActive = false;
  attribute: Property = {};
  private reached = 0;

  constructor(readonly supremeID: number) {}

  get level(): number {
    return this.reached;
  }
  set level(value: number) {
    this.reached = value;
    this.updateAttribute();
  }

  get levelInfo(): SupremeCfg | undefined {
    return this.levelDic[this.level];
  }

  get nextLevelInfo(): SupremeCfg | undefined {
    return this.levelDic[this.level + 1];
  }

  get clues(): CluesCfg[] {
    return Object.values(this.childrenDic) as CluesCfg[];
  }

  get isAllCluesActivite(): boolean {
    return this.clues.every(({ isActive }) => isActive);
  }

  /** Returns the attributes that the weapon and its unlocked clues give at present. */
  updateAttribute(): Property {
    const roles = singleton(RoleDB);
    this.attribute = { ...NOTHING };
    for (const clue of this.clues) if (clue.isActive) roles.addProperties(this.attribute, clue);
    if (this.levelInfo) roles.addProperties(this.attribute, this.levelInfo);
    return this.attribute;
  }
}
