import type { Game, ServerFeature } from '#server/Game';
import { sendMail } from '#server/game/social/mail/mail';
import type { Player } from '#server/rules/Player';
import { roleRecord } from '#server/rules/records';
import { stageToOpen } from '#server/rules/unlocking';
import type { ItemCount } from '#tables/columns';
import { Chest } from '#tables/items/gifts';
import type { EventFeature } from './TimedEvent';

const settled = roleRecord('settledEvents', () => ({
  /** First day for which the remaining rewards of ended events have not been mailed yet. */
  day: 0,
  /** Last day whose announcements the player has received. */
  told: 0,
}));

/**
 * Mails the remaining rewards of events that end at midnight, announces new events, and adds developer commands for the
 * calendar.
 */
export const eventDays = (game: Game): ServerFeature => {
  const all = (): EventFeature[] =>
    game.features.filter((feature): feature is EventFeature => 'event' in feature);
  const running = (player: Player) => all().filter(({ event }) => event.findRun(player));
  /**
   * Returns the names of the events that begin on a day. Names of locked events include the stage that unlocks them.
   */
  const newOn = (player: Player, day: number): string[] => {
    const eventsOn = (on: number) =>
      all().flatMap(({ event }) => {
        const run = event.findRun(player, on);
        return run ? [{ name: event.plan(run).name, screen: event.screen }] : [];
      });
    const before = eventsOn(day - 1).map(({ name }) => name);
    return eventsOn(day)
      .filter(({ name }) => !before.includes(name))
      .map(({ name, screen }) => {
        const stage = stageToOpen(game, player, screen);
        return stage ? `${name}（通关${stage}关后开启）` : name;
      });
  };
  const announce = (player: Player, day: number): void => {
    const [today, tomorrow] = [newOn(player, day), newOn(player, day + 1)];
    const lines = [
      today.length > 0 ? `今日开启：${today.join('、')}。` : '',
      tomorrow.length > 0 ? `明日预告：${tomorrow.join('、')}。` : '',
    ].filter(Boolean);
    if (lines.length === 0) return;
    const goods: ItemCount[] = [[Chest.BRONZE, 1]];
    sendMail(game, player, { title: '今日看点', content: lines.join('\n'), goods });
  };
  /** Announces today's events once a day to players who are online. Older announcements are left out. */
  const tellNews = (player: Player): void => {
    const record = settled(player);
    const { day } = game.clock;
    // New players get no announcement, because they see all events for the first time anyway.
    if (record.told && record.told < day) announce(player, day);
    record.told = day;
  };
  const tellAll = (player: Player) =>
    player.after(() => {
      for (const { info } of running(player)) game.answer(player.session!, info, {});
    });

  return {
    entered(player) {
      settled(player).day ||= game.clock.day;
      for (const { event } of all()) event.remember(player);
      tellNews(player);
    },

    /** Settles the events of all days since the last call, in their order, because the server may have been off. */
    newDay(player) {
      if (player.isBot) return;
      const record = settled(player);
      for (const { day } = game.clock; record.day < day; record.day++) {
        for (const { event } of all()) event.settle(player, record.day);
      }
      for (const { event } of all()) event.remember(player);
      if (player.session) tellNews(player);
    },

    commands: {
      events: {
        help: 'List the running events with their screens, first and last days',
        run: (player) =>
          running(player)
            .map(({ event }) => {
              const run = event.findRun(player)!;
              return `${event.screen} ${event.plan(run).name}: ${run.first}-${run.last}`;
            })
            .join('\n'),
      },

      event: {
        help: 'Start an event until midnight, by its screen, or all events: @ event 372',
        run(player, screen) {
          const found = all().filter(({ event }) => !screen || event.screen === Number(screen));
          if (found.length === 0) return `没有这个活动: ${screen}`;
          for (const { event } of found) event.beginNow();
          tellAll(player);
        },
      },

      offers: {
        help: 'Reset what the player has claimed and bought in all running events',
        run(player) {
          for (const { event } of running(player)) event.startAnew(player);
          tellAll(player);
        },
      },

      reach: {
        help: 'Reach all targets of the running events',
        run(player) {
          for (const { event } of running(player)) event.reachAll(player);
          tellAll(player);
        },
      },

      score: {
        help: 'Add points in the running events: @ score 500',
        run(player, score) {
          for (const { event } of running(player)) event.addScore(player, Number(score) || 0);
          tellAll(player);
        },
      },
    },
  };
};
