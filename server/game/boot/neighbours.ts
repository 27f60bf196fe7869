import { heroAt, type Strength } from '#tables/balance/curve';
import { growthAt, growthLines } from '#tables/balance/growth';
import { dayOfLevel, MAX_LEVEL, stageOfLevel } from '#tables/balance/levels';
import { PetDB } from '#tables/pet/PetDB';
import { fashions, treasures, weaponLooks } from '#tools/sample-world/lookNames';
import { mounts } from '#tools/sample-world/mountNames';
import { fieldMap, fieldOfStage } from '#tools/sample-world/regions';
import { spirits } from '#tools/sample-world/spiritNames';
import { nameParts } from '#tools/sample-world/words';
import { DAY, HOUR, MINUTE } from '../../Clock';
import { Brain } from '../../fight/Brain';
import type { Game, ServerFeature } from '../../Game';
import type { Player } from '../../Player';
import { roleRecord } from '../../records';
import { petGrowth } from '../growth/petGrowth';
import { titleAt } from '../growth/titles';
import { newRole } from './newRole';

const COUNT = 40;
/** They have played for some days when the server opens to the first person. */
const HEAD_START = 3;
const HOURS_ONLINE = 9;
const STAGES_A_PET = 15;
const STAGES_A_SPIRIT = 10;
/** How often somebody takes something else along. */
const CHANGES_A_MINUTE = 1 / 30;
const OTHER_SERVER = 's2.';

/** How fast somebody climbs, by the measure of a hero who fights four hours a day, and when it comes online. */
const habits = roleRecord('habits', () => ({ pace: 0, wakesAt: 0 }));

/**
 * People who live in the server: they fight on the fields, stand in the ranks, and answer other features. Some hardly
 * climb, others are as fast as a player, so that there is always somebody near, and somebody to pass.
 */
export const neighbours = (game: Game): ServerFeature => {
  game.strength.add(({ isNeighbour, role }) => (isNeighbour ? [growthOf(role.level)] : []));
  const all = game.players.all.filter(({ isNeighbour }) => isNeighbour);
  while (all.length < COUNT) all.push(settle(game, all.length));

  const live = () => {
    for (const each of all) {
      climb(game, each);
      const isOnline = isAwake(game, each);
      if (isOnline && !game.maps.heroOf(each)) appear(game, each);
      else if (isOnline) changeCompany(game, each);
      else game.maps.left(each);
    }
  };
  live();
  game.clock.every(MINUTE, live);
  return {};
};

/** They take care of their heroes as well as most players do. */
function growthOf(level: number): Partial<Strength> {
  const gain = growthAt(level) - 1;
  const entries = Object.entries(heroAt(level)).map(([name, value]) => [name, gain * value]);
  return Object.fromEntries(entries);
}

function settle(game: Game, index: number): Player {
  const gender = index % 2;
  const { a, c1, c2 } = nameParts;
  const given = gender === 0 ? c1 : c2;
  const mark = index % 8 === 7 ? OTHER_SERVER : '';
  const name = `${mark}${a[(index * 7) % a.length]}${given[(index * 5) % given.length]}`;
  const camps = Object.keys(game.tables.TribeType);
  const role = newRole({
    id: game.players.nextId(),
    name,
    gender,
    camp: camps[index % camps.length] ?? '0',
    ctime: game.clock.opening,
  });
  const player = game.players.add({
    userId: '',
    serverId: 0,
    isNeighbour: true,
    role,
    petId: 101,
    coin: 0,
    diamond: 0,
  });
  const pace = 0.0004 * 2500 ** (index / (COUNT - 1));
  Object.assign(habits(player), { pace, wakesAt: (index * 11) % 24 });
  return player;
}

function climb(game: Game, player: Player): void {
  const { role } = player;
  const daysPlayed =
    habits(player).pace * (HEAD_START + (game.clock.now - game.clock.opening) / DAY);
  const { level } = role;
  while (role.level < MAX_LEVEL && dayOfLevel(role.level + 1) <= daysPlayed) role.level++;
  role.titleid = titleAt(game, role.level);
  if (role.level > level) game.strength.refresh(player);
}

function isAwake(game: Game, player: Player): boolean {
  const hour = ((game.clock.now - game.clock.opening) / HOUR) % 24;
  return (hour - habits(player).wakesAt + 24) % 24 < HOURS_ONLINE;
}

/** On the field of its level, at one of the last clearings: the first ones are for players and their tasks. */
function appear(game: Game, player: Player): void {
  const stage = Math.max(1, Math.floor(stageOfLevel(player.role.level)));
  dress(player, stage);
  raisePet(game, player, stage);
  takeAlong(player, stage, player.id / 1000);
  const { number } = fieldOfStage(stage);
  const mapId = fieldMap(number);
  const groups = game.tables.MonsterPoint[mapId]!.monsterlist.length;
  const group = groups - ((player.id / 1000) % 2);
  game.maps.visit(player, mapId, group, new Brain(group));
}

/** Some keep their fox, others have called another pet on their way. */
function raisePet(game: Game, player: Player, stage: number): void {
  const { pets } = game.index(PetDB);
  const known = pets.slice(0, 1 + Math.floor(stage / STAGES_A_PET));
  player.stored.petId = known[(player.id / 1000) % known.length]!.id;
  petGrowth(player).level = player.role.level;
}

/** What it rides, and which spirit pet comes along. */
function takeAlong({ role }: Player, stage: number, choice: number): void {
  const { mount, spirit } = growthLines;
  const stable = mounts.filter((each) => Math.max(mount.opens, each.stage) <= stage);
  const known = spirits.slice(0, Math.max(0, Math.ceil((stage - spirit.opens) / STAGES_A_SPIRIT)));
  role.curMountID = stable[choice % stable.length]?.id ?? 0;
  role.spiritPetId = known[choice % known.length]?.kind ?? 0;
}

/** Now and then somebody prefers another mount and another spirit pet. */
function changeCompany(game: Game, player: Player): void {
  if (game.random() >= CHANGES_A_MINUTE) return;
  const { id, role } = player;
  const choice = Math.floor(game.random() * mounts.length * spirits.length);
  takeAlong(player, Math.floor(stageOfLevel(role.level)), choice);
  if (role.curMountID) game.maps.tellOthers(player, 2426, { id, curRate: role.curMountID });
  if (role.spiritPetId) game.maps.tellOthers(player, 2647, { id, huanhuaId: role.spiritPetId });
}

/** Each wears one of the looks that its way has brought, so that players see what there is to win. */
function dress({ id, role }: Player, stage: number): void {
  const [robe, weapon, treasure] = [fashions, weaponLooks, treasures].map((looks) => {
    const owned = looks.filter((look) => look.stage <= stage);
    return owned[(id / 1000) % owned.length]?.id ?? 0;
  });
  role.clothesIllusion = robe!;
  role.armsIllusion = weapon!;
  role.fabao = treasure ? [treasure, 1] : [];
}
