import type { EntryDTO5, EntryDTO6 } from '#framework/net/messages.generated';
import { Hero } from '#server/fight/Hero';
import { Monster } from '#server/fight/Monster';
import { Skirmisher } from '#server/fight/Skirmisher';
import type { Unit } from '#server/fight/Unit';
import type { Game } from '#server/Game';
import { SECOND } from '#server/rules/Clock';
import { NO_CAMP, teamOfCamp } from '#server/rules/camps';
import type { Instance } from '#server/rules/Instance';
import { nearestInLevel } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { refuse } from '#server/rules/refuse';
import { Currency } from '#tables/items/Currency';

/** Error code for which the client shows no message, because it repeats the request every second. */
const NOT_YET = 0;
const MOST_RANKS = 20;
const NEIGHBOURS_RISE_MS = 10_000;
/** Time for which bots stay after the boss has died. */
const BOTS_STAY_MS = 10_000;

/** Factor by which a player's damage must exceed that of the boss's owner to become the next owner */
const OVERTAKING = 1.05;

interface SharedPlan {
  map: number;
  /** Boss and its hit points, if the map's own table contains none. */
  boss?: { id: number; hp: number };
  /** Seconds until a dead hero revives, and the increase with each death. */
  seconds: number;
  moreSeconds?: number;
  /** Price of reviving at once. */
  cost: number;
  won(slayer: Player | undefined): void;
  /** Called when a player has died and has to wait. */
  died?(player: Player): void;
  harmBonus?(hero: Hero): number;
  /** Called when another player has become the owner of the boss, who may get an additional reward. */
  passedOn?(owner: Player): void;
}

/** A boss that many heroes fight together. It keeps its damage while nobody is there. */
export class SharedFight {
  readonly instance: Instance;
  readonly damages = new Map<Player, number>();
  owner: Player | undefined;
  /** Real players who have joined and not left by themselves. A lost connection doesn't remove them. */
  private readonly participants = new Set<Player>();
  private readonly deaths = new Map<Player, { count: number; revivesAt: number }>();
  /** Bots that are about to join. */
  private readonly called = new Set<Player>();

  constructor(
    private readonly game: Game,
    private readonly plan: SharedPlan,
  ) {
    this.instance = game.maps.open(plan.map, {
      lasts: true,
      harmBonus: plan.harmBonus,
      left: (_, player) => this.owner === player && this.passOn(),
      // Only counts attacks by heroes, without pets, as clients do for their own display.
      harmed: (instance, attacker, target, value) => {
        if (attacker instanceof Hero && target instanceof Monster) {
          this.count(instance.playerOf(attacker), value);
        }
      },
      died: (instance, unit, slayer) => {
        if (unit instanceof Hero) this.hasDied(instance.playerOf(unit), unit);
        else this.win(slayer);
      },
    });
    const { boss } = plan;
    if (boss) this.instance.addMonsters(boss.id, { hp: boss.hp });
    else this.instance.populate();
  }

  // ---- players who join and leave

  enter(player: Player): void {
    if (!player.isBot) this.participants.add(player);
    this.deaths.delete(player);
    const brain = player.isBot ? new Skirmisher() : undefined;
    this.instance.enter(player, { team: teamOfCamp(player), brain });
  }

  /** Lets bots with a level close to the given one join one after the other, within the given milliseconds. */
  call(count: number, level: number, within: number, camp?: string): void {
    const free = this.game.players.bots
      .filter((each) => this.game.maps.isOnField(each))
      .filter((each) => !this.called.has(each))
      .filter(({ role }) => (camp ? role.camp === camp : role.camp !== NO_CAMP))
      .sort(nearestInLevel(level));
    free.slice(0, count).forEach((neighbour, index) => {
      this.called.add(neighbour);
      this.instance.after(((index + 1) * within) / count, () => {
        const isFree = this.game.maps.isOnField(neighbour);
        if (this.called.delete(neighbour) && isFree) this.enter(neighbour);
      });
    });
  }

  /** Excludes a player who leaves early from the reward. */
  giveUp(player: Player): void {
    this.participants.delete(player);
  }

