type Setter = (this: object, value: number) => void;

/** The way of one number of an object from a start to an end. */
export class PropertyChange {
  /** Called directly: a write under a name that is not known beforehand is several times slower. */
  private readonly setter: Setter | undefined;

  constructor(
    private readonly target: object,
    private readonly key: string,
    private readonly from: number,
    private readonly to: number,
  ) {
    this.setter = setterOf(target, key);
  }

  /** The end is written exactly. */
  apply(share: number): void {
    const value = share === 1 ? this.to : this.from + (this.to - this.from) * share;
    if (this.setter) this.setter.call(this.target, value);
    else (this.target as Record<string, number>)[this.key] = value;
  }
}

function setterOf(target: object, key: string): Setter | undefined {
  for (let owner: object | null = target; owner; owner = Object.getPrototypeOf(owner)) {
    const property = Object.getOwnPropertyDescriptor(owner, key);
    if (property) return property.set;
  }
  return undefined;
}
