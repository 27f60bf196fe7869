import { ticker } from '#engine/time/ticker';

/** Parts of names: family names, middle parts, and given names for each gender. */
export interface NameLib {
  a?: string[] | null;
  b?: string[] | null;
  c1?: string[] | null;
  c2?: string[] | null;
}

/** Creates random names for roles. */
export class NameUtils {
  private static family: string[] = [];
  private static middle: string[] = [];
  /** Given names by gender. The list for gender 2 is empty. */
  private static readonly given: (string[] | undefined)[] = [undefined, undefined, []];

  private _random!: () => number;

  constructor(random?: () => number) {
    this.setRandomFunc(random);
  }

  /** Replaces those lists of names that the library contains, and keeps the others. */
  static setNameLib(library: NameLib): void {
    if ('a' in library) NameUtils.family = library.a ?? [];
    if ('b' in library) NameUtils.middle = library.b ?? [];
    if ('c1' in library) NameUtils.given[0] = library.c1 ?? [];
    if ('c2' in library) NameUtils.given[1] = library.c2 ?? [];
  }

  setRandomFunc(random: () => number = Math.random): void {
    this._random = random;
  }

  /** Returns a random name, or undefined if there are none for this gender. */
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
