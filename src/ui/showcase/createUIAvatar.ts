import type { DisplayObject } from '#engine/display/DisplayObject';
import { Core } from '#framework/core/Core';
import { appendPNG, ResPrefix } from '#framework/util/resourceNames';
import { getResUrl } from '#tables/getResUrl';
import { AniRender } from '#world/render/AniRender';
import { Image } from '#world/render/Image';
import { figure, heroFigure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';

/** Kinds of rewards in the tables that `createUIAvatar` can show. All other kinds are pictures. */
const Kind = { CLOTHES: 1, WEAPON: 2, FIGURE: 3, EFFECT: 4 } as const;

/**
 * The figure, picture or effect that `createUIAvatar` is showing on a screen. Kept so that the next one can replace it.
 */
export interface Showcase {
  unit?: ImageUnit | undefined;
  picture?: Image | undefined;
  /** Id of a running effect. */
  effect?: number | undefined;
}

/**
 * Shows the reward that a table row describes with `type`, `uri` and `pos`: clothes or a weapon on the hero, a figure,
 * an effect, or a picture in "p/". The screen calls `clearUIAvatar` when it closes.
 */
export function createUIAvatar(
  kind: number,
  key: string,
  [x = 0, y = 0, scale = 1]: readonly number[],
  parent: DisplayObject,
  folder: string,
  showcase: Showcase,
): void {
  clearUIAvatar(showcase);
  const unit = makeUnit(kind, key);
  if (unit) {
    unit.scale = scale || 1;
    unit.addToContainer(parent, x, y);
    showcase.unit = unit;
  } else if (kind === Kind.EFFECT) {
    showcase.effect = AniRender.getAni(key, { parent, x, y, scale, play: true })?.guid;
  } else {
    const picture = parent.addChild(Image.get());
    picture.autoDestroyRes = true;
    picture.scaleX = picture.scaleY = scale;
    picture.load(getResUrl(`${ResPrefix.P}${folder}/${appendPNG(key)}`), () => {
      picture.x = x - (picture.width * scale) / 2;
      picture.y = y - (picture.height * scale) / 2;
    });
    showcase.picture = picture;
  }
}

export function clearUIAvatar(showcase: Showcase): void {
  showcase.unit?.recycle();
  showcase.picture?.recycle();
  AniRender.recycleByGuid(showcase.effect ?? 0);
  showcase.unit = showcase.picture = showcase.effect = undefined;
}

function makeUnit(kind: number, key: string): ImageUnit | undefined {
  const gender = Core.hero?.gender ?? 0;
  if (kind === Kind.CLOTHES) return heroFigure({ gender, clothesIllusion: Number(key) });
  if (kind === Kind.WEAPON) return heroFigure({ gender, armsIllusion: Number(key) });
  return kind === Kind.FIGURE ? figure(`${key}_ui`) : undefined;
}
