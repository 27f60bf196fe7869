import { mediatorExec } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import { FunctionOpenDB } from './FunctionOpenDB';

const GET_WAY = 348;
const NOT_ENOUGH = 1005;

/** Shows where the things are to be had that a screen, or a page of it, needs. */
export function showItemWayByPanel(moduleId: number, page?: number): void {
  const row = singleton(FunctionOpenDB).getFunctionUrlByPanelID(moduleId, page);
  if (row) mediatorExec(GET_WAY, false, 'showGetWayByString', true, row.getUrl);
  else showClientTips(NOT_ENOUGH);
}
