import { Monster } from '#server/fight/Monster';
import type { Game, ServerFeature } from '#server/Game';
import { MINUTE, SECOND } from '#server/rules/Clock';
import { sumUp } from '#server/rules/Goods';
import type { Instance } from '#server/rules/Instance';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { ItemCount } from '#tables/columns';
import { FubenMaterialsDB } from '#tables/dungeon/FubenMaterialsDB';
import type { PalaceCfg } from '#tables/dungeon/PalaceCfg';
import { getMostChests } from '#tables/dungeon/palaceSettings';
import { MonsterType } from '#tables/map/MonsterCfg';
import { mailPrize } from '../givePrize';

const Refusal = { NOT_THERE: 2603, CLOSED: 6051 } as const;

/** Current visit of a player. It continues while the connection is lost. */
const hunt = roleRecord('palace', () => ({
  /** End of the visit, or 0 without one. */
  endTime: 0,
  bossNum: 0,
  gains: [] as ItemCount[],
}));

/** Treasure palace: for a ticket, a hero collects chests until the time is up. */
export const palace = (game: Game): ServerFeature => {
  const { maps, goods, actionCounter, clock, players } = game;
  const palaces = new WeakSet<Instance>();

  const placeOf = (player: Player) => {
    const instance = maps.instanceOf(player);
    return instance && palaces.has(instance) ? instance : undefined;
  };
  const isOn = (player: Player) => hunt(player).endTime > clock.now;
  const describe = (player: Player) => ({ endTime: Number(isOn(player)) });

  /** Ends the visit. Returns the loot. */
  function settle(player: Player): ItemCount[] {
    const { gains } = hunt(player);
    Object.assign(hunt(player), { endTime: 0, bossNum: 0, gains: [] });
    return gains;
  }

  /** Ends the visit of a player who is elsewhere, and mails the loot. */
  function settleAlone(player: Player): void {
    if (!hunt(player).endTime || isOn(player) || placeOf(player)) return;
    mailPrize(game, player, '地宫寻宝', settle(player));
    player.push(1570, describe(player));
  }
  clock.every(SECOND, () => players.online.forEach(settleAlone));

  function open(player: Player, { mapId, bossReward }: PalaceCfg): void {
    const instance = maps.open(mapId, {
      fallenRise: true,
      timeLimit: hunt(player).endTime - clock.now,
      timeOut: () => instance.end(),
      died(_, unit) {
        const run = hunt(player);
        const isBoss = unit instanceof Monster && unit.row.type === MonsterType.BOSS;
        if (!isBoss || run.bossNum >= getMostChests()) return;
        run.bossNum++;
        run.gains.push(...bossReward);
        player.push(1572, { bossNum: run.bossNum });
      },
    });
    palaces.add(instance);
    instance.populate(true);
    instance.enter(player);
  }

  return {
    answers: {
      1570: describe,

      /** Enters the palace, for free if a visit is still open. */
      1571: (player) => {
        maps.requireField(player);
        const row = game.index(FubenMaterialsDB).getCfg(player.rebirth) ?? refuse(Refusal.CLOSED);
        settleAlone(player);
        if (!isOn(player)) {
          goods.take(player, [row.cost]);
          hunt(player).endTime = clock.now + row.time * MINUTE;
          actionCounter.report(player, 'enteredPalace');
        }
        open(player, row);
        const { endTime, bossNum } = hunt(player);
        return { ...ok, endTime, bossNum };
      },

      1573: (player) => {
        if (placeOf(player)) {
          goods.give(player, settle(player));
          maps.toField(player);
        }
        return ok;
      },

      1574: (player) => {
        const instance = placeOf(player);
        if (!instance || !hunt(player).endTime) refuse(Refusal.NOT_THERE);
        instance.end();
        return { ...ok, itemDTO: goods.give(player, settle(player)) };
      },

      1575: (player) => ({
        itemDTO: [...sumUp(hunt(player).gains)].map(([itemId, count]) => ({ itemId, count })),
      }),
    },
  };
};
