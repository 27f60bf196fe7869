import { Core } from '#framework/core/Core';
import { string2Array } from '#framework/values/texts';
import { BaseDB } from '../BaseDB';
import type { Tables } from '../DD';
import type { RedEnvelopeLimitCfg } from './RedEnvelopeLimitCfg';

const CHOICES = 108;

export class RedEnvelopeDB extends BaseDB {
  readonly costData: number[];
  readonly numData: number[];
  readonly efData: number[];
  readonly limitData = this.table('RedEnvelopeLimit');

  constructor(tables?: Tables) {
    super(tables);
    const choices = this.table('Config')[CHOICES]?.value;
    const lists = choices ? (string2Array(choices, true) as number[][]) : [];
    [this.costData = [1], this.numData = [1], this.efData = [0]] = lists;
  }

  /** Returns the row with the limit of red envelopes for a hero's level, by default that of the player. */
  findLimitData(level = Core.hero?.level ?? 0): RedEnvelopeLimitCfg | undefined {
    return this.rows('RedEnvelopeLimit').findLast(({ par }) => par <= level);
  }
}
