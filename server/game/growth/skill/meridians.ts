/*
 * Keeps the last opened point of each meridian in the player's record and moves it along the rows
 * of `SkillDB`. Requests 2042 and 2043 both go through `goOn`, which finds the present row and the
 * next one, then hands the price and the change of the record to `takeStep`. The present rows also
 * count for the hero's strength, and `listOf` turns the record into the list that clients get.
 */
import type { JingmaiDTO } from '#framework/net/messages.generated';
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { MeridiansCfg } from '#tables/skill/MeridiansCfg';
import { SkillDB } from '#tables/skill/SkillDB';
import { takeStep } from '../raising';

const Refusal = { NO_SUCH_MERIDIAN: 2009, HIGHEST_LEVEL: 2010 } as const;

type Place = Pick<MeridiansCfg, 'rate' | 'level'>;
/**
 * Stands for a meridian without an entry in the record, so that its price and next row can be
 * looked up like those of others.
 */
const ASLEEP: Place = { rate: 1, level: 0 };

/** Last opened point of each awakened meridian, by meridian id. */
const lit = roleRecord('meridians', () => ({}) as Partial<Record<number, Place>>);

/** The hero's meridians, which players awaken and then open point by point. */
export const meridians = (game: Game): ServerFeature => {
  const db = game.index(SkillDB);
  const ids = db.jingmaiTypeList.map(({ meridian }) => meridian);
  const rowOf = (player: Player, id: number) => {
    const { rate, level } = lit(player)[id] ?? ASLEEP;
    return db.jingmaiDic[id]?.[rate]?.[level];
  };
  // Includes sleeping meridians, because clients ignore later updates of missing ones.
  const listOf = (player: Player): JingmaiDTO[] =>
    ids.map((id) => ({ id, ...ASLEEP, ...lit(player)[id] }));

  game.strength.add((player) => ids.flatMap((id) => rowOf(player, id) ?? []));

  // `isAwake` is the state that the request needs: 2043 wants level 0, 2042 a level above 0. An
  // unknown id has no row and gets the same refusal as a meridian in the wrong state.
  function goOn(player: Player, id: number, isAwake: boolean): Place {
    const row = rowOf(player, id);
    if (!row || row.level > 0 !== isAwake) refuse(Refusal.NO_SUCH_MERIDIAN);
    const { rate, level } = db.getNextJingmai(row) ?? refuse(Refusal.HIGHEST_LEVEL);
    takeStep(game, player, {
      price: row.consume,
      deed: 'litMeridian',
      key: id,
      take() {
        lit(player)[id] = { rate, level };
      },
    });
    return { rate, level };
  }

  return {
    answers: {
      2041: (player) => ({ jingmaiList: listOf(player) }),
      2042: (player, { id }) => ({ ...ok, id, ...goOn(player, id, true) }),
      2043: (player, { id }) => ({ ...ok, id, level: goOn(player, id, false).level }),
    },
    raises: {
      /** Opens the given number of points in each meridian, counted from its first tier. */
      meridian(player, steps) {
        for (const id of ids) {
          let row = db.jingmaiDic[id]![ASLEEP.rate]![ASLEEP.level]!;
          // Stays on the last row if there are more steps than points. With eight points in a
          // tier, 10 steps lead to tier 2, level 2.
          for (let step = 0; step < steps; step++) row = db.getNextJingmai(row) ?? row;
          lit(player)[id] = { rate: row.rate, level: row.level };
        }
        player.push(2041, { jingmaiList: listOf(player) });
      },
    },
  };
};
