import { SHARE_AMONG_HEROES } from '#server/fight/harm';
import type { Game } from '#server/Game';
import type { Instance } from '#server/rules/Instance';
import type { Player } from '#server/rules/Player';

const TIME_LIMIT = 90_000;
/** So long after the last one has come nobody is hurt: maps open and countdowns end at different moments. */
const PEACE_MS = 3000;
/** Neighbours stay so long after the end. */
const REST_MS = 9000;

/** Between the two when they come, in columns of the map: side by side nobody hides the other. */
const DISTANCE = 4;

const [CHALLENGER, RIVAL] = [0, 1];

interface PlayerFightPlan {
  map: number;
  /** Who has asked for the fight, and against whom. */
  sides: readonly [challenger: Player, rival: Player];
  /** The rival is there as an image, even if it is online. */
  isImage?: boolean;
  /** A fight without an end goes to the rival, not to whoever has kept more of its hit points. */
  rivalHolds?: boolean;
  /** The loser may have left, by itself or with its connection; then it sees no result. */
  finish(winner: Player, loser: Player, hasLeft: boolean): void;
}

/**
 * Two players fight each other on a map of their own; one of them may be an image, which the other's client moves. Whoever
 * leaves has lost. `leave` is the answer to who asks for the way out, before or after the end.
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
      fallen: (_, unit) => this.lose(sides.find(({ id }) => id === unit.id)!),
      left: (_, player) => this.lose(player, true),
    });
    const { field } = this.instance;
    const [x, y] = field.map.birthPoint! as [number, number];
    const opposite = [x + DISTANCE, y];
    const [challenger, rival] = sides;
    this.instance.enter(challenger, { team: CHALLENGER, cell: [x, y] });
    if (isImage) challenger.after(() => this.addImage(rival, opposite));
    else this.instance.enter(rival, { team: RIVAL, cell: opposite });
    field.isPeaceful = true;
    this.instance.after(PEACE_MS, () => {
      field.isPeaceful = false;
    });
  }

  leave(player: Player): void {
    if (!this.instance.isOver) this.lose(player, true);
    this.game.maps.toField(player);
  }

  private addImage(rival: Player, cell: readonly number[]): void {
    const attributes = this.game.strength.of(rival);
    this.instance.addFighter(rival, { team: RIVAL, cell, attributes });
  }

  /** Who loses when time is up. */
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
    this.game.clock.after(REST_MS, () => this.sendHome());
    const winner = this.plan.sides.find((each) => each !== loser)!;
    this.plan.finish(winner, loser, hasLeft);
  }

  /** Neighbours stand on a field again within a minute. */
  private sendHome(): void {
    const { maps } = this.game;
    for (const player of this.plan.sides) {
      if (player.isBot && maps.instanceOf(player) === this.instance) maps.left(player);
    }
  }
}
