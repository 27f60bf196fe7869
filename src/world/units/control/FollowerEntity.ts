import type { GameEvent } from '#engine/EventDispatcher';
import type { Point } from '#engine/geometry';
import { Events } from '#framework/core/Events';
import { off, on } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { getDist } from '#framework/util/geometry';
import { cellOf, grid2Map } from '../../map/cells';
import { getFaceTo8$ } from '../../render/FaceToUtils';
import type { UnitMove } from '../actions/HeroWalkAction';
import { FightController } from '../FightController';
import { floatingCells, getByPointAndDirection, type Surroundings } from '../followerCell';
import type { GUnit } from '../GUnit';
import { UnitEntity } from './UnitEntity';

/** Distance from the owner at which the follower starts to move, in pixels */
const DISTANCE = 96;

/** Keeps a unit near its owner. */
export abstract class FollowerEntity extends UnitEntity {
  protected readonly surroundings: Surroundings = floatingCells;

  constructor() {
    super();
    on(Events.UNIT_MOVED, this.heroPostionChangedHandler, this);
    on(Events.HERO_TELEPORTED, this.heroFlyEndingHandler, this);
  }

  protected get owner(): GUnit | undefined {
    return singleton(FightController).getEntity(this.unit?.ownerId);
  }

  /** Called when the owner walks to a distant point, in pixels. */
  protected abstract follow(point: Readonly<Point>): void;

  protected faceOwner(): void {
    const { unit, owner } = this;
    if (unit && owner) unit.faceTo = getFaceTo8$(unit, owner);
  }

  private heroPostionChangedHandler({ data }: GameEvent<UnitMove>): void {
    const { unit } = this;
    if (unit && data.guid === unit.ownerId && getDist(data, unit) > DISTANCE) this.follow(data);
  }

  /** Puts the follower beside its owner after a flight, because it can't follow on foot. */
  protected heroFlyEndingHandler({ data: owner }: GameEvent<GUnit>): void {
    const { unit } = this;
    if (!unit || owner.guid !== unit.ownerId) return;
    this.dropPath();
    unit.toStand();
    const cell = getByPointAndDirection(cellOf(owner), owner.faceTo, this.surroundings);
    Object.assign(unit, grid2Map(cell));
    this.faceOwner();
  }

  override clear(): void {
    off(Events.UNIT_MOVED, this.heroPostionChangedHandler, this);
    off(Events.HERO_TELEPORTED, this.heroFlyEndingHandler, this);
    super.clear();
  }
}
