import type { DisplayObject } from '#engine/display/DisplayObject';
import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { isUnderTips } from '#framework/tips/SystemTips';
import { AttackText } from '../../combat/numbers/AttackText';

const ROUND_MS = 150;
/** Names that came back between two blows would flicker. */
const REST_MS = 400;

/** A number may touch a name: so much of its height, from its middle, counts. */
const TOUCHED = 0.3;

/** Who finds room for its name first. */
export const NameRank = { HERO: 0, BOSS: 1, PLAYER: 2, FOLLOWER: 3, MONSTER: 4, DROP: 5 } as const;

/** The name of something on the map, with the place that it and its bearer take there. */
export interface Nameplate extends DisplayObject {
  readonly rank: number;
  readonly middle: number;
  /** Nothing, when there is no name. */
  readonly nameWidth: number;
  readonly bodyWidth: number;
  /** The upper edge of the name, its lower one, and the feet below it. */
  readonly top: number;
  readonly neck: number;
  readonly feet: number;
}

/**
 * Hides the names that would lie on those of others, on their bodies, under messages or on the numbers of a fight: of two
 * texts, only one could be read anyway.
 */
export class NameplateVisibility {
  /** By rank. Among equals, who came first stays. */
  private readonly plates: Nameplate[] = [];
  /** When those that have made room for something short-lived come back. */
  private readonly returns = new WeakMap<Nameplate, number>();

  add(plate: Nameplate): void {
    const { plates } = this;
    if (plates.includes(plate)) return;
    if (plates.length === 0) timerUtil.add(ROUND_MS, this.arrange, this);
    const next = plates.findIndex(({ rank }) => rank > plate.rank);
    plates.splice(next < 0 ? plates.length : next, 0, plate);
  }

  remove(plate: Nameplate): void {
    const { plates } = this;
    const place = plates.indexOf(plate);
    if (place >= 0) plates.splice(place, 1);
    if (plates.length === 0) timerUtil.remove(ROUND_MS, this.arrange, this);
  }

  arrange(): void {
    const { plates } = this;
    for (let i = 0; i < plates.length; i++) plates[i]!.visible = this.hasRoom(i);
  }

  private hasRoom(place: number): boolean {
    const plate = this.plates[place]!;
    if (isAway(plate) || plate.nameWidth === 0) return true;
    if (isUnderTips(plate) || liesOnNumber(plate)) this.returns.set(plate, Global.now + REST_MS);
    if (this.isResting(plate)) return false;
    for (let i = 0; i < place; i++) {
      const other = this.plates[i]!;
      const isInTheWay =
        liesOnBody(plate, other) ||
        (liesOnName(plate, other) && (other.visible || this.isResting(other)));
      if (isInTheWay && !isAway(other)) return false;
    }
    return true;
  }

  private isResting(plate: Nameplate): boolean {
    return Global.now < (this.returns.get(plate) ?? 0);
  }
}

/** Nobody sees it or its bearer. */
const isAway = (plate: Nameplate): boolean => plate.isFar || plate.parent?.isFar === true;

const isBeside = (plate: Nameplate, middle: number, width: number): boolean =>
  2 * Math.abs(plate.middle - middle) >= plate.nameWidth + width;

const liesOnName = (plate: Nameplate, other: Nameplate): boolean =>
  plate.top < other.neck &&
  plate.neck > other.top &&
  !isBeside(plate, other.middle, other.nameWidth);

const liesOnBody = (plate: Nameplate, other: Nameplate): boolean =>
  plate.top < other.feet &&
  plate.neck > other.neck &&
  !isBeside(plate, other.middle, other.bodyWidth);

function liesOnNumber(plate: Nameplate): boolean {
  for (const { x, y, width, height, scaleX } of AttackText.flying) {
    const reach = height * scaleX * TOUCHED;
    const isLevel = y + reach > plate.top && y - reach < plate.neck;
    if (isLevel && !isBeside(plate, x, width * scaleX)) return true;
  }
  return false;
}
