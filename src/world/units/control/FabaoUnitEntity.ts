/*
 * Sets up a unit that floats near its owner: shrinks it when it is bound and holds its direction
 * at 0.
 */
import { Core } from '#framework/core/Core';
import { FabaoWalkAction } from '../actions/FabaoWalkAction';
import type { GUnit } from '../GUnit';
import { FloatingEntity } from './FloatingEntity';

const SCALE = 0.8;

/** Keeps a magic treasure beside its owner. It never turns. */
export class FabaoUnitEntity extends FloatingEntity {
  protected override readonly gap = 2;
  protected override readonly walk = FabaoWalkAction;

  override bindUnit(unit: GUnit): void {
    unit.scale = SCALE;
    super.bindUnit(unit);
  }

  protected override faceOwner(): void {
    this.unit!.faceTo = 0;
  }

  override clear(): void {
    super.clear();
    // Another treasure may have taken this place, and must then keep it.
    if (Core.fabao === this) Core.fabao = undefined;
  }
}
