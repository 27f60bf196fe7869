import { Panel } from '#framework/modules/Panel';
import { showClientTips } from '#framework/tips/SystemTips';
import { MapType } from '#tables/map/MapType';

/** Whether the hero is in a field, from where dungeons may be entered. */
export function checkMapType(tip = false): boolean {
  const isField = Panel.stateType === MapType.FIELD;
  if (!isField && tip) showClientTips('当前场景不可以进入副本');
  return isField;
}