  /** Players who share the victory: those present, and those who lost their connection during the fight. */
  get winners(): Player[] {
    return [...this.participants].filter(
      (player) => this.isThere(player) || this.damages.has(player),
    );
  }

  isThere(player: Player): boolean {
    return this.instance.heroOf(player) !== undefined;
  }

  /** Removes a player. When no real player is left, the bots leave, too. */
  hasLeft(player: Player): void {
    this.deaths.delete(player);
    const isLast = this.instance.players.every((each) => each === player);
    if (isLast) this.owner = undefined;
    else if (this.owner === player) this.passOn();
    if (isLast) this.sendHome();
  }

  sendHome(): void {
    this.called.clear();
    for (const player of this.neighbours) this.game.maps.left(player);
    if (this.instance.isOver) this.instance.close();
  }

  private get neighbours(): Player[] {
    const heroes = this.instance.field.find(Hero).filter(({ hasClient }) => !hasClient);
    return heroes.map((hero) => this.instance.playerOf(hero));
  }

  // ---- damage to the boss

  /** Counts a player's damage. A living hero who has clearly overtaken the owner of the boss becomes the new owner. */
  private count(player: Player, damage: number): void {
    const total = (this.damages.get(player) ?? 0) + damage;
    this.damages.set(player, total);
    if (player === this.owner || !this.instance.heroOf(player)?.isAlive) return;
    const best = this.owner ? this.damages.get(this.owner)! : 0;
    if (total > OVERTAKING * best) this.setOwner(player);
  }

  private setOwner(player: Player): void {
    this.owner = player;
    this.plan.passedOn?.(player);
  }

  /** Makes the strongest player who is still present the owner of the boss. */
  private passOn(): void {
    const stands = (player: Player) => this.instance.heroOf(player)?.isAlive;
    const next = this.ranks.find((player) => player !== this.owner && stands(player));
    this.owner = undefined;
    if (next) this.setOwner(next);
  }

  /** All players who have damaged the boss, ordered by damage. */
  get ranks(): Player[] {
    return [...this.damages].sort(([, one], [, other]) => other - one).map(([player]) => player);
  }

  describe(): { playerList: EntryDTO5[]; damageList: EntryDTO6[] } {
    const playerList = this.ranks.slice(0, MOST_RANKS).map((player) => ({
      value: player.id,
      value2: player.role.name,
      value3: this.damages.get(player)!,
    }));
    return { playerList, damageList: this.camps.map(([key, value]) => ({ key, value })) };
  }

  /** Camps with their damage, the highest first. */
  get camps(): [camp: string, damage: number][] {
    const camps = new Map<string, number>();
    for (const [{ role }, damage] of this.damages) {
      camps.set(role.camp, (camps.get(role.camp) ?? 0) + damage);
    }
    return [...camps].sort(([, one], [, other]) => other - one);
  }

  // ---- death and revival of heroes

  private hasDied(player: Player, hero: Hero): void {
    if (this.owner === player) this.passOn();
    if (!hero.hasClient) {
      this.instance.after(NEIGHBOURS_RISE_MS, () => this.instance.revive(hero));
      return;
    }
    const { seconds, moreSeconds = 0 } = this.plan;
    const count = this.deaths.get(player)?.count ?? 0;
    const revivesAt = this.game.clock.now + SECOND * (seconds + count * moreSeconds);
    this.deaths.set(player, { count: count + 1, revivesAt });
    this.plan.died?.(player);
  }

  revive(player: Player, isPaid: boolean): void {
    const hero = this.instance.heroOf(player);
    if (!hero || hero.isAlive || this.instance.isOver) refuse(NOT_YET);
    if (isPaid) this.game.goods.take(player, [[Currency.DIAMOND, this.plan.cost]]);
    else if (this.game.clock.now < (this.deaths.get(player)?.revivesAt ?? 0)) refuse(NOT_YET);
    this.instance.revive(hero);
  }

  /** Ends the fight with a victory. Without a killer, the boss was killed by bots. */
  win(slayer?: Unit): void {
    const driver = slayer?.driver;
    this.instance.end();
    this.plan.won(driver && this.instance.playerOf(driver));
    this.game.clock.after(BOTS_STAY_MS, () => this.sendHome());
  }
}
