import { singleton } from '#framework/core/singleton';
import type { PrivilegeCardDTO } from '#framework/net/messages.generated';
import type { PrivilegeCardCfg } from '#tables/shop/PrivilegeCardCfg';
import { CardState } from '#tables/shop/PrivilegeCardCfg';
import { VipCardDB } from '#tables/shop/VipCardDB';

/** The rows of the table hold how it stands with each card. */
export class VipCardModel {
  initData(): void {
    for (const card of singleton(VipCardDB).cardsArr) card.state = CardState.MISSING;
  }

  update({ id = 0, state = 0 }: PrivilegeCardDTO): void {
    const card = singleton(VipCardDB).cards[id];
    if (card) card.state = state;
  }

  /** The best card that the hero has. Other features give more to its owner. */
  getCardInfo(): PrivilegeCardCfg | undefined {
    return singleton(VipCardDB).cardsArr.findLast(({ state }) => state !== CardState.MISSING);
  }

  /** A reward waits, or the card that costs nothing. */
  updateSteak(): boolean {
    return singleton(VipCardDB).cardsArr.some(
      ({ state, rmb }) =>
        state === CardState.CLAIMABLE || (state === CardState.MISSING && rmb === 0),
    );
  }
}
