import type { Game } from '#server/Game';
import { MINUTE } from '#server/rules/Clock';
import { nearestInLevel } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { MapType } from '#tables/map/MapType';
import { type Dungeon, PARTY_SIZE, type Party } from './Party';
import type { PartyDungeons } from './PartyDungeons';
import type { PartyList } from './PartyList';

type Span = readonly [least: number, most: number];

/** Neighbours join about then, and nobody waits for longer. */
const JOINS_MS: Span = [2000, 6000];
const LONGEST_WAIT_MS = 10_000;
/** How long they think about an invitation, and how often they accept it. */
const ANSWER_MS: Span = [2000, 5000];
const ACCEPTS = 2 / 3;
/** How likely it is that one invites a player within a minute, and how long that holds. */
const INVITES = 1 / 30;
const INVITATION_MS = 15_000;

/** Neighbours fill the places that persons leave free in parties, and invite players to their own. */
export class PartyBots {
  constructor(
    private readonly game: Game,
    private readonly parties: PartyList,
    private readonly dungeons: PartyDungeons,
  ) {
    game.clock.every(MINUTE, () => {
      for (const player of game.players.online) if (game.random() < INVITES) this.invite(player);
    });
  }

  /** Those nearest to a player's level come first. */
  private find({ role }: Player): Player | undefined {
    return this.game.players.bots
      .filter((each) => !this.parties.of(each))
      .sort(nearestInLevel(role.level))[0];
  }

  private after([least, most]: Span, action: () => void): void {
    this.game.clock.after(least + (most - least) * this.game.random(), action);
  }

  // ---- in the parties of players

  /** One after the other they join a party that looks for companions. */
  comeTo(party: Party): void {
    for (let place = party.members.length; place < PARTY_SIZE; place++) {
      this.after(JOINS_MS, () => {
        const neighbour = party.leader && this.find(party.leader);
        if (neighbour && party.isMatching) this.parties.join(party, neighbour);
      });
    }
    this.game.clock.after(LONGEST_WAIT_MS, () => party.isMatching && this.fill(party));
  }

  /** All places at once: each word of a full party puts its departure off. */
  fill(party: Party): void {
    if (!this.parties.has(party) || !party.leader || party.isFull) return;
    while (!party.isFull) {
      const neighbour = this.find(party.leader);
      if (!neighbour) break;
      party.add(neighbour);
    }
    party.tell();
  }

  /** A player has invited one of them. */
  consider(neighbour: Player, party: Party): void {
    if (this.game.random() >= ACCEPTS) return;
    this.after(ANSWER_MS, () => this.parties.join(party, neighbour));
  }

  // ---- in their own

  invite(player: Player): void {
    const neighbour = this.find(player);
    const dungeon = this.findDungeon(player);
    const isFree = this.game.maps.isOnField(player) && !this.parties.of(player);
    if (!neighbour || !dungeon || !isFree) return;
    const party = this.parties.open(dungeon, neighbour);
    const { id, name } = neighbour.role;
    player.push(1977, { ...dungeon, teamid: party.id, id, name });
    this.game.clock.after(INVITATION_MS, () => {
      if (!party.leader) this.parties.close(party);
    });
  }

  /** The hardest one that the player may enter. */
  private findDungeon(player: Player): Dungeon | undefined {
    const ids = Object.keys(this.game.tables.Replica).map(Number).reverse();
    const teams = ids.map((fubenId) => ({ mapType: MapType.TEAM_DUNGEON, fubenId }));
    return teams.find((dungeon) => !this.dungeons.refusalOf(player, dungeon));
  }
}
