import { FateGroup } from '../FateGroup';
import { holdings } from '../holdings';
import type { SpiritPetFateCfg } from './SpiritPetFateCfg';

/** A group of spirit pets that strengthen each other. */
export class LingChongGroup extends FateGroup<SpiritPetFateCfg> {
  protected override readonly levelOf = (kind: number) => holdings.spiritStage(kind);
}
