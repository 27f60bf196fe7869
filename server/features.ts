import { type Feature, Game } from './Game';
import { connection } from './game/boot/connection';
import { gmConsole } from './game/boot/gmConsole';
import { hero } from './game/boot/hero';
import { login } from './game/boot/login';
import { neighbours } from './game/boot/neighbours';
import { breakthroughs } from './game/growth/breakthroughs';
import { divineArts } from './game/growth/divineArts';
import { equipment } from './game/growth/equipment';
import { fashions } from './game/growth/fashions';
import { forging } from './game/growth/forging';
import { gems } from './game/growth/gems';
import { goals } from './game/growth/goals';
import { godBook } from './game/growth/godBook';
import { godEquipment } from './game/growth/godEquipment';
import { growth } from './game/growth/growth';
import { holyBody } from './game/growth/holyBody';
import { meridians } from './game/growth/meridians';
import { mounts } from './game/growth/mounts';
import { pets } from './game/growth/pets';
import { runes } from './game/growth/runes';
import { skills } from './game/growth/skills';
import { spiritPets } from './game/growth/spiritPets';
import { titles } from './game/growth/titles';
import { treasures } from './game/growth/treasures';
import { weapons } from './game/growth/weapons';
import { bosses } from './game/pve/bosses';
import { encounters } from './game/pve/encounters';
import { errands } from './game/pve/errands';
import { formation } from './game/pve/formation';
import { income } from './game/pve/income';
import { materials } from './game/pve/materials';
import { multiBosses } from './game/pve/multiBosses';
import { palace } from './game/pve/palace';
import { parties } from './game/pve/parties';
import { stages } from './game/pve/stages';
import { tasks } from './game/pve/tasks';
import { towers } from './game/pve/towers';
import { worldBoss } from './game/pve/worldBoss';
import { friends } from './game/social/friends';
import { mail } from './game/social/mail';
import { ranks } from './game/social/ranks';
import { bag } from './game/ui/bag';
import { itemUse } from './game/ui/itemUse';
import { settings } from './game/ui/settings';
import { smelting } from './game/ui/smelting';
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
