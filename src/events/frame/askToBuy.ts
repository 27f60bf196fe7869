import { acceptTap } from '#ui/acceptTap';
import { confirm } from '#ui/alert/confirm';

/** Id under which the question before a purchase stores that the player does not want to see it again. */
const SALES_ALERT = 5;

/**
 * Asks before 元宝 are spent in a sale. Players who have switched the question off pay at once, but only once for a
 * double tap.
 */
export function askToBuy(price: number, name: string, buy: () => void): void {
  if (!acceptTap()) return;
  const question = `是否确定花费${price}元宝购买${name}？`;
  confirm(question, buy, { okLabel: '确定', alertDefine: SALES_ALERT });
}
