import type { DisplayObject } from '#engine/DisplayObject';
import { timerUtil } from '#framework/clock/timerUtil';
import { isUnderTips } from '#framework/tips/SystemTips';

const ROUND_MS = 100;

/** Who finds room for its name first. */
export const NameRank = { HERO: 0, PLAYER: 1, FOLLOWER: 2, MONSTER: 3, DROP: 4 } as const;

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
 * Hides the names that would lie on those of others, on their bodies or under messages: of two texts, only one could be
 * read anyway.
 */
export class NameRoom {
  /** By rank. Among equals, who came first stays. */
  private readonly plates: Nameplate[] = [];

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
    if (plate.nameWidth === 0) return true;
    if (isUnderTips(plate)) return false;
    for (let i = 0; i < place; i++) {
      if (liesOn(plate, this.plates[i]!)) return false;
    }
    return true;
  }
}

function liesOn(plate: Nameplate, other: Nameplate): boolean {
  if (plate.top >= other.feet || plate.neck <= other.top) return false;
  const distance = 2 * Math.abs(plate.middle - other.middle) - plate.nameWidth;
  const isOnName = other.visible && distance < other.nameWidth && plate.top < other.neck;
  const isOnBody = distance < other.bodyWidth && plate.neck > other.neck;
  return isOnName || isOnBody;
}
