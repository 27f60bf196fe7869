import type { Game, ServerFeature } from '#server/Game';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { VIPCfg } from '#tables/shop/VIPCfg';
import { VIPDB } from '#tables/shop/VIPDB';

const Refusal = { LEVEL: 1010, CLAIMED: 1014 } as const;

const progress = roleRecord('vip', () => ({
  /** Total payments of the player in yuan. */
  exp: 0,
  /** Levels whose presents have been claimed. */
  claimed: [] as number[],
}));

/** Adds VIP experience for a payment. Each yuan counts, whatever it has bought. */
export function addVipExperience(game: Game, player: Player, yuan: number): void {
  const record = progress(player);
  record.exp += yuan;
  const reached = game.index(VIPDB).vipList.findLast(({ rmb }) => rmb <= record.exp)?.id ?? 0;
  const { role } = player;
  role.vipLevel = Math.max(role.vipLevel, reached);
  tell(player);
}

function tell(player: Player): void {
  player.push(1813, { vipLevel: player.role.vipLevel, exp: progress(player).exp });
}

function raise(player: Player, { id, rmb }: VIPCfg): void {
  player.role.vipLevel = id;
  progress(player).exp = rmb;
  tell(player);
}

export const vip = (game: Game): ServerFeature => ({
  answers: {
    1811(player) {
      const { exp, claimed } = progress(player);
      return { ...ok, level: player.role.vipLevel, exp, vipLevelReward: claimed };
    },

    1812(player, { vipLevel }) {
      const { claimed } = progress(player);
      const row = game.tables.VIP[vipLevel];
      if (!row || player.role.vipLevel < vipLevel) refuse(Refusal.LEVEL);
      if (claimed.includes(vipLevel)) refuse(Refusal.CLAIMED);
      claimed.push(vipLevel);
      game.goods.give(player, row.vipitem);
      return { ...ok, vipLevel };
    },
  },

  /**
   * Sets the second-highest VIP level, because at the highest one, equipment that doesn't fit into the bag is smelted.
   */
  rich(player) {
    raise(player, game.index(VIPDB).vipList.at(-2)!);
  },

  commands: {
    vip: {
      help: 'Set the VIP level: @ vip 3',
      run(player, level = '') {
        const row = game.tables.VIP[level];
        if (!row) return `没有这个等级: ${level}`;
        raise(player, row);
        return undefined;
      },
    },
  },
});
