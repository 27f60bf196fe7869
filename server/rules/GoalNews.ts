import type { EntryDTO4 } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import { SECOND } from '#server/rules/Clock';
import type { Player } from './Player';

/**
 * Notifies players of progress with their goals: only of changes, and at most once a second, because kills come fast.
 */
export class GoalNews {
  private readonly stirred = new Set<Player>();
  private readonly told = new WeakMap<Player, Map<number, string>>();

  constructor(
    { goals, clock }: Game,
    private readonly describe: (player: Player) => EntryDTO4[],
    private readonly tell: (player: Player, changes: EntryDTO4[]) => void,
  ) {
    goals.listen((player) => {
      if (player.session) this.stirred.add(player);
    });
    clock.every(SECOND, () => {
      const { stirred } = this;
      for (const player of stirred) this.tellChanges(player);
      stirred.clear();
    });
  }

  /** Returns the progress of all goals, for a reply. */
  list(player: Player): EntryDTO4[] {
    this.told.delete(player);
    return this.takeChanges(player);
  }

  tellChanges(player: Player): void {
    const changes = this.takeChanges(player);
    if (changes.length > 0) this.tell(player, changes);
  }

  private takeChanges(player: Player): EntryDTO4[] {
    const told = this.told.get(player) ?? new Map<number, string>();
    this.told.set(player, told);
    return this.describe(player).filter(({ key = 0, state, value }) => {
      const now = `${state}:${value}`;
      if (told.get(key) === now) return false;
      told.set(key, now);
      return true;
    });
  }
}
