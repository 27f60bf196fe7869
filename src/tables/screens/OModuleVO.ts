import type { FunctionOpenCfg } from './FunctionOpenCfg';

/** A part of a screen that unlocks by itself: a button, a tab. */
export interface OModuleChildren {
  /** The row that says when. */
  id: number;
  mediator: number;
  /** The key under which the screen registers the part. */
  module: string;
  /** How the part looks until then. */
  type: number;
  /** It also waits until its screen has something to show in it. */
  hotLoading: boolean;
}

/** What unlocks in a screen, in the order of the table. */
export class OModuleVO {
  readonly childrens: OModuleChildren[] = [];

  constructor(readonly mediator: number) {}

  addChild({ id, functionId, close, hotLoading }: FunctionOpenCfg): void {
    const [mediator, key] = functionId;
    this.childrens.push({ id, mediator, module: String(key), type: close, hotLoading });
  }

  /** The first of several counts. */
  getChildren(key: string): OModuleChildren[] {
    return this.childrens.filter(({ module }) => module === key);
  }
}
