import type { MultiplayerCfg } from '#tables/boss/MultiplayerCfg';
import type { ItemCount } from '#tables/columns';
import { Currency } from '#tables/items/Currency';
import { HOUR, MINUTE } from '../../Clock';
import { campOf } from '../../camps';
import type { Game, ServerFeature } from '../../Game';
import { requireLevel } from '../../levels';
import type { Player } from '../../Player';
import { roleRecord } from '../../records';
import { ok, refuse } from '../../refuse';
import { SharedFight } from './SharedFight';

const Refusal = { NO_TRIES: 2611, DEAD: 2613, NOT_THERE: 2603 } as const;
/** Everybody's first one, which nobody else sees. */
const FIRST_BOSS = 20000;
const RESTORED = 'restoredBossTries';
const CALL_TO_BOSS = 2;
/** How likely it is that others beat a boss, or call a player, within a minute. */
const BEATEN = 0.02;
const CALLED = 0.03;

const tally = roleRecord('multiBosses', () => ({
  times: 3,
  /** When the next try comes back. */
  recoveryTime: 0,
  hasFought: false,
}));

interface Boss {
  row: MultiplayerCfg;
  /** 0 while it lives. */
  returnsAt: number;
  /** Who has beaten it last. */
  camp: string;
  fight?: SharedFight;
}

