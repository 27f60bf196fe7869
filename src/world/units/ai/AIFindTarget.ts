import { singleton } from '#framework/core/singleton';
import { getDist } from '#framework/util/geometry';
import { Domain } from '../Domain';
import { FightController } from '../FightController';
import type { GUnit } from '../GUnit';

/** Chooses whom a unit goes for: the nearest living monster. */
export class AIFindTarget {
  start(unit: GUnit): GUnit | undefined {
    let nearest: GUnit | undefined;
    let shortest = Number.POSITIVE_INFINITY;
    for (const monster of singleton(FightController).getDomain(Domain.MONSTER).values()) {
      const distance = getDist(unit, monster);
      if (monster.hp <= 0 || distance >= shortest) continue;
      nearest = monster;
      shortest = distance;
    }
    return nearest;
  }
}
