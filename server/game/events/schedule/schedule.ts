import type { Game, ServerFeature } from '#server/Game';
import { hasKilledBeast } from '#server/game/social/campbeast/campBeast';
import { SECOND } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import type { ActivityTimeCfg } from '#tables/event/ActivityTimeCfg';
import { isScheduledOn } from '#tables/event/isScheduledOn';
import { NoticeId } from '#tables/texts/NoticeId';

/** Notifies clients of activities that end early. They know all other times from the table. */
export const schedule = (game: Game): ServerFeature => {
  const { clock, actionCounter, players } = game;
  const activities = Object.values(game.tables.ActivityTime) as ActivityTimeCfg[];
  /** Time until which an activity counts as over, by activity id. */
  const ended = new Map<number, number>();

  const startOf = ({ time }: ActivityTimeCfg) => clock.startOf(clock.day) + time.time;
  const endOf = (activity: ActivityTimeCfg) => startOf(activity) + SECOND * activity.lastTime;
  const isRunning = (activity: ActivityTimeCfg) =>
    isScheduledOn(activity, clock.day, new Date(clock.now).getDay()) &&
    startOf(activity) <= clock.now &&
    clock.now <= endOf(activity);
  /** The camp beast is over for each camp that has killed it. */
  const isOver = ({ role }: Player, id: number) =>
    (ended.get(id) ?? 0) > clock.now ||
    (game.tables.ActivityTime[id]?.notice === NoticeId.CAMP_BEAST &&
      hasKilledBeast(game, role.camp));
  const describe = (player: Player, id: number) => ({ id, over: isOver(player, id) });

  actionCounter.listen('beatWorldBoss', () => {
    const boss = activities.find((each) => each.notice === NoticeId.WORLD_BOSS && isRunning(each));
    if (!boss || ended.get(boss.id) === endOf(boss)) return;
    ended.set(boss.id, endOf(boss));
    for (const player of players.online) player.push(2541, describe(player, boss.id));
  });

  return {
    answers: { 2541: (player, { id }) => describe(player, id) },

    /** Sends the running activities at the login, because clients request them too late to announce them. */
    entered(player) {
      for (const activity of activities) {
        if (isRunning(activity)) player.push(2541, describe(player, activity.id));
      }
    },
  };
};
