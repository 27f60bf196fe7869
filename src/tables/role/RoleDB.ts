import { accMul } from '#framework/values/numberTexts';
import { BaseDB } from '../BaseDB';
import { indexBy, indexGroups } from '../grouping';
import type { Property } from './Property';
import type { RoleCfg } from './RoleCfg';

/** Index of the levels of each job, and calculations with attributes. */
export class RoleDB extends BaseDB {
  private readonly levels = this.rows('Role');
  /** Rows of the hero's levels, by job and level. */
  readonly jobMap = indexGroups(
    this.levels,
    ({ job }) => job,
    ({ level }) => level,
  );
  roleMaxLevel = Math.max(
    1,
    ...this.levels.filter(({ job }) => job === this.levels[0]!.job).map(({ level }) => level),
  );
  private readonly _propertyMap = indexBy(this.rows('Attribute'), ({ name }) => name);

  /** Returns the skills of a job in the order in which it learns them. */
  getSkillsByJob(job: string | number): string[] | undefined {
    const levels = this.levels.filter((row) => row.job === String(job));
    return levels.length > 0 ? [...new Set(levels.flatMap(({ skill }) => skill))] : undefined;
  }

  /** Returns the row for a job and level. For levels beyond the table, returns the last row of the job. */
  getJobCfgByJobAndLevel(job: string | number, level: number): RoleCfg | undefined {
    const levels = this.jobMap[job];
    return levels?.[level] ?? levels?.[this.roleMaxLevel];
  }

  getExpByJobAndLevel(job: string | number, level: number): number {
    return this.getJobCfgByJobAndLevel(job, level)?.exp ?? 0;
  }

  /** Returns the attributes of a record without its other fields. */
  getBasePropertyObj(record: object): Property {
    const bag: Property = {};
    for (const name in this._propertyMap) {
      const value = (record as Property)[name];
      if (value) bag[name] = value;
    }
    return bag;
  }

  /** Adds the attributes of a record to a sum, multiplied by `times`. Ignores values that are not above 0. */
  addProperties(bag: Property, record: object, times = 1): void {
    for (const name in this._propertyMap) {
      const value = (record as Property)[name];
      if (value && value > 0) bag[name] = (bag[name] ?? 0) + value * times;
    }
  }

  /** Returns the combat power of a set of attributes. */
  caculateZDLObj(bag: object): number {
    let power = 0;
    for (const name in this._propertyMap) {
      const value = (bag as Property)[name];
      const { parameter, combatPower } = this._propertyMap[name]!;
      // Multiplied exactly, because 0.29 / 0.01 would be slightly less than 29.
      if (value && value > 0) power += Math.trunc(accMul(value, 1 / parameter)) * combatPower;
    }
    return Math.trunc(power);
  }
}
