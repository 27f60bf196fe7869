import { bool, effect, effects, int, ints, list, num, picture, raw, text } from '../columns';
import { record } from '../record';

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
  /** From how far it may be cast. */
  distanceValid = 128;

  override decode(row: readonly unknown[]): void {
    super.decode(row);
    const isThrown = this.areaType === 5 || this.areaType === 6;
    this.distanceValid = isThrown && !this.isGeneralAttack ? this.throwMax : this.rang;
  }

  get isGeneralAttack(): boolean {
    return this.optype === 1;
  }

  /** Whether whoever casts it makes a movement. */
  get hasAction(): boolean {
    return this.action[0]! > 0;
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
