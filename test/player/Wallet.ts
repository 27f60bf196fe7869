import type { PayRequest } from '#boot/adapter/GamePlatform';
import type { Game } from '#server/Game';
import { confirmPayment, placeOrder } from '#server/game/events/pay/purchases';
import { heldCards } from '#server/game/events/vip/privilegeCards';
import type { Player } from '#server/rules/Player';
import { PayType } from '#tables/shop/PayType';

/** Id of the first card that costs real money. */
const CARD = 1;

/** Stand-in for the app's payment page, which pays as long as there is money. */
export class Wallet {
  spent = 0;

  constructor(
    private readonly game: Game,
    /** Money in yuan. */
    public money: number,
  ) {}

  readonly pay = ({ data, success, fail }: PayRequest): void => {
    const player = this.game.players.get(Number(data.uid))!;
    const isWise = data.rmb <= this.money && !this.savesFor(player, String(data.goodsId));
    const order = isWise && placeOrder(this.game, player, String(data.goodsId));
    if (!order) {
      fail({ tipMessage: '充值失败' });
      return;
    }
    this.money -= order.rmb;
    this.spent += order.rmb;
    confirmPayment(this.game, order.id);
    success();
  };

  /** Returns whether the player saves for a card with daily rewards instead of buying these goods. */
  private savesFor(player: Player, goodsId: string): boolean {
    const { PrivilegeCard, PlatformIds } = this.game.tables;
    const isCard = PlatformIds[goodsId]?.type === PayType.CARD;
    const { rmb } = PrivilegeCard[CARD]!;
    return !isCard && rmb <= this.money && !heldCards(player).includes(CARD);
  }
}
