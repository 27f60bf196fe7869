import { attributes, int, num, ref, textId, texts } from '../columns';
import { record } from '../record';

export class RoleCfg extends record({
  id: textId,
  headPortrait: texts,
  exp: int,
  ...attributes,
  critAdd: num,
  critReduce: num,
  energy: num,
  skill: ref('Skill', texts),
}) {}
