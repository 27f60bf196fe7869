import { ResPrefix } from '#framework/util/resourceNames';
import { type ActionEntry, ActionInfo } from './ActionInfo';
import { SubPackage } from './SubPackage';
import { type FrameData, UnitRes } from './UnitRes';

/** The only action of an effect comes as an entry of its own; then where the frames lie. */
export type AniEntry = readonly [readonly [Readonly<Record<0, ActionEntry>>], FrameData];

/** An effect: how it plays, and its pictures. */
export class AniInfo {
  key = '';
  actionInfo!: ActionInfo;
  private frameData: FrameData = {};
  private res: UnitRes | undefined;

  init(key: string, [[actions], frameData]: AniEntry): void {
    this.key = key;
    this.actionInfo = ActionInfo.fromData(actions[0], 0);
    this.frameData = frameData;
  }

  getRes(): UnitRes {
    if (!this.res) {
      this.res = new UnitRes(ResPrefix.EF + this.key, new SubPackage(0));
      this.res.decodeData(this.frameData);
    }
    return this.res;
  }
}
