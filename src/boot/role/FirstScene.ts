import { ResPrefix } from '#framework/util/resourceNames';
import { $DD } from '#tables/DD';
import { MapInfo } from '#world/map/MapInfo';
import { sheetsOf, whenLoaded } from '#world/units/figureFiles';
import { getRoleCloth, getRolePst, getRoleWeapon } from '#world/units/looks';
import { readTables } from '../start/tables';

/**
 * Fetches what the hero meets first, while the player still makes it: the map from afar, the story, the hero, its first
 * opponents. One file comes after another, so that what the player looks at is there soon.
 */
export class FirstScene {
  /** Which hero is to come; nobody once the game fetches for itself. */
  private gender: number | undefined;

  async fetchFor(gender: number): Promise<void> {
    this.gender = gender;
    try {
      await readTables();
      await this.fetchAll(gender, groundAndStory(gender));
      await this.fetchAll(gender, await sheetsOf(firstFigures(gender)));
    } catch (error) {
      // Whoever needs the files asks again, and tells the player.
      console.warn(String(error));
    }
  }

  stop(): void {
    this.gender = undefined;
  }

  private async fetchAll(gender: number, paths: readonly string[]): Promise<void> {
    for (const path of paths) {
      if (this.gender !== gender) return;
      await whenLoaded(path);
    }
  }
}

/** The maps' table begins with the first one. */
const firstMap = () => Object.values($DD.MapLine)[0]!;

const groundAndStory = (gender: number): string[] => [
  `${MapInfo.RootPath}${firstMap().resPath}/mini.jpg`,
  `${ResPrefix.P}story/storybg1${gender === 1 ? '_1' : ''}.jpg`,
];

function firstFigures(gender: number) {
  const monster = $DD.Monster[$DD.MonsterPoint[firstMap().id]?.getIdByIndex(0) ?? 0];
  const pst = getRolePst(gender);
  const figures = [
    { folder: ResPrefix.Cloth + getRoleCloth(gender, 0), pst },
    { folder: ResPrefix.Weapon + getRoleWeapon(gender, 0), pst },
  ];
  if (monster) figures.push({ folder: ResPrefix.Cloth + monster.pak, pst: monster.pak });
  return figures;
}
