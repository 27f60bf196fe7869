import { mediatorExec } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { FunctionOpenDB } from './FunctionOpenDB';

const NOT_ENOUGH = 1005;

/** Shows the sources of the items that a screen or one of its tabs needs. */
export function showItemWayByPanel(moduleId: number, page?: number): void {
  const row = singleton(FunctionOpenDB).getFunctionUrlByPanelID(moduleId, page);
  if (row) mediatorExec(ScreenId.ITEM_GET_WAY, false, 'showGetWayByString', true, row.getUrl);
  else showClientTips(NOT_ENOUGH);
}
