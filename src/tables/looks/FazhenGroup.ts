import { FateGroup } from '../FateGroup';
import { holdings } from '../holdings';
import type { FabaoFateCfg } from './FabaoFateCfg';

/** A formation of magic treasures. */
export class FazhenGroup extends FateGroup<FabaoFateCfg> {
  protected override readonly levelOf = (id: number) => holdings.treasureLevel(id);
}
