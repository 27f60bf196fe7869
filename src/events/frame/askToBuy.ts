import { acceptTap } from '#ui/acceptTap';
import { confirm } from '#ui/alert/confirm';

/** Whoever doesn't want to be asked again is asked about none of these sales. */
const SALES = 5;

/** Asks before 元宝 are spent in a sale. Who is no longer asked pays at once, but not twice for two taps in a row. */
export function askToBuy(price: number, name: string, buy: () => void): void {
  if (!acceptTap()) return;
  const question = `是否确定花费${price}元宝购买${name}？`;
  confirm(question, buy, { okLabel: '确定', alertDefine: SALES });
}
