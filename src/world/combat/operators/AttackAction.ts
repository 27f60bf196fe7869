import type { SkillContext } from '../SkillContext';
import { Op1 } from './Op1';
import { Op2 } from './Op2';
import { Op3 } from './Op3';
import { Op4 } from './Op4';
import { Op5 } from './Op5';
import { Op6 } from './Op6';
import { Op7 } from './Op7';
import { Op8 } from './Op8';
import { Op9 } from './Op9';
import { Op10 } from './Op10';
import { Op11 } from './Op11';
import { Op12 } from './Op12';
import { Op13 } from './Op13';
import type { OpBase } from './OpBase';

/**
 * Classes that play the casts of skills, by the skill's `optype`. Skills with an animation of the caster have values
 * above 100.
 */
const operators: Readonly<Record<number, new () => OpBase>> = {
  1: Op1,
  2: Op2,
  3: Op3,
  4: Op4,
  5: Op5,
  6: Op6,
  7: Op7,
  8: Op8,
  9: Op9,
  10: Op10,
  11: Op11,
  12: Op12,
  13: Op13,
  102: Op2,
  103: Op3,
  104: Op4,
  105: Op5,
  106: Op6,
  107: Op7,
  108: Op8,
  109: Op9,
  110: Op9,
};

export const AttackAction = {
  /** Creates the operator of a cast, which starts to play it. */
  getOperator(context: SkillContext, isOtherEffect = false): OpBase {
    const operator = new (operators[context.skillCfg.optype] ?? Op1)();
    operator.create(context, isOtherEffect);
    return operator;
  },
};
