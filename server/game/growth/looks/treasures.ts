/*
 * Keeps the levels of treasures in a LookCollection and those of formations in a role record, and
 * answers the requests that change either. The role also holds the worn treasure as a pair of id
 * and level, which is a copy, so whatever changes the level of a worn treasure has to call wear
 * again. Raising a formation reads the treasure levels but never changes them. Formation bonuses
 * reach the hero through the callback given to strength.
 */
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { entriesOf, roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { FashionDB } from '#tables/looks/FashionDB';
import type { FazhenGroup } from '#tables/looks/FazhenGroup';
import { takeStep } from '../raising';
import { LookCollection } from './LookCollection';

const Refusal = { NOT_READY: 1012, UNKNOWN: 3101, HIGHEST_LEVEL: 3104 } as const;

/** Level of each formation of magic treasures, by formation id. */
const formationLevels = roleRecord('formations', () => ({}) as Partial<Record<number, number>>);

/** Magic treasures that float beside their owners, and the formations that they form. */
export const treasures = (game: Game): ServerFeature => {
  const { tables, strength } = game;
  const looks = new LookCollection(
    game,
    'treasures',
    (id) => tables.Fabao[id],
    (id) => tables.FabaoDevelop[id],
  );
  const formations = (): Readonly<Record<string, FazhenGroup | undefined>> =>
    game.index(FashionDB).fazhenList;

  // Only the row of the current level counts, not the sum of the rows below it. Level 1 is at
  // index 0, so level 2 reads childs[1]. A group or level without a row adds nothing.
  strength.add((player) =>
    entriesOf(formationLevels(player)).flatMap(
      ({ key, value }) => formations()[key]?.childs[value - 1] ?? [],
    ),
  );

  const listOf = (player: Player) => ({
    ...ok,
    fabaoId: player.role.fabao?.[0] ?? 0,
    ...looks.listOf(player),
    fzInfo: entriesOf(formationLevels(player)),
  });

  // Id 0 takes the treasure off and leaves an empty array, which readers treat as id 0 and level
  // 0.
  function wear(player: Player, fabaoId: number): void {
    player.role.fabao = fabaoId ? [fabaoId, looks.levelOf(player, fabaoId)] : [];
  }

  /**
   * Shows the worn treasure to all players. Sent after the reply, because the hero's own client ignores the level in
   * this message and shows the one that it knows from the reply.
   */
  function showWorn(player: Player): void {
    // These values are read now and not in the callback, so the message describes the treasure as
    // it was worn at this call.
    const [fabaoId = 0, curFabaoLevel = 0] = player.role.fabao ?? [];
    player.after(() =>
      game.maps.tellAround(player, 2954, { roleId: player.id, fabaoId, curFabaoLevel }),
    );
  }

  function ownAll(player: Player, level: number): void {
    for (const id in tables.Fabao) looks.setLevel(player, Number(id), level);
    // The loop has changed the levels in the collection, but the role still has the old copy for
    // the worn treasure.
    const [worn] = player.role.fabao ?? [];
    if (worn) wear(player, worn);
    player.push(2951, listOf(player));
  }

  return {
    answers: {
      2951: listOf,

      2952: (player, { fabaoId }) => {
        looks.activate(player, fabaoId);
        return { ...ok, fabaoId };
      },

      2953: (player, { fabaoId }) => {
        // Id 0 means taking off, which needs no owned treasure.
        if (fabaoId !== 0) looks.requireOwned(player, fabaoId);
        wear(player, fabaoId);
        showWorn(player);
        return { ...ok, fabaoId };
      },

      2955: (player, { fabaoId }) => {
        const curFabaoLevel = looks.advance(player, fabaoId);
        if (player.role.fabao?.[0] === fabaoId) {
          wear(player, fabaoId);
          showWorn(player);
        }
        return { ...ok, fabaoId, curFabaoLevel };
      },

      2956: (player, { fabaoId, count }) => {
        const curFashionDan = looks.feed(player, fabaoId, count);
        return { ...ok, fabaoId, curFashionDan };
      },

      2957: (player, { group }) => {
        const { childs } = formations()[group] ?? refuse(Refusal.UNKNOWN);
        // A formation that was never raised counts as level 0, so the first request aims for level
        // 1 at childs[0]. With 8 rows, a formation at level 8 aims for 9, finds no childs[8] and
        // is refused.
        const fzLv = (formationLevels(player)[group] ?? 0) + 1;
        const next = childs[fzLv - 1] ?? refuse(Refusal.HIGHEST_LEVEL);
        // This check comes before takeStep, so a formation whose treasures aren't ready costs
        // nothing.
        if (!next.isReady((id) => looks.levelOf(player, id))) refuse(Refusal.NOT_READY);
        takeStep(game, player, {
          price: next.price,
          deed: 'raisedFormation',
          key: group,
          take: () => {
            formationLevels(player)[group] = fzLv;
          },
        });
        return { ...ok, group, fzLv };
      },
    },

    uses: looks.usesOf(tables.Fabao, (player, fabaoId) => player.push(2952, { ...ok, fabaoId })),
    rich: (player) => ownAll(player, 3),
    raises: {
      treasures: ownAll,
      formations(player, level) {
        for (const [group, formation] of Object.entries(formations())) {
          // A level above the last row is cut down to it: 99 becomes 8 for a formation with 8
          // rows.
          formationLevels(player)[Number(group)] = Math.min(level, formation!.childs.length);
        }
        player.push(2951, listOf(player));
      },
    },
  };
};
