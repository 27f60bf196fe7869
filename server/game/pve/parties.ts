import { MapType } from '#world/map/mapTypes';
import { MINUTE } from '../../Clock';
import type { Game, ServerFeature } from '../../Game';
import type { Player } from '../../Player';
import { ok, refuse } from '../../refuse';
import { type Dungeon, PARTY_SIZE, Party } from './Party';
import { PartyDungeons } from './PartyDungeons';

const Refusal = {
  NO_PARTY: 2822,
  FULL: 2824,
  NOT_THE_LEADER: 2825,
  IN_ANOTHER: 2827,
  AWAY: 2828,
  NOT_ON_A_FIELD: 2603,
  EXPIRED: 2851,
} as const;

/** Neighbours join about then, and nobody waits for longer. */
const JOINS_MS = [2000, 6000] as const;
const LONGEST_WAIT_MS = 10_000;
const ANSWER_MS = [2000, 5000] as const;
const ACCEPTS = 2 / 3;
/** How likely it is that a neighbour calls a player within a minute. */
const CALLED = 1 / 30;

/** Parties for dungeons. Neighbours fill the places that persons leave free. */
export const parties = (game: Game): ServerFeature => {
  const { maps, players, clock } = game;
  const dungeons = new PartyDungeons(game);
  const all = new Set<Party>();
  let lastId = 0;

  const partyOf = (player: Player) => [...all].find(({ members }) => members.includes(player));
  const span = ([least, most]: readonly [number, number]) => least + (most - least) * game.random();

  function open(dungeon: Dungeon, first: Player): Party {
    const party = new Party(game, ++lastId, dungeon);
    party.add(first);
    all.add(party);
    return party;
  }

  /** Only its leader decides for a party. */
  function requireLeader(player: Player): Party {
    const party = partyOf(player) ?? refuse(Refusal.NO_PARTY);
    if (party.leader !== player) refuse(Refusal.NOT_THE_LEADER);
    return party;
  }

  function join(party: Party, player: Player): void {
    if (!all.has(party) || party.isFull || partyOf(player)) return;
    party.isSecret = false;
    party.add(player);
    party.tell();
  }

  function leave(player: Player): void {
    const party = partyOf(player);
    if (!party) return;
    const isOver = party.leader === player;
    party.remove(player);
    if (isOver) all.delete(party);
    // Without its leader there is no party any more.
    if (isOver) for (const person of party.persons) person.push(1976, ok);
    else party.tell();
  }

  // ---- neighbours

  /** Those nearest to a player's level come first. */
  function findNeighbour({ role }: Player): Player | undefined {
    const farFrom = (player: Player) => Math.abs(player.role.level - role.level);
    return players.all
      .filter((each) => each.isNeighbour && !partyOf(each))
      .sort((one, other) => farFrom(one) - farFrom(other))[0];
  }

  function addNeighbour(party: Party): void {
    const neighbour = party.leader && findNeighbour(party.leader);
    if (neighbour && party.isMatching) join(party, neighbour);
  }

  /** All places at once: each word of a full party puts its departure off. */
  function fill(party: Party): void {
    if (!all.has(party) || !party.leader || party.isFull) return;
    while (!party.isFull) {
      const neighbour = findNeighbour(party.leader);
      if (!neighbour) break;
      party.add(neighbour);
    }
    party.tell();
  }

  function lookForCompanions(party: Party): void {
    party.isMatching = true;
    party.isSecret = false;
    party.tell();
    for (let place = party.members.length; place < PARTY_SIZE; place++) {
      clock.after(span(JOINS_MS), () => addNeighbour(party));
    }
    clock.after(LONGEST_WAIT_MS, () => party.isMatching && fill(party));
  }

  function invite(player: Player): void {
    const neighbour = findNeighbour(player);
    const dungeon = findDungeon(player);
    if (!neighbour || !dungeon || !maps.isOnField(player) || partyOf(player)) return;
    const { id } = open(dungeon, neighbour);
    const { id: inviter, name } = neighbour.role;
    player.push(1977, { ...dungeon, teamid: id, id: inviter, name });
    clock.after(LONGEST_WAIT_MS + 5000, () => {
      for (const party of all) if (party.id === id && !party.leader) all.delete(party);
    });
  }

  /** The hardest one that the player may enter. */
  function findDungeon(player: Player): Dungeon | undefined {
    const ids = Object.keys(game.tables.Replica).map(Number).reverse();
    const teams = ids.map((fubenId) => ({ mapType: MapType.TEAM_DUNGEON, fubenId }));
    return teams.find((dungeon) => !dungeons.refusalOf(player, dungeon));
  }

  clock.every(MINUTE, () => {
    for (const player of players.online) if (game.random() < CALLED) invite(player);
  });

  // ---- the way in

  function enter(player: Player, dungeon: Dungeon) {
    const party = partyOf(player);
    const refusal = refusalOf(player, party, dungeon);
    if (refusal) {
      if (party) party.isMatching = false;
      party?.tell();
      refuse(refusal);
    }
    all.delete(party!);
    const cmd = dungeon.mapType === MapType.DEFENSE ? 1981 : 2102;
    player.after(() => {
      for (const person of party!.persons) if (person !== player) person.push(cmd, ok);
      dungeons.start(party!);
    });
    return ok;
  }

  function refusalOf(player: Player, party: Party | undefined, dungeon: Dungeon) {
    if (!party?.isFull || !party.goesTo(dungeon)) return Refusal.NO_PARTY;
    if (party.leader !== player) return Refusal.NOT_THE_LEADER;
    return party.persons.every((person) => maps.isOnField(person))
      ? undefined
      : Refusal.NOT_ON_A_FIELD;
  }

  return {
    answers: {
      ...dungeons.answers,

      1971: (player, { mapType, fubenId }) => {
        const dungeon = { mapType, fubenId };
        maps.requireField(player);
        dungeons.requireEntry(player, dungeon);
        const own = partyOf(player);
        if (own && !own.isSecret) requireLeader(player);
        const others = [...all].find(
          (party) => party !== own && party.isMatching && !party.isFull && party.goesTo(dungeon),
        );
        player.after(() => {
          if (own && (own.isSecret || !own.goesTo(dungeon))) leave(player);
          if (others && !partyOf(player)) join(others, player);
          else lookForCompanions(partyOf(player) ?? open(dungeon, player));
        });
        return ok;
      },

      1973: (player, { id }) => {
        const party = requireLeader(player);
        const member = party.members.find((each) => each.id === id && each !== player);
        if (!member) refuse(Refusal.NO_PARTY);
        party.remove(member);
        member.push(1973, { ...ok, id });
        player.after(() => party.tell());
        return { ...ok, id };
      },

      1974: (player, { mapType, fubenId, id }) => {
        const invitation = { mapType, fubenId };
        const friend = players.get(id);
        if (!friend) refuse(Refusal.AWAY, invitation);
        if (partyOf(friend)) refuse(Refusal.IN_ANOTHER, invitation);
        dungeons.requireEntry(player, invitation);
        let party = partyOf(player);
        if (party?.isFull) refuse(Refusal.FULL, invitation);
        if (!party) {
          party = open(invitation, player);
          party.isSecret = true;
        }
        const { id: teamid } = party;
        const { id: inviter, name } = player.role;
        friend.push(1977, { ...invitation, teamid, id: inviter, name });
        if (friend.isNeighbour && game.random() < ACCEPTS) {
          clock.after(span(ANSWER_MS), () => join(party, friend));
        }
        return { ...ok, ...invitation, id };
      },

      1975: (player) => {
        const party = requireLeader(player);
        party.isMatching = false;
        player.after(() => party.tell());
        return ok;
      },

      1976: (player) => {
        leave(player);
        return ok;
      },

      1978: (player, { mapType, fubenId, teamid }) => {
        const invitation = { mapType, fubenId };
        const party = [...all].find(({ id }) => id === teamid);
        if (!party?.goesTo(invitation)) refuse(Refusal.EXPIRED, invitation);
        if (party.isFull) refuse(Refusal.FULL, invitation);
        dungeons.requireEntry(player, invitation);
        // The reply opens the screen, on which the party then has to be.
        leave(player);
        join(party, player);
        return { ...ok, ...invitation };
      },

      1981: enter,
      2102: enter,
    },

    left(player) {
      leave(player);
      dungeons.left(player);
    },
    returned: (player) => dungeons.left(player),

    commands: {
      /** The party is full at once. */
      party(player) {
        const party = partyOf(player);
        if (!party) return '没有队伍';
        fill(party);
      },

      invite,

      /** "@ wave 12" */
      wave(player, wave = '') {
        const defense = dungeons.defenseOf(player);
        if (!defense) return '不在守护副本中';
        defense.skipTo(Number(wave));
      },
    },
  };
};
