import { guard } from '#engine/faults';
import type { Game, ServerFeature } from '#server/Game';
import { sendMail } from '#server/game/social/mail/mail';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import type { Seller, Ware } from '#server/rules/Seller';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { DIAMONDS_PER_YUAN, PayType } from '#tables/shop/PayType';
import { addVipExperience } from '../vip/vip';

export interface Order extends Ware {
  id: string;
  type: number;
  key: number;
  isDelivered: boolean;
}

/** Number of unpaid orders that are kept. Older ones are deleted. */
const ORDERS_KEPT = 200;
const OFFER = 10_001;

const book = roleRecord('purchases', () => ({
  orders: [] as Order[],
  lastOrder: 0,
  /** Ids of the amounts that the player has bought on the top-up screen. Each gives a bonus the first time. */
  toppedUp: [] as number[],
  hasPaid: false,
}));

/** Creates an order for goods, which are identified by the operator's id. */
export function placeOrder(game: Game, player: Player, goodsId: string): Order | undefined {
  const { type = 0, index: key = 0 } = game.tables.PlatformIds[goodsId] ?? {};
  const ware = sellerOf(game, type)?.offer(player, key);
  if (!ware) return undefined;
  const record = book(player);
  const id = `${player.id}-${++record.lastOrder}`;
  const { name, rmb, offerId } = ware;
  const order = { id, type, key, name, rmb, offerId, isDelivered: false };
  record.orders = [...record.orders, order].slice(-ORDERS_KEPT);
  game.store.write();
  return order;
}

/** Delivers a paid order once, however often it is confirmed. Returns whether the order exists. */
export function confirmPayment(game: Game, orderId: string): boolean {
  const player = game.players.get(Number.parseInt(orderId, 10));
  const order = player && book(player).orders.find(({ id }) => id === orderId);
  if (!order) return false;
  if (!order.isDelivered) {
    order.isDelivered = true;
    deliver(game, player, order);
  }
  game.store.write();
  return true;
}

const sellerOf = (game: Game, type: number): Seller | undefined =>
  game.features.find(({ sells }) => sells?.[type])?.sells?.[type];

function deliver(game: Game, player: Player, order: Order): void {
  const { type, key, rmb } = order;
  const record = book(player);
  const isFirst = !record.hasPaid;
  const seller = sellerOf(game, type);
  if (!seller || !guard(seller.deliver, seller, [player, key, order])) replace(game, player, order);
  record.hasPaid = true;
  const isTopUp = type === PayType.TOP_UP || type === PayType.FIRST_TOP_UP;
  if (isFirst) game.goods.give(player, firstGifts(game, isTopUp ? rmb : 0));
  addVipExperience(game, player, rmb);
  game.actionCounter.report(player, 'toppedUp', rmb, rmb);
  // Sent before message 1652, because the client shows the bonus of the first top-up only until it knows that the
  // player has paid.
  if (isTopUp) player.push(1654, { roleId: player.id, rmb, yb: DIAMONDS_PER_YUAN * rmb });
  if (isFirst) player.push(1652, { chargeState: 1 });
}

function replace(game: Game, player: Player, { name, rmb }: Order): void {
  sendMail(game, player, {
    title: '充值补偿',
    content: `您购买的「${name}」已无法发放，现以等值元宝补偿，请查收。`,
    goods: [[Currency.DIAMOND, DIAMONDS_PER_YUAN * rmb]],
  });
}

/**
 * Returns the presents for a player's first payment. If it was a top-up at one of the prices with a bonus, the bonus is
 * included.
 */
function firstGifts({ tables }: Game, toppedUp: number): ItemCount[] {
  const { item = [], rebate = [] } = tables.FirstCharge[OFFER] ?? {};
  const [, bonus = 0, more = 0] = rebate.find(([rmb]) => rmb === toppedUp) ?? [];
  return bonus + more > 0 ? [...item, [Currency.DIAMOND, bonus + more]] : [...item];
}

/** Handles all payments. Also sells 元宝 itself, in the usual amounts and as the offer for the first payment. */
export const purchases = (game: Game): ServerFeature => {
  const { goods, tables } = game;

  const topUp: Seller = {
    offer(_, id) {
      const row = tables.Charge[id];
      return row && { name: `${row.yuanbao}元宝`, rmb: row.rmb };
    },

    deliver(player, id) {
      const { yuanbao, yuanbao2 } = tables.Charge[id]!;
      const { toppedUp } = book(player);
      const isFirst = !toppedUp.includes(id);
      if (isFirst) toppedUp.push(id);
      goods.give(player, [[Currency.DIAMOND, isFirst ? yuanbao + yuanbao2 : yuanbao]]);
      return true;
    },
  };

  /** Sells the amounts of the offer for the first payment. Their keys are counted from 1. */
  const firstTopUp: Seller = {
    offer(player, tier) {
      if (book(player).hasPaid) return undefined;
      const [rmb] = tables.FirstCharge[OFFER]?.rebate[tier - 1] ?? [];
      return rmb && { name: `首充${rmb}元`, rmb };
    },

    deliver(player, tier, order) {
      const [rmb] = tables.FirstCharge[OFFER]!.rebate[tier - 1]!;
      // If the player has paid for something else since this order, the gifts for the first payment are already given.
      // The order then counts as a usual top-up, with the bonus of that.
      const usual = Object.values(tables.Charge).find((row) => row!.rmb === rmb);
      if (book(player).hasPaid && usual) return topUp.deliver(player, usual.id, order);
      goods.give(player, [[Currency.DIAMOND, DIAMONDS_PER_YUAN * rmb]]);
      return true;
    },
  };

  return {
    sells: { [PayType.TOP_UP]: topUp, [PayType.FIRST_TOP_UP]: firstTopUp },

    answers: {
      1651: (player) => ({ chargeState: Number(book(player).hasPaid) }),
      1653: (player) => ({ chargeId: book(player).toppedUp }),
    },

    commands: {
      pay: {
        help: 'Buy something without paying, by the type and key of the purchase: @ pay 1 3',
        run(player, type = '', key = '') {
          const row = Object.values(tables.PlatformIds).find(
            (each) => each!.type === Number(type) && each!.index === Number(key),
          );
          const order = row && placeOrder(game, player, String(row.id));
          if (!order) return `没有在售的商品: ${type} ${key}`;
          confirmPayment(game, order.id);
          return undefined;
        },
      },
    },
  };
};
