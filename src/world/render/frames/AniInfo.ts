import { ResPrefix } from '#framework/util/resourceNames';
import type { LightLook } from '../LightBitmap';
import { type ActionEntry, ActionInfo } from './ActionInfo';
import { SubPackage } from './SubPackage';
import { type FrameData, UnitRes } from './UnitRes';

/** Table row of an effect: its only action, the positions of its frames, and for a light, how it is composed */
export type AniEntry = readonly [
  readonly [Readonly<Record<0, ActionEntry>>],
  FrameData,
  LightLook?,
];

/** An effect, with its action and its pictures */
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
      // All layers of a light are in one file.
      this.res = new UnitRes(ResPrefix.EF + (light?.sheet ?? key), new SubPackage(light ? 1 : 0));
      this.res.decodeData(this.frameData);
    }
    return this.res;
  }
}
