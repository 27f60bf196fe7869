/*
 * Keeps two numbers for each equipment slot, a strengthening level and a star count, and raises
 * them in exchange for stones. Requests for one slot and for as many steps as the player can pay
 * share the same path: a function looks up the row after the current level and wraps it in a step,
 * which takeStep or takeSteps then carries out. Steps change the player's record in place, so
 * replies must read it after the steps are taken. The same record feeds the hero's strength, the
 * masteries and the goal for strengthening.
 */
import type { EquipStrongDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { EquipDB } from '#tables/equipment/EquipDB';
import { gainOfStars } from '#tables/equipment/gainOfStars';
import { MasteryType } from '#tables/equipment/MasteryType';
import type { AttributeCfg } from '#tables/role/AttributeCfg';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import { TaskEvent } from '#tables/task/TaskEvent';
import { masteryAt } from '../master/masteries';
import { type Step, takeStep, takeSteps } from '../raising';
import { describeWorn, PARTS, wornPiece } from './equipment';

const Refusal = { WRONG: 1012, STRENGTHENED: 4202, FULL_OF_STARS: 4203 } as const;
const Attempt = { NORMAL: 1, PERFECT: 2 } as const;

/** Levels by equipment slot. */
type Levels = Record<number, number>;
/**
 * Builds a new object on each call, because steps change levels in place. One shared object would
 * mix strengthening with stars, and one player with another.
 */
const atFirst = (): Levels => Object.fromEntries(PARTS.map((part) => [part, 0]));

const forge = roleRecord('forging', () => ({ strengthen: atFirst(), star: atFirst() }));

/** Strengthens the hero's equipment slots and adds stars to them. Both remain when the hero wears other gear. */
export const forging = (game: Game): ServerFeature => {
  const { strength, goals, tables } = game;
  const { equipStrengthenData: strengthening, equipStarsData: stars } = game.index(EquipDB);

  // A slot whose level has no row adds nothing, which is why each lookup falls back to an empty
  // list.
  strength.add((player) => {
    const levels = forge(player);
    return [
      ...PARTS.flatMap((part) => strengthening[part]?.[levels.strengthen[part]!] ?? []),
      ...PARTS.map((part) => starsOf(player, part)),
      ...[strengthenMastery(player) ?? [], starMastery(player) ?? []].flat(),
    ];
  });

  goals.measure(TaskEvent.STRENGTHEN, {
    deed: 'strengthened',
    // Counts the levels of all slots together: two slots at levels 2 and 4 and the others at 0
    // make 6. The sum needs no initial value, because the record starts with an entry for each
    // slot.
    reached: (player) => Object.values(forge(player).strengthen).reduce((sum, each) => sum + each),
  });

  // The gain is worked out from the base properties of the piece worn now, so it changes with the
  // gear while the star count stays. An empty slot is passed on as an object without properties.
  function starsOf(player: Player, part: number): Property {
    const row = stars[part]?.[forge(player).star[part]!];
    if (!row) return {};
    const piece = game.index(RoleDB).getBasePropertyObj(wornPiece(game, player, part) ?? {});
    return gainOfStars(piece, row, Object.values(tables.Attribute) as AttributeCfg[]);
  }

  const strengthenMastery = (player: Player) =>
    masteryAt(game, MasteryType.STRENGTHEN, Object.values(forge(player).strengthen));
  const starMastery = (player: Player) =>
    masteryAt(game, MasteryType.STARS, Object.values(forge(player).star));
  // Replies use 0 for a mastery that isn't reached yet, as when only one slot has been
  // strengthened.
  const strongLevel = (player: Player) => strengthenMastery(player)?.level ?? 0;
  const starLevel = (player: Player) => starMastery(player)?.level ?? 0;

  function nextStrengthening(player: Player, part: number): Step | undefined {
    const levels = forge(player).strengthen;
    // The row after the current level holds the price of reaching it. At the last level there is
    // none, and the undefined result tells callers to refuse or stop.
    const row = strengthening[part]?.[levels[part]! + 1];
    return row && { ...row, deed: 'strengthened', key: part, take: () => levels[part]!++ };
  }

  /**
   * Returns the next attempt to add a star to an equipment slot. A failed attempt costs as much, and counts as an
   * action, too.
   */
  function nextAttempt(player: Player, part: number, type: number): Step | undefined {
    const levels = forge(player).star;
    const row = stars[part]?.[levels[part]! + 1];
    if (!row) return undefined;
    const isPerfect = type === Attempt.PERFECT;
    return {
      price: isPerfect ? row.perfectPrice : row.price,
      deed: 'starred',
      key: part,
      // Decides the outcome only when the step is taken. With a possibility of 0.3, a draw of 0.29
      // adds a star and a draw of 0.3 doesn't. A perfect attempt makes no draw at all.
      take() {
        if (isPerfect || game.random() < row.possibility) levels[part]!++;
      },
    };
  }

  return {
    answers: {
      1502: (player) => describeAll(player),

      1503: (player, { soltId }) => {
        // Must come first: an unknown slot has no rows either, and would otherwise be refused as
        // one at its highest level.
        requirePart(soltId);
        const step = nextStrengthening(player, soltId) ?? refuse(Refusal.STRENGTHENED);
        takeStep(game, player, step);
        const level = forge(player).strengthen[soltId]!;
        return { ...ok, soltId, level, strongLevel: strongLevel(player) };
      },

      1504: (player) => {
        const { strengthen } = forge(player);
        // Passed on as a function, because each step may change which slot is the lowest. It sees
        // the new levels since the steps change the same object that it reads.
        const next = () => nextStrengthening(player, findLowest(strengthen));
        // Checked before any payment, so that a player with nothing left to strengthen gets this
        // refusal instead of one about stones.
        if (!next()) refuse(Refusal.STRENGTHENED);
        takeSteps(game, player, next);
        const strongDto = PARTS.map((slot) => ({ slot, level: strengthen[slot]! }));
        return { ...ok, strongLevel: strongLevel(player), strongDto };
      },

      1505: (player, { slot, type }) => {
        requirePart(slot);
        // Without this check, nextAttempt would treat any unknown type as a normal attempt.
        if (type !== Attempt.NORMAL && type !== Attempt.PERFECT) refuse(Refusal.WRONG);
        const { star } = forge(player);
        // Read before the step, because take() changes the record in place. The comparison
        // afterwards is the only sign of success, since a failed attempt is paid for and answered
        // like a successful one.
        const before = star[slot]!;
        const attempt = nextAttempt(player, slot, type) ?? refuse(Refusal.FULL_OF_STARS);
        takeStep(game, player, attempt);
        const isSuccess = Number(star[slot]! > before);
        return { ...ok, isSuccess, soltId: slot, star: star[slot]!, starLevel: starLevel(player) };
      },

      1506: (player) => {
        const { star } = forge(player);
        const next = () => nextAttempt(player, findLowest(star), Attempt.NORMAL);
        if (!next()) refuse(Refusal.FULL_OF_STARS);
        takeSteps(game, player, next);
        // Contains each number of stars twice, because clients read either `level` or `star`.
        const strongDto = PARTS.map((slot) => ({ slot, level: star[slot]!, star: star[slot]! }));
        return { ...ok, starLevel: starLevel(player), strongDto };
      },
    },

    raises: {
      strengthen: (player, level) => setAll(player, forge(player).strengthen, strengthening, level),
      star: (player, level) => setAll(player, forge(player).star, stars, level),
    },
  };

  /**
   * Returns the levels and stars of all equipment slots, even if they are 0, because later replies contain only
   * changes.
   */
  function describeAll(player: Player) {
    const { strengthen, star } = forge(player);
    const strongDto: EquipStrongDTO[] = PARTS.map((slot) => {
      return { slot, level: strengthen[slot]!, star: star[slot]! };
    });
    return {
      ...ok,
      strongLevel: strongLevel(player),
      starLevel: starLevel(player),
      equipDto: describeWorn(player),
      strongDto,
    };
  }

  function setAll(
    player: Player,
    levels: Levels,
    rows: typeof stars | typeof strengthening,
    level: number,
  ): void {
    // The number of rows serves as the highest level, which requires rows numbered from 1 without
    // gaps. With 30 rows, a level of 999 becomes 30.
    for (const part of PARTS) levels[part] = Math.min(level, Object.keys(rows[part] ?? {}).length);
    player.push(1502, describeAll(player));
  }
};

function requirePart(part: number): void {
  if (!PARTS.some((each) => each === part)) refuse(Refusal.WRONG);
}

/** Returns the equipment slot with the lowest level, or the first of several. */
function findLowest(levels: Levels): number {
  // The strict comparison keeps the earlier slot when levels are equal: levels 2, 1, 1 give slot
  // 2, not slot 3. This spreads steps evenly, in slot order.
  return PARTS.reduce<number>(
    (lowest, part) => (levels[part]! < levels[lowest]! ? part : lowest),
    1,
  );
}
