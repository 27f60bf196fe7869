import type { DisplayObject } from '#engine/display/DisplayObject';
import { LayerId } from '../layers/LayerId';
import { layerTree } from '../layers/LayerTree';
import { CodeUtil } from './CodeUtil';
import { ErrorTips } from './ErrorTips';
import { FieldTip } from './FieldTip';

let tips: ErrorTips | undefined;
let fieldTip: FieldTip | undefined;

/**
 * Creates the displays of short messages. Called at the start when the package "errortips" has loaded. Earlier messages
 * are lost.
 */
export function initSystemTips(): void {
  tips = new ErrorTips(layerTree.getLayer(LayerId.TOP)!);
  fieldTip = new FieldTip(layerTree.getLayer(LayerId.MAIN_SCREEN)!);
}

/** Shows a message of the client: a result code or a text, with values for its placeholders. */
export function showClientTips(key: number | string, ...values: unknown[]): void {
  const text = CodeUtil.getMsg(key, ...values);
  if (text) tips?.show(text);
}

/** Shows a message about events on the map. Players who have a screen open don't see it. */
export function showFieldTips(key: number | string): void {
  fieldTip?.show(CodeUtil.getMsg(key));
}

/** Shows the reason why the server has refused a request. */
export function showServerTips(code: number | string, ...values: unknown[]): void {
  tips?.show(CodeUtil.getMsg(code, ...values));
}

/** Shows which items or values the hero has received. The next message of another kind replaces this one. */
export function showGainTips(text: string): void {
  tips?.show(text, 'item');
}

/** Returns whether a message is visible. */
export const areTipsShown = (): boolean => tips?.isEmpty === false;

/** Returns whether a short message covers the display object. */
export const isUnderTips = (display: DisplayObject): boolean => tips?.covers(display) ?? false;

/**
 * Delays messages about received items while something is shown that they must not cover. Each caller passes an object
 * of its own as `holder`, because there may be several.
 */
export function holdGainTips(holder: object, hold: boolean): void {
  tips?.holdItemTips(holder, hold);
}

/** Removes the messages about received items. Called by screens that show these items themselves. */
export function removeGainTips(): void {
  tips?.removeItemTips();
}
