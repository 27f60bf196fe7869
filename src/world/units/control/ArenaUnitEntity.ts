import { AIArenaFindTarget } from '../ai/AIArenaFindTarget';
import { MainUnitEntity } from './MainUnitEntity';

/** Moves the hero's opponent in an arena, which doesn't fly */
export class ArenaUnitEntity extends MainUnitEntity {
  protected override readonly aiFind = new AIArenaFindTarget();

  protected override isFlightWorthwhile(): boolean {
    return false;
  }
}
