import type { MultiplayerCfg } from '#tables/boss/MultiplayerCfg';
import type { ItemCount } from '#tables/columns';
import { campOf } from '../../camps';
import type { Game } from '../../Game';
import type { Player } from '../../Player';
import { multiBossRecord } from './MultiBossTries';
import { SharedFight } from './SharedFight';

/** Begins the fight against a boss, who leaves something for everybody. `beaten` hears which camp has done most. */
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
      const [[camp] = ['']] = fight.camps;
      for (const player of fight.instance.players) reward(game, player, row, fight.owner, camp);
      beaten(camp);
    },
    passedOn: (owner) => {
      for (const player of fight.instance.players) tellOwner(player, owner);
    },
  });
  return fight;
}

export function tellOwner(player: Player, { role }: Player): void {
  player.push(1917, { id: role.id, name: role.name, camp: campOf(role) });
}

function reward(
  { goods, deeds }: Game,
  player: Player,
  row: MultiplayerCfg,
  owner: Player | undefined,
  bestCamp: string,
): void {
  const belongme = player === owner;
  const campFirst = campOf(player.role) === bestCamp;
  const won: ItemCount[] = [...row.reward];
  if (campFirst) won.push(...row.camp);
  if (belongme) won.push(...row.ascription);
  multiBossRecord(player).hasFought = true;
  deeds.report(player, 'beatMultiBoss', row.id);
  player.push(1913, { id: row.id, belongme, campFirst, items: goods.give(player, won) });
}
