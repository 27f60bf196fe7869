/*
 * Spends goods to raise what a couple has in common: its intimacy, its house and the skills that
 * the house unlocks. A change is made on the acting player's record first; syncHomes then opens
 * skills, copies the record to the spouse and schedules a new strength for both. Descriptions for
 * the clients are therefore built after that copy. The raises set levels directly and also accept
 * singles, who have nobody to copy to.
 */
import { clamp } from '#framework/values/numbers';
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { entriesOf } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { growthLines } from '#tables/balance/growth';
import type { ItemCount } from '#tables/columns';
import { MarriageDB } from '#tables/marriage/MarriageDB';
import { doneBy, home, requireSpouse, spouseOf, syncHomes } from './couples';

const Refusal = { CLOSE: 4408, HOUSE: 4409, LOCKED: 4410, SKILL: 2007 } as const;

type Levels = Partial<Record<number, { exp: number }>>;

/** Progress of a couple: intimacy, house, and skills of the house. */
export const coupleHouse = (game: Game): ServerFeature => {
  const { goods, tables } = game;
  const { intimacyCost, houseCost } = tables.Marry[1]!;

  const describe = (player: Player) => {
    const { house, skills } = home(player);
    return { houseLevel: house.level, houseExp: house.exp, skillList: entriesOf(skills) };
  };
  const describeIntimacy = (player: Player) => {
    const { level: intimacyLevel, exp: intimacyExp } = home(player).intimacy;
    return { intimacyLevel, intimacyExp };
  };
  // Describes the spouse's own record, so it has to follow syncHomes. Without a spouse, the
  // optional call skips its arguments too, and requireSpouse does not refuse.
  const tellSpouse = (player: Player) =>
    spouseOf(game, player)?.push(2581, describe(requireSpouse(game, player)));

  /**
   * Raises a couple's intimacy or house with pieces of material, each worth one point. Takes no more pieces than the
   * highest level requires.
   */
  const feed = (
    player: Player,
    line: 'intimacy' | 'house',
    rows: Levels,
    [id, each]: ItemCount,
    wanted: number,
    highest: number,
  ) => {
    requireSpouse(game, player);
    const grown = home(player)[line];
    // Yields 0 at the highest level, where no next row exists; both loops below end on that 0.
    const need = (level: number) => (rows[level + 1] ? rows[level]!.exp : 0);
    // With prices of 10 and 20 up to level 3, and 3 points at level 1, room becomes 27. Fifty
    // pieces wanted are then cut to 27, the points reach 30, and the last loop ends at level 3
    // with 0 points.
    let room = -grown.exp;
    for (let level = grown.level; need(level); level++) room += need(level);
    if (room <= 0) refuse(highest);
    const count = clamp(Math.trunc(wanted), 1, room);
    // Comes before any change of the record, so a refusal for missing goods leaves the progress as
    // it was.
    goods.take(player, [[id, each * count]]);
    grown.exp += count;
    for (let full = need(grown.level); full && grown.exp >= full; full = need(grown.level)) {
      grown.exp -= full;
      grown.level++;
    }
    return syncHomes(game, player);
  };

  return {
    answers: {
      2575: (player, { count }) => {
        feed(player, 'intimacy', tables.Intimacy, intimacyCost, count, Refusal.CLOSE);
        const intimacy = describeIntimacy(player);
        requireSpouse(game, player).push(2575, { ...doneBy(player), ...intimacy });
        return { ...ok, ...intimacy };
      },

      2581: describe,

      2582: (player, { count }) => {
        const opensSkill = feed(player, 'house', tables.HouseUp, houseCost, count, Refusal.HOUSE);
        tellSpouse(player);
        if (opensSkill) player.after(() => player.push(2581, describe(player)));
        const { houseLevel, houseExp } = describe(player);
        return { ...ok, houseLevel, houseExp };
      },

      2583: (player, { skillType }) => {
        requireSpouse(game, player);
        const { skills, house } = home(player);
        // A skill has no entry until openSkills sets it to 1, so a missing entry means locked.
        // This also stops unknown types before their rows are looked up.
        const level = skills[skillType] ?? refuse(Refusal.LOCKED);
        const rows = game.index(MarriageDB).marryHouseSkillData[skillType]!;
        const next = rows[level + 1] ?? refuse(Refusal.SKILL);
        if (house.level < next.houesrLevel) refuse(Refusal.LOCKED);
        // The row of the present level holds the price of the step, while the next row holds the
        // house level that it needs.
        goods.take(player, [rows[level]!.cost]);
        skills[skillType] = level + 1;
        syncHomes(game, player);
        tellSpouse(player);
        return { ...ok, skillType, skillLevel: level + 1 };
      },
    },

    raises: {
      intimacy(player, level) {
        home(player).intimacy = { level: clamp(level, 1, growthLines.intimacy.steps), exp: 0 };
        // syncHomes refuses singles, so their new level stays on their own record until
        // startMarriage compares it with the partner's.
        if (!spouseOf(game, player)) return;
        syncHomes(game, player);
        player.push(2575, { ...ok, ...describeIntimacy(player) });
      },

      house(player, level) {
        home(player).house = { level: clamp(level, 1, growthLines.house.steps), exp: 0 };
        if (!spouseOf(game, player)) return;
        syncHomes(game, player);
        player.push(2581, describe(player));
      },

      /** Sets the level of all unlocked skills. */
      houseSkill(player, level) {
        const { skills } = home(player);
        const reached = clamp(level, 1, growthLines.houseSkill.steps);
        for (const { key } of entriesOf(skills)) skills[key] = reached;
        if (!spouseOf(game, player)) return;
        syncHomes(game, player);
        player.push(2581, describe(player));
      },
    },
  };
};
