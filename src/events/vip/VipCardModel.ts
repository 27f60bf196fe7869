import { singleton } from '#framework/core/singleton';
import type { PrivilegeCardDTO } from '#framework/net/messages.generated';
import type { PrivilegeCardCfg } from '#tables/shop/PrivilegeCardCfg';
import { CardState } from '#tables/shop/PrivilegeCardCfg';
import { VipCardDB } from '#tables/shop/VipCardDB';

/** State of the privilege cards, which is stored in their table rows. */
export class VipCardModel {
  initData(): void {
    for (const card of singleton(VipCardDB).cardsArr) card.state = CardState.MISSING;
  }

  update({ id = 0, state = 0 }: PrivilegeCardDTO): void {
    const card = singleton(VipCardDB).cards[id];
    if (card) card.state = state;
  }

  /** Returns the best privilege card that the hero owns. Other features use it to grant the card's benefits. */
  getCardInfo(): PrivilegeCardCfg | undefined {
    return singleton(VipCardDB).cardsArr.findLast(({ state }) => state !== CardState.MISSING);
  }

  /** Returns whether a card's daily reward or the free card can be claimed. */
  updateSteak(): boolean {
    return singleton(VipCardDB).cardsArr.some(
      ({ state, rmb }) =>
        state === CardState.CLAIMABLE || (state === CardState.MISSING && rmb === 0),
    );
  }
}
