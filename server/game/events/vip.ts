/*
 * Turns payments into VIP levels and hands out one gift per level. Payments add to `exp`, from
 * which the level follows by the `rmb` thresholds of the table. The level is stored in the
 * player's role, while `exp` and the claimed gifts are in the `vip` record.
 */
import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { VIPDB } from '#tables/shop/VIPDB';

const Refusal = { LEVEL: 1010, CLAIMED: 1014 } as const;

const progress = roleRecord('vip', () => ({
  /** All that the player has paid, in yuan. */
  exp: 0,
  /** The levels whose gifts are gone. */
  claimed: [] as number[],
}));

/** Each yuan counts, whatever it has bought. */
export function addVipExperience(game: Game, player: Player, yuan: number): void {
  const record = progress(player);
  record.exp += yuan;
  // Relies on `vipList` rising by `rmb`: with thresholds of 10 and 50, a total of 60 finds the
  // second level.
  const reached = game.index(VIPDB).vipList.findLast(({ rmb }) => rmb <= record.exp)?.id ?? 0;
  const { role } = player;
  // The level never falls here, even if it is higher than the payments justify.
  role.vipLevel = Math.max(role.vipLevel, reached);
  tell(player);
}

function tell(player: Player): void {
  player.push(1813, { vipLevel: player.role.vipLevel, exp: progress(player).exp });
}

export const vip = ({ goods, tables }: Game): ServerFeature => ({
  answers: {
    1811(player) {
      const { exp, claimed } = progress(player);
      return { ...ok, level: player.role.vipLevel, exp, vipLevelReward: claimed };
    },

    1812(player, { vipLevel }) {
      const { claimed } = progress(player);
      const row = tables.VIP[vipLevel];
      if (!row || player.role.vipLevel < vipLevel) refuse(Refusal.LEVEL);
      if (claimed.includes(vipLevel)) refuse(Refusal.CLAIMED);
      claimed.push(vipLevel);
      goods.give(player, row.vipitem);
      return { ...ok, vipLevel };
    },
  },

  commands: {
    /** "@ vip 3", as if paid for */
    vip(player, level = '') {
      const row = tables.VIP[level];
      if (!row) return `没有这个等级: ${level}`;
      player.role.vipLevel = row.id;
      // Sets the matching total, so that later payments continue from this level.
      progress(player).exp = row.rmb;
      tell(player);
      return undefined;
    },
  },
});
