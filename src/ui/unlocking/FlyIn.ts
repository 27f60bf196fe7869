import { Events } from '#framework/core/Events';
import { facade, mediatorExec, once } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { isOnField } from '#world/map/isOnField';
import { queueOverlay } from '#world/turns';
import type { ModuleStateVO } from './ModuleStateVO';

/** The icon of an unlocked feature that flies to its button. There is one at a time. */
class FlyIn {
  private element: ModuleStateVO | undefined;

  /** False when the button has to appear without it. */
  start(element: ModuleStateVO): boolean {
    if (
      this.element ||
      !facade.hasMediator(ScreenId.FUNCTION_OPEN) ||
      !facade.mm?.isModuleOpened(ScreenId.FUNCTION_OPEN)
    )
      return false;
    this.element = element;
    // The button keeps its place among the others, so that the icon finds it.
    element.view.alpha = 0;
    this.show(element);
    return true;
  }

  /** Fights hide the buttons, and end with screens of their own. */
  private show(element: ModuleStateVO): void {
    const fly = () => mediatorExec(ScreenId.FUNCTION_OPEN, false, 'updateFuncOpen', true, element);
    if (isOnField()) queueOverlay(fly);
    else once(Events.MAP_ENTERED, () => this.show(element));
  }

  /** The icon has arrived, or will never do so. */
  end(): void {
    const { element } = this;
    this.element = undefined;
    if (!element) return;
    element.view.alpha = 1;
    element.openFunc?.call(element.callbackThisObj);
  }
}

export const flyIn = new FlyIn();
