import { confirm } from '#ui/alert/confirm';

/** Whoever doesn't want to be asked again is asked about none of these sales. */
const SALES = 5;

/** Asks before 元宝 are spent in a sale. */
export const askToBuy = (price: number, name: string, buy: () => void): void =>
  confirm(`是否确定花费${price}元宝购买${name}？`, buy, { okLabel: '确定', alertDefine: SALES });
