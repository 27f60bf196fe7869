/*
 * Assembles the game's tables by running one function per feature on a single shared `World`. The
 * functions return nothing and pass data to each other just through the tables they fill, so their
 * order in `features` is part of the logic: a function that reads a table has to come after those
 * that fill it. `addTitles`, for example, looks up rows of `MainTask`. A new feature needs an
 * import and an entry at a fitting place in the list. `createWorld` runs the list and checks the
 * finished world before handing it out.
 */
import { addBuffs } from './buffs';
import { addEvents } from './events/events';
import { addFestival } from './events/festival';
import { addLoginDays } from './events/loginDays';
import { addPayments } from './events/payments';
import { addSales } from './events/sales';
import { addSchedule } from './events/schedule';
import { addShop } from './events/shop';
import { addVip } from './events/vip';
import { addWelfare } from './events/welfare';
import { addForecasts } from './forecasts';
import { addBreakthroughs } from './growth/breakthroughs';
import { addDailyGoals } from './growth/dailyGoals';
import { addDivineArts } from './growth/divineArts';
import { addEquipment } from './growth/equipment';
import { addForging } from './growth/forging';
import { addGems } from './growth/gems';
import { addGoals } from './growth/goals';
import { addGodBook } from './growth/godBook';
import { addGodEquipment } from './growth/godEquipment';
import { addHolyBody } from './growth/holyBody';
import { addLooks } from './growth/looks';
import { addMeridians } from './growth/meridians';
import { addMounts } from './growth/mounts';
import { addPets } from './growth/pets';
import { addRunes } from './growth/runes';
import { addSpiritPets } from './growth/spiritPets';
import { addTitles } from './growth/titles';
import { addWeapons } from './growth/weapons';
import { addHero } from './hero';
import { addItems } from './items';
import { addMaps } from './maps';
import { addMenus } from './menus';
import { addMonsters } from './monsters';
import { addNotices } from './notices';
import { addOpenings } from './openingRows';
import { addOperators } from './operators';
import { addBosses } from './pve/bosses';
import { addChapters } from './pve/chapters';
import { addDungeons } from './pve/dungeons';
import { addEncounters } from './pve/encounters';
import { addMaterials } from './pve/materials';
import { addPalace } from './pve/palace';
import { addPrologue } from './pve/prologue';
import { addStages } from './pve/stages';
import { addTowers } from './pve/towers';
import { addRoad } from './road';
import { addScreens } from './screens';
import { addSettings } from './settings';
import { addSkills } from './skills';
import { addArena } from './social/arena';
import { addCamp } from './social/camp';
import { addCampBosses } from './social/campBosses';
import { addCampWar } from './social/campWar';
import { addCapture } from './social/capture';
import { addDuels } from './social/duels';
import { addMarriage } from './social/marriage';
import { addRanks } from './social/ranks';
import { World } from './World';
import { addWaysToGet } from './waysToGet';

/** Functions that add the content of each feature. */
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
  addWaysToGet,
  addForecasts,
  addShop,
  addPayments,
  addSales,
  addEvents,
  addFestival,
  addLoginDays,
  addWelfare,
  addBosses,
  // Runs late, because the texts about VIP levels need the tables of bosses and gems.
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

/** Creates the game's tables. The server uses this object, the client loads the files that are written from it. */
export function createWorld(): World {
  // Each call starts from an empty world and fills it anew, so two callers do not share rows
  // through this function.
  const world = new World();
  // Runs the functions one after another and awaits nothing, so each must have added its rows by
  // the time it returns. An asynchronous one would still fit the type, but could add rows after
  // the check. If one throws, the loop ends and the caller gets no half-filled world.
  for (const add of features) add(world);
  // Comes after the loop because the tables are complete only then; rows of one feature may refer
  // to rows that a later one adds. The result is not used, so a problem stops the creation only if
  // `check` throws.
  world.check();
  return world;
}
