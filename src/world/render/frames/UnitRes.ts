import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getResUrl } from '#tables/getResUrl';
import { Animation } from '../Animation';
import type { ResBitmap } from '../ResBitmap';
import { FileRequest } from './FileRequest';
import { type FrameRectangle, FrameTexture } from './FrameTexture';
import { SplitUnitRes } from './SplitUnitRes';
import type { SubPackage } from './SubPackage';

const DATA_JSON = 'd.json';

/** Identifies a picture of a unit or an effect by its action, its direction and its number */
export interface FrameState {
  a: number;
  d: number;
  f: number;
}

/** Position of each frame in its sheet, by action, direction and number; 0 for a missing frame */
export type FrameData = Readonly<Record<string, readonly (readonly (FrameRectangle | 0)[])[]>>;

/** The pictures of one folder, such as a body, a weapon or an effect */
export class UnitRes {
  private frames: (FrameTexture | undefined)[][][] | undefined;
  private readonly request: FileRequest<FrameData>;

  constructor(
    /** Path of the folder */
    readonly key: string,
    private readonly subPackage: SubPackage,
  ) {
    const url = getResUrl(`${key}/${DATA_JSON}`);
    this.request = new FileRequest<FrameData>(url, 'json', (data) => this.decodeData(data));
  }

  /** Starts to load the positions of the frames in their picture sheets. */
  loadData(): void {
    if (!this.frames) this.request.ask();
  }

  decodeData(data: FrameData): void {
    this.frames = [];
    for (const [key, directions] of Object.entries(data)) {
      const action = Number(key);
      const decoded = directions.map((rectangles, direction) => {
        const sheet = `${this.key}/${this.subPackage.getRes(direction, action)}.png`;
        return rectangles.map((rectangle) =>
          rectangle ? FrameTexture.decode(rectangle, sheet) : undefined,
        );
      });
      const isShort = action === Animation.FLY && decoded.length === 4;
      this.frames[action] = isShort ? [...decoded, ...decoded] : decoded;
    }
  }

  /** Returns the sheets of an action, or none while the positions of its frames are unknown. */
  sheetsOf(action: number): string[] {
    const frames = this.frames?.[action]?.flat() ?? [];
    return [...new Set(frames.flatMap((frame) => frame?.sheet ?? []))];
  }

  /**
   * Shows a frame in a bitmap, which keeps its old picture until the sheet has loaded. Returns false if the frame
   * doesn't exist.
   */
  draw(bitmap: ResBitmap, { a, d, f }: FrameState, time: number): boolean {
    if (!this.frames) {
      this.loadData();
      bitmap.isComing = true;
      return true;
    }
    const frame = this.frames[this.subPackage.getRealAction(a)]?.[d]?.[f];
    bitmap.isComing = false;
    if (!frame) return false;
    const sheet = SplitUnitRes.get(frame.sheet);
    sheet.lastUseTime = time;
    if (!sheet.bindTexture(frame)) {
      const shown = bitmap.texture as FrameTexture | null;
      bitmap.isComing = !shown;
      // Keep the sheet of the old picture in memory, however long the new one takes to load.
      if (shown) SplitUnitRes.get(shown.sheet).lastUseTime = time;
      // Until the pictures of an action have loaded, a standing figure is better than none.
      else if (a !== Animation.STAND) this.draw(bitmap, { a: Animation.STAND, d, f: 0 }, time);
      return true;
    }
    bitmap.isBehind = bitmap.texture !== null && bitmap.wasLeftOut;
    if (bitmap.isBehind) return true;
    fitScale(bitmap, frame);
    bitmap.texture = frame;
    bitmap.parent?.dispatch(Events.TEXTURE_READY);
    return true;
  }
}

/** Adapts the scale of a bitmap to its sheet. Sign and size that other code has set are kept. */
function fitScale(bitmap: ResBitmap, frame: FrameTexture): void {
  const { imgScale } = Core;
  if (frame.scale !== undefined) {
    bitmap.scaleX = bitmap.scaleY = frame.scale * imgScale;
  } else if (imgScale !== 1 && !bitmap.isInited) {
    bitmap.scaleX *= imgScale;
    bitmap.scaleY *= imgScale;
    bitmap.isInited = true;
  }
}
