import type { GameEvent } from '#engine/EventDispatcher';
import { Events } from '#framework/core/Events';
import { facade, mediatorExec, off, on, once } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { FunctionOpenDB } from '#tables/screens/FunctionOpenDB';
import { isOnField } from '#world/map/isOnField';
import { queueOverlay } from '#world/overlayQueue';
import type { ModuleStateVO } from './ModuleStateVO';

/** Animation of an unlocked feature's icon, which flies to its button. Only one runs at a time. */
class FlyIn {
  private element: ModuleStateVO | undefined;

  /** Starts the animation. Returns false if the button has to appear without it. */
  start(element: ModuleStateVO): boolean {
    if (
      this.element ||
      !facade.hasMediator(ScreenId.FUNCTION_OPEN) ||
      !facade.mm?.isModuleOpened(ScreenId.FUNCTION_OPEN)
    )
      return false;
    this.element = element;
    on(Events.MODULE_OPENED, this.screenOpened, this);
    // The button keeps its place in the layout, so that the icon can find it.
    element.view.alpha = 0;
    this.show(element);
    return true;
  }

  /** Shows the icon. During a fight this waits until the hero is back on a field, because fights hide the buttons. */
  private show(element: ModuleStateVO): void {
    const fly = () => {
      if (element !== this.element) return;
      mediatorExec(ScreenId.FUNCTION_OPEN, false, 'updateFuncOpen', true, element);
    };
    if (isOnField()) queueOverlay(fly);
    else once(Events.MAP_ENTERED, () => this.show(element));
  }

  /** Ends the animation if the player has found the feature already, for instance through a task. */
  private screenOpened({ data }: GameEvent<number>): void {
    const row = singleton(FunctionOpenDB).taskObj[this.element!.yindaoid];
    if (row?.panelId.includes(data)) this.end();
  }

  /** Ends the animation, whether the icon has arrived or not. */
  end(): void {
    const { element } = this;
    this.element = undefined;
    off(Events.MODULE_OPENED, this.screenOpened, this);
    if (!element) return;
    element.view.alpha = 1;
    element.openFunc?.call(element.callbackThisObj);
  }
}

export const flyIn = new FlyIn();
