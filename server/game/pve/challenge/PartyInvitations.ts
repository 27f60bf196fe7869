/*
 * Handles both halves of an invitation: 1974 sends it and 1978 accepts it. The two are linked by
 * the party's id, which travels to the friend as teamid and comes back on acceptance, when the
 * party is looked up and checked again because it may have filled up or closed since.
 */
import type { Answers, Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import type { Dungeon, Party } from './Party';
import type { PartyBots } from './PartyBots';
import type { PartyDungeons } from './PartyDungeons';
import type { PartyList } from './PartyList';

const Refusal = { FULL: 2824, IN_ANOTHER: 2827, AWAY: 2828, EXPIRED: 2851 } as const;

/** Invitations to parties between players. */
export class PartyInvitations {
  constructor(
    private readonly game: Game,
    private readonly parties: PartyList,
    private readonly dungeons: PartyDungeons,
    private readonly neighbours: PartyBots,
  ) {}

  readonly answers: Answers = {
    1974: (player, { mapType, fubenId, id }) => {
      const dungeon = { mapType, fubenId };
      const friend = this.game.players.get(id);
      if (!friend) refuse(Refusal.AWAY, dungeon);
      // Secret parties count too, so a friend who has just invited somebody can't be invited.
      if (this.parties.of(friend)) refuse(Refusal.IN_ANOTHER, dungeon);
      // Only the inviter's entry is checked here; the friend's is checked on acceptance. It
      // precedes partyFor(), so that a refusal leaves no new party behind.
      this.dungeons.requireEntry(player, dungeon);
      const party = this.partyFor(player, dungeon);
      const { id: inviter, name } = player.role;
      friend.push(1977, { ...dungeon, teamid: party.id, id: inviter, name });
      if (friend.isBot) this.neighbours.consider(friend, party);
      return { ...ok, ...dungeon, id };
    },

    1978: (player, { mapType, fubenId, teamid }) => {
      this.game.maps.requireField(player);
      const dungeon = { mapType, fubenId };
      const party = this.parties.find(({ id }) => id === teamid);
      // Covers both a party that is no longer listed and one for another dungeon.
      if (!party?.goesTo(dungeon)) refuse(Refusal.EXPIRED, dungeon);
      if (party.isFull) refuse(Refusal.FULL, dungeon);
      this.dungeons.requireEntry(player, dungeon);
      // The screen opened by the reply shows the party, so the player has to be in it before.
      this.parties.leave(player);
      // join() ignores players who are still in a party, which is another reason to leave first.
      // All refusals come earlier, so a failed acceptance doesn't cost the player the old party.
      this.parties.join(party, player);
      return { ...ok, ...dungeon };
    },
  };

  /** Returns the player's party, or creates a secret one, which the player learns about when somebody joins. */
  private partyFor(player: Player, dungeon: Dungeon): Party {
    const own = this.parties.of(player);
    if (own?.isFull) refuse(Refusal.FULL, dungeon);
    if (own) return own;
    const party = this.parties.open(dungeon, player);
    party.isSecret = true;
    return party;
  }
}
