import { ResPrefix } from '#framework/util/resourceNames';
import { $DD } from '#tables/DD';
import { MapInfo } from '#world/map/MapInfo';
import { sheetsOf, whenLoaded } from '#world/units/figureFiles';
import { getRoleCloth, getRolePst, getRoleWeapon } from '#world/units/looks';
import { readTables } from '../start/tables';

/**
 * Loads the files for the first minutes while the player creates a hero: the map, the story, the hero and its first
 * opponents. One file after the other, so that the visible ones arrive soon.
 */
export class FirstScene {
  /** Gender of the hero to load. Undefined once the game loads the files itself. */
  private gender: number | undefined;

  async fetchFor(gender: number): Promise<void> {
    this.gender = gender;
    try {
      await readTables();
      await this.fetchAll(gender, groundAndStory(gender));
      await this.fetchAll(gender, await sheetsOf(firstFigures(gender)));
    } catch (error) {
      // Don't inform the player: the code that needs the files will request them again, and shows its own errors.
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

/** Returns the first map, which is the first row of its table. */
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
