import { facade, toggle } from '#framework/core/Facade';
import { showClientTips } from '#framework/tips/SystemTips';

export const tellNotOpen = (): void => showClientTips('功能未开启');

/** Opens or closes the screen of a permanent button, or says that it is not available yet. */
export function openScreen(id: number): void {
  if (facade.hasMediator(id)) toggle(id);
  else tellNotOpen();
}
