import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { type Dungeon, Party } from './Party';

const Refusal = { NO_PARTY: 2822, NOT_THE_LEADER: 2825 } as const;

/** Parties that have not started yet. A player is in one of them at most. */
export class PartyList {
  private readonly all = new Set<Party>();
  private lastId = 0;

  constructor(private readonly game: Game) {}

  open(dungeon: Dungeon, first: Player): Party {
    const party = new Party(this.game, ++this.lastId, dungeon);
    party.add(first);
    this.all.add(party);
    return party;
  }

  close(party: Party): void {
    this.all.delete(party);
  }

  // ---- finding parties

  has(party: Party): boolean {
    return this.all.has(party);
  }

  find(isWanted: (party: Party) => boolean): Party | undefined {
    return [...this.all].find(isWanted);
  }

  of(player: Player): Party | undefined {
    return this.find(({ members }) => members.includes(player));
  }

  /** Returns the party that the player leads, or refuses. */
  requireLedBy(player: Player): Party {
    const party = this.of(player) ?? refuse(Refusal.NO_PARTY);
    if (party.leader !== player) refuse(Refusal.NOT_THE_LEADER);
    return party;
  }

  // ---- joining and leaving a party

  /** Adds a player to a party, unless it has started or is full by now. */
  join(party: Party, player: Player): void {
    if (!this.has(party) || party.isFull || this.of(player)) return;
    party.isSecret = false;
    party.add(player);
    party.tell();
  }

  /** Removes a player. Without its leader, the party is dissolved. */
  leave(player: Player): void {
    const party = this.of(player);
    if (!party) return;
    const isOver = party.leader === player;
    party.remove(player);
    if (isOver) {
      this.close(party);
      for (const person of party.persons) person.push(1976, ok);
    } else party.tell();
  }
}
