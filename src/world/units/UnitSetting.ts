/** How the units of one kind are shown. */
export class UnitSetting {
  hasHpBar = true;
  hasShadow = false;
  /** Where the unit stands among those on the same line of the map: from `depthA` on, by chance up to `depthB` more. */
  depthA = 0;
  depthB = 0.19;

  constructor(settings: Partial<UnitSetting> = {}) {
    Object.assign(this, settings);
  }

  getDepth(): number {
    return this.depthA + Math.random() * this.depthB;
  }
}
