import type { ItemName, Live, PackageName } from '#engine/ui/ui';
import { AsyncPanel, type PanelSettings } from './AsyncPanel';
import { Mediator } from './Mediator';

/** The base class of the screen that shows this component of this UI package. `Mediator` tells how to use it. */
export function screen<P extends PackageName, C extends ItemName<P>>(
  packageName: P,
  component: C,
  settings?: PanelSettings,
) {
  return class extends Mediator<Live<P, C>> {
    override init(): void {
      this.view = new AsyncPanel(packageName, component, settings);
    }
  };
}
