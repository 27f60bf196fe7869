import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { CollectionElementMgr } from '#world/gathering/CollectionElementMgr';
import type { GCollection } from '#world/gathering/GCollection';
import { MapManager } from '../../map/MapManager';
import { AIState } from './AIState';

/** Target that the hero has been given: a unit or a gathering point by its guid, or all monsters of a template */
export interface Goal {
  readonly kind: 'unit' | 'gathering' | 'monsters';
  readonly id: number;
}

/** Data by which the hero and its companions choose their targets */
export class AIManager {
  /** Types of units that are attacked on the current map: a value of `AIState`. Undefined before the first map. */
  stateType: number | undefined;
  /**
   * Target that the player or a task has given the hero. It takes precedence over targets that the hero finds by
   * itself.
   */
  goal: Goal | undefined;
  /** Damage that each attacker has dealt to the hero, by the attacker's guid */
  private readonly threats = new Map<number, number>();

  setStateType(type: number): void {
    this.stateType = type;
  }

  // ---- the hero's goal

  /**
   * Sets the monsters that the hero's task requires; undefined if there is no such task. A target chosen by the player
   * takes precedence.
   */
  setTargetId(template: number | undefined): void {
    if (this.goal && this.goal.kind !== 'monsters') return;
    this.goal = template === undefined ? undefined : { kind: 'monsters', id: template };
  }

  /** Sends the hero to a unit or a gathering point. With undefined, the hero returns to its task. */
  sendHeroTo(guid: number | undefined): void {
    if (guid !== undefined) {
      const isPoint = singleton(CollectionElementMgr).getElement(guid) !== undefined;
      this.goal = { kind: isPoint ? 'gathering' : 'unit', id: guid };
    } else if (this.goal?.kind !== 'monsters') this.goal = undefined;
  }

  getGatheringPoint(): GCollection | undefined {
    const { goal } = this;
    return goal?.kind === 'gathering'
      ? singleton(CollectionElementMgr).getElement(goal.id)
      : undefined;
  }

  // ---- damage that others have dealt to the hero

  setThreat(guid: number, value: number): void {
    this.threats.set(guid, (this.threats.get(guid) ?? 0) + value);
  }

  removeThreat(guid: number): void {
    this.threats.delete(guid);
  }

  /** Returns the guid of the unit that has dealt the most damage to the hero. */
  getHightestThreatGuid(): number | undefined {
    let worst: number | undefined;
    let highest = 0;
    for (const [guid, value] of this.threats) {
      if (value <= highest) continue;
      worst = guid;
      highest = value;
    }
    return worst;
  }

  clearThreatList(): void {
    this.threats.clear();
  }

  /** Forgets the goal and all attackers, so that the hero looks for new targets. */
  clear(): void {
    this.clearThreatList();
    this.goal = undefined;
  }

  /** Handles that a unit has left the map. If it was the hero's target, the hero turns to monsters on most maps. */
  playerLeave(guid: number): void {
    this.removeThreat(guid);
    const { unitEntity } = Core;
    if (!unitEntity || unitEntity.target !== guid) return;
    unitEntity.target = undefined;
    if (!MapManager.rules.keepsOpponents) this.stateType = AIState.MONSTERS;
  }
}
