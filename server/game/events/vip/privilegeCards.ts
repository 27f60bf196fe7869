/*
 * Manages privilege cards, which bring a daily reward and, if paid for, extra strength. Cards with
 * a price are offered and delivered through the `seller`, and those priced 0 are activated by
 * request 2402. Both ways add the id to `held`; `claimed` holds the cards already used today, and
 * `stateOf` derives the state for the client from both lists.
 */
import type { Game, ServerFeature } from '#server/Game';
import { sendMail } from '#server/game/social/mail/mail';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { Seller } from '#server/rules/Seller';
import { heroAt } from '#tables/balance/curve';
import { cardGain } from '#tables/balance/sales';
import { PayType } from '#tables/shop/PayType';
import { CardState } from '#tables/shop/PrivilegeCardCfg';
import { VipCardDB } from '#tables/shop/VipCardDB';

const Refusal = { NOT_PAID: 3605, HELD: 5502, NOT_HELD: 5503, CLAIMED: 1014 } as const;

const wallet = roleRecord('privilegeCards', () => ({
  held: [] as number[],
  /** Ids of the cards whose reward has been claimed today. */
  claimed: [] as number[],
}));

/** Returns the ids of the player's privilege cards. */
export const heldCards = (player: Player): readonly number[] => wallet(player).held;

/** Cards that give a reward every day. */
export const privilegeCards = (game: Game): ServerFeature => {
  const { goods, strength, tables } = game;

  // Each paid card adds the same share of the hero's standard values at the current level. With a
  // share of 0.1, a value of 1000 would give 100 per card, or 200 for two. Free cards add nothing,
  // since their price of 0 is filtered out.
  strength.add((player) => {
    const paid = wallet(player).held.filter((id) => tables.PrivilegeCard[id]?.rmb);
    const own = Object.entries(heroAt(player.role.level));
    const gains = own.map(([name, value]) => [name, Math.round(cardGain * value)]);
    return paid.map(() => Object.fromEntries(gains));
  });

  function stateOf(player: Player, id: number) {
    const { held, claimed } = wallet(player);
    if (!held.includes(id)) return { id, state: CardState.MISSING };
    return { id, state: claimed.includes(id) ? CardState.CLAIMED : CardState.CLAIMABLE };
  }

  const seller: Seller = {
    // Returns undefined for unknown, free and held cards, so none of these can be bought.
    offer(player, id) {
      const row = tables.PrivilegeCard[id];
      if (!row?.rmb || wallet(player).held.includes(id)) return undefined;
      return { name: row.max, rmb: row.rmb };
    },

    deliver(player, id) {
      const { held } = wallet(player);
      // A second delivery of the same card changes nothing and reports false.
      if (held.includes(id)) return false;
      const { max, mail } = tables.PrivilegeCard[id]!;
      held.push(id);
      // Has to follow the change of `held`, from which the card's bonus is calculated.
      strength.refresh(player);
      sendMail(game, player, {
        title: max,
        content: `您已激活${max}，每日登录皆可领取专属好礼。`,
        goods: [[String(mail[0]), mail[1]]],
      });
      player.push(2402, { ...ok, privilegeCard: stateOf(player, id) });
      return true;
    },
  };

  const describe = (player: Player) => ({
    ...ok,
    privilegeCard: wallet(player).held.map((id) => stateOf(player, id)),
  });

  return {
    sells: { [PayType.CARD]: seller },

    answers: {
      2401: describe,

      2402(player, { cardId }) {
        const { held } = wallet(player);
        if (held.includes(cardId)) refuse(Refusal.HELD);
        // An unknown id gives undefined, which isn't 0 either, so it is refused like a card with a
        // price.
        if (tables.PrivilegeCard[cardId]?.rmb !== 0) refuse(Refusal.NOT_PAID);
        held.push(cardId);
        return { ...ok, privilegeCard: stateOf(player, cardId) };
      },

      2403(player, { cardId }) {
        const { state } = stateOf(player, cardId);
        if (state === CardState.MISSING) refuse(Refusal.NOT_HELD);
        if (state === CardState.CLAIMED) refuse(Refusal.CLAIMED);
        // Noted before the reply is built, so that `stateOf` already reports the card as claimed.
        wallet(player).claimed.push(cardId);
        goods.give(player, tables.PrivilegeCard[cardId]!.reward);
        return { ...ok, privilegeCard: stateOf(player, cardId) };
      },
    },

    rich(player) {
      wallet(player).held = game.index(VipCardDB).cardsArr.map(({ id }) => id);
      player.push(2401, describe(player));
    },

    newDay(player) {
      // Makes the rewards of all held cards claimable again; the cards themselves stay.
      wallet(player).claimed = [];
    },
  };
};
