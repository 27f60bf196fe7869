import { Panel } from '#framework/modules/Panel';
import { showClientTips } from '#framework/tips/SystemTips';
import { MapType } from '#tables/map/MapType';

/**
 * Returns whether the hero is on a field, from where it may enter dungeons. With `tip`, the player is told if it is
 * not.
 */
export function checkMapType(tip = false): boolean {
  const isField = Panel.stateType === MapType.FIELD;
  if (!isField && tip) showClientTips('当前场景不可以进入副本');
  return isField;
}
