import { addArena } from './arena';
import { addBosses } from './bosses';
import { addBreakthroughs } from './breakthroughs';
import { addBuffs } from './buffs';
import { addCamp } from './camp';
import { addCampBosses } from './campBosses';
import { addCampWar } from './campWar';
import { addCapture } from './capture';
import { addChapters } from './chapters';
import { addDailyGoals } from './dailyGoals';
import { addDivineArts } from './divineArts';
import { addDuels } from './duels';
import { addDungeons } from './dungeons';
import { addEncounters } from './encounters';
import { addEquipment } from './equipment';
import { addEvents } from './events';
import { addFestival } from './festival';
import { addForging } from './forging';
import { addGems } from './gems';
import { addGoals } from './goals';
import { addGodBook } from './godBook';
import { addGodEquipment } from './godEquipment';
import { addHero } from './hero';
import { addHolyBody } from './holyBody';
import { addItems } from './items';
import { addLoginDays } from './loginDays';
import { addLooks } from './looks';
import { addMaps } from './maps';
import { addMarriage } from './marriage';
import { addMaterials } from './materials';
import { addMenus } from './menus';
import { addMeridians } from './meridians';
import { addMonsters } from './monsters';
import { addMounts } from './mounts';
import { addNotices } from './notices';
import { addOperators } from './operators';
import { addPalace } from './palace';
import { addPayments } from './payments';
import { addPets } from './pets';
import { addPrologue } from './prologue';
import { addRanks } from './ranks';
import { addRoad } from './road';
import { addRunes } from './runes';
import { addSales } from './sales';
import { addSchedule } from './schedule';
import { addScreens } from './screens';
import { addSettings } from './settings';
import { addShop } from './shop';
import { addSkills } from './skills';
import { addSpiritPets } from './spiritPets';
import { addStages } from './stages';
import { addTitles } from './titles';
import { addTowers } from './towers';
import { addForecasts, addOpenings } from './unlocks';
import { addVip } from './vip';
import { World } from './World';
import { addWeapons } from './weapons';
import { addWelfare } from './welfare';

/** One file a feature. */
const features: ((world: World) => void)[] = [
  addSettings,
  addScreens,
  addNotices,
  addRanks,
  addMenus,
  addHero,
  addSkills,
  addMeridians,
  addWeapons,
  addOperators,
  addItems,
  addEquipment,
  addForging,
  addGems,
  addGodEquipment,
  addHolyBody,
  addLooks,
  addMounts,
  addSpiritPets,
  addRunes,
  addPets,
  addMonsters,
  addMaps,
  addStages,
  addChapters,
  addRoad,
  addPrologue,
  addBuffs,
  addTitles,
  addGoals,
  addDailyGoals,
  addBreakthroughs,
  addOpenings,
  addForecasts,
  addShop,
  addPayments,
  addSales,
  addEvents,
  addFestival,
  addLoginDays,
  addWelfare,
  addBosses,
  // It tells what bosses and gems ask of the player's level.
  addVip,
  addDungeons,
  addTowers,
  addEncounters,
  addMaterials,
  addGodBook,
  addDivineArts,
  addPalace,
  addArena,
  addDuels,
  addCapture,
  addCamp,
  addCampBosses,
  addCampWar,
  addMarriage,
  addSchedule,
];

/** A small world to play in. The stand-in server takes its rows from here, the page from the files. */
export function createWorld(): World {
  const world = new World();
  for (const add of features) add(world);
  world.check();
  return world;
}
