import { nameParts } from '#content/words';
import { Brain } from '#server/fight/Brain';
import type { Game, ServerFeature } from '#server/Game';
import { newRole } from '#server/game/boot/newRole';
import { FIRST_PET, petGrowth } from '#server/game/growth/pet/petGrowth';
import { titleAt } from '#server/game/growth/titles/titles';
import { DAY, HOUR, MINUTE } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { heroAt, type Strength } from '#tables/balance/curve';
import type { GrowthLine } from '#tables/balance/GrowthLine';
import { growthLines } from '#tables/balance/growth';
import { growthAt } from '#tables/balance/growthAt';
import { levelOfDay, stageOfLevel } from '#tables/balance/levels';
import { FashionDB } from '#tables/looks/FashionDB';
import { MountDB } from '#tables/mount/MountDB';
import { PetDB } from '#tables/pet/PetDB';
import type { SpiritPetDevelopCfg } from '#tables/pet/SpiritPetDevelopCfg';

const COUNT = 40;
/** They have played for some days when the server opens to the first person. */
const HEAD_START = 3;
const HOURS_ONLINE = 9;
const STAGES_A_PET = 15;
const STAGES_A_SPIRIT = 10;
/** Also a mount. */
const STAGES_A_LOOK = 30;
/** So many of the last clearings are theirs: at one, they would stand in each other's way. */
const CLEARINGS = 3;
/** Up to here many still go without a companion, and some wear a robe that they have been given. */
const BEGINNERS = 6;
/** How often somebody takes something else along. */
const CHANGES_A_MINUTE = 1 / 30;
/** More than there are mounts and spirit pets. */
const CHOICES = 1000;

/** How fast somebody climbs, by the measure of a hero who fights four hours a day, and when it comes online. */
const habits = roleRecord('habits', () => ({ pace: 0, wakesAt: 0, staysUpUntil: 0 }));

/**
 * People who live in the server: they fight on the fields, stand in the ranks, and answer other features. Some hardly
 * climb, others are as fast as a player, so that there is always somebody near, and somebody to pass.
 */
export const neighbours = (game: Game): ServerFeature => {
  game.strength.add(({ isNeighbour, role }) => (isNeighbour ? [growthOf(role.level)] : []));
  const all = game.players.neighbours;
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
  const name = nameOf(index, gender);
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
    petId: FIRST_PET,
    coin: 0,
    diamond: 0,
  });
  const pace = 0.0004 * 2500 ** (index / (COUNT - 1));
  Object.assign(habits(player), { pace, wakesAt: (index * 11) % 24 });
  return player;
}

/** As players are offered one. */
export function nameOf(index: number, gender: number): string {
  const { a, c1, c2 } = nameParts;
  const given = gender === 0 ? c1 : c2;
  return `${a[(index * 7) % a.length]}${given[(index * 5) % given.length]}`;
}

function climb(game: Game, player: Player): void {
  const { role } = player;
  const daysPlayed =
    habits(player).pace * (HEAD_START + (game.clock.now - game.clock.opening) / DAY);
  const { level } = role;
  role.level = Math.max(level, levelOfDay(daysPlayed));
  role.titleid = titleAt(game, role.level);
  if (role.level > level) game.strength.refresh(player);
}

/** Somebody gets up for something that lasts until then. */
export function wake(game: Game, player: Player, until: number): void {
  habits(player).staysUpUntil = until;
  if (!game.maps.heroOf(player)) appear(game, player);
}

function isAwake(game: Game, player: Player): boolean {
  if (game.clock.now < habits(player).staysUpUntil) return true;
  const hour = ((game.clock.now - game.clock.opening) / HOUR) % 24;
  return (hour - habits(player).wakesAt + 24) % 24 < HOURS_ONLINE;
}

/** How far somebody has come, and which of its own it takes. */
export interface Taste {
  stage: number;
  choice: number;
}

/** On the field of its level, at one of the last clearings: the first ones are for players and their tasks. */
function appear(game: Game, player: Player): void {
  const stage = Math.max(1, Math.floor(stageOfLevel(player.role.level)));
  const taste = { stage, choice: player.id / 1000 };
  dress(game, player, taste);
  raisePet(game, player, taste);
  takeAlong(game, player, taste);
  const { preMapId: mapId } = game.tables.Customs[stage]!;
  const groups = game.tables.MonsterPoint[mapId]!.monsterlist.length;
  // Neighbours by number are a man and a woman: both come to every clearing.
  const group = groups - (Math.floor(taste.choice / 2) % Math.min(CLEARINGS, groups));
  game.maps.visit(player, mapId, group, new Brain(group));
}

/** Some have no pet yet, some keep their fox, others have called another one on their way. */
function raisePet(game: Game, player: Player, { stage, choice }: Taste): void {
  if (stage < BEGINNERS && choice % 3 !== 0) {
    player.stored.petId = 0;
    return;
  }
  const { pets } = game.index(PetDB);
  const known = pets.slice(0, 1 + Math.floor(stage / STAGES_A_PET));
  player.stored.petId = known[choice % known.length]!.id;
  petGrowth(player).level = player.role.level;
}

/** Somebody owns the first thing of a line as soon as that opens, and one more each so many stages. */
function choose(
  rows: readonly { id: number }[],
  { opens }: GrowthLine,
  { stage, choice }: Taste,
  every = STAGES_A_LOOK,
): number {
  const owned = rows.slice(0, Math.max(0, 1 + Math.floor((stage - opens) / every)));
  return owned[choice % owned.length]?.id ?? 0;
}

/** What it rides, and which spirit pet comes along. */
function takeAlong(game: Game, { role }: Player, taste: Taste): void {
  const { mount, spirit } = growthLines;
  const spirits = Object.values(game.tables.SpiritPetDevelop) as SpiritPetDevelopCfg[];
  role.curMountID = choose(game.index(MountDB).huanhuaList, mount, taste);
  role.spiritPetId = choose(spirits, spirit, taste, STAGES_A_SPIRIT);
}

/** Now and then somebody prefers another mount and another spirit pet. */
function changeCompany(game: Game, player: Player): void {
  if (game.random() >= CHANGES_A_MINUTE) return;
  const { id, role } = player;
  const stage = Math.floor(stageOfLevel(role.level));
  takeAlong(game, player, { stage, choice: Math.floor(game.random() * CHOICES) });
  if (role.curMountID) game.maps.tellOthers(player, 2426, { id, curRate: role.curMountID });
  if (role.spiritPetId) game.maps.tellOthers(player, 2647, { id, huanhuaId: role.spiritPetId });
}

/** Each wears one of the looks that its way has brought, so that players see what there is to win. */
export function dress(game: Game, { role }: Player, taste: Taste): void {
  const { fashionList, huanwuList, fabaoList } = game.index(FashionDB);
  const { fashion, huanwu, fabao } = growthLines;
  role.clothesIllusion = choose(fashionList, fashion, taste);
  // One robe for men alone: each look more is a file more that new players wait for.
  if (taste.stage < BEGINNERS && role.gender === 0 && taste.choice % 4 < 2) {
    role.clothesIllusion = fashionList[0]!.id;
  }
  role.armsIllusion = choose(huanwuList, huanwu, taste);
  const treasure = choose(fabaoList, fabao, taste);
  role.fabao = treasure ? [treasure, 1] : [];
}
