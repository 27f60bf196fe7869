import { Core } from '#framework/core/Core';
import { MapManager, MapType } from '../../map/MapManager';
import { AIState } from './AIState';

/** What the choices of targets share. */
export class AIManager {
  /** Nobody fights before the first map. */
  stateType: number | undefined;
  /** Whom the hero goes for first: a unit, a gathering point, or all monsters of a template, which a task asks for. */
  targetId: number | undefined;
  /** How much harm others have done to the hero, by their guids. */
  private readonly threats = new Map<number, number>();

  setStateType(type: number): void {
    this.stateType = type;
  }

  setTargetId(id: number | undefined): void {
    this.targetId = id;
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
    this.targetId = undefined;
  }

  /** A unit has left the map. When it was the hero's opponent, the hero turns to the monsters. */
  playerLeave(guid: number): void {
    this.removeThreat(guid);
    if (guid !== this.targetId) return;
    this.targetId = undefined;
    if (Core.unitEntity) Core.unitEntity.target = undefined;
    if (MapManager.mapType !== MapType.DEFENSE) this.stateType = AIState.MONSTERS;
  }
}
