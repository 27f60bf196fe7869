import type { CollectionDTO } from '#framework/net/messages.generated';
import { grid2Map } from '#world/map/cells';
import type { Battlefield } from './Battlefield';
import { Brain } from './Brain';
import { isBeside } from './gathering';
import { HERO_SPEED, Hero } from './Hero';
import { Monster } from './Monster';
import { approach } from './pursuit';
import type { Unit } from './Unit';

const GATHERING_MS = 5000;
/** Distance in pixels from which a hero can gather. */
const REACH = 60;
/** Time after which a bot chooses something else to do. */
const CHOICE_MS = 40_000;
/** Chances that a bot gathers next or attacks the boss. Otherwise it looks for an enemy hero. */
const Chance = { GATHER: 0.45, BOSS: 0.35 } as const;

/** Controls a bot in the camps' war: it alternates between gathering and fighting, and defends itself when attacked. */
export class Warrior extends Brain {
  private point: CollectionDTO | undefined;
  /** Time at which gathering will be finished, or 0 while the hero is on its way. */
  private doneAt = 0;
  private nextChoiceAt = 0;

  override act(field: Battlefield, hero: Hero): void {
    if (field.now >= this.nextChoiceAt) this.choose(field, hero);
    if (this.point && !field.gatheringPoints.has(this.point.guid)) this.choose(field, hero);
    if (this.point) this.gather(field, hero, this.point);
    else super.act(field, hero);
  }

  override struckBy(attacker: Unit): void {
    const isBusy = this.enemy instanceof Hero && this.enemy.isAlive;
    if (isBusy || !(attacker instanceof Hero)) return;
    this.enemy = attacker;
    this.point = undefined;
  }

  private choose(field: Battlefield, hero: Hero): void {
    const { now, realm } = field;
    this.nextChoiceAt = now + CHOICE_MS;
    this.doneAt = 0;
    const wish = realm.random();
    this.point = wish < Chance.GATHER ? anyPoint(field) : undefined;
    const kind = wish < Chance.GATHER + Chance.BOSS ? Monster : Hero;
    this.enemy = this.point ? undefined : field.findNearestEnemy(hero, kind);
  }

  /** Returns the nearest enemy of any kind. Called when the current enemy is dead, and when `choose` has found none. */
  protected override findEnemy(field: Battlefield, hero: Hero): Unit | undefined {
    return field.findNearestEnemy(hero);
  }

  private gather(field: Battlefield, hero: Hero, point: CollectionDTO): void {
    const { now } = field;
    if (hero.isStunned(now) || hero.place.isWalking(now)) return;
    const goal = placeBeside(point, hero);
    const { x, y } = hero.place.at(now);
    if (Math.hypot(goal.x - x, goal.y - y) > REACH) {
      this.doneAt = 0;
      approach(field, hero, goal, HERO_SPEED);
    } else if (!this.doneAt) this.doneAt = now + GATHERING_MS;
    else if (now >= this.doneAt && !isLeftToPlayer(field, point)) {
      field.gather(hero, point.guid);
      this.nextChoiceAt = now;
    }
  }
}

/**
 * Returns whether a player's hero is already gathering at a point. Bots leave it alone, because they would always be
 * faster than a player with a slow connection.
 */
const isLeftToPlayer = (field: Battlefield, point: CollectionDTO): boolean =>
  field.find(Hero).some((hero) => hero.hasClient && hero.isAlive && isBeside(hero, point));

function anyPoint({ gatheringPoints, realm }: Battlefield): CollectionDTO | undefined {
  const points = [...gatheringPoints.values()];
  return points[Math.floor(points.length * realm.random())];
}

/** Returns a place beside the gathering point. Half of the bots stand on its left side, the others on its right. */
function placeBeside({ x, y }: CollectionDTO, { id }: Hero) {
  const place = grid2Map({ x, y });
  place.x += ((id / 1000) % 2 ? 1 : -1) * REACH;
  return place;
}
