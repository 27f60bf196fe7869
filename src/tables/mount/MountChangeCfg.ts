import { Advancing } from '../Advancing';
import { attributes, int, item, levels, num, picture, ref, text } from '../columns';
import { record } from '../record';

export class MountChangeCfg extends record(
  {
    id: int,
    name: text,
    nameRes: text,
    face: picture('i'),
    pst: ref('pst', text),
    pak: ref('pst', text),
    activation: item,
    limit: int,
    ...attributes,
    critAdd: num,
    critReduce: num,
    upgradeItems: levels,
  },
  Advancing,
) {}
