import { SHARE_AMONG_HEROES } from '#server/fight/harm';
import { Skirmisher } from '#server/fight/Skirmisher';
import type { Game } from '#server/Game';
import type { Instance } from '#server/rules/Instance';
import type { Player } from '#server/rules/Player';

const TIME_LIMIT = 90_000;
/** Time without damage after the last player has arrived, because maps open and countdowns end at different moments. */
const PROTECTED_MS = 3000;
/** Time for which bots stay after the end of the fight. */
const BOTS_STAY_MS = 9000;

/**
 * Distance between the opponents at the start, in columns of the map. Both are visible, and neither covers the other.
 */
const DISTANCE = 3;

/** Share of their hit points that copies of players have, so that the stronger challenger wins. */
const IMAGE_HP = 0.8;

const [CHALLENGER, RIVAL] = [0, 1];

interface PlayerFightPlan {
  map: number;
  /** The player who started the fight, and the opponent. */
  sides: readonly [challenger: Player, rival: Player];
  /** Whether the server plays the opponent's hero, even if that player is online. */
  isImage?: boolean;
  /** Whether the opponent wins when the time is up, instead of the one with more hit points. */
  rivalHolds?: boolean;
  /** Called at the end. The loser may have left or lost the connection; then it sees no result. */
  finish(winner: Player, loser: Player, hasLeft: boolean): void;
}

/**
 * A fight between two players on a map of its own. One of them may be a copy, which the other's client controls. A
 * player who leaves has lost. `leave` answers the request to leave, before or after the end.
 */
export class PlayerFight {
  readonly instance: Instance;

  constructor(
    private readonly game: Game,
    private readonly plan: PlayerFightPlan,
  ) {
    const { sides, isImage } = plan;
    this.instance = game.maps.open(plan.map, {
      petsStay: true,
      harmShare: SHARE_AMONG_HEROES,
      timeLimit: TIME_LIMIT,
      timeOut: () => this.lose(this.weaker),
      died: (_, unit) => this.lose(sides.find(({ id }) => id === unit.id)!),
      left: (_, player) => this.lose(player, true),
    });
    const { field } = this.instance;
    const [x, y] = field.map.birthPoint! as [number, number];
    const opposite = [x + DISTANCE, y];
    const [challenger, rival] = sides;
    this.instance.enter(challenger, { team: CHALLENGER, cell: [x, y] });
    if (isImage) challenger.after(() => this.addImage(rival, opposite));
    else {
      const brain = rival.isBot ? new Skirmisher() : undefined;
      this.instance.enter(rival, { team: RIVAL, cell: opposite, brain });
    }
    field.isPeaceful = true;
    this.instance.after(PROTECTED_MS, () => {
      field.isPeaceful = false;
    });
  }

  leave(player: Player): void {
    if (!this.instance.isOver) this.lose(player, true);
    this.game.maps.toField(player);
  }

  private addImage(rival: Player, cell: readonly number[]): void {
    const strength = this.game.strength.of(rival);
    const attributes = { ...strength, hp: Math.round(IMAGE_HP * strength.hp) };
    this.instance.addFighter(rival, { team: RIVAL, cell, attributes });
  }

  /** The player who loses when the time is up. */
  private get weaker(): Player {
    const [challenger, rival] = this.plan.sides;
    const shareOf = ({ id }: Player) => {
      const { hp, strength } = this.instance.field.units.get(id)!;
      return hp / strength.hp;
    };
    return this.plan.rivalHolds || shareOf(challenger) < shareOf(rival) ? challenger : rival;
  }

  private lose(loser: Player, hasLeft = false): void {
    this.instance.end();
    this.game.clock.after(BOTS_STAY_MS, () => this.sendHome());
    const winner = this.plan.sides.find((each) => each !== loser)!;
    this.plan.finish(winner, loser, hasLeft);
  }

  /** Sends bots back to their fields, where they reappear within a minute. */
  private sendHome(): void {
    const { maps } = this.game;
    for (const player of this.plan.sides) {
      if (player.isBot && maps.instanceOf(player) === this.instance) maps.left(player);
    }
  }
}
