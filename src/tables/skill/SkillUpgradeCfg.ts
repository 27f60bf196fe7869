import { int, num, ref, text } from '../columns';
import { record } from '../record';

export class SkillUpgradeCfg extends record({
  id: int,
  skillid: ref('Skill', text),
  level: int,
  coin: int,
  combatPower: int,
  formuleA: num,
  formuleB: num,
}) {}
