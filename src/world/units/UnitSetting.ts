/** How the units of one type are displayed */
export class UnitSetting {
  hasHpBar = true;
  hasShadow = false;
  /**
   * Determines which unit is in front among those on the same line of the map: `depthA` plus a random number up to
   * `depthB`
   */
  depthA = 0;
  depthB = 0.19;

  constructor(settings: Partial<UnitSetting> = {}) {
    Object.assign(this, settings);
  }

  getDepth(): number {
    return this.depthA + Math.random() * this.depthB;
  }
}
