import { DisplayObject } from '#engine/display/DisplayObject';
import { Shape } from '#engine/display/Shape';
import { Global } from '#framework/clock/Global';

const COUNT = 20;
const COLOUR = 0xffe6a0;
const BETWEEN_MS = 300;
const RISE_MS = 5200;
/** Vertical positions where the sparks start and end, as shares of the screen's height */
const [FROM, TO] = [0.92, 0.12];

/** Sparks that rise from the ground across the whole screen, one after the other. */
export class Sparks extends DisplayObject {
  private readonly sparks = Array.from({ length: COUNT }, (_, index) => {
    const radius = 3 + (index % 3);
    const spark = new Shape()
      .fillSector(0, 0, 2.4 * radius, 0, 360, COLOUR, 0.25)
      .fillSector(0, 0, radius, 0, 360, COLOUR);
    spark.blendMode = 'add';
    return this.addChild(spark);
  });

  rise(width: number, height: number): void {
    this.stop();
    for (const [index, spark] of this.sparks.entries()) {
      // Consecutive sparks are far from each other.
      const x = (width * (((index * 7) % COUNT) + 0.5)) / COUNT;
      const drift = width * (index % 2 ? 0.04 : -0.04);
      const [y, top] = [height * FROM, height * TO];
      Object.assign(spark, { x, y, alpha: 0 });
      Global.getTween(spark, { loop: true })
        .wait(index * BETWEEN_MS)
        .to({ x: x + drift, y: (y + top) / 2, alpha: 0.9 }, RISE_MS / 2)
        .to({ x, y: top, alpha: 0 }, RISE_MS / 2);
    }
  }

  stop(): void {
    for (const spark of this.sparks) Global.removeTweens(spark);
  }
}
