import { attributes, int, item, levels, looks, text } from '../columns';
import { record } from '../record';
import { AdvancingLook } from './AdvancingLook';

export class FashionCfg extends record(
  {
    id: int,
    name: text,
    ...attributes,
    item: item,
    limit: int,
    url: text,
    specialEffect: looks,
    upgradeItems: levels,
  },
  AdvancingLook,
) {}
