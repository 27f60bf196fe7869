/*
 * Holds a floating unit one cell left of and one above its owner, and drops the shared reference
 * when cleared.
 */
import { Core } from '#framework/core/Core';
import { WalkAction } from '../actions/WalkAction';
import { FloatingEntity } from './FloatingEntity';

/** Keeps a spirit pet beside its owner. */
export class MiniPetUnitEntity extends FloatingEntity {
  protected override readonly gap = 1;
  protected override readonly walk = WalkAction;

  override clear(): void {
    super.clear();
    if (Core.miniPet === this) Core.miniPet = undefined;
  }
}
