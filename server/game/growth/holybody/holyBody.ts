/*
 * Keeps a level for each light of a player, sells upgrades one level at a time and turns the
 * levels into attributes. A table row, found by light and level, holds both the price of reaching
 * that level and the attributes it gives. The stored levels are the only state: requests and the
 * raise command write them, while the strength source and the list read them.
 */
import type { Game, ServerFeature } from '#server/Game';
import { hideUnknownIds } from '#server/rules/hideUnknownIds';
import type { Player } from '#server/rules/Player';
import { entriesOf, roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { loadTables } from '#server/rules/tables';
import { growthLines } from '#tables/balance/growth';
import type { ShengtiCfg } from '#tables/body/ShengtiCfg';
import { ShengtiDB } from '#tables/body/ShengtiDB';
import { takeStep } from '../raising';

const Refusal = { HIGHEST_LEVEL: 5401, MATERIAL: 5402 } as const;

/** Level of each of the five lights of the holy body, by number of the light. */
const levels = roleRecord(
  'holyBody',
  () => ({}) as Partial<Record<number, number>>,
  (lights, player) =>
    hideUnknownIds(player, 'holyBody', lights, (type) =>
      Object.values(loadTables().Shengti).some((row) => row!.type === type),
    ),
);

/** The holy body: five lights whose levels make the hero stronger. */
export const holyBody = (game: Game): ServerFeature => {
  const { strength } = game;
  // Gives undefined for an unknown light as well as for a level above the highest, and the upgrade
  // request relies on both.
  const rowOf = (type: number, level: number): ShengtiCfg | undefined =>
    game.index(ShengtiDB).getCfg(type, level);
  const listOf = (player: Player) => ({ shengtiList: entriesOf(levels(player)) });

  // Raising to 0 stores a level of 0, for which no attributes are looked up. Only the row of the
  // current level counts, not the sum of the lower ones.
  strength.add((player) =>
    entriesOf(levels(player)).flatMap(({ key, value }) => (value > 0 ? [rowOf(key, value)!] : [])),
  );

  return {
    answers: {
      2721: listOf,

      2722: (player, { type }) => {
        // A light that was never upgraded has no entry and counts as 0, so its first upgrade looks
        // for the row of level 1.
        const level = (levels(player)[type] ?? 0) + 1;
        const { cost: price } = rowOf(type, level) ?? refuse(Refusal.HIGHEST_LEVEL);
        const take = () => {
          levels(player)[type] = level;
        };
        // Names the code for a lack of pills, so the client gets 5402 here instead of the 1005
        // that other steps answer with.
        const refusal = Refusal.MATERIAL;
        takeStep(game, player, { price, refusal, deed: 'raisedBody', key: type, take });
        return { ...ok, shengti: { key: type, value: level } };
      },
    },

    raises: {
      body(player, level) {
        const { tracks, steps } = growthLines.body;
        for (let type = 1; type <= tracks; type++) levels(player)[type] = Math.min(level, steps);
        player.push(2721, listOf(player));
      },
    },
  };
};
