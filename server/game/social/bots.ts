import { levelFrom } from '#content/openings';
import { nameParts } from '#content/words';
import { ScreenId } from '#framework/core/ScreenId';
import type { RoleDTO } from '#framework/net/messages.generated';
import { Brain } from '#server/fight/Brain';
import type { Game, ServerFeature } from '#server/Game';
import { newRole } from '#server/game/boot/newRole';
import { FIRST_PET, petGrowth } from '#server/game/growth/pet/petGrowth';
import { titleAt } from '#server/game/growth/titles/titles';
import { DAY, HOUR, MINUTE } from '#server/rules/Clock';
import { NO_CAMP } from '#server/rules/camps';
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
/** Lowest level of bots, because they wear outfits. */
const LEAST_LEVEL = 10;
/** Number of bots that level up so slowly that new players meet them on the first fields, even after weeks */
const SLOW_BOTS = 10;
/** Levelling speed of the first bot after the slow ones. It can join a camp when the server opens. */
const USUAL_PACE = 0.02;
/** Exponent that makes fast bots rarer. */
const RARITY = 1.6;
/** Days that the bots have already played when the server opens. */
const HEAD_START_DAYS = 3;
const HOURS_ONLINE_PER_DAY = 9;
const STAGES_PER_PET = 15;
/** Stages after which a bot owns another robe and weapon skin. */
const STAGES_PER_LOOK = 6;
/** Stages after which a bot owns another mount, treasure or spirit pet. */
const STAGES_PER_ITEM = 10;
/** Number of robes, weapon skins and pets from which beginners choose. */
const FIRST_CHOICES = 5;
/** Below this stage, many bots have no pet yet. */
const BEGINNER_STAGES = 6;
/**
 * Number of consecutive bots with the same item, by kind of item. The numbers differ, so that few bots have all items
 * in common.
 */
const Run = { ROBE: 1, WEAPON: 2, MOUNT: 4, PET: 1, TREASURE: 5, SPIRIT: 7 } as const;
/** Chance that a bot switches to another mount and spirit pet. */
const SWITCH_CHANCE_PER_MINUTE = 1 / 30;
/**
 * Random numbers below this one choose a bot's mount and spirit pet. It only has to be larger than the number of
 * either.
 */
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
  game.strength.add(({ isBot, role }) => (isBot ? [growthBonus(role)] : []));
  // By age, because the place of a bot determines its speed.
  const all = game.players.bots.sort((one, other) => one.id - other.id);
  while (all.length < BOT_COUNT) all.push(createBot(game, all.length));
  for (const [index, bot] of all.entries()) profile(bot).pace = paceOf(index);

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
  // Rankings and the arena also show bots that have not been online yet.
  for (const bot of all) equip(game, bot);
  game.clock.every(MINUTE, update);
  return {};
};

/**
 * Returns the attributes that a player of this level typically gains from gear and other upgrades. Some players gain a
 * tenth more or less.
 */
function growthBonus({ id, level }: RoleDTO): Partial<Strength> {
  const luck = 0.9 + 0.02 * (id % 11);
  const gain = luck * (growthAt(level) - 1);
  const entries = Object.entries(heroAt(level)).map(([name, value]) => [name, gain * value]);
  return Object.fromEntries(entries);
}

