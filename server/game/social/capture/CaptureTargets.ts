import type { CaptureTargetDTO, RuneCaptureEnter_C2S_Msg } from '#framework/net/messages.generated';
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { refuse } from '#server/rules/refuse';
import { LONGEST_NAME } from '#tables/role/longestName';
import { createOpponent } from '../createOpponent';

const NOT_SHOWN = 4602;
const PERSONS = 2;
/** Levels of the robots, as shares of the player's level. */
const robotLevels = [0.95, 0.85, 0.75] as const;
/** Ids of robots start here. Ids of players are far larger, and those of opponents in the arena smaller. */
const FIRST_ROBOT = 600_000_000;
/** Number of bots with the closest strength from which opponents are drawn. */
const NEAREST = 6;

export interface Target {
  readonly player: Player;
  /**
   * Whether the opponent was generated for this list. The client makes up the names of such opponents, and sends them
   * with the attack.
   */
  readonly isRobot: boolean;
}

interface Hunt {
  fragment: string;
  targets: readonly Target[];
}

/** Opponents whom each player can attack to capture a rune fragment. */
export class CaptureTargets {
  private readonly hunts = new Map<Player, Hunt>();
  private lastRobot = FIRST_ROBOT;

  constructor(
    private readonly game: Game,
    /** Returns whether a player has the fragment and nothing protects it. */
    private readonly canLose: (player: Player, fragment: string) => boolean,
  ) {}

  /** Chooses five opponents: two players or bots, and three robots. */
  choose(player: Player, fragment: string): CaptureTargetDTO[] {
    const targets = [
      ...this.personsFor(player, fragment).map((each) => ({ player: each, isRobot: false })),
      ...robotLevels.map((share) => ({ player: this.makeRobot(player, share), isRobot: true })),
    ];
    this.hunts.set(player, { fragment, targets });
    return targets.map(({ player: target, isRobot }) => {
      const { id: roleId, name, level, gender } = target.role;
      return { roleId, name, level, gender, isRobot, zhanli: this.game.strength.powerOf(target) };
    });
  }

  /**
   * Returns the opponent named in a request. Refuses if the opponent was not offered for the fragment, or no longer has
   * the fragment.
   */
  require(player: Player, { guid, templateId, name, sex }: RuneCaptureEnter_C2S_Msg): Target {
    const hunt = this.hunts.get(player);
    const target = hunt?.targets.find((each) => each.player.id === guid);
    if (!target || hunt!.fragment !== templateId) refuse(NOT_SHOWN);
    const { role, isBot } = target.player;
    if (!isBot && !this.canLose(target.player, templateId)) refuse(NOT_SHOWN);
    if (target.isRobot) {
      role.name = name.slice(0, LONGEST_NAME);
      role.gender = Number(sex === 1);
    }
    return target;
  }

  forget(player: Player): void {
    this.hunts.delete(player);
  }

  private personsFor(player: Player, fragment: string): Player[] {
    const { players, strength } = this.game;
    const holders = players.persons.filter(
      (each) => each !== player && this.canLose(each, fragment),
    );
    const neighbours = players.bots.sort(strength.nearestTo(player)).slice(0, NEAREST);
    return [...this.shuffle(holders), ...this.shuffle(neighbours)].slice(0, PERSONS);
  }

  private shuffle(all: readonly Player[]): Player[] {
    return all
      .map((player) => ({ player, place: this.game.random() }))
      .sort((one, other) => one.place - other.place)
      .map(({ player }) => player);
  }

  private makeRobot({ role }: Player, share: number): Player {
    const id = ++this.lastRobot;
    const level = Math.max(1, Math.round(share * role.level));
    return createOpponent(this.game, { id, name: '', gender: id % 2, level, choice: id });
  }
}
