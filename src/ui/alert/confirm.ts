import type { AlertParams } from '#framework/upperLayers';
import { Answer } from './AlertMediator';
import { showAlert } from './alert';

/** Asks the player a question and runs a callback if the answer is yes. */
export function confirm(
  message: string,
  action: () => void,
  options?: Pick<AlertParams, 'okLabel' | 'timer' | 'alertDefine'>,
): void {
  const callback = (answer: Answer) => {
    if (answer === Answer.YES) action();
  };
  showAlert({ ...options, message, callback });
}
