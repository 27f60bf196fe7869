import { singleton } from '#framework/core/singleton';
import { attributes, int, item, num, text } from '../columns';
import { GoodsConfigParse } from '../items/GoodsConfigParse';
import type { ItemVO } from '../items/ItemVO';
import { record } from '../record';
import { RoleDB } from '../role/RoleDB';

export class ShengtiCfg extends record({
  id: int,
  icon: text,
  bg: text,
  type: int,
  name: text,
  level: int,
  cost: item,
  ...attributes,
  harmAdd: num,
  harmReduce: num,
  harmDesc: text,
}) {
  private costItem?: ItemVO;
  private zdl = -1;

  /** Returns the price of the level as an item, which is created on first use. */
  getCostItem(): ItemVO | undefined {
    this.costItem ??= singleton(GoodsConfigParse).getItemVOByArr(this.cost);
    return this.costItem;
  }

  getZdl(): number {
    if (this.zdl < 0) this.zdl = singleton(RoleDB).caculateZDLObj(this);
    return this.zdl;
  }
}
