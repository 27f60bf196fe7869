import { ResPrefix } from '#framework/util/resourceNames';
import type { LightLook } from '../LightBitmap';
import { type ActionEntry, ActionInfo } from './ActionInfo';
import { SubPackage } from './SubPackage';
import { type FrameData, UnitRes } from './UnitRes';

/** The only action of an effect comes as an entry of its own; then where the frames lie, and what makes them a light. */
export type AniEntry = readonly [
  readonly [Readonly<Record<0, ActionEntry>>],
  FrameData,
  LightLook?,
];

/** An effect: how it plays, and its pictures. */
export class AniInfo {
  key = '';
  actionInfo!: ActionInfo;
  light: LightLook | undefined;
  private frameData: FrameData = {};
  private res: UnitRes | undefined;

  init(key: string, [[actions], frameData, light]: AniEntry): void {
    this.key = key;
    this.actionInfo = ActionInfo.fromData(actions[0], 0);
    this.frameData = frameData;
    this.light = light;
  }

  getRes(): UnitRes {
    if (!this.res) {
      const { key, light } = this;
      // All layers of a light lie in one file.
      this.res = new UnitRes(ResPrefix.EF + (light?.sheet ?? key), new SubPackage(light ? 1 : 0));
      this.res.decodeData(this.frameData);
    }
    return this.res;
  }
}
