import type { Loader } from '#engine/ui/Loader';
import type { UITextField } from '#engine/ui/UITextField';
import { singleton } from '#framework/core/singleton';
import { showItemWay } from '#framework/modules/popups';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { readPrice } from '#tables/items/readPrice';
import { purse } from '#tables/purse';
import { BagProxy } from '../bag/BagProxy';

const INK = 0x1a1a1f;
const RED = 0xec2121;

/** Optional text and colours with which a screen shows a count */
interface CountStyle {
  /** Text in front of the count, such as the item's name. */
  before?: string;
  enough?: number;
  short?: number;
}

/**
 * Shows the owned and the needed number, such as "3/5", in a colour for enough or too few. Returns whether there are
 * enough.
 */
export function showCount(
  label: UITextField,
  owned: number,
  needed: number,
  { before = '', enough = INK, short = RED }: CountStyle = {},
): boolean {
  const isEnough = owned >= needed;
  label.text = `${before}${owned}/${needed}`;
  label.color = isEnough ? enough : short;
  return isEnough;
}

/** Price of an upgrade, shown beside the button that pays it. */
export class Cost {
  isCovered = false;
  private price = '';

  constructor(
    private readonly label: UITextField,
    private readonly icon: Loader,
    /** Whether the label shows only the needed number, not the owned one. */
    private readonly isBrief = false,
  ) {}

  /** Shows a price such as "10002:5". */
  show(price: string): void {
    this.price = price;
    this.refresh();
  }

  refresh(): void {
    const { label, icon, price } = this;
    const [id, count] = readPrice(price);
    this.isCovered = purse.canPay([id, count]);
    singleton(BagProxy).updateItemCost(id, count, label, icon);
    if (this.isBrief) label.text = `x${count}`;
    label.color = this.isCovered ? INK : RED;
  }

  /** Shows where to get missing items. */
  showWay(): void {
    const item = singleton(GoodsConfigParse).getItemVOByStr(this.price);
    if (item) showItemWay(item.cfg);
  }
}
