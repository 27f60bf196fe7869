/*
 * Answers the messages with which players gather a party for a dungeon and start it, and passes
 * searches on map types with a matching feature to that feature instead. Four helpers share the
 * state: the party list, the dungeons, the bots and the invitations. A search ends in
 * seekCompanions, which joins a listed party or opens one that later searches can find. A start
 * goes through setOff, which checks the party, takes it off the list and then starts the dungeon.
 */
import type { Game, Matching, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { MapType } from '#tables/map/MapType';
import type { Dungeon, Party } from './Party';
import { PartyBots } from './PartyBots';
import { PartyDungeons } from './PartyDungeons';
import { PartyInvitations } from './PartyInvitations';
import { PartyList } from './PartyList';

/**
 * NO_PARTY also answers a start with a party that is not full or goes elsewhere, and the removal
 * of an unknown member.
 */
const Refusal = { NO_PARTY: 2822, NOT_THE_LEADER: 2825, NOT_ON_A_FIELD: 2603 } as const;

/** Parties for dungeons: search for members, invitations and start. */
export const parties = (game: Game): ServerFeature => {
  const { maps } = game;
  // The order matters, because the later helpers receive the earlier ones and share the same list.
  const dungeons = new PartyDungeons(game);
  const list = new PartyList(game);
  const neighbours = new PartyBots(game, list, dungeons);
  const invitations = new PartyInvitations(game, list, dungeons, neighbours);

  /** Joins a party for the same dungeon, or creates one and waits for members. */
  function seekCompanions(player: Player, dungeon: Dungeon): void {
    const own = list.of(player);
    const others = list.find(
      (party) => party !== own && party.isMatching && !party.isFull && party.goesTo(dungeon),
    );
    // A secret party, or one for another dungeon, is given up. An open party for this dungeon
    // stays, and then the check below keeps its owner from moving to another one.
    if (own && (own.isSecret || !own.goesTo(dungeon))) list.leave(player);
    // Asks the list again, because own still refers to the party that may just have been left.
    if (others && !list.of(player)) {
      list.join(others, player);
      return;
    }
    const party = list.of(player) ?? list.open(dungeon, player);
    // Set before the bots are called. Later searches find a party only while this flag is set.
    party.isMatching = true;
    party.isSecret = false;
    party.tell();
    neighbours.comeTo(party);
  }

  function setOff(player: Player, dungeon: Dungeon) {
    const party = list.of(player) ?? refuse(Refusal.NO_PARTY);
    const refusal = refusalOf(player, party, dungeon);
    // Stops the search and tells the party first, because refuse does not return.
    if (refusal) {
      party.isMatching = false;
      party.tell();
      refuse(refusal);
    }
    list.close(party);
    // The map type decides the command, not the message that arrived, since setOff answers both.
    const cmd = dungeon.mapType === MapType.DEFENSE ? 1981 : 2102;
    player.after(() => {
      // The leader is skipped, having already got ok as the answer.
      for (const person of party.persons) if (person !== player) person.push(cmd, ok);
      dungeons.start(party);
    });
    return ok;
  }

  // Returns the first reason against the start, or undefined if there is none. A party that isn't
  // full is reported before a wrong leader.
  function refusalOf(player: Player, party: Party, dungeon: Dungeon) {
    if (!party.isFull || !party.goesTo(dungeon)) return Refusal.NO_PARTY;
    if (party.leader !== player) return Refusal.NOT_THE_LEADER;
    if (!party.persons.every((person) => maps.isOnField(person))) return Refusal.NOT_ON_A_FIELD;
    // Members may have used their last attempt since they joined.
    return party.persons
      .map((person) => dungeons.refusalOf(person, dungeon))
      .find((refusal) => refusal !== undefined);
  }

  /** Returns the search for opponents on a map type. On all other map types, players search for party members. */
  const matchingFor = (mapType: number): Matching | undefined =>
    game.features.flatMap(({ matches }) => matches?.[mapType] ?? [])[0];

  return {
    answers: {
      ...dungeons.answers,
      ...invitations.answers,

      1971: (player, { mapType, fubenId }) => {
        const dungeon = { mapType, fubenId };
        maps.requireField(player);
        const opponents = matchingFor(mapType);
        if (opponents) {
          opponents.search(player);
          return ok;
        }
        // Checked before the list changes, so that a refused player keeps the present party.
        dungeons.requireEntry(player, dungeon);
        const own = list.of(player);
        // Only the leader may search with an open party. A secret one needs no such check, as
        // seekCompanions leaves it.
        if (own && !own.isSecret) list.requireLedBy(player);
        player.after(() => seekCompanions(player, dungeon));
        return ok;
      },

      1973: (player, { id }) => {
        const party = list.requireLedBy(player);
        // The leader's own id counts as unknown here.
        const member = party.members.find((each) => each.id === id && each !== player);
        if (!member) refuse(Refusal.NO_PARTY);
        party.remove(member);
        member.push(1973, { ...ok, id });
        player.after(() => party.tell());
        return { ...ok, id };
      },

      // Ends the search but keeps the party together, whereas 1976 also takes the player out of
      // it.
      1975: (player, { mapType }) => {
        const opponents = matchingFor(mapType);
        if (opponents) {
          opponents.stop(player);
          return ok;
        }
        const party = list.requireLedBy(player);
        party.isMatching = false;
        player.after(() => party.tell());
        return ok;
      },

      1976: (player, { mapType }) => {
        matchingFor(mapType)?.stop(player);
        list.leave(player);
        return ok;
      },

      1981: setOff,
      2102: setOff,
    },

    left(player) {
      list.leave(player);
      dungeons.left(player);
    },
    returned: (player) => dungeons.left(player),

    commands: {
      party: {
        help: "Fill the player's party with bots",
        run(player) {
          const party = list.of(player);
          if (!party) return '没有队伍';
          neighbours.fill(party);
        },
      },

      invite: {
        help: 'Let a bot invite the player to its party',
        run: (player) => neighbours.invite(player),
      },

      wave: {
        help: 'Skip to a wave of the defence dungeon: @ wave 12',
        run(player, wave = '') {
          const defense = dungeons.defenseOf(player);
          if (!defense) return '不在守护副本中';
          defense.skipTo(Number(wave));
        },
      },
    },
  };
};
