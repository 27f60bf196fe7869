import type { TeamPlayerDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';

export const PARTY_SIZE = 3;
const IS_MATCHING = 1;

export interface Dungeon {
  mapType: number;
  fubenId: number;
}

/**
 * Up to three players for a dungeon. Real players are listed first, because the client of the first one controls the
 * robots.
 */
export class Party {
  members: Player[] = [];
  /** Whether the party is looking for members or about to start. */
  isMatching = false;
  /** Whether the party's only member doesn't know of it yet, because no invitation has been accepted. */
  isSecret = false;

  constructor(
    private readonly game: Game,
    readonly id: number,
    readonly dungeon: Dungeon,
  ) {}

  get leader(): Player | undefined {
    return this.members.find(({ isBot }) => !isBot);
  }

  get persons(): Player[] {
    return this.members.filter(({ isBot }) => !isBot);
  }

  get isFull(): boolean {
    return this.members.length >= PARTY_SIZE;
  }

  add(player: Player): void {
    this.members = [...this.persons, ...this.members.filter(({ isBot }) => isBot)];
    const place = player.isBot ? this.members.length : this.persons.length;
    this.members.splice(place, 0, player);
  }

  remove(player: Player): void {
    this.members = this.members.filter((member) => member !== player);
  }

  goesTo({ mapType, fubenId }: Dungeon): boolean {
    return this.dungeon.mapType === mapType && this.dungeon.fubenId === fubenId;
  }

  /** Sends the party to all its members. */
  tell(): void {
    if (this.isSecret) return;
    const playList = this.members.map((member) => describeMember(this.game, member));
    const state = this.isMatching ? IS_MATCHING : 0;
    for (const person of this.persons) {
      person.push(1972, { id: this.id, state, playList, ...this.dungeon });
    }
  }
}

/** Returns the data that others see of a party member or an opponent. */
export function describeMember({ strength }: Game, member: Player): TeamPlayerDTO {
  const { id, name, job, gender, level, camp } = member.role;
  const zhanli = strength.powerOf(member);
  return { id, name, job, gender, level, camp, zhanli, isRobot: member.isBot };
}
