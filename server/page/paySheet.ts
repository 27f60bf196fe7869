/** Address for reports of payments. This file stands in for the payment provider, which would send them. */
const PAYMENT_URL = '/webapp/index.php?c=Pay&a=paid&orderId=';
const PAID_KEY = 'local-paid-orders';
const REPEAT_MS = 1000;

interface Order {
  orderId: string;
  name: string;
  rmb: number;
}

type End = (result: string) => void;

const CANCELLED = { errcode: 1, errmsg: '用户取消' };
const REFUSED = { errcode: 2, errmsg: '支付被拒绝' };

/** Shows an order with its price, and lets the player choose the outcome. */
export function openPaySheet(text: string, end: End): void {
  const order = JSON.parse(text) as Order;
  const sheet = document.createElement('div');
  sheet.id = 'pay-sheet';
  sheet.style.cssText =
    'position:fixed;inset:0;z-index:90;display:flex;flex-direction:column;justify-content:flex-end;' +
    'background:#0008;font:16px sans-serif;color:#222';
  const card = document.createElement('div');
  card.style.cssText =
    'display:flex;flex-direction:column;gap:10px;padding:22px 20px 28px;background:#fff;' +
    'border-radius:18px 18px 0 0;text-align:center';
  card.append(
    line(order.name, 'font-size:17px'),
    line(`¥${order.rmb}`, 'font-size:36px;font-weight:bold'),
    line('本地演示，不收取真钱', 'color:#888;font-size:13px;margin-bottom:6px'),
  );
  const choose = (name: string, colours: string, action: () => unknown) => {
    const button = document.createElement('button');
    button.textContent = name;
    button.style.cssText = `padding:13px;border:0;border-radius:10px;font:inherit;${colours}`;
    button.onclick = () => {
      sheet.remove();
      action();
    };
    card.append(button);
  };
  const plain = 'background:#eee;color:#333';
  choose('支付', 'background:#1677ff;color:#fff;font-weight:bold', async () =>
    end(JSON.stringify(await pay(order.orderId))),
  );
  choose('取消', plain, () => end(JSON.stringify(CANCELLED)));
  choose('支付被拒绝', plain, () => end(JSON.stringify(REFUSED)));
  choose('已支付，但没有回音', plain, () => pay(order.orderId));
  sheet.append(card);
  document.body.append(sheet);
}

function line(text: string, style: string): HTMLElement {
  const element = document.createElement('div');
  element.textContent = text;
  element.style.cssText = style;
  return element;
}

/**
 * Reports payments again that the operator has not confirmed, for example because the player closed the page too early.
 */
export function confirmLastPayments(): void {
  for (const orderId of paidOrders()) confirm(orderId);
}

function pay(orderId: string): Promise<object> {
  keep([...paidOrders(), orderId]);
  return confirm(orderId);
}

/** Reports a payment to the operator until it is confirmed. */
async function confirm(orderId: string): Promise<object> {
  for (;;) {
    const response = await fetch(PAYMENT_URL + orderId).catch(() => undefined);
    const answer = response?.ok && (await response.json().catch(() => undefined));
    if (answer) {
      keep(paidOrders().filter((each) => each !== orderId));
      return answer;
    }
    await new Promise((later) => setTimeout(later, REPEAT_MS));
  }
}

const paidOrders = (): string[] => JSON.parse(localStorage.getItem(PAID_KEY) ?? '[]');
const keep = (orders: string[]): void => localStorage.setItem(PAID_KEY, JSON.stringify(orders));
