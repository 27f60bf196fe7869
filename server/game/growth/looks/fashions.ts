/*
 * Answers the requests for outfits and weapon skins, which share one LookCollection that owns
 * levels, pills and prices. What is added here is the split into two kinds and the look a hero
 * currently wears. The role stores the worn id together with a copy of its level, so code that
 * changes the level of a worn look must write the role again. A request first checks that the id
 * fits its kind, because the collection itself finds ids of both.
 */
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { TaskEvent } from '#tables/task/TaskEvent';
import { LookCollection } from './LookCollection';

const UNKNOWN = 3101;
const WEAPON = 1;
const ROBE = 2;

/** Outfits and weapon skins. Their ids are unique among both kinds. */
export const fashions = (game: Game): ServerFeature => {
  const { tables } = game;
  const looks = new LookCollection(
    game,
    'fashions',
    (id) => tables.Fashion[id] ?? tables.Phantommartial[id],
    (id) => tables.FashionDevelop[id] ?? tables.PhantommartialDevelop[id],
  );

  /** Refuses ids that don't belong to the kind named in the request. */
  function requireKind(type: number, id: number): void {
    // Any type other than WEAPON is handled as an outfit, and wear and isWorn decide the same way.
    const rows = type === WEAPON ? tables.Phantommartial : tables.Fashion;
    if (!rows[id]) refuse(UNKNOWN);
  }

  game.goals.measure(TaskEvent.LOOK, {
    deed: 'activatedLook',
    // Progress is 1 as soon as the look is owned, whatever its level, and 0 before.
    reached: (player, [look]) => Number(looks.levelOf(player, look!) > 0),
  });

  function wear({ role }: Player, type: number, id: number, level: number): void {
    if (type === WEAPON) Object.assign(role, { armsIllusion: id, armsIllusionLevel: level });
    else Object.assign(role, { clothesIllusion: id, clothesIllusionLevel: level });
  }

  // Id 0 stands for wearing nothing.
  const isWorn = ({ role }: Player, type: number, id: number): boolean =>
    id === (type === WEAPON ? role.armsIllusion : role.clothesIllusion);

  const listOf = (player: Player) => {
    const { armsIllusion, clothesIllusion } = player.role;
    return { ...ok, armsIllusion, clothesIllusion, ...looks.listOf(player) };
  };

  function ownAll(player: Player, level: number): void {
    // Covers looks that the player doesn't own yet, since setting a level also makes the player
    // their owner.
    for (const { id } of [...rowsOf(tables.Fashion), ...rowsOf(tables.Phantommartial)]) {
      looks.setLevel(player, id, level);
    }
    for (const type of [WEAPON, ROBE]) {
      const { armsIllusion, clothesIllusion } = player.role;
      const worn = type === WEAPON ? armsIllusion : clothesIllusion;
      // Reads the level back instead of using the requested one, because setLevel keeps it between
      // 1 and the look's limit: a request for 99 ends at the limit.
      if (worn) wear(player, type, worn, looks.levelOf(player, worn));
    }
    player.push(1870, listOf(player));
  }

  return {
    answers: {
      1870: listOf,

      1871: (player, { type, fashionId }) => {
        requireKind(type, fashionId);
        looks.activate(player, fashionId);
        return { ...ok, fashionId };
      },

      1872: (player, { type, fashionId }) => {
        // Id 0 takes the look off, so it needs neither a table row nor ownership. Its level is
        // then read as 0.
        if (fashionId !== 0) {
          requireKind(type, fashionId);
          looks.requireOwned(player, fashionId);
        }
        const level = looks.levelOf(player, fashionId);
        wear(player, type, fashionId, level);
        const worn = { type, curFashionId: fashionId, curFashionLevel: level };
        // Sent before the reply, because it contains the level that the hero's own client shows when the reply arrives.
        game.maps.tellAround(player, 1873, { roleId: player.id, ...worn });
        return { ...ok, ...worn };
      },

      1874: (player, { type, fashionId }) => {
        requireKind(type, fashionId);
        const level = looks.advance(player, fashionId);
        // Advancing a look that isn't worn must leave the role alone, or it would put that look
        // on.
        if (isWorn(player, type, fashionId)) wear(player, type, fashionId, level);
        return { ...ok, type, curFashionId: fashionId, curFashionLevel: level };
      },

      1875: (player, { type, fashionId, count }) => {
        requireKind(type, fashionId);
        const curFashionDan = looks.feed(player, fashionId, count);
        return { ...ok, type, curFashionId: fashionId, curFashionDan };
      },
    },

    commands: {
      looks: {
        help: 'Own all robes, weapons, treasures, mounts, spirit pets and looks of the pet',
        run(player) {
          const kinds = ['fashions', 'treasures', 'petlooks', 'mountstars', 'spiritstages'];
          // Each kind is looked up by name in every feature, and features that don't offer it are
          // skipped. For outfits and weapon skins this sets level 1 even if they were higher.
          for (const { raises } of game.features) {
            for (const kind of kinds) raises?.[kind]?.(player, 1);
          }
          // Needed because ownAll changes levels without recomputing the hero's strength.
          game.strength.refresh(player);
        },
      },
    },

    uses: looks.usesOf({ ...tables.Fashion, ...tables.Phantommartial }, (player, fashionId) =>
      player.push(1871, { ...ok, fashionId }),
    ),
    raises: { fashions: ownAll },
    // Level 3 is cut to the limit for looks that end below it.
    rich: (player) => ownAll(player, 3),
  };
};

/**
 * The table type allows undefined for ids that don't exist; the cast drops that, so every key
 * present must hold a row.
 */
const rowsOf = <Row>(table: Readonly<Record<string, Row | undefined>>): Row[] =>
  Object.values(table) as Row[];
