/*
 * Sells funds and pays out their rows once the player's progress is high enough. A fund is bought
 * either for money through the seller or for diamonds through message 2484, depending on
 * table.costsMoney. Both ways add to the same list of bought funds, which message 2482 checks
 * before it pays a row. Reaching a level or clearing a stage pushes the changed fund to the
 * client.
 */
import type { Game, ServerFeature } from '#server/Game';
import { clearedStages } from '#server/game/pve/stages/stageLadder';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { Seller } from '#server/rules/Seller';
import { Currency } from '#tables/items/Currency';
import { GrowFundDB } from '#tables/shop/GrowFundDB';
import { PayType } from '#tables/shop/PayType';
import { loginDays } from '../sevenlogin/sevenLogin';

const Refusal = { VIP: 8653, PAID_ONLY: 3605, BOUGHT: 5902, OPEN: 5052, CLAIMED: 5053 } as const;

/**
 * The two lists hold different kinds of ids: bought has ids of funds, claimed has ids of rows. A
 * row leads to its fund through row.type.
 */
const funds = roleRecord('funds', () => ({
  bought: [] as number[],
  /** Ids of the fund rewards that the player has claimed. */
  claimed: [] as number[],
}));

/** Functions that return the progress for which a fund pays its rewards, by id of the fund. */
const progress: Readonly<Record<number, (player: Player) => number>> = {
  1: ({ role }) => role.level,
  2: loginDays,
  3: clearedStages,
};
/**
 * These numbers must match the keys of progress, because describe looks up the function by the id
 * of the fund.
 */
const Fund = { LEVEL: 1, LOGINS: 2, STAGES: 3 } as const;

/** Funds that players buy once, and that pay back several times their price as the hero progresses. */
export const growthFunds = (game: Game): ServerFeature => {
  const { goods, tables, actionCounter } = game;
  const table = game.index(GrowFundDB);
  const { dic, fun: rows } = table;

  const describe = (player: Player, fund: number) => ({
    key: fund,
    state: Number(funds(player).bought.includes(fund)),
    value: progress[fund]!(player),
  });
  const tell = (player: Player, fund: number) =>
    player.push(2483, { ...ok, change: describe(player, fund) });
  actionCounter.listen('reachedLevel', (player) => tell(player, Fund.LEVEL));
  actionCounter.listen('clearedStage', (player) => tell(player, Fund.STAGES));

  const seller: Seller = {
    // Without an offer there is nothing to pay for: this is the case if funds cost diamonds, if
    // the id is unknown, or if the player has the fund already.
    offer: (player, fund) =>
      table.costsMoney && dic[fund] && !funds(player).bought.includes(fund)
        ? { name: '成长基金', rmb: table.priceOf(fund) }
        : undefined,
    // Checks the list again, so that a second delivery of the same fund neither adds a duplicate
    // nor notifies the client, but returns false.
    deliver(player, fund) {
      const { bought } = funds(player);
      if (bought.includes(fund)) return false;
      bought.push(fund);
      player.push(2484, { ...ok, id: fund });
      return true;
    },
  };

  return {
    sells: { [PayType.FUND]: seller },

    answers: {
      2481: (player) => ({
        types: Object.keys(dic).map((fund) => describe(player, Number(fund))),
        ids: funds(player).claimed,
      }),

      2482(player, { id }) {
        const row = rows[id];
        const { bought, claimed } = funds(player);
        if (claimed.includes(id)) refuse(Refusal.CLAIMED);
        if (!row || !bought.includes(row.type)) refuse(Refusal.OPEN);
        // The threshold itself is enough: if showitems were 50, progress of 49 would be refused
        // and 50 would be paid. Unknown rows and rows of funds not bought get the same refusal
        // code just above.
        if (progress[row.type]!(player) < row.showitems) refuse(Refusal.OPEN);
        claimed.push(id);
        goods.give(player, row.reward);
        return { ...ok, id };
      },

      2484(player, { id }) {
        const { bought } = funds(player);
        if (table.costsMoney) refuse(Refusal.PAID_ONLY);
        if (bought.includes(id)) refuse(Refusal.BOUGHT);
        // The row of the player's VIP level lists the funds that may be bought at this level. If
        // there is no such row, the purchase is refused, too.
        if (!tables.VIP[player.role.vipLevel]?.fund.includes(id)) refuse(Refusal.VIP);
        // The price is taken before the fund is recorded, so a refusal at this step leaves the
        // fund unbought.
        goods.take(player, [[Currency.DIAMOND, table.priceOf(id)]]);
        bought.push(id);
        return { ...ok, id };
      },
    },
  };
};
