import type { DisplayObject } from '#engine/display/DisplayObject';
import { LayerId } from '../layers/LayerId';
import { layerTree } from '../layers/LayerTree';
import { CodeUtil } from './CodeUtil';
import { ErrorTips } from './ErrorTips';
import { FieldTip } from './FieldTip';

let tips: ErrorTips | undefined;
let fieldTip: FieldTip | undefined;

/** Called at start-up once the package "errortips" is there; tips before that are lost. */
export function initSystemTips(): void {
  tips = new ErrorTips(layerTree.getLayer(LayerId.TOP)!);
  fieldTip = new FieldTip(layerTree.getLayer(LayerId.MAIN_SCREEN)!);
}

/** The client's own short messages: a result code or a text, with values for its placeholders. */
export function showClientTips(key: number | string, ...values: unknown[]): void {
  const text = CodeUtil.getMsg(key, ...values);
  if (text) tips?.show(text);
}

/** What the hero meets on its way. Whoever has a page open isn't told. */
export function showFieldTips(key: number | string): void {
  fieldTip?.show(CodeUtil.getMsg(key));
}

/** Why the server has refused something. */
export function showServerTips(code: number | string, ...values: unknown[]): void {
  tips?.show(CodeUtil.getMsg(code, ...values));
}

/** What the hero has gained. The next message of the other kinds sweeps it away. */
export function showGainTips(text: string): void {
  tips?.show(text, 'item');
}

/** Whether the player has a message to read. */
export const areTipsShown = (): boolean => tips?.isEmpty === false;

/** Whether a message lies on it now. */
export const isUnderTips = (display: DisplayObject): boolean => tips?.covers(display) ?? false;

/** While something is shown on which no line may lie, gains wait. It names itself: several may show at once. */
export function holdGainTips(holder: object, hold: boolean): void {
  tips?.holdItemTips(holder, hold);
}

/** For screens that tell the gains themselves, and would lie under the lines. */
export function removeGainTips(): void {
  tips?.removeItemTips();
}
