import type { ItemName, Live, PackageName } from '#engine/ui/ui';
import { AsyncPanel, type PanelSettings } from './AsyncPanel';
import { Mediator } from './Mediator';

/** Creates the base class of a screen from a component of a UI package. See `Mediator`. */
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
