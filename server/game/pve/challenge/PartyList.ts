import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { type Dungeon, Party } from './Party';

const Refusal = { NO_PARTY: 2822, NOT_THE_LEADER: 2825 } as const;

/** The parties that have not set off yet. A player is in one of them at most. */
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

  // ---- looking

  has(party: Party): boolean {
    return this.all.has(party);
  }

  find(isWanted: (party: Party) => boolean): Party | undefined {
    return [...this.all].find(isWanted);
  }

  of(player: Player): Party | undefined {
    return this.find(({ members }) => members.includes(player));
  }

  /** Only its leader decides for a party. */
  requireLedBy(player: Player): Party {
    const party = this.of(player) ?? refuse(Refusal.NO_PARTY);
    if (party.leader !== player) refuse(Refusal.NOT_THE_LEADER);
    return party;
  }

  // ---- coming and going

  /** Nothing happens when the party has gone or filled up meanwhile. */
  join(party: Party, player: Player): void {
    if (!this.has(party) || party.isFull || this.of(player)) return;
    party.isSecret = false;
    party.add(player);
    party.tell();
  }

  /** Without its leader there is no party any more. */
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
