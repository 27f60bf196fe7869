import type { DisplayObject } from '#engine/display/DisplayObject';
import type { UIComponent } from '#engine/ui/UIComponent';
import type { UITextField } from '#engine/ui/UITextField';
import { type ItemName, ui } from '#engine/ui/ui';
import { singleton } from '#framework/core/singleton';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { openItemTips } from '../items/openItemTips';

type Skin = UIComponent & { m_txt_value: UITextField };
type CounterName = ItemName<'libbasic'> & `money_${string}`;

/** A small counter of a currency. A tap opens its description. */
export class MoneyBar {
  readonly skin: Skin;

  constructor(
    readonly type: number,
    parent: DisplayObject,
    skin?: Skin,
  ) {
    this.skin = skin ?? ui.create('libbasic', `money_${type}` as CounterName);
    this.skin.onClick(this.showTips, this);
    parent.addChild(this.skin.display);
  }

  update(value: number | string, suffix = ''): void {
    this.skin.m_txt_value.text = value + suffix;
  }

  recycle(): void {
    this.skin.dispose();
  }

  private showTips(): void {
    const item = singleton(GoodsConfigParse).getItemVOByArr([String(this.type), 1]);
    if (item) openItemTips(item);
  }
}
