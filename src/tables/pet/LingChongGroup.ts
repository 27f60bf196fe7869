import { FateGroup } from '../FateGroup';
import { holdings } from '../holdings';
import type { SpiritPetFateCfg } from './SpiritPetFateCfg';

/** Kinds of spirit pets that belong together. */
export class LingChongGroup extends FateGroup<SpiritPetFateCfg> {
  protected override readonly levelOf = (kind: number) => holdings.spiritStage(kind);
}
