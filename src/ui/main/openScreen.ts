import { facade, toggle } from '#framework/core/Facade';
import { showClientTips } from '#framework/tips/SystemTips';

export const tellNotOpen = (): void => showClientTips('功能未开启');

/** For the buttons that are always there: opens or closes their screen, or says that it has yet to come. */
export function openScreen(id: number): void {
  if (facade.hasMediator(id)) toggle(id);
  else tellNotOpen();
}
