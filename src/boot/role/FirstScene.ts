import { resources } from '#engine/files/resources';
import { singleton } from '#framework/core/singleton';
import { ResPrefix } from '#framework/util/resourceNames';
import { ConfigUtils } from '#tables/ConfigUtils';
import { $DD } from '#tables/DD';
import { MapInfo } from '#world/map/MapInfo';
import { Animation } from '#world/render/Animation';
import type { UnitRes } from '#world/render/frames/UnitRes';
import { getRoleCloth, getRolePst, getRoleWeapon } from '#world/units/looks';
import { readTables } from '../start/tables';

const actions = [Animation.STAND, Animation.WALK, Animation.ATTACK];

/**
 * Fetches what the hero meets first, while the player still makes it: the story, the map from afar, the hero, its first
 * opponents. One file comes after another, so that what the player looks at is there soon.
 */
export class FirstScene {
  /** Which hero is to come; nobody once the game fetches for itself. */
  private gender: number | undefined;

  async fetchFor(gender: number): Promise<void> {
    this.gender = gender;
    try {
      await readTables();
      for (const path of await firstPictures(gender)) {
        if (this.gender !== gender) return;
        await arrival(path);
      }
    } catch (error) {
      // Whoever needs the files asks again, and tells the player.
      console.warn(String(error));
    }
  }

  stop(): void {
    this.gender = undefined;
  }
}

/** The maps' table begins with the first one. */
async function firstPictures(gender: number): Promise<string[]> {
  const map = Object.values($DD.MapLine)[0]!;
  const monster = $DD.Monster[$DD.MonsterPoint[map.id]?.getIdByIndex(0) ?? 0];
  const figures = await Promise.all([
    figure(ResPrefix.Cloth + getRoleCloth(gender, 0), getRolePst(gender)),
    figure(ResPrefix.Weapon + getRoleWeapon(gender, 0), getRolePst(gender)),
    monster && figure(ResPrefix.Cloth + monster.pak, monster.pak),
  ]);
  const sheets = actions.flatMap((action) =>
    figures.flatMap((each) => each?.sheetsOf(action) ?? []),
  );
  return [
    `${ResPrefix.P}story/storybg1${gender === 1 ? '_1' : ''}.jpg`,
    `${MapInfo.RootPath}${map.resPath}/mini.jpg`,
    ...sheets,
  ];
}

/** The pictures of a folder, as soon as it is known where they lie. */
async function figure(folder: string, pst: string): Promise<UnitRes | undefined> {
  const pictures = $DD.pst[pst]?.getUnitRes(folder);
  await arrival(`${folder}/d.json`, 'json');
  return pictures;
}

const arrival = (path: string, type?: string): Promise<unknown> =>
  new Promise((arrive) => {
    resources.getResByUrl(singleton(ConfigUtils).getResUrl(path), arrive, undefined, type);
  });
