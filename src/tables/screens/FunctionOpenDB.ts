import { BaseDB } from '../BaseDB';
import type { Table } from '../DD';
import { groupBy, indexBy, indexGroups } from '../grouping';
import type { FunctionUrlCfg } from './FunctionUrlCfg';
import { OModuleVO } from './OModuleVO';

/** Index of the conditions that unlock screens, tabs and buttons, and of the sources of items that screens need. */
export class FunctionOpenDB extends BaseDB {
  readonly taskObj = this.table('FunctionOpen');
  readonly functionCfgList = this.rows('FunctionOpen');
  /** Unlock conditions by the kind of condition. */
  readonly functionCfgMap = groupBy(this.functionCfgList, ({ limit }) => limit);
  /** Unlock conditions by the screen that they unlock. */
  readonly mediatorFunctionCfg = indexBy(
    this.functionCfgList.filter(({ panelId }) => panelId.length === 1),
    ({ panelId }) => panelId[0]!,
  );
  /** Unlock conditions by the screen and tab that they unlock. */
  readonly mediatorFunctionPageCfg = indexGroups(
    this.functionCfgList.filter(({ panelId }) => panelId.length === 2),
    ({ panelId }) => panelId[0]!,
    ({ panelId }) => panelId[1]!,
  );
  /** Buttons, tabs and other parts that unlock later than their screen, by screen */
  readonly openobj: Table<OModuleVO> = Object.create(null);
  private readonly _urlDic = indexBy(
    this.rows('FunctionUrl'),
    ({ functionId: [screen, tab = 0] }) => `${screen}_${tab}`,
  );

  override init(): void {
    for (const row of this.functionCfgList) {
      const [screen, key] = row.functionId;
      const parts = (this.openobj[screen] ??= new OModuleVO(screen));
      if (key !== undefined) parts.addChild(row);
    }
  }

  getFunctionUrlByPanelID(screen: number, tab = 0): FunctionUrlCfg | undefined {
    return this._urlDic[`${screen}_${tab}`];
  }
}
