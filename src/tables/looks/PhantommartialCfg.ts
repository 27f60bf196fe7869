import { attributes, damageShares, int, item, levels, looks, text } from '../columns';
import { record } from '../record';
import { AdvancingLook } from './AdvancingLook';

export class PhantommartialCfg extends record(
  {
    id: int,
    name: text,
    ...attributes,
    ...damageShares,
    item: item,
    limit: int,
    bg: text,
    specialEffect: looks,
    upgradeItems: levels,
  },
  AdvancingLook,
) {}
