import { Hero } from '#server/fight/Hero';
import type { Game, ServerFeature } from '#server/Game';
import { sendMail } from '#server/game/social/mail/mail';
import { SECOND } from '#server/rules/Clock';
import type { Instance } from '#server/rules/Instance';
import type { Player } from '#server/rules/Player';
import { rankPlayers } from '#server/rules/ranking';
import { roleRecord, worldRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import type { ItemCount } from '#tables/columns';
import type { KillRewardCfg } from '#tables/dungeon/KillRewardCfg';
import { MapType } from '#tables/map/MapType';
import { allSides } from '../allSides';
import { givePrize } from '../givePrize';

const Refusal = { NO_TRIES: 2611, NOT_THERE: 2603 } as const;
const FORMATION = 'killFormation';
const SHOWN = 50;
/** Level from which bots have a score. */
const FIRST_LEVEL = 20;

const best = roleRecord('formation', () => ({ score: 0 }));
/** First day for whose ranking no rewards have been mailed yet. */
const ranks = worldRecord('formation', ({ clock }) => ({ day: clock.day }));

interface Run {
  instance: Instance;
  wave: number;
  score: number;
}

/** Returns a bot's score, which depends only on its level. */
export const formationScore = (player: Player): number =>
  player.isBot ? Math.max(0, 3 * (player.role.level - FIRST_LEVEL)) : best(player).score;

/**
 * Formation of ten thousand blades: one hero against waves of monsters. Players are ranked by their best run of the
 * day.
 */
export const formation = (game: Game): ServerFeature => {
  const { maps, tries, actionCounter, clock, tables } = game;
  const row = tables.KillFormation[1]!;
  const runs = new Map<Player, Run>();
  ranks(game);

  // ---- ranking by the best run of the day

  const rank = () => rankPlayers(game, formationScore);

  /** Mails the rewards for yesterday's ranking, once a day. */
  function payRanks(): void {
    const record = ranks(game);
    if (record.day === clock.day) return;
    record.day = clock.day;
    const rewards = Object.values(tables.KillReward) as KillRewardCfg[];
    for (const { guid, rank: place } of rank()) {
      const player = game.players.get(guid)!;
      if (player.isBot) continue;
      const reward = rewards.find(({ arenaRank: [first = 0, last = 0] }) => {
        return place >= first && place <= last;
      });
      const content = `恭喜您在昨日万杀阵中获得第${place}名，请领取奖励。`;
      sendMail(game, player, { title: '万杀阵排名奖励', content, goods: reward?.item ?? [] });
      best(player).score = 0;
    }
  }

  function describe(player: Player) {
    payRanks();
    return {
      count: tries.used(player, FORMATION),
      score: best(player).score,
      myRank: rank().find(({ guid }) => guid === player.id)?.rank ?? 0,
    };
  }
  tries.listen((player) => player.push(2491, describe(player)));

  // ---- runs against the waves

  const triesOf = ({ role }: Player) =>
    row.count + (tables.VIP[role.vipLevel]?.killFormationCount ?? 0);

  function open(player: Player): void {
    const instance = maps.open(row.map, {
      timeLimit: SECOND * row.time,
      timeOut: () => settle(player),
      cleared: () => nextWave(player),
      died: (_, unit) => (unit instanceof Hero ? heroDied(player) : run.score++),
      // A player with a lost connection keeps the rewards of the run.
      left: () => settle(player),
    });
    const run: Run = { instance, wave: 0, score: 0 };
    runs.set(player, run);
    instance.enter(player);
    instance.after(2000, () => nextWave(player));
  }

  /** Starts the next wave. The last one is repeated without end. */
  function nextWave(player: Player): void {
    const run = runs.get(player)!;
    const wave = ++run.wave;
    if (wave > 1) player.push(2495, { id: wave });
    const waves = Object.values(tables.Guardmonster);
    const monsters = waves[Math.min(wave, waves.length) - 1]!.monster as [number, number][];
    const cells = allSides(run.instance.field.map);
    for (const [template, count] of monsters) {
      run.instance.addMonsters(template, { count, cells, isAggressive: true });
    }
  }

  /**
   * Ends the run when the hero has died. After a death in the first wave, the client shows the defeat without a
   * message.
   */
  function heroDied(player: Player): void {
    const run = runs.get(player)!;
    if (run.wave > 1) settle(player);
    else run.instance.end();
  }

  function settle(player: Player): void {
    const run = runs.get(player)!;
    run.instance.end();
    const record = best(player);
    record.score = Math.max(record.score, run.score);
    const items = givePrize(game, player, '万杀阵', rewardOf(run));
    player.push(2494, { fubenID: row.id, items });
  }

  function rewardOf({ wave }: Run): ItemCount[] {
    const beaten = wave - 1;
    const settlement = row.settlement as ItemCount[];
    return beaten > 0 ? settlement.map(([id, count]) => [id, beaten * count]) : [];
  }

  return {
    answers: {
      2491: describe,

      2492: (player, { curId }) => {
        maps.requireField(player);
        if (curId !== row.id || tries.used(player, FORMATION) >= triesOf(player)) {
          refuse(Refusal.NO_TRIES);
        }
        tries.use(player, FORMATION);
        actionCounter.report(player, 'foughtFormation');
        open(player);
        return { ...ok, curId };
      },

      2493: (player) => {
        maps.leaveInstance(player, MapType.KILL_FORMATION);
        return ok;
      },

      /** Ends the run at the player's request. */
      2494: (player) => {
        const run = runs.get(player);
        if (run && !run.instance.isOver) settle(player);
      },

      2496: () => ({
        rankList: rank()
          .slice(0, SHOWN)
          .map(({ val, name }) => ({ key: val, value2: name })),
      }),
    },

    newDay: payRanks,
    left: (player) => void runs.delete(player),
    returned: (player) => void runs.delete(player),
  };
};
