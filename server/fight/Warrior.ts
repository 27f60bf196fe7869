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
/** How near one has to be, in pixels. */
const REACH = 60;
/** So long somebody keeps to what it has chosen. */
const PATIENCE_MS = 40_000;
/** How likely somebody gathers next, or goes for the boss; else it looks for an enemy. */
const Wish = { GATHER: 0.45, BOSS: 0.35 } as const;

/** Plays a hero in a war: now it gathers, now it fights, and whoever strikes it is struck back. */
export class Warrior extends Brain {
  private point: CollectionDTO | undefined;
  /** When it has gathered; 0 while it is on its way. */
  private doneAt = 0;
  private choosesAt = 0;

  override act(field: Battlefield, hero: Hero): void {
    if (field.now >= this.choosesAt) this.choose(field, hero);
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
    this.choosesAt = now + PATIENCE_MS;
    this.doneAt = 0;
    const wish = realm.random();
    this.point = wish < Wish.GATHER ? anyPoint(field) : undefined;
    const kind = wish < Wish.GATHER + Wish.BOSS ? Monster : Hero;
    this.enemy = this.point ? undefined : field.findNearestEnemy(hero, kind);
  }

  /** Whoever has slain its enemy, or finds none of the kind, takes the next best. */
  protected override findEnemy(field: Battlefield, hero: Hero): Unit | undefined {
    return field.findNearestEnemy(hero);
  }

  private gather(field: Battlefield, hero: Hero, point: CollectionDTO): void {
    const { now } = field;
    if (hero.isStunned(now) || hero.place.isWalking(now)) return;
    const goal = besides(point, hero);
    const { x, y } = hero.place.at(now);
    if (Math.hypot(goal.x - x, goal.y - y) > REACH) {
      this.doneAt = 0;
      approach(field, hero, goal, HERO_SPEED);
    } else if (!this.doneAt) this.doneAt = now + GATHERING_MS;
    else if (now >= this.doneAt && !isLeftToPlayer(field, point)) {
      field.gather(hero, point.guid);
      this.choosesAt = now;
    }
  }
}

/** Whether a player gathers at the point. On a slow connection, bots would always be faster. */
const isLeftToPlayer = (field: Battlefield, point: CollectionDTO): boolean =>
  field.find(Hero).some((hero) => hero.hasClient && hero.isAlive && isBeside(hero, point));

function anyPoint({ gatheringPoints, realm }: Battlefield): CollectionDTO | undefined {
  const points = [...gatheringPoints.values()];
  return points[Math.floor(points.length * realm.random())];
}

/** Several may want the same. */
function besides({ x, y }: CollectionDTO, { id }: Hero) {
  const place = grid2Map({ x, y });
  place.x += ((id / 1000) % 2 ? 1 : -1) * REACH;
  return place;
}
