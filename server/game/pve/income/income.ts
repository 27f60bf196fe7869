import { lootOf } from '#server/fight/loot';
import type { Game, ServerFeature } from '#server/Game';
import { heldCards } from '#server/game/events/vip/privilegeCards';
import { officeOf } from '#server/game/social/camp/campMembers';
import { stonesOf } from '#server/game/ui/bag/smelting';
import { DAY, HOUR, MINUTE, readSpan } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { KILLS_A_MINUTE_AWAY } from '#tables/balance/levels';
import type { ItemCount } from '#tables/columns';
import { BagType } from '#tables/items/BagType';
import { Currency } from '#tables/items/Currency';
import { Gift } from '#tables/items/gifts';

const SHORTEST_ABSENCE = 5 * MINUTE;
const LONGEST_PAID = DAY;
/** Ids of two numbers in the report to the client: gear put into the bag, and stones from smelted gear. */
const Count = { GEAR: '1', OTHERS: '4' } as const;

const presence = roleRecord('presence', () => ({ lastSeen: 0 }));

/** Income of heroes on their fields while their players are offline. */
export const income = (game: Game): ServerFeature => {
  const { clock, goods } = game;

  /**
   * Saves when the player was last online. Counts from the client's last message, because a lost connection is noticed
   * late.
   */
  function note(player: Player): void {
    presence(player).lastSeen = clock.now - (Date.now() - player.session!.lastHeard);
  }

  /** Saves the time every minute, so that the server knows even after a crash when each player was last online. */
  clock.every(MINUTE, () => game.players.online.forEach(note));

  function pay(player: Player, time: number): void {
    const field = game.tables.OfflineIncome[player.stored.mapId ?? 0];
    if (!field) return;
    const minutes = paidMinutes(player, time);
    const beforeExp = Math.round(minutes * field.exp);
    const beforeCoin = Math.round(minutes * field.coin);
    const cardIds = [...heldCards(player)];
    const { id: position, income: bonus = 0 } = officeOf(game, player) ?? {};
    const more = cardIds.reduce((sum, id) => sum + game.tables.PrivilegeCard[id]!.line, 1 + bonus);
    const totalExp = Math.round(more * beforeExp);
    const totalCoin = Math.round(more * beforeCoin);
    const { things, counts } = gatherThings(player, field.id, minutes);
    const beforeLevel = player.role.level;
    const money: ItemCount[] = [
      [Currency.EXPERIENCE, totalExp],
      [Currency.COIN, totalCoin],
    ];
    goods.give(player, [...money, ...things], { whenFull: 'lose', isUntold: true });
    player.push(1015, {
      time,
      totalExp,
      totalCoin,
      beforeExp,
      beforeCoin,
      cardIds,
      ...(position && { position }),
      beforeLevel,
      afterLevel: player.role.level,
      setDTO: counts,
    });
  }

  /**
   * Returns the number of paid minutes. The VIP level determines how many hours count in full. The rest counts half.
   */
  function paidMinutes({ role }: Player, time: number): number {
    const { VIP } = game.tables;
    const [hours = 0] = (VIP[role.vipLevel] ?? VIP[0])!.offlineIncome;
    const paid = Math.min(time, LONGEST_PAID);
    const full = Math.min(paid, hours * HOUR);
    return Math.floor((full + (paid - full) / 2) / MINUTE);
  }

  /** Puts gear into the bag as long as there is room. The rest is lost, or smelted for players with that privilege. */
  function gatherThings(player: Player, mapId: number, minutes: number) {
    const monsters = (game.tables.MonsterPoint[mapId]?.monsterlist ?? []).flat();
    const kills = monsters.length > 0 ? Math.floor(KILLS_A_MINUTE_AWAY * minutes) : 0;
    const gear: string[] = [];
    for (let kill = 0; kill < kills; kill++) {
      const monster = game.tables.Monster[monsters[kill % monsters.length]!]!;
      for (const [id] of lootOf(monster, game.random)) {
        if (goods.getRow(id)?.itemType === BagType.EQUIPMENT) gear.push(id);
      }
    }
    const kept = gear.splice(0, Math.max(0, goods.roomIn(player, BagType.EQUIPMENT)));
    const smelts = game.tables.VIP[player.role.vipLevel]?.isAutoRecover;
    const stones = smelts ? gear.reduce((sum, id) => sum + stonesOf(goods.getRow(id)!), 0) : 0;
    const things = kept.map((id): ItemCount => [id, 1]);
    if (stones > 0) things.push([Gift.STONE, stones]);
    const counts = [
      { key: Count.GEAR, value: String(kept.length) },
      { key: Count.OTHERS, value: String(stones) },
    ];
    return { things, counts };
  }

  return {
    entered(player) {
      const { lastSeen } = presence(player);
      const time = clock.now - lastSeen;
      if (lastSeen > 0 && time >= SHORTEST_ABSENCE) pay(player, time);
      note(player);
    },

    left: note,

    commands: {
      away: {
        help: 'Pay the offline income of some time: @ away 8h',
        run: (player, span = '') => pay(player, readSpan(span)),
      },
    },
  };
};
