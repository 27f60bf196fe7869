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

const BOT_COUNT = 40;
/** Days that the bots have already played when the server opens. */
const HEAD_START_DAYS = 3;
const HOURS_ONLINE_PER_DAY = 9;
const STAGES_PER_PET = 15;
const STAGES_PER_SPIRIT = 10;
/** Stages after which a bot owns another mount, robe, weapon skin or treasure. */
const STAGES_PER_ITEM = 30;
/** Bots are spread over the last clearings of a map. At a single one they would get in each other's way. */
const BOT_CLEARINGS = 3;
/** Below this stage, many bots have no pet yet, and some male ones wear a gift robe. */
const BEGINNER_STAGES = 6;
/** Chance that a bot switches to another mount and spirit pet. */
const SWITCH_CHANCE_PER_MINUTE = 1 / 30;
/** Range of the random choice. Any number above that of the mounts and spirit pets will do. */
const MAX_CHOICE = 1000;

const profile = roleRecord('habits', () => ({
  /** Levelling speed: 1 is that of a player who fights four hours a day. */
  pace: 0,
  /** Hour of the day at which the bot comes online, 0 to 23. */
  wakesAt: 0,
  /** Server time until which the bot stays online, whatever the hour. */
  staysUpUntil: 0,
}));

/**
 * Simulated players: they fight on the fields, appear in the ranks, and take part in other features. Their levelling speeds
 * range from almost none to that of an active player, so that every player finds rivals.
 */
export const bots = (game: Game): ServerFeature => {
  game.strength.add(({ isBot, role }) => (isBot ? [growthBonus(role.level)] : []));
  const all = game.players.bots;
  while (all.length < BOT_COUNT) all.push(createBot(game, all.length));

  const update = () => {
    for (const bot of all) {
      levelUp(game, bot);
      const isOnline = isScheduledOnline(game, bot);
      if (isOnline && !game.maps.heroOf(bot)) enterField(game, bot);
      else if (isOnline) maybeSwitchCompanions(game, bot);
      else game.maps.left(bot);
    }
  };
  update();
  game.clock.every(MINUTE, update);
  return {};
};

/** Returns the attributes that players of this level typically gain from gear and other upgrades. */
function growthBonus(level: number): Partial<Strength> {
  const gain = growthAt(level) - 1;
  const entries = Object.entries(heroAt(level)).map(([name, value]) => [name, gain * value]);
  return Object.fromEntries(entries);
}

function createBot(game: Game, index: number): Player {
  const gender = index % 2;
  const name = botName(index, gender);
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
  const pace = 0.0004 * 2500 ** (index / (BOT_COUNT - 1));
  Object.assign(profile(player), { pace, wakesAt: (index * 11) % 24 });
  return player;
}

/** Combines a family name and a given name from the lists that also name new players. */
export function botName(index: number, gender: number): string {
  const { a, c1, c2 } = nameParts;
  const given = gender === 0 ? c1 : c2;
  return `${a[(index * 7) % a.length]}${given[(index * 5) % given.length]}`;
}

/** Raises the bot's level according to its speed and the time that has passed. */
function levelUp(game: Game, player: Player): void {
  const { role } = player;
  const daysPlayed =
    profile(player).pace * (HEAD_START_DAYS + (game.clock.now - game.clock.opening) / DAY);
  const { level } = role;
  role.level = Math.max(level, levelOfDay(daysPlayed));
  role.titleid = titleAt(game, role.level);
  if (role.level > level) game.strength.refresh(player);
}

/** Brings a bot online for an event and keeps it there until the given time. */
export function keepOnline(game: Game, player: Player, until: number): void {
  profile(player).staysUpUntil = until;
  if (!game.maps.heroOf(player)) enterField(game, player);
}

function isScheduledOnline(game: Game, player: Player): boolean {
  if (game.clock.now < profile(player).staysUpUntil) return true;
  const hour = ((game.clock.now - game.clock.opening) / HOUR) % 24;
  return (hour - profile(player).wakesAt + 24) % 24 < HOURS_ONLINE_PER_DAY;
}

