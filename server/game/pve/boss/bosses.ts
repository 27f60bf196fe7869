/*
 * Runs the fights that a hero has alone with personal and VIP bosses. Messages 1902 and 1815 check
 * place, attempts and requirements, then call fight, which opens an instance, ties a BossShield to
 * it and later reports the outcome. Only a win leads on to beat or beatVipBoss, which count the
 * attempt and give the reward together. The shields map also serves to recognise the instances
 * that belong here. 1906 goes straight to beat for the attempts that are left.
 */
import { Hero } from '#server/fight/Hero';
import type { Game, ServerFeature } from '#server/Game';
import type { Instance } from '#server/rules/Instance';
import { requireLevel, requireVip } from '#server/rules/levels';
import type { Player } from '#server/rules/Player';
import { ok, refuse } from '#server/rules/refuse';
import { gearLeftBy } from '#tables/balance/gear';
import { sureStar } from '#tables/balance/growth';
import { bossSettings } from '#tables/boss/bossSettings';
import type { PersonalBOSSCfg } from '#tables/boss/PersonalBOSSCfg';
import type { VipBossCfg } from '#tables/boss/VipBossCfg';
import { multiplied } from '#tables/items/multiplied';
import { TaskEvent } from '#tables/task/TaskEvent';
import { openSoloFight } from '../soloFight';
import { BossShield } from './BossShield';

const Refusal = { NO_TRIES: 2611 } as const;
/** Key under which the attempts at all VIP bosses count. */
const VIP_BOSS = 'vipBoss';

/** Bosses that a hero fights alone. */
export const bosses = (game: Game): ServerFeature => {
  const { maps, goods, tries, actionCounter, goals, tables } = game;
  goals.measure(TaskEvent.PERSONAL_BOSS, { deed: 'beatPersonalBoss' });

  const personalBosses = () => Object.values(tables.PersonalBOSS) as PersonalBOSSCfg[];
  // Weak keys let a closed instance be collected without any cleanup here, even though its shield
  // refers back to it.
  const shields = new WeakMap<Instance, BossShield>();

  const keyOf = ({ id }: PersonalBOSSCfg) => `personalBoss:${id}`;
  const triesLeft = (player: Player, boss: PersonalBOSSCfg) =>
    boss.times - tries.used(player, keyOf(boss));

  const isReached = ({ role, rebirth }: Player, boss: PersonalBOSSCfg) =>
    role.level >= boss.lv && rebirth >= boss.rebirth;

  /** Describes all bosses, because clients keep the old state of those that are missing in the message. */
  const describe = (player: Player) => ({
    challengeInfos: personalBosses().map((boss) => ({
      key: boss.id,
      value: tries.used(player, keyOf(boss)),
    })),
  });
  const describeVip = (player: Player) => ({ times: tries.used(player, VIP_BOSS) });
  tries.listen((player) => {
    player.push(1901, describe(player));
    player.push(1814, describeVip(player));
  });

  /** Starts a fight. Leaving it early counts as a defeat, but doesn't use an attempt. */
  function fight(
    player: Player,
    { map, shield, blood }: Pick<PersonalBOSSCfg, 'map' | 'shield' | 'blood'>,
    finish: (isWin: boolean) => void,
  ): void {
    const instance = openSoloFight(maps, map, finish, {
      harmed: (_, __, target) => target instanceof Hero || guard.follow(target),
    });
    // The shield needs the instance, and the callback above needs the shield. It must therefore be
    // assigned before populate and enter, since a hit before that would read an uninitialized
    // constant.
    const guard = new BossShield(instance, shield, blood);
    shields.set(instance, guard);
    instance.populate();
    instance.enter(player);
  }

  function beat(player: Player, boss: PersonalBOSSCfg, times = 1) {
    tries.use(player, keyOf(boss), times);
    actionCounter.report(player, 'beatPersonalBoss', boss.id, times);
    const reward = multiplied(boss.reward, times);
    // The fixed reward is scaled, but the extras are drawn per win: with times = 2 there are two
    // separate pieces of gear, fitting the hero's level, and two chances of a stone.
    for (let win = 0; win < times; win++) {
      reward.push([gearLeftBy({ level: player.role.level, isBoss: true }, game.random)!, 1]);
      if (game.random() < sureStar.chance) reward.push([sureStar.stone, 1]);
    }
    return goods.give(player, reward);
  }

  function beatVipBoss(player: Player, boss: VipBossCfg) {
    tries.use(player, VIP_BOSS);
    actionCounter.report(player, 'beatVipBoss', boss.id);
    return goods.give(player, boss.preview);
  }

  // Instances without an entry in shields are left alone, so this request can't end another kind
  // of fight. The answer is ok either way.
  function exit(player: Player) {
    const instance = maps.instanceOf(player);
    if (instance && shields.has(instance)) {
      instance.end();
      maps.toField(player);
    }
    return ok;
  }

  return {
    answers: {
      1901: describe,

      1902: (player, { id }) => {
        // Starting only from the field keeps a player from opening a second fight. This matters
        // because the attempt is checked now but not used until the win.
        maps.requireField(player);
        const boss = tables.PersonalBOSS[id];
        if (!boss || triesLeft(player, boss) <= 0) refuse(Refusal.NO_TRIES);
        requireLevel(player, boss.lv, boss.rebirth);
        fight(player, boss, (win) => {
          // The reward is given while the message is being built, so items and attempt are settled
          // before 1903 goes out.
          player.push(1903, { id, win, itemDTO: win ? beat(player, boss) : [] });
        });
        return ok;
      },

      1904: (player, { podun }) => {
        const instance = maps.instanceOf(player);
        // A mistimed tap, with podun false, leaves the shield up.
        if (podun && instance) shields.get(instance)?.break();
        return ok;
      },

      1905: exit,

      1814: describeVip,

      1815: (player, { id }) => {
        maps.requireField(player);
        const boss = tables.VipBoss[id];
        const isUsedUp = tries.used(player, VIP_BOSS) >= bossSettings.vipTries;
        if (!boss || isUsedUp) refuse(Refusal.NO_TRIES);
        requireVip(player, boss.vipLevel);
        fight(player, boss, (win) => {
          player.push(1816, { id, win, items: win ? beatVipBoss(player, boss) : [] });
        });
        return ok;
      },

      1817: exit,

      /** Gives the rewards for all remaining attempts at once. */
      1906: (player) => {
        // A fight begun with the last attempt could otherwise still be won after the sweep and pay
        // once more.
        maps.requireField(player);
        const sweeps = Object.values(tables.VIP).find((row) => row!.personalSweep > 0);
        // If no VIP row has a sweep, the required level is infinite and can't be reached.
        requireVip(player, sweeps?.id ?? Number.POSITIVE_INFINITY);
        const open = personalBosses().filter(
          (boss) => isReached(player, boss) && triesLeft(player, boss) > 0,
        );
        if (open.length === 0) refuse(Refusal.NO_TRIES);
        // The remaining attempts are read before beat uses them: with two allowed and one used,
        // beat gets times = 1.
        return {
          ...ok,
          itemDTO: open.flatMap((boss) => beat(player, boss, triesLeft(player, boss))),
        };
      },
    },
  };
};
