import { ResPrefix } from '#framework/util/resourceNames';
import { $DD } from '#tables/DD';
import { MapInfo } from '#world/map/MapInfo';
import { arrival, sheetsOf } from '#world/units/figureFiles';
import { getRoleCloth, getRolePst, getRoleWeapon } from '#world/units/looks';
import { readTables } from '../start/tables';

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
  const pst = getRolePst(gender);
  const figures = [
    { folder: ResPrefix.Cloth + getRoleCloth(gender, 0), pst },
    { folder: ResPrefix.Weapon + getRoleWeapon(gender, 0), pst },
  ];
  if (monster) figures.push({ folder: ResPrefix.Cloth + monster.pak, pst: monster.pak });
  return [
    `${ResPrefix.P}story/storybg1${gender === 1 ? '_1' : ''}.jpg`,
    `${MapInfo.RootPath}${map.resPath}/mini.jpg`,
    ...(await sheetsOf(figures)),
  ];
}
