/*
 * Decides whether a player meets a title's condition: `limit` picks a predicate from a map, and
 * `value` supplies its arguments. A `limit` without a predicate counts as not earned.
 */
import type { Game } from '#server/Game';
import { taskOf } from '#server/game/pve/tasks/tasks';
import { membership } from '#server/game/social/camp/campMembers';
import { placeIn } from '#server/game/social/ranks/ranks';
import type { Player } from '#server/rules/Player';
import { TitleAsks } from '#tables/role/TitleAsks';
import type { TitleCfg } from '#tables/role/TitleCfg';

/**
 * The meaning of `values` depends on the condition, so each predicate unpacks them by position.
 */
type Condition = (game: Game, player: Player, values: readonly any[]) => boolean;

const conditions: Partial<Record<number, Condition>> = {
  [TitleAsks.PLACE]: (game, player, [list, place]) => placeIn(game, player, list) === place,
  // The role keeps its camp as text, hence the conversion. Office counts only within the camp that
  // the title names.
  [TitleAsks.OFFICE]: (_, player, [camp, office]) =>
    player.role.camp === String(camp) && membership(player).office === office,
  [TitleAsks.LEVEL]: (_, { role }, [level]) => role.level >= level,
  // The comparison is strict: a title for task 10 is earned once the player's task is 11.
  [TitleAsks.TASK]: (_, player, [task]) => taskOf(player) > task,
  // The price of the title is its only condition.
  [TitleAsks.ITEM]: () => true,
  [TitleAsks.REBIRTH]: (_, { rebirth }, [asked]) => rebirth >= asked,
  [TitleAsks.DEED]: ({ goals }, player, [event, count]) =>
    goals.count(player, { completeEventId: event, completeEventConfig: [count] }) >= count,
};

/** Returns whether a player has fulfilled the condition of a title. */
export const isTitleEarned = (game: Game, player: Player, { limit, value }: TitleCfg): boolean =>
  conditions[limit]?.(game, player, value) ?? false;
