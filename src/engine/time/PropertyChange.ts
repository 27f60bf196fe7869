type Setter = (this: object, value: number) => void;

/** Change of a number property from a start to an end value. */
export class PropertyChange {
  /** The property's setter. Calling it directly is several times faster than a write with a computed name. */
  private readonly setter: Setter | undefined;

  constructor(
    private readonly target: object,
    private readonly key: string,
    private readonly from: number,
    private readonly to: number,
  ) {
    this.setter = setterOf(target, key);
  }

  /** Sets the property to its value after a share of the change, from 0 (start value) to 1 (exactly the end value). */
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
