/*
 * Runs one shared fight at a time against the world boss, within the hours that `boundary` derives
 * from the clock. The first player to enter opens the fight, later ones join it, and a timer
 * closes it when the hours end. A victory stores the end of those hours in `beaten`, which keeps
 * the boss dead until then without any reset. Rewards go out by mail, so winners needn't be
 * present.
 */
import type { Game, ServerFeature } from '#server/Game';
import { sendMail } from '#server/game/social/mail/mail';
import { SECOND } from '#server/rules/Clock';
import { requireCamp } from '#server/rules/camps';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { nextBoundary } from '#tables/boss/worldBossTimes';
import type { ItemCount } from '#tables/columns';
import { MapType } from '#tables/map/MapType';
import { SharedFight } from './SharedFight';

const Refusal = { CLOSED: 2616, DEAD: 2615, NOT_THERE: 2603 } as const;
/** Number of bots that join the fight. More would cover the boss. */
const NEIGHBOURS = 6;
const ARRIVAL_MS = 20_000;

/** World boss, which everybody can fight at certain hours. */
export const worldBoss = (game: Game): ServerFeature => {
  const { maps, actionCounter, clock, tables } = game;
  const row = tables.Timeboss[1]!;
  // `time` is the end of the hours while the boss is open, and otherwise the next opening.
  const boundary = () => nextBoundary(clock.now, row.bossTime, SECOND * row.mapTime);
  let fight: SharedFight | undefined;
  /** End of the opening hours in which the boss was last killed. It doesn't return before that time. */
  let beaten = 0;

  const isLive = () => {
    const { time, isOpen } = boundary();
    return isOpen && beaten !== time;
  };

  /** Opens the fight for its first player. Bots of a similar level follow. */
  function open({ role }: Player): SharedFight {
    // Read once at the opening, so that the victory and the closing timer refer to the same hours.
    const { time } = boundary();
    const opened = new SharedFight(game, {
      map: row.map,
      cost: row.cost,
      seconds: row.revivecd,
      won: (slayer) => {
        beaten = time;
        for (const player of opened.winners) reward(opened, player, slayer);
      },
    });
    opened.call(NEIGHBOURS, role.level, ARRIVAL_MS);
    clock.after(time - clock.now, () => close(opened));
    return opened;
  }

  function reward(shared: SharedFight, player: Player, slayer?: Player): void {
    // A camp that isn't listed gives -1, which selects no extra reward; the second camp gives 1
    // and selects `camp2`.
    const place = shared.camps.findIndex(([camp]) => camp === player.role.camp);
    const won: ItemCount[] = [...row.reward, ...([row.camp1, row.camp2, row.camp3][place] ?? [])];
    if (player === slayer) won.push(...row.kill);
    actionCounter.report(player, 'beatWorldBoss');
    // Players without a rank get 0 here, and the mail then leaves out the sentence about it.
    const rank = shared.ranks.indexOf(player) + 1;
    const praise = rank > 0 ? `您的伤害排名第${rank}名，` : '';
    sendMail(game, player, {
      title: '世界首领奖励',
      content: `世界首领已被击败。${praise}请领取奖励。`,
      goods: won,
    });
    if (shared.isThere(player)) player.push(2025, { id: row.id, win: true });
  }

  /** Removes all players after some time. Clients usually leave by themselves at the end. */
  function close(closed: SharedFight): void {
    closed.instance.end();
    // Cleared at once, so that the next opening gets a new fight. The delayed step below works
    // with `closed` instead.
    fight = undefined;
    clock.after(10_000, () => {
      for (const player of closed.instance.players) maps.toField(player);
      closed.sendHome();
    });
  }

  const fightOf = (player: Player): SharedFight | undefined =>
    fight && maps.instanceOf(player) === fight.instance ? fight : undefined;

  return {
    answers: {
      2021: (player) => {
        requireCamp(player, { overtimer: 0 });
        const { time: overtimer, isOpen } = boundary();
        if (!isOpen) refuse(Refusal.CLOSED, { overtimer: 0 });
        if (beaten === overtimer) refuse(Refusal.DEAD, { overtimer: 0 });
        if (!maps.isOnField(player)) refuse(Refusal.NOT_THERE, { overtimer: 0 });
        fight ??= open(player);
        fight.enter(player);
        return { ...ok, overtimer };
      },

      2022: (player) => {
        fightOf(player)?.giveUp(player);
        // Checks the map and not the fight, because `fight` is already cleared while players may
        // remain on the map for ten seconds.
        if (maps.instanceOf(player)?.line.mapType === MapType.WORLD_BOSS) maps.toField(player);
        return ok;
      },

      2023: (player) => fightOf(player)?.describe() ?? {},

      2024: (player, { yb }) => {
        const present = fightOf(player);
        if (!present) refuse(Refusal.NOT_THERE);
        present.revive(player, yb);
        return ok;
      },

      2026: () => ({ id: row.id, isLive: isLive() }),
    },

    commands: {
      bosshour: {
        help: 'Advance to ten seconds before the next world boss',
        run(player) {
          let { time, isOpen } = boundary();
          // During opening hours the boundary is their end, so the search starts again from there
          // to find the next opening.
          if (isOpen) ({ time } = nextBoundary(time, row.bossTime, SECOND * row.mapTime));
          game.skip(player, time - 10_000 - clock.now);
        },
      },
    },
  };
};
