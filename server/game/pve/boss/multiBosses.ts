import type { Game, ServerFeature } from '#server/Game';
import { CallType, callAsBot, callCamp, describeCall } from '#server/game/social/camp/campCalls';
import { MINUTE } from '#server/rules/Clock';
import { requireCamp } from '#server/rules/camps';
import { requireLevel } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { bossSettings } from '#tables/boss/bossSettings';
import type { MultiplayerCfg } from '#tables/boss/MultiplayerCfg';
import { Currency } from '#tables/items/Currency';
import { MultiBossTries, multiBossRecord } from './MultiBossTries';
import { openMultiBoss, tellOwner } from './openMultiBoss';
import { SharedBosses } from './SharedBosses';
import type { SharedFight } from './SharedFight';

const Refusal = { NO_TRIES: 2611, DEAD: 2613, NOT_THERE: 2603 } as const;
/** Chance per minute that bots call a player for help. */
const CALLS_PER_MINUTE = 0.03;
/** Number of bots that join a fight, and the time in which they do. */
const HELPERS = 3;
const JOIN_MS = 9000;
const FOLLOW_MS = 10_000;

const callTo = ({ id: fubenID }: MultiplayerCfg) => ({ type: CallType.BOSS, fubenID });

/** Shared bosses that many players fight together. */
export const multiBosses = (game: Game): ServerFeature => {
  const { maps, goods, clock, players, tables } = game;
  const tries = new MultiBossTries(game);
  const bosses = new SharedBosses(game);
  /** Current fights of real players, until their attempt is used. */
  const fights = new Map<Player, { fight: SharedFight; row: MultiplayerCfg }>();
  const fightOf = (player: Player) => fights.get(player) ?? refuse(Refusal.NOT_THERE);

  const describe = (player: Player) => ({
    status: bosses.describe(),
    ...tries.restore(player),
    isMultiSl: multiBossRecord(player).hasFought,
  });
  game.tries.listen((player) => {
    tries.refill(player);
    player.push(1911, describe(player));
  });

  /** Removes a player from its fight. This uses an attempt, however the fight has ended. */
  function leave(player: Player): void {
    const { fight } = fights.get(player) ?? {};
    if (!fight) return;
    fights.delete(player);
    tries.use(player);
    fight.hasLeft(player);
    // Each player's first boss is not one of the shared ones. Nobody returns to its map, so the map is closed.
    if (bosses.all.every((boss) => boss.fight !== fight)) fight.instance.close();
  }

  /** Calls a player to the strongest boss that it can fight now. */
  function invite(player: Player): void {
    const isReached = ({ level, rebirth }: MultiplayerCfg) =>
      level <= player.role.level && rebirth <= player.rebirth;
    const boss = bosses.all.findLast(({ row, returnsAt }) => isReached(row) && !returnsAt);
    if (!boss || !maps.isOnField(player) || tries.restore(player).times === 0) return;
    callAsBot(game, player, callTo(boss.row));
  }
  clock.every(MINUTE, () => {
    for (const player of players.online) if (game.random() < CALLS_PER_MINUTE) invite(player);
  });

  return {
    answers: {
      1911: describe,

      1912: (player, { id }) => {
        maps.requireField(player);
        requireCamp(player);
        const row = tables.Multiplayer[id];
        if (!row || tries.restore(player).times === 0) refuse(Refusal.NO_TRIES);
        requireLevel(player, row.level, row.rebirth);
        const boss = bosses.find(id);
        if (boss ? boss.returnsAt > 0 : multiBossRecord(player).hasFought) refuse(Refusal.DEAD);
        const fight =
          boss?.fight ?? openMultiBoss(game, row, (camp) => boss && bosses.die(boss, camp));
        if (boss) boss.fight = fight;
        fights.set(player, { fight, row });
        const isFirst = fight.instance.players.length === 0;
        fight.enter(player);
        player.after(() => fight.owner && tellOwner(player, fight.owner));
        if (boss && isFirst) fight.call(HELPERS, row.level, JOIN_MS);
        return ok;
      },

      1914: (player) => {
        const { fight } = fights.get(player) ?? {};
        if (fight) {
          fight.giveUp(player);
          leave(player);
          maps.toField(player);
        }
        return ok;
      },

      1915: (player) => tries.restore(player),

      1918: (player, { yb }) => {
        fightOf(player).fight.revive(player, yb);
        return ok;
      },

      1919: (player) => fights.get(player)?.fight.describe() ?? {},
    },

    calls: {
      [CallType.BOSS]: (player) => {
        const { fight, row } = fightOf(player);
        if (fight.instance.isOver) refuse(Refusal.NOT_THERE);
        goods.take(player, [[Currency.DIAMOND, bossSettings.callPrice]]);
        fight.call(HELPERS, row.level, FOLLOW_MS, player.role.camp);
        // Other players can't join the fight against a player's first boss.
        if (bosses.find(row.id)) callCamp(game, player, callTo(row));
        return describeCall(player, callTo(row));
      },
    },

    left: leave,

    commands: {
      boss: {
        help: 'Kill a shared boss, or let it respawn if it is dead: @ boss 3',
        run(_, id = '') {
          const boss = bosses.find(Number(id));
          if (!boss) return `没有这个首领: ${id}`;
          if (boss.returnsAt) bosses.comeBack(boss);
          else bosses.die(boss, '1');
        },
      },
    },
  };
};
