import type { Game } from '#server/Game';
import { MINUTE } from '#server/rules/Clock';
import { nearestInLevel } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { MapType } from '#tables/map/MapType';
import { type Dungeon, PARTY_SIZE, type Party } from './Party';
import type { PartyDungeons } from './PartyDungeons';
import type { PartyList } from './PartyList';

type Span = readonly [least: number, most: number];

/** Time after which bots join a party, in milliseconds. */
const JOINS_MS: Span = [2000, 6000];
const LONGEST_WAIT_MS = 10_000;
/** Time until a bot answers an invitation, and the chance that it accepts. */
const ANSWER_MS: Span = [2000, 5000];
const ACCEPTS = 2 / 3;
/** Chance per minute that a bot invites a player, and the time for which the invitation is valid. */
const INVITATIONS_PER_MINUTE = 1 / 30;
const INVITATION_MS = 15_000;

/** Fills the free places of parties with bots, and lets bots invite players. */
export class PartyBots {
  constructor(
    private readonly game: Game,
    private readonly parties: PartyList,
    private readonly dungeons: PartyDungeons,
  ) {
    game.clock.every(MINUTE, () => {
      for (const player of game.players.online)
        if (game.random() < INVITATIONS_PER_MINUTE) this.invite(player);
    });
  }

  /** Returns the free bot with the closest level to the player's. */
  private find({ role }: Player): Player | undefined {
    return this.game.players.bots
      .filter((each) => !this.parties.of(each))
      .sort(nearestInLevel(role.level))[0];
  }

  private after([least, most]: Span, action: () => void): void {
    this.game.clock.after(least + (most - least) * this.game.random(), action);
  }

  // ---- bots in parties of players

  /** Lets bots join a party one after the other. */
  comeTo(party: Party): void {
    for (let place = party.members.length; place < PARTY_SIZE; place++) {
      this.after(JOINS_MS, () => {
        const neighbour = party.leader && this.find(party.leader);
        if (neighbour && party.isMatching) this.parties.join(party, neighbour);
      });
    }
    this.game.clock.after(LONGEST_WAIT_MS, () => party.isMatching && this.fill(party));
  }

  /** Fills all free places at once, because each update of a full party delays its start. */
  fill(party: Party): void {
    if (!this.parties.has(party) || !party.leader || party.isFull) return;
    while (!party.isFull) {
      const neighbour = this.find(party.leader);
      if (!neighbour) break;
      party.add(neighbour);
    }
    party.tell();
  }

  /** Lets a bot answer an invitation by a player. */
  consider(neighbour: Player, party: Party): void {
    if (this.game.random() >= ACCEPTS) return;
    this.after(ANSWER_MS, () => this.parties.join(party, neighbour));
  }

  // ---- parties started by bots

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

  /** Returns the hardest dungeon that the player can enter. */
  private findDungeon(player: Player): Dungeon | undefined {
    const ids = Object.keys(this.game.tables.Replica).map(Number).reverse();
    const teams = ids.map((fubenId) => ({ mapType: MapType.TEAM_DUNGEON, fubenId }));
    return teams.find((dungeon) => !this.dungeons.refusalOf(player, dungeon));
  }
}