export interface Preferences {
  /** The stage that the bot has reached, which decides what it owns. */
  stage: number;
  /** Picks one of the owned items of each kind. Any integer from 0 on. */
  choice: number;
}

/** Puts the bot on the map of its stage, at one of the last clearings: the first ones are left to players and their tasks. */
function enterField(game: Game, player: Player): void {
  const stage = Math.max(1, Math.floor(stageOfLevel(player.role.level)));
  const preferences = { stage, choice: player.id / 1000 };
  dress(game, player, preferences);
  choosePet(game, player, preferences);
  chooseCompanions(game, player, preferences);
  const { preMapId: mapId } = game.tables.Customs[stage]!;
  const groups = game.tables.MonsterPoint[mapId]!.monsterlist.length;
  // Consecutive bots are a man and a woman. Halving the number brings both to every clearing.
  const group = groups - (Math.floor(preferences.choice / 2) % Math.min(BOT_CLEARINGS, groups));
  game.maps.visit(player, mapId, group, new Brain(group));
}

function choosePet(game: Game, player: Player, { stage, choice }: Preferences): void {
  if (stage < BEGINNER_STAGES && choice % 3 !== 0) {
    player.stored.petId = 0;
    return;
  }
  const { pets } = game.index(PetDB);
  const owned = pets.slice(0, 1 + Math.floor(stage / STAGES_PER_PET));
  player.stored.petId = owned[choice % owned.length]!.id;
  petGrowth(player).level = player.role.level;
}

/**
 * Returns the id of one of the bot's items, or 0 if it has none. It owns the first row once the growth line opens, and one
 * more every `stagesPerItem` stages.
 */
function chooseItem(
  rows: readonly { id: number }[],
  { opens }: GrowthLine,
  { stage, choice }: Preferences,
  stagesPerItem = STAGES_PER_ITEM,
): number {
  const owned = rows.slice(0, Math.max(0, 1 + Math.floor((stage - opens) / stagesPerItem)));
  return owned[choice % owned.length]?.id ?? 0;
}

/** Chooses the bot's mount and spirit pet. */
function chooseCompanions(game: Game, { role }: Player, preferences: Preferences): void {
  const { mount, spirit } = growthLines;
  const spirits = Object.values(game.tables.SpiritPetDevelop) as SpiritPetDevelopCfg[];
  role.curMountID = chooseItem(game.index(MountDB).huanhuaList, mount, preferences);
  role.spiritPetId = chooseItem(spirits, spirit, preferences, STAGES_PER_SPIRIT);
}

function maybeSwitchCompanions(game: Game, player: Player): void {
  if (game.random() >= SWITCH_CHANCE_PER_MINUTE) return;
  const { id, role } = player;
  const stage = Math.floor(stageOfLevel(role.level));
  chooseCompanions(game, player, { stage, choice: Math.floor(game.random() * MAX_CHOICE) });
  if (role.curMountID) game.maps.tellOthers(player, 2426, { id, curRate: role.curMountID });
  if (role.spiritPetId) game.maps.tellOthers(player, 2647, { id, huanhuaId: role.spiritPetId });
}

/** Dresses the bot in items that players of its stage can own, to show others what there is to win. */
export function dress(game: Game, { role }: Player, preferences: Preferences): void {
  const { fashionList, huanwuList, fabaoList } = game.index(FashionDB);
  const { fashion, huanwu, fabao } = growthLines;
  role.clothesIllusion = chooseItem(fashionList, fashion, preferences);
  // Only one robe, and only for men: new players have to download a file for every robe they see.
  if (preferences.stage < BEGINNER_STAGES && role.gender === 0 && preferences.choice % 4 < 2) {
    role.clothesIllusion = fashionList[0]!.id;
  }
  role.armsIllusion = chooseItem(huanwuList, huanwu, preferences);
  const treasure = chooseItem(fabaoList, fabao, preferences);
  role.fabao = treasure ? [treasure, 1] : [];
}
