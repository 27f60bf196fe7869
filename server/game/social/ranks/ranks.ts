/*
 * Builds rankings from one measure per list number, and answers requests for a list (1951) and for
 * a comparison with a rival (1952). A measure turns a player into a number, and rankPlayers orders
 * the players by it. The arena is the exception: its order is read from the Ladder, so it has a
 * path of its own. The comparison reuses the same measures, which keeps its values equal to those
 * in the lists.
 */
import type { EntryDTO5, RankDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import { gearPower } from '#server/game/growth/equip/equipment';
import { gemLevels } from '#server/game/growth/equip/gems';
import { hasMount, mountGrowth } from '#server/game/growth/mount/mountGrowth';
import { petGrowth } from '#server/game/growth/pet/petGrowth';
import { formationScore } from '#server/game/pve/formation/formation';
import { clearedStages } from '#server/game/pve/stages/stageLadder';
import { towerProgress } from '#server/game/pve/tower/TowerFloors';
import type { Player } from '#server/rules/Player';
import { rankPlayers, toRank } from '#server/rules/ranking';
import { ok, refuse } from '#server/rules/refuse';
import { RankList } from '#tables/arena/RankList';
import { heroAt } from '#tables/balance/curve';
import type { GrowthLine } from '#tables/balance/GrowthLine';
import { growthLines } from '#tables/balance/growth';
import { growthAt, stepsAt } from '#tables/balance/growthAt';
import { RoleDB } from '#tables/role/RoleDB';
import { Ladder } from '../arena/Ladder';
import { duelScore } from '../duel/duelScore';

type Measure = (game: Game, player: Player) => number;

const SHOWN = 10;
const NO_SUCH_LIST = 1012;
/** Level from which bots have cleared floors of the tower, one per level. */
const TOWER_LEVEL = 15;
/**
 * Estimated duel points of a bot per level: a bot at level 40 counts as 400.
 */
const DUEL_POINTS = 10;

/**
 * Creates the measure of a ranking. The value of bots is estimated from their level, because they own neither gear nor
 * companions.
 */
const orByLevel =
  (ofNeighbour: (level: number, game: Game) => number, ofPerson: Measure): Measure =>
  (game, player) =>
    player.isBot ? ofNeighbour(player.role.level, game) : ofPerson(game, player);

const stepsOf = (line: GrowthLine) => (level: number) => stepsAt(line, level);

/**
 * Growth without its share of 1 is what gear adds to a hero's basic power. With a growth of 1.5
 * and a basic power of 1000, the bot's gear counts as 500.
 */
const gearPowerAt = (level: number, game: Game): number =>
  Math.round((growthAt(level, []) - 1) * game.index(RoleDB).caculateZDLObj(heroAt(level)));

/**
 * The arena has no entry, so listOf returns an empty list for it and 1951 must treat it before
 * looking here.
 */
const measures: Record<number, Measure> = {
  [RankList.POWER]: (game, player) => game.strength.powerOf(player),
  [RankList.LEVEL]: (_, { role }) => role.level,
  [RankList.EQUIPMENT]: orByLevel(gearPowerAt, gearPower),
  [RankList.GEMS]: orByLevel(stepsOf(growthLines.gem), gemLevels),
  [RankList.MOUNT]: orByLevel(stepsOf(growthLines.mount), (_, player) =>
    hasMount(player) ? mountGrowth(player).level : 0,
  ),
  [RankList.PET]: orByLevel(stepsOf(growthLines.pet), (_, player) =>
    player.stored.petId ? petGrowth(player).level : 0,
  ),
  // Used without an estimate by level, so bots go through the same function as people.
  [RankList.STAGES]: (_, player) => clearedStages(player),
  [RankList.TOWER]: orByLevel(
    (level) => Math.max(0, level - TOWER_LEVEL),
    (_, player) => towerProgress(player).floor,
  ),
  [RankList.FORMATION]: (_, player) => formationScore(player),
  [RankList.DUEL]: orByLevel(
    (level) => DUEL_POINTS * level,
    (_, player) => duelScore(player).total,
  ),
};

/** Rankings whose values the client shows when it compares two heroes. */
const aspects = [
  RankList.POWER,
  RankList.LEVEL,
  RankList.EQUIPMENT,
  RankList.GEMS,
  RankList.MOUNT,
  RankList.PET,
  RankList.STAGES,
  RankList.TOWER,
];

/** Returns the ranking of the arena, whose places are won in fights. */
function arenaList(game: Game, viewer: Player): RankDTO[] {
  const ladder = new Ladder(game);
  // Places on the ladder start at 1 and the index at 0, hence the added 1.
  const first = Array.from({ length: SHOWN }, (_, index) => ladder.holderOf(index + 1));
  // A viewer in place 14 is appended as an eleventh row, from which 1951 takes selfRank before it
  // cuts the list to ten. A viewer within the first ten is already present and must not appear
  // twice.
  const own = ladder.placeOf(viewer) > SHOWN ? [viewer] : [];
  return [...first, ...own].map((each) =>
    toRank(game, each, ladder.placeOf(each), game.strength.powerOf(each)),
  );
}

function listOf(game: Game, type: number): RankDTO[] {
  const measure = measures[type];
  // An unknown number gives an empty list instead of a refusal, so placeIn can return undefined
  // for it.
  return measure ? rankPlayers(game, (player) => measure(game, player)) : [];
}

/** Returns the player's place in a ranking, or undefined. */
export const placeIn = (game: Game, { id }: Player, type: number): number | undefined =>
  listOf(game, type).find(({ guid }) => guid === id)?.rank;

export const ranks = (game: Game): ServerFeature => {
  // Both heroes are described in the order of aspects, so entries at the same position can be
  // compared.
  const describe = (player: Player): EntryDTO5[] =>
    aspects.map((key) => ({
      key,
      value: measures[key]!(game, player),
      value2: player.role.name,
    }));

  /** Returns the player one place ahead in the ranking by combat power. For the first player, returns the second. */
  const rivalOf = (player: Player): Player => {
    const list = listOf(game, RankList.POWER);
    const place = list.findIndex(({ guid }) => guid === player.id);
    // For the first player, place - 1 is -1, which finds nothing, so the row behind is used. If
    // there is no other row, the player's own id remains and the hero is compared with itself.
    return game.players.get((list[place - 1] ?? list[place + 1])?.guid ?? player.id)!;
  };

  return {
    answers: {
      1951: (player, { type }) => {
        const isArena = type === RankList.ARENA;
        // Without this check, an unknown number would be answered with an empty list, because
        // listOf doesn't refuse.
        if (!isArena && !measures[type]) refuse(NO_SUCH_LIST, { type });
        const list = isArena ? arenaList(game, player) : listOf(game, type);
        const selfRank = list.find(({ guid }) => guid === player.id);
        return { ...ok, type, ranks: list.slice(0, SHOWN), selfRank };
      },

      1952: (player) => ({
        ...ok,
        selfEntry: describe(player),
        targetEntry: describe(rivalOf(player)),
      }),
    },
  };
};
