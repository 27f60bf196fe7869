import { Advancing } from '../Advancing';
import { attributes, int, item, levels, num, picture, ref, text, texts } from '../columns';
import { record } from '../record';

export class PetChangeCfg extends record(
  {
    id: int,
    name: text,
    face: picture('i'),
    pst: ref('pst', text),
    pak: ref('pst', text),
    activation: item,
    ...attributes,
    critAdd: num,
    critReduce: num,
    energy: num,
    energyRecovery: num,
    skill: ref('Skill', texts),
    combinationSkill: ref('Skill', texts),
    describe: text,
    nameRes: text,
    limit: int,
    upgradeItems: levels,
  },
  Advancing,
) {}
