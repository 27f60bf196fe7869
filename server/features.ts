import { type Feature, Game } from './Game';
import { bag } from './game/bag';
import { bosses } from './game/bosses';
import { breakthroughs } from './game/breakthroughs';
import { connection } from './game/connection';
import { divineArts } from './game/divineArts';
import { encounters } from './game/encounters';
import { equipment } from './game/equipment';
import { errands } from './game/errands';
import { fashions } from './game/fashions';
import { forging } from './game/forging';
import { formation } from './game/formation';
import { friends } from './game/friends';
import { gems } from './game/gems';
import { gmConsole } from './game/gmConsole';
import { goals } from './game/goals';
import { godBook } from './game/godBook';
import { godEquipment } from './game/godEquipment';
import { growth } from './game/growth';
import { hero } from './game/hero';
import { holyBody } from './game/holyBody';
import { income } from './game/income';
import { itemUse } from './game/itemUse';
import { login } from './game/login';
import { mail } from './game/mail';
import { materials } from './game/materials';
import { meridians } from './game/meridians';
import { mounts } from './game/mounts';
import { multiBosses } from './game/multiBosses';
import { neighbours } from './game/neighbours';
import { palace } from './game/palace';
import { parties } from './game/parties';
import { pets } from './game/pets';
import { ranks } from './game/ranks';
import { runes } from './game/runes';
import { settings } from './game/settings';
import { skills } from './game/skills';
import { smelting } from './game/smelting';
import { spiritPets } from './game/spiritPets';
import { stages } from './game/stages';
import { tasks } from './game/tasks';
import { titles } from './game/titles';
import { towers } from './game/towers';
import { treasures } from './game/treasures';
import { weapons } from './game/weapons';
import { worldBoss } from './game/worldBoss';
import type { Store } from './Store';
import { shareTables } from './tables';

/**
 * All features of the stand-in server, each with its own file in `game/`, in alphabetical order. Only the map comes
 * first: what the others tell somebody who has just logged in finds the hero there.
 */
export const features: readonly Feature[] = [
  ({ maps }) => maps,
  bag,
  bosses,
  breakthroughs,
  connection,
  divineArts,
  encounters,
  equipment,
  errands,
  fashions,
  forging,
  formation,
  friends,
  gems,
  gmConsole,
  godBook,
  goals,
  godEquipment,
  growth,
  hero,
  holyBody,
  income,
  itemUse,
  login,
  mail,
  materials,
  meridians,
  mounts,
  multiBosses,
  parties,
  pets,
  palace,
  settings,
  ranks,
  runes,
  skills,
  smelting,
  spiritPets,
  stages,
  tasks,
  titles,
  towers,
  treasures,
  weapons,
  worldBoss,
];

/** The game with those who live in it. What features do is easier to test without them. */
export function createGame(store?: Store, inhabitants: readonly Feature[] = [neighbours]): Game {
  shareTables();
  return new Game(store, [...features, ...inhabitants]);
}
