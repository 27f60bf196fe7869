import type { Button } from '#engine/ui/Button';
import type { Loader } from '#engine/ui/Loader';
import type { UIComponent } from '#engine/ui/UIComponent';
import type { UIObject } from '#engine/ui/UIObject';
import type { UITextField } from '#engine/ui/UITextField';
import { showClientTips } from '#framework/tips/SystemTips';
import { Feeding } from './Feeding';

/** Parts of a page whose layout contains `Crit`, `mealBar` and `mealPrice`. */
interface Page {
  m_effSp: UIObject;
  m_baoji: UIComponent & { m_txtBaoji: UITextField };
  m_txtCost: UITextField;
  m_costIcon: Loader;
  m_btnSelect: Button;
}

/** Feeding with two buttons: `once` for a single feeding, which is blocked while `auto` is running. */
export class PageFeeding extends Feeding {
  constructor(page: Page, once: Button, auto: Button, feed: (isRun: boolean) => boolean) {
    const {
      m_effSp: bar,
      m_baoji: crit,
      m_txtCost: count,
      m_costIcon: icon,
      m_btnSelect: buy,
    } = page;
    super({ bar, crit, count, icon, auto, buy }, () => feed(true));
    once.onClick(() => {
      if (this.run.isRunning) showClientTips('当前正在自动提升');
      else feed(false);
    });
    auto.onClick(this.run.toggle, this.run);
  }
}
