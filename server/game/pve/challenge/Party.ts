import type { TeamPlayerDTO } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';

export const PARTY_SIZE = 3;
const IS_MATCHING = 1;

export interface Dungeon {
  mapType: number;
  fubenId: number;
}

/** Up to three who want to go to a dungeon together. Persons come first, as somebody's client has to play the robots. */
export class Party {
  members: Player[] = [];
  /** It looks for companions, or is about to set off. */
  isMatching = false;
  /** Until somebody has accepted an invitation its only member does not know of it. */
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

  /** Tells everybody who is in it. */
  tell(): void {
    if (this.isSecret) return;
    const playList = this.members.map((member) => describeMember(this.game, member));
    const state = this.isMatching ? IS_MATCHING : 0;
    for (const person of this.persons) {
      person.push(1972, { id: this.id, state, playList, ...this.dungeon });
    }
  }
}

/** What others see of somebody who goes with them, or against them. */
export function describeMember({ strength }: Game, member: Player): TeamPlayerDTO {
  const { id, name, job, gender, level, camp } = member.role;
  const zhanli = strength.powerOf(member);
  return { id, name, job, gender, level, camp, zhanli, isRobot: member.isBot };
}
