import { bool, effect, effects, int, ints, list, num, picture, raw, text } from '../columns';
import { record } from '../record';
import { efDecodeMulti } from './effectEntry';

const DEFAULT_HIT_MS = 500;

export class SkillCfg extends record({
  id: text,
  name: text,
  url: picture('i', 'p/skill'),
  describe: text,
  cd1: int,
  cd2: int,
  type: int,
  damageType: int,
  choose: int,
  optype: int,
  action: ints,
  areaType: int,
  mainTarget: int,
  maxTarget: int,
  skillTime: int,
  skillSpace: int,
  rang: int,
  width: int,
  throwMax: int,
  throwSpeed: num,
  throwPenetration: bool,
  repel: raw,
  buffTarget: raw,
  buffType: int,
  coma: raw,
  silence: raw,
  skillEf: effects,
  areaEf: effects,
  atkEf: effects,
  hitEf: effect,
  shake: int,
  params: list,
}) {
  /** Distance in pixels from which the skill can be cast. */
  distanceValid = 128;

  override decode(row: readonly unknown[]): void {
    super.decode(row);
    const isThrown = this.areaType === 5 || this.areaType === 6;
    this.distanceValid = isThrown && !this.isGeneralAttack ? this.throwMax : this.rang;
  }

  get isGeneralAttack(): boolean {
    return this.optype === 1;
  }

  /** Whether the caster makes a movement when it uses the skill. */
  get hasAction(): boolean {
    return this.action[0]! > 0;
  }

  /** Milliseconds between two hits of a cast without movements. */
  get hitInterval(): number {
    return this.skillSpace || DEFAULT_HIT_MS;
  }

  /** Number of times that one cast hits: with each movement of its caster, or at intervals. */
  get hitCount(): number {
    if (!this.hasAction) {
      return Math.max(1, Math.trunc((this.skillTime || DEFAULT_HIT_MS) / this.hitInterval));
    }
    if (this.isGeneralAttack) return this.action.length;
    const [first] = [this.skillEf, this.areaEf, this.atkEf].flatMap(efDecodeMulti);
    return first?.loop ?? 1;
  }

  get isPositive(): boolean {
    return this.type === 1;
  }

  get isNegative(): boolean {
    return this.type === 2;
  }

  get isPet(): boolean {
    return this.type === 3;
  }

  get isCombined(): boolean {
    return this.type === 4;
  }

  get isMonster(): boolean {
    return this.type === 5;
  }
}
