/** What choices of targets share: which units count on the present map, and who has left it. */
export class AIManager {
  /** Whom to go for; by the type of the map. */
  stateType: number | undefined;

  setStateType(type: number): void {
    this.stateType = type;
  }

  /** A unit has left the map. */
  playerLeave(_guid: number): void {}

  /** The choices of a unit that has left the map end. */
  disposeAI(_guid: number): void {}
}