function createBot(game: Game, index: number): Player {
  // Men and women alternate in pairs. If every second bot were a man, all bots that are online together would be.
  const gender = Math.floor(index / 2) % 2;
  const name = botName(index, gender);
  const role = newRole({
    id: game.players.nextId(),
    name,
    gender,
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
  profile(player).wakesAt = (index * 11) % 24;
  return player;
}

/** Returns the levelling speed of a bot, from 0 to 1. The speeds are spread so that there are bots of all levels. */
function paceOf(index: number): number {
  if (index < SLOW_BOTS) return USUAL_PACE * (index / SLOW_BOTS) ** 3;
  const share = (index - SLOW_BOTS) / (BOT_COUNT - 1 - SLOW_BOTS);
  return USUAL_PACE * (1 / USUAL_PACE) ** (share ** RARITY);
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
  role.level = Math.max(level, LEAST_LEVEL, levelOfDay(daysPlayed));
  role.camp = campOf(game, role);
  role.titleid = titleAt(game, role.level);
  if (role.level > level) game.strength.refresh(player);
}

/** Returns the camp of a bot, or `NO_CAMP` if its level is too low to join one. */
function campOf({ tables }: Game, { id, level, camp }: RoleDTO): string {
  if (level < levelFrom(ScreenId.CAMP)) return NO_CAMP;
  const camps = Object.keys(tables.TribeType);
  return camp === NO_CAMP ? (camps[(id / 1000) % camps.length] ?? NO_CAMP) : camp;
}

/** Brings a bot online for an event and keeps it there at least until the given time. */
export function keepOnline(game: Game, player: Player, until: number): void {
  const habits = profile(player);
  habits.staysUpUntil = Math.max(habits.staysUpUntil, until);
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
  /** Determines which of its items the bot uses. Any integer from 0 on. */
  choice: number;
}

/**
 * Puts the bot on the field of its stage, at the third-last or second-last group of monsters. The first groups are left
 * to players and their tasks. The last group is beside the first: there, each new player would have to load the bots'
 * pictures before the map appears.
 */
function enterField(game: Game, player: Player): void {
  equip(game, player);
  const { stage, choice } = preferencesOf(player);
  const { preMapId: mapId } = game.tables.Customs[stage]!;
  const groups = game.tables.MonsterPoint[mapId]!.monsterlist.length;
  // Four consecutive bots are two men and two women, so that men and women come to both groups of monsters.
  const group = Math.max(1, groups - 1 - (Math.floor(choice / 4) % 2));
  game.maps.visit(player, mapId, group, new Brain(group));
}

function preferencesOf({ id, role }: Player): Preferences {
  return { stage: Math.max(1, Math.floor(stageOfLevel(role.level))), choice: id / 1000 };
}

function equip(game: Game, player: Player): void {
  const preferences = preferencesOf(player);
  dress(game, player, preferences);
  choosePet(game, player, preferences);
}

function choosePet(game: Game, player: Player, { stage, choice }: Preferences): void {
  const hasPet = stage >= BEGINNER_STAGES || choice % 3 === 0;
  const count = hasPet ? FIRST_CHOICES + stage / STAGES_PER_PET : 0;
  player.stored.petId = choose(game.index(PetDB).pets, count, choice, Run.PET);
  petGrowth(player).level = player.role.level;
}

/** Returns the id of one of the first `count` rows, or 0 if there is none. */
function choose(
  rows: readonly { id: number }[],
  count: number,
  choice: number,
  run: number,
): number {
  const owned = rows.slice(0, Math.max(0, Math.floor(count)));
  return owned[Math.floor(choice / run) % owned.length]?.id ?? 0;
}

/** Returns the number of items that a bot at this stage owns for a growth line, such as the number of its mounts. */
const ownedOf = ({ opens }: GrowthLine, stage: number): number =>
  1 + (stage - opens) / STAGES_PER_ITEM;

/** Chooses the bot's mount and spirit pet. */
function chooseCompanions(game: Game, { role }: Player, { stage, choice }: Preferences): void {
  const { mount, spirit } = growthLines;
  const mounts = game.index(MountDB).huanhuaList;
  const spirits = Object.values(game.tables.SpiritPetDevelop) as SpiritPetDevelopCfg[];
  role.curMountID = choose(mounts, ownedOf(mount, stage), choice, Run.MOUNT);
  role.spiritPetId = choose(spirits, ownedOf(spirit, stage), choice, Run.SPIRIT);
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
export function dress(game: Game, player: Player, preferences: Preferences): void {
  const { role } = player;
  const { stage, choice } = preferences;
  const { fashionList, huanwuList, fabaoList } = game.index(FashionDB);
  const looks = FIRST_CHOICES + stage / STAGES_PER_LOOK;
  role.clothesIllusion = choose(fashionList, looks, choice, Run.ROBE);
  role.armsIllusion = choose(huanwuList, looks, choice, Run.WEAPON);
  const treasure = choose(fabaoList, ownedOf(growthLines.fabao, stage), choice, Run.TREASURE);
  role.fabao = treasure ? [treasure, 1] : [];
  chooseCompanions(game, player, preferences);
}
