import { addBreakthroughs } from './breakthroughs';
import { addBuffs } from './buffs';
import { addDailyGoals } from './dailyGoals';
import { addDivineArts } from './divineArts';
import { addEquipment } from './equipment';
import { addEvents } from './events/events';
import { addFestival } from './events/festival';
import { addLoginDays } from './events/loginDays';
import { addPayments } from './events/payments';
import { addSales } from './events/sales';
import { addSchedule } from './events/schedule';
import { addShop } from './events/shop';
import { addVip } from './events/vip';
import { addWelfare } from './events/welfare';
import { addForging } from './forging';
import { addGems } from './gems';
import { addGoals } from './goals';
import { addGodBook } from './godBook';
import { addGodEquipment } from './godEquipment';
import { addHero } from './hero';
import { addHolyBody } from './holyBody';
import { addItems } from './items';
import { addLooks } from './looks';
import { addMaps } from './maps';
import { addMenus } from './menus';
import { addMeridians } from './meridians';
import { addMonsters } from './monsters';
import { addMounts } from './mounts';
import { addNotices } from './notices';
import { addOperators } from './operators';
import { addPets } from './pets';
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
import { addRunes } from './runes';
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
import { addSpiritPets } from './spiritPets';
import { addTitles } from './titles';
import { addForecasts, addOpenings } from './unlocks';
import { World } from './World';
import { addWeapons } from './weapons';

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
