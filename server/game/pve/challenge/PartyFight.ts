import type { EntryDTO9 } from '#framework/net/messages.generated';
import { Fighter } from '#server/fight/Fighter';
import { Hero } from '#server/fight/Hero';
import { Monster } from '#server/fight/Monster';
import type { Unit } from '#server/fight/Unit';
import type { Game } from '#server/Game';
import { SECOND } from '#server/rules/Clock';
import type { Attributes } from '#server/rules/HeroStrength';
import type { Instance, InstancePlan } from '#server/rules/Instance';
import type { Player } from '#server/rules/Player';
import { refuse } from '#server/rules/refuse';
import { Currency } from '#tables/items/Currency';

const NOT_YET = 0;
/** Damage of a robot, as a share of the leader's. */
const ROBOT_DAMAGE = 0.5;

interface PartyPlan extends Pick<InstancePlan, 'cleared' | 'died' | 'left'> {
  map: number;
  /** Duration of the fight in seconds. */
  mapTime: number;
  /** Seconds until a dead hero revives, and the price of reviving at once. */
  revivecd: number;
  cost: number;
  timeOut(): void;
}

/**
 * The fight of a party in its dungeon. Players control their own heroes. The first player's client also controls the
 * robots.
 */
export class PartyFight {
  readonly instance: Instance;
  private readonly damages = new Map<number, number>();
  /** Time when each dead hero can revive for free. */
  private readonly revivesAt = new Map<number, number>();

  constructor(
    private readonly game: Game,
    private readonly plan: PartyPlan,
  ) {
    const { map, mapTime, revivecd, cleared, died, left, timeOut } = plan;
    this.instance = game.maps.open(map, {
      isParty: true,
      timeLimit: SECOND * mapTime,
      timeOut,
      cleared,
      left,
      harmed: (_, attacker, target, value) => this.count(attacker, target, value),
      died: (instance, unit, slayer) => {
        if (unit instanceof Hero) this.revivesAt.set(unit.id, game.clock.now + SECOND * revivecd);
        died?.(instance, unit, slayer);
      },
    });
  }

  /** Adds all members. The leader enters first, because its client controls the robots. */
  enter(
    members: readonly Player[],
    place = this.instance.field.map.birthPoint!,
    sideBySide = [0, -2, 2],
  ): void {
    const [x, y] = place as [number, number];
    const [leader] = members;
    members.forEach((member, index) => {
      const cell = [x + sideBySide[index]!, y];
      if (member.session) this.instance.enter(member, { cell });
      else this.instance.addFighter(member, { cell, attributes: this.helperOf(leader!, member) });
    });
  }

  /** Returns the attributes of a robot. It has its own hit points, but its attack depends on the leader's. */
  private helperOf(leader: Player, robot: Player): Attributes {
    const { strength } = this.game;
    return { ...strength.of(robot), atk: ROBOT_DAMAGE * strength.of(leader).atk };
  }

  private count(attacker: Unit, target: Unit, value: number): void {
    if (!(target instanceof Monster) || attacker instanceof Monster) return;
    const id = attacker instanceof Fighter ? attacker.id : attacker.driver?.id;
    if (id) this.damages.set(id, (this.damages.get(id) ?? 0) + value);
  }

  describeDamages(): { playerList: EntryDTO9[] } {
    return { playerList: [...this.damages].map(([value, key]) => ({ key, value })) };
  }

  /** Id of the member with the most damage. */
  get best(): number | undefined {
    const [first] = [...this.damages].sort(([, one], [, other]) => other - one);
    return first?.[0];
  }

  /** Revives a hero for its player, or a robot for the leader. Robots revive for free. */
  revive(player: Player, guid: number, isPaid: boolean): void {
    const { instance, game } = this;
    const unit = instance.field.units.get(guid);
    const isOwn = guid === player.id;
    const isRobot = unit instanceof Fighter && unit.driver.id === player.id;
    if (!unit || unit.isAlive || instance.isOver || !(isOwn || isRobot)) refuse(NOT_YET);
    if (isOwn && isPaid) game.goods.take(player, [[Currency.DIAMOND, this.plan.cost]]);
    else if (isOwn && game.clock.now < (this.revivesAt.get(guid) ?? 0)) refuse(NOT_YET);
    instance.revive(unit);
  }
}
