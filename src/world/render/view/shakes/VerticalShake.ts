import { DirectionShake } from './DirectionShake';

/** Swings the target up and down */
export class VerticalShake extends DirectionShake {
  override init(times: number, swing = 3, offsetY = 0, gap = 30): this {
    return super.init(times, swing, Math.PI / 2, 0, offsetY, gap);
  }
}
