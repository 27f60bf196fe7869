import type { Battlefield } from './Battlefield';
import { Brain } from './Brain';
import { HERO_SPEED, type Hero } from './Hero';
import { changeSide } from './pursuit';

/** Time between two changes of position: `least`, plus a random part of `more`. */
const STAY_MS = { least: 2000, more: 2500 };

/** Controls a bot that attacks from another side every few seconds. */
export class Skirmisher extends Brain {
  private nextChangeAt = 0;

  override act(field: Battlefield, hero: Hero): void {
    const { now, realm } = field;
    const isFree = !hero.isStunned(now) && !hero.isStriking(now) && !hero.place.isWalking(now);
    if (!this.enemy || !isFree || now < this.nextChangeAt) {
      super.act(field, hero);
      return;
    }
    // The first change comes only after some attacks.
    if (this.nextChangeAt > 0) changeSide(field, hero, this.enemy, HERO_SPEED);
    this.nextChangeAt = now + STAY_MS.least + STAY_MS.more * realm.random();
  }
}
