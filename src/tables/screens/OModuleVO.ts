import type { FunctionOpenCfg } from './FunctionOpenCfg';

/** A part of a screen that unlocks separately, such as a button or a tab. */
export interface OModuleChildren {
  /** Id of the row in `FunctionOpen` with the condition that unlocks the part. */
  id: number;
  mediator: number;
  /** Key under which the screen registers the part. */
  module: string;
  /** Appearance of the part while it is locked. */
  type: number;
  /** Whether the part also waits until its screen has something to show in it. */
  hotLoading: boolean;
}

/** Parts of a screen that unlock separately, in the order of the table. */
export class OModuleVO {
  readonly childrens: OModuleChildren[] = [];

  constructor(readonly mediator: number) {}

  addChild({ id, functionId, close, hotLoading }: FunctionOpenCfg): void {
    const [mediator, key] = functionId;
    this.childrens.push({ id, mediator, module: String(key), type: close, hotLoading });
  }

  /**
   * Returns the table rows that say when a part of the screen is unlocked. If there are several, the first one applies.
   */
  getChildren(key: string): OModuleChildren[] {
    return this.childrens.filter(({ module }) => module === key);
  }
}
