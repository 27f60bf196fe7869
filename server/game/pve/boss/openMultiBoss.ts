/*
 * Builds a SharedFight from a boss row and hands out the loot once it is won. The callbacks read
 * `fight` itself, so they must not run before its constructor has returned. Winners are rewarded
 * before `beaten` runs, and both steps use the same best camp.
 */
import type { Game } from '#server/Game';
import type { Player } from '#server/rules/Player';
import type { MultiplayerCfg } from '#tables/boss/MultiplayerCfg';
import type { ItemCount } from '#tables/columns';
import { mailPrize } from '../givePrize';
import { multiBossRecord } from './MultiBossTries';
import { SharedFight } from './SharedFight';

/**
 * Opens the fight against a shared boss, which drops loot for everybody. `beaten` is called with the camp that has done
 * the most damage.
 */
export function openMultiBoss(
  game: Game,
  row: MultiplayerCfg,
  beaten: (camp: string) => void,
): SharedFight {
  const [seconds = 0, moreSeconds = 0] = row.revivecd.map(Number);
  const fight = new SharedFight(game, {
    map: row.map,
    cost: row.cost,
    seconds,
    moreSeconds,
    won: () => {
      // The first camp counts as the best; the default keeps an empty list from failing here.
      const [[camp] = ['']] = fight.camps;
      for (const player of fight.winners) reward(game, player, row, fight, camp);
      beaten(camp);
    },
    passedOn: (owner) => {
      for (const player of fight.instance.players) tellOwner(player, owner);
    },
  });
  return fight;
}

export function tellOwner(player: Player, { role }: Player): void {
  player.push(1917, { id: role.id, name: role.name, camp: role.camp });
}

function reward(
  game: Game,
  player: Player,
  row: MultiplayerCfg,
  fight: SharedFight,
  bestCamp: string,
): void {
  const belongme = player === fight.owner;
  const campFirst = player.role.camp === bestCamp;
  // The shares add up: an owner from the best camp gets `reward`, `camp` and `ascription`
  // together.
  const won: ItemCount[] = [...row.reward];
  if (campFirst) won.push(...row.camp);
  if (belongme) won.push(...row.ascription);
  multiBossRecord(player).hasFought = true;
  game.actionCounter.report(player, 'beatMultiBoss', row.id);
  // Players who are no longer there get the same items by mail, without a 1913 message.
  if (fight.isThere(player)) {
    const items = game.goods.give(player, won);
    player.push(1913, { id: row.id, belongme, campFirst, items });
  } else mailPrize(game, player, '多人首领', won);
}
