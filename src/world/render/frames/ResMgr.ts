import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { Core } from '#framework/core/Core';
import { MapInfo } from '../../map/MapInfo';

/** A picture that stays in memory until `ResMgr` releases it */
export interface CachedPicture {
  /** Time when the picture was last drawn. A picture without it never counts as unused. */
  readonly lastUseTime?: number;
  /** Whether the picture is in use, no matter when it was last drawn */
  readonly isStatic?: boolean;
  readonly isNoNeedAutoDispose?: boolean;
  dispose(): void;
}

const SWEEP_INTERVAL = 1000;
const UNUSED_MS = 20_000;
/** Time after its last drawing for which a sheet counts as visible. */
const JUST_DRAWN_MS = 100;

/** The world's pictures by path. Unused ones are released, because a phone can't hold them all. */
export class ResMgr {
  private readonly pictures = new Map<string, CachedPicture>();

  /** Starts to release pictures that have not been drawn for some time. */
  init(): void {
    timerUtil.add(SWEEP_INTERVAL, this.releaseUnused, this);
  }

  getRes(path: string): CachedPicture | undefined {
    return this.pictures.get(path);
  }

  /** Adds a picture. Returns false if the path belongs to another one. */
  regRes(path: string, picture: CachedPicture): boolean {
    const known = this.pictures.get(path);
    if (!known) this.pictures.set(path, picture);
    return !known || known === picture;
  }

  deleteRes(path: string): void {
    const picture = this.pictures.get(path);
    this.pictures.delete(path);
    picture?.dispose();
  }

  /** Returns the paths of the sheets that the player has seen in the last 20 seconds. */
  listSeen(): string[] {
    const since = Global.now - UNUSED_MS;
    return [...this.pictures].flatMap(([path, { lastUseTime = 0 }]) =>
      lastUseTime > since ? path : [],
    );
  }

  /** Releases all sheets of units and effects that are not on the screen. */
  deleteUnitAniRes(): void {
    this.release(
      (path, { lastUseTime = Number.NaN }) =>
        !path.startsWith(MapInfo.RootPath) &&
        lastUseTime + JUST_DRAWN_MS <= Global.now &&
        !isHero(path),
    );
  }

  /** Releases the large figures that screens have shown. */
  deleteUnitResFromUI(): void {
    this.release((path) => path.includes('n/') && path.includes('_ui') && !isHero(path));
  }

  private releaseUnused(): void {
    this.release(
      (_, { lastUseTime = Number.NaN, isStatic, isNoNeedAutoDispose }) =>
        lastUseTime < Global.now - UNUSED_MS && !isStatic && !isNoNeedAutoDispose,
    );
  }

  private release(isUnwanted: (path: string, picture: CachedPicture) => boolean): void {
    for (const [path, picture] of this.pictures) {
      if (isUnwanted(path, picture)) this.deleteRes(path);
    }
  }
}

/**
 * Returns whether a sheet belongs to the hero. Such sheets are kept when the map changes, or the hero would flicker.
 */
const isHero = (path: string): boolean =>
  Core.mainRoleUseRes !== '' && path.includes(Core.mainRoleUseRes);

export const resMgr = new ResMgr();
