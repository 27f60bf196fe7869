import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { CircleShake } from './CircleShake';
import { DirectionShake } from './DirectionShake';
import { RotationShake } from './RotationShake';
import type { Shake } from './Shake';
import { VerticalShake } from './VerticalShake';

/** Shakes the ground and everything on it when a heavy skill hits */
export class ShakeManage {
  private _shakeMap: Readonly<Record<number, Shake>> | undefined;
  private _currentShake: Shake | undefined;

  /**
   * Starts a shake, and ends the previous one. The direction of the first call, in radians, applies to all later ones.
   */
  shakeStage(preset = 1, direction = 0): void {
    this._shakeMap ??= presets(direction);
    const shake = this._shakeMap[preset];
    if (!shake) return;
    this._currentShake?.endShake();
    this._currentShake = shake;
    const ground = layerTree.getLayer(LayerId.GROUND);
    if (!ground) return;
    shake.setShakeUnit(ground);
    shake.shake();
  }
}

const presets = (direction: number): Record<number, Shake> => ({
  1: new CircleShake().init(5, 4 * Math.PI, 12),
  2: new DirectionShake().init(2, 5, direction),
  3: new VerticalShake().init(2, 24),
  4: new RotationShake().init(1, Math.PI, 10, 5),
  5: new CircleShake().init(40, 4 * Math.PI, 20),
});
