import { ticker } from '#engine/time/ticker';

/** Name parts: family names, middle parts, and given names for each of the two genders. */
export interface NameLib {
  a?: string[] | null;
  b?: string[] | null;
  c1?: string[] | null;
  c2?: string[] | null;
}

/** Draws random role names. */
export class NameUtils {
  private static family: string[] = [];
  private static middle: string[] = [];
  /** By gender; the third kind has no given names. */
  private static readonly given: (string[] | undefined)[] = [undefined, undefined, []];

  private _random!: () => number;

  constructor(random?: () => number) {
    this.setRandomFunc(random);
  }

  /** Replaces the parts that the library has and keeps the others. */
  static setNameLib(library: NameLib): void {
    if ('a' in library) NameUtils.family = library.a ?? [];
    if ('b' in library) NameUtils.middle = library.b ?? [];
    if ('c1' in library) NameUtils.given[0] = library.c1 ?? [];
    if ('c2' in library) NameUtils.given[1] = library.c2 ?? [];
  }

  setRandomFunc(random: () => number = Math.random): void {
    this._random = random;
  }

  /** A name, or nothing when there are no names of this gender. */
  getName(gender = 0): string | undefined {
    const given = NameUtils.given[gender];
    if (!given) return undefined;
    const hasMiddle = ticker.time % 2 === 0;
    return (
      this.draw(NameUtils.family) +
      (hasMiddle ? this.draw(NameUtils.middle) : '') +
      this.draw(given)
    );
  }

  dispose(): void {
    this.setRandomFunc();
  }

  private draw(parts: readonly string[]): string {
    return parts.length > 0 ? parts[Math.floor(parts.length * this._random())]! : '';
  }
}
