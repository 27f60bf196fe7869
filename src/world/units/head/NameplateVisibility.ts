import type { DisplayObject } from '#engine/display/DisplayObject';
import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { isUnderTips } from '#framework/tips/SystemTips';
import { AttackText } from '../../combat/numbers/AttackText';

const UPDATE_MS = 150;
/**
 * Time that a name stays dim after a damage number has covered it. It is longer than the pause between two hits, so that
 * names don't flicker during a fight.
 */
const DIM_MS = 1800;
const DIM = 0.65;

/** Share of a damage number's height, measured from its centre, that must not overlap a name */
const NUMBER_REACH = 0.3;

/** Priority of names that overlap. The one with the lower value remains visible. */
export const NameRank = { HERO: 0, BOSS: 1, PLAYER: 2, FOLLOWER: 3, MONSTER: 4, DROP: 5 } as const;

/** The name of a unit or item on the map, and the space that both take */
export interface Nameplate extends DisplayObject {
  readonly rank: number;
  readonly middle: number;
  /** Width of the name in pixels; 0 if there is none */
  readonly nameWidth: number;
  readonly bodyWidth: number;
  /** Upper and lower edge of the name, and the position of the feet below it */
  readonly top: number;
  readonly nameBottom: number;
  readonly feet: number;
}

/**
 * Hides names that would overlap other names or units, because overlapping texts can't be read. Dims those below messages
 * and the numbers of a fight.
 */
export class NameplateVisibility {
  /** All names on the map, sorted by rank. Among equal ranks, the name that was added first takes precedence. */
  private readonly plates: Nameplate[] = [];
  /** For names that a message or damage number has covered: the time until which they are dim */
  private readonly dimUntil = new WeakMap<Nameplate, number>();

  add(plate: Nameplate): void {
    const { plates } = this;
    if (plates.includes(plate)) return;
    if (plates.length === 0) timerUtil.add(UPDATE_MS, this.arrange, this);
    const next = plates.findIndex(({ rank }) => rank > plate.rank);
    plates.splice(next < 0 ? plates.length : next, 0, plate);
  }

  remove(plate: Nameplate): void {
    const { plates } = this;
    const place = plates.indexOf(plate);
    if (place >= 0) plates.splice(place, 1);
    this.dimUntil.delete(plate);
    plate.alpha = 1;
    if (plates.length === 0) timerUtil.remove(UPDATE_MS, this.arrange, this);
  }

  arrange(): void {
    const { plates } = this;
    for (let i = 0; i < plates.length; i++) {
      const plate = plates[i]!;
      plate.visible = this.hasRoom(i);
      const isSeen = plate.visible && plate.nameWidth > 0 && !isOutOfView(plate);
      const isCovered = isSeen && (isUnderTips(plate) || liesOnNumber(plate));
      if (isCovered) this.dimUntil.set(plate, Global.now + DIM_MS);
      plate.alpha = Global.now < (this.dimUntil.get(plate) ?? 0) ? DIM : 1;
    }
  }

  private hasRoom(place: number): boolean {
    const plate = this.plates[place]!;
    if (isOutOfView(plate) || plate.nameWidth === 0) return true;
    for (let i = 0; i < place; i++) {
      const other = this.plates[i]!;
      const isInTheWay = liesOnBody(plate, other) || (other.visible && liesOnName(plate, other));
      if (isInTheWay && !isOutOfView(other)) return false;
    }
    return true;
  }
}

/** Returns whether the name or its bearer is out of view. */
const isOutOfView = (plate: Nameplate): boolean => plate.isFar || plate.parent?.isFar === true;

const isBeside = (plate: Nameplate, middle: number, width: number): boolean =>
  2 * Math.abs(plate.middle - middle) >= plate.nameWidth + width;

const liesOnName = (plate: Nameplate, other: Nameplate): boolean =>
  plate.top < other.nameBottom &&
  plate.nameBottom > other.top &&
  !isBeside(plate, other.middle, other.nameWidth);

const liesOnBody = (plate: Nameplate, other: Nameplate): boolean =>
  plate.top < other.feet &&
  plate.nameBottom > other.nameBottom &&
  !isBeside(plate, other.middle, other.bodyWidth);

function liesOnNumber(plate: Nameplate): boolean {
  for (const { x, y, width, height, scaleX } of AttackText.flying) {
    const reach = height * scaleX * NUMBER_REACH;
    const isLevel = y + reach > plate.top && y - reach < plate.nameBottom;
    if (isLevel && !isBeside(plate, x, width * scaleX)) return true;
  }
  return false;
}
