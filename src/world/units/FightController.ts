import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { getDist } from '#framework/util/geometry';
import { AIManager } from './ai/AIManager';
import { EntityController } from './control/EntityController';
import { Domain } from './Domain';
import type { GUnit } from './GUnit';

type Units = ReadonlyMap<number, GUnit>;
const noUnits: Units = new Map();

/** Number of players whose skills are shown: those nearest to the hero */
const MAX_NEIGHBOURS = 3;

/** All units on the map, by guid and by type. Units have to be removed from the map through this class. */
export class FightController {
  readonly unitDict = new Map<number, GUnit>();
  private readonly domains = new Map<number, Map<number, GUnit>>();

  addEntity(unit: GUnit, domain: number): void {
    this.unitDict.set(unit.guid, unit);
    const units = this.domains.get(domain) ?? new Map();
    this.domains.set(domain, units.set(unit.guid, unit));
  }

  /** Removes a unit from the map. If the hero was attacking it, the hero looks for another target. */
  removeEntity(guid: number): GUnit | undefined {
    const unit = this.discard(guid);
    if (unit) singleton(AIManager).playerLeave(guid);
    return unit;
  }

  /** Removes a unit that is replaced by a new one with the same guid. Units that attack it will attack the new one. */
  discard(guid: number): GUnit | undefined {
    const unit = this.unitDict.get(guid);
    if (!unit) return undefined;
    this.unitDict.delete(guid);
    for (const units of this.domains.values()) units.delete(guid);
    if (!singleton(EntityController).removeEntity(guid)) unit.recycle();
    return unit;
  }

  /** Removes all units except the hero. */
  removeAll(): void {
    for (const guid of [...this.unitDict.keys()]) {
      if (guid !== Core.hero?.id) this.removeEntity(guid);
    }
  }

  getEntity(guid: number | undefined): GUnit | undefined {
    return this.unitDict.get(guid!);
  }

  getEntityName(guid: number): string {
    return this.getEntity(guid)?.getName() ?? 'NULL';
  }

  getDomain(domain: number): Units {
    return this.domains.get(domain) ?? noUnits;
  }

  getDomainUnit(guid: number, domain: number): GUnit | undefined {
    return this.getDomain(domain).get(guid);
  }

  findBoss(): GUnit | undefined {
    return [...this.getDomain(Domain.MONSTER).values()].find(({ isBoss }) => isBoss);
  }

  /** Returns the guid of the nearest living monster of a group, seen from the hero. */
  getMoneterGuidByGroupId(groupId: number | undefined): number | undefined {
    const hero = Core.unitEntity?.unit;
    if (!hero) return undefined;
    let nearest: GUnit | undefined;
    let shortest = Number.POSITIVE_INFINITY;
    for (const monster of this.getDomain(Domain.MONSTER).values()) {
      if (monster.monsterGroupId !== groupId || monster.hp <= 0) continue;
      const distance = getDist(hero, monster);
      if (distance >= shortest) continue;
      nearest = monster;
      shortest = distance;
    }
    return nearest?.guid;
  }

  /** Returns whether a player is one of the three nearest to the hero. */
  isNeerSelf(guid: number): boolean {
    const hero = Core.unitEntity?.unit;
    if (!hero) return false;
    const distance = getDist(this.getEntity(guid)!, hero);
    let nearer = 0;
    for (const player of this.unitDict.values()) {
      if (!player.isRole || player.hasLeft || player === hero) continue;
      if (getDist(player, hero) < distance) nearer++;
    }
    return nearer < MAX_NEIGHBOURS;
  }
}
