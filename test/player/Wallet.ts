import type { PayRequest } from '#boot/adapter/GamePlatform';
import type { Game } from '#server/Game';
import { confirmPayment, placeOrder } from '#server/game/events/pay/purchases';

/** Stands in for the app's page of payment: pays as long as there is money. */
export class Wallet {
  spent = 0;

  constructor(
    private readonly game: Game,
    /** In yuan. */
    public money: number,
  ) {}

  readonly pay = ({ data, success, fail }: PayRequest): void => {
    const player = this.game.players.get(Number(data.uid))!;
    const order = data.rmb <= this.money && placeOrder(this.game, player, String(data.goodsId));
    if (!order) {
      fail({ tipMessage: '充值失败' });
      return;
    }
    this.money -= order.rmb;
    this.spent += order.rmb;
    confirmPayment(this.game, order.id);
    success();
  };
}
