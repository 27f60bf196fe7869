import { acceptTap } from '#ui/acceptTap';
import { confirm } from '#ui/alert/confirm';

/** Id of the question before a purchase. The game stores under it that the player does not want to be asked again. */
const SALES_ALERT = 5;

/**
 * Asks before the player spends diamonds in a sale. Players who have switched the question off pay at once. A double
 * tap buys only once.
 */
export function askToBuy(price: number, name: string, buy: () => void): void {
  if (!acceptTap()) return;
  const question = `是否确定花费${price}元宝购买${name}？`;
  confirm(question, buy, { okLabel: '确定', alertDefine: SALES_ALERT });
}