/** Bosses that are there for all at once, and come again. */
export const multiBosses = (game: Game): ServerFeature => {
  const { maps, goods, tries, deeds, clock, players, tables } = game;
  const most = Number(tables.Config[64]!.value);
  const mostRestored = Number(tables.Config[132]!.value);
  const bosses = (Object.values(tables.Multiplayer) as MultiplayerCfg[])
    .filter(({ id }) => id !== FIRST_BOSS)
    .map((row): Boss => ({ row, returnsAt: 0, camp: '' }));
  /** Where persons fight, and against whom, until their try is used. */
  const fights = new Map<Player, { fight: SharedFight; row: MultiplayerCfg }>();

  // ---- tries

  function restore(player: Player) {
    const record = tally(player);
    const mayHaveMore = () => record.times < most && tries.used(player, RESTORED) < mostRestored;
    while (record.recoveryTime && record.recoveryTime <= clock.now && mayHaveMore()) {
      record.times++;
      tries.use(player, RESTORED);
      record.recoveryTime += HOUR;
    }
    if (!mayHaveMore()) record.recoveryTime = 0;
    const { times, recoveryTime } = record;
    return { times, recoveryTime, replyCount: tries.used(player, RESTORED) };
  }

  /** Whoever leaves has used a try, however the fight has ended. */
  function leave(player: Player): void {
    const { fight } = fights.get(player) ?? {};
    if (!fight) return;
    fights.delete(player);
    const record = tally(player);
    record.times = Math.max(0, record.times - 1);
    if (!record.recoveryTime) record.recoveryTime = clock.now + HOUR;
    fight.hasLeft(player);
    // Nobody comes back to somebody's first boss.
    if (bosses.every((boss) => boss.fight !== fight)) fight.instance.close();
  }

  const describe = (player: Player) => ({
    status: bosses.map(({ row, returnsAt, camp }) => ({
      key: row.id,
      value: returnsAt,
      value2: camp,
    })),
    ...restore(player),
    isMultiSl: tally(player).hasFought,
  });

  tries.listen((player) => {
    Object.assign(tally(player), { times: most, recoveryTime: 0 });
    player.push(1911, describe(player));
  });

  // ---- the bosses

  function tellAll(id: number, dead: boolean): void {
    for (const player of players.online) player.push(1916, { id, dead });
  }

  function die(boss: Boss, camp: string): void {
    boss.returnsAt = clock.now + 1000 * boss.row.bosscd;
    boss.camp = camp;
    boss.fight?.instance.close();
    boss.fight = undefined;
    tellAll(boss.row.id, true);
  }

  function comeBack(boss: Boss): void {
    boss.returnsAt = 0;
    tellAll(boss.row.id, false);
  }

  clock.every(1000, () => {
    for (const boss of bosses) if (boss.returnsAt && boss.returnsAt <= clock.now) comeBack(boss);
  });

  /** Others live here, too. */
  clock.every(MINUTE, () => {
    for (const boss of bosses) {
      const isFree = !boss.returnsAt && !boss.fight?.instance.players.length;
      if (isFree && game.random() < BEATEN) die(boss, String(1 + Math.floor(3 * game.random())));
    }
    for (const player of players.online) if (game.random() < CALLED) invite(player);
  });

  // ---- the fight

  function open(row: MultiplayerCfg, boss?: Boss): SharedFight {
    const [seconds = 0, moreSeconds = 0] = row.revivecd.map(Number);
    const fight = new SharedFight(game, {
      map: row.map,
      cost: row.cost,
      seconds,
      moreSeconds,
      won: () => reward(fight, row, boss),
      passedOn: (owner) => {
        for (const player of fight.instance.players) tellOwner(player, owner);
      },
    });
    return fight;
  }

  function tellOwner(player: Player, { role }: Player): void {
    player.push(1917, { id: role.id, name: role.name, camp: campOf(role) });
  }

  function reward(fight: SharedFight, row: MultiplayerCfg, boss?: Boss): void {
    const [[camp] = ['']] = fight.camps;
    for (const player of fight.instance.players) {
      const belongme = player === fight.owner;
      const campFirst = campOf(player.role) === camp;
      const won: ItemCount[] = [...row.reward];
      if (campFirst) won.push(...row.camp);
      if (belongme) won.push(...row.ascription);
      tally(player).hasFought = true;
      deeds.report(player, 'beatMultiBoss', row.id);
      player.push(1913, { id: row.id, belongme, campFirst, items: goods.give(player, won) });
    }
    if (boss) die(boss, camp);
  }

  function invite(player: Player): void {
    const boss = bosses.findLast(
      ({ row, returnsAt }) => row.level <= player.role.level && !returnsAt,
    );
    const camp = campOf(player.role);
    const caller = players.all.find((each) => each.isNeighbour && campOf(each.role) === camp);
    if (!boss || !caller || !maps.isOnField(player) || restore(player).times === 0) return;
    const call = { type: CALL_TO_BOSS, fubenID: boss.row.id, originatorName: caller.role.name };
    player.push(1358, { ...ok, ...call });
  }

  return {
    answers: {
      /** The camp is called to a fight. */
      1358: (player, { type }) => {
        const { fight, row } = fights.get(player) ?? refuse(Refusal.NOT_THERE);
        if (type !== CALL_TO_BOSS) refuse(Refusal.NOT_THERE);
        goods.take(player, [[Currency.DIAMOND, Number(tables.Config[114]!.value.split(':')[1])]]);
        fight.call(3, row.level, 10_000, campOf(player.role));
        const call = { ...ok, type, fubenID: row.id, originatorName: player.role.name };
        const isOfCamp = ({ role }: Player) => campOf(role) === campOf(player.role);
        for (const other of players.online.filter(isOfCamp)) {
          if (other !== player) other.push(1358, call);
        }
        return call;
      },

      1911: describe,

      1912: (player, { id }) => {
        maps.requireField(player);
        const row = tables.Multiplayer[id];
        if (!row || restore(player).times === 0) refuse(Refusal.NO_TRIES);
        requireLevel(player, row.level, row.rebirth);
        const boss = bosses.find((each) => each.row === row);
        if (boss ? boss.returnsAt > 0 : tally(player).hasFought) refuse(Refusal.DEAD);
        const fight = boss?.fight ?? open(row, boss);
        if (boss) boss.fight = fight;
        fights.set(player, { fight, row });
        const isFirst = fight.instance.players.length === 0;
        fight.enter(player);
        player.after(() => fight.owner && tellOwner(player, fight.owner));
        if (boss && isFirst) fight.call(3, row.level, 9000);
        return ok;
      },

      1914: (player) => {
        if (fights.has(player)) {
          leave(player);
          maps.toField(player);
        }
        return ok;
      },

      1915: restore,

      1918: (player, { yb }) => {
        const { fight } = fights.get(player) ?? refuse(Refusal.NOT_THERE);
        fight.revive(player, yb);
        return ok;
      },

      1919: (player) => fights.get(player)?.fight.describe() ?? {},
    },

    left: leave,

    commands: {
      /** "@ boss 3" dies, or comes back. */
      boss(_, id = '') {
        const boss = bosses.find(({ row }) => row.id === Number(id));
        if (!boss) return `没有这个首领: ${id}`;
        if (boss.returnsAt) comeBack(boss);
        else die(boss, '1');
      },
    },
  };
};
