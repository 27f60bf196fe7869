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
/** How hard a robot strikes, by the measure of the leader. */
const HELP = 0.5;

interface PartyPlan extends Pick<InstancePlan, 'cleared' | 'fallen' | 'left'> {
  map: number;
  /** In seconds. */
  mapTime: number;
  /** How long somebody who has fallen lies there, and what it costs to get up at once. */
  revivecd: number;
  cost: number;
  timeOut(): void;
}

/** A party in its dungeon. The persons play their own heroes, and the first of them the robots, too. */
export class PartyFight {
  readonly instance: Instance;
  private readonly damages = new Map<number, number>();
  /** When whoever has fallen gets up for nothing. */
  private readonly risesAt = new Map<number, number>();

  constructor(
    private readonly game: Game,
    private readonly plan: PartyPlan,
  ) {
    const { map, mapTime, revivecd, cleared, fallen, left, timeOut } = plan;
    this.instance = game.maps.open(map, {
      isParty: true,
      timeLimit: SECOND * mapTime,
      timeOut,
      cleared,
      left,
      harmed: (_, attacker, target, value) => this.count(attacker, target, value),
      fallen: (instance, unit, slayer) => {
        if (unit instanceof Hero) this.risesAt.set(unit.id, game.clock.now + SECOND * revivecd);
        fallen?.(instance, unit, slayer);
      },
    });
  }

  /** The leader comes first: from then on its client is the one that plays the robots. */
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

  /** Robots hold out as well as they can, but the leader's own strength decides the fight. */
  private helperOf(leader: Player, robot: Player): Attributes {
    const { strength } = this.game;
    return { ...strength.of(robot), atk: HELP * strength.of(leader).atk };
  }

  private count(attacker: Unit, target: Unit, value: number): void {
    if (!(target instanceof Monster) || attacker instanceof Monster) return;
    const id = attacker instanceof Fighter ? attacker.id : attacker.driver?.id;
    if (id) this.damages.set(id, (this.damages.get(id) ?? 0) + value);
  }

  describeDamages(): { playerList: EntryDTO9[] } {
    return { playerList: [...this.damages].map(([value, key]) => ({ key, value })) };
  }

  /** Who has done most. */
  get best(): number | undefined {
    const [first] = [...this.damages].sort(([, one], [, other]) => other - one);
    return first?.[0];
  }

  /** Everybody gets up by itself. Robots, which cost nothing, are up to the leader. */
  revive(player: Player, guid: number, isPaid: boolean): void {
    const { instance, game } = this;
    const unit = instance.field.units.get(guid);
    const isOwn = guid === player.id;
    const isRobot = unit instanceof Fighter && unit.driver.id === player.id;
    if (!unit || unit.isAlive || instance.isOver || !(isOwn || isRobot)) refuse(NOT_YET);
    if (isOwn && isPaid) game.goods.take(player, [[Currency.DIAMOND, this.plan.cost]]);
    else if (isOwn && game.clock.now < (this.risesAt.get(guid) ?? 0)) refuse(NOT_YET);
    instance.revive(unit);
  }
}
