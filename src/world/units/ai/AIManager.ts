import { Core } from '#framework/core/Core';
import { singleton } from '#framework/core/singleton';
import { CollectionElementMgr } from '#world/gathering/CollectionElementMgr';
import type { GCollection } from '#world/gathering/GCollection';
import { MapManager } from '../../map/MapManager';
import { AIState } from './AIState';

/** What the hero has been sent for: a unit or a gathering point by its guid, or all monsters of a template. */
export interface Goal {
  readonly kind: 'unit' | 'gathering' | 'monsters';
  readonly id: number;
}

/** What the choices of targets share. */
export class AIManager {
  /** Nobody fights before the first map. */
  stateType: number | undefined;
  /** Comes before whomever the hero finds by itself. */
  goal: Goal | undefined;
  /** How much harm others have done to the hero, by their guids. */
  private readonly threats = new Map<number, number>();

  setStateType(type: number): void {
    this.stateType = type;
  }

  // ---- the goal

  /** A task asks for monsters of a template, or no longer. An order of the player comes first. */
  setTargetId(template: number | undefined): void {
    if (this.goal && this.goal.kind !== 'monsters') return;
    this.goal = template === undefined ? undefined : { kind: 'monsters', id: template };
  }

  /** The hero is to go to a unit or a gathering point. When it no longer has to, it goes on with its task. */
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

  // ---- threat

  setThreat(guid: number, value: number): void {
    this.threats.set(guid, (this.threats.get(guid) ?? 0) + value);
  }

  removeThreat(guid: number): void {
    this.threats.delete(guid);
  }

  /** Who has done the most harm. */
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

  /** The hero looks for its opponents anew. */
  clear(): void {
    this.clearThreatList();
    this.goal = undefined;
  }

  /** A unit has left the map. When it was the hero's opponent, the hero mostly turns to the monsters. */
  playerLeave(guid: number): void {
    this.removeThreat(guid);
    const { unitEntity } = Core;
    if (!unitEntity || unitEntity.target !== guid) return;
    unitEntity.target = undefined;
    if (!MapManager.rules.keepsOpponents) this.stateType = AIState.MONSTERS;
  }
}
