/*
 * Pushes announcements, either to everybody online or to those whose level suffices for an
 * activity. They come from a repeated check for news, the daily times in `ActivityTime`, stages
 * that players clear, and a command. News and cleared stages go through `tell`, which sets
 * `isSilent`, so that the next check doesn't add a bot's success right after them. Activities use
 * `tellEach` directly and leave that flag alone.
 */
import type { Game, ServerFeature } from '#server/Game';
import { clearedStages } from '#server/game/pve/stages/stageLadder';
import { MINUTE } from '#server/rules/Clock';
import type { Player } from '#server/rules/Player';
import { rankPlayers } from '#server/rules/ranking';
import { ok } from '#server/rules/refuse';
import { GEAR_GRADES, gearId, gearParts, levelOfGrade } from '#tables/balance/gear';
import { REGION } from '#tables/balance/levels';
import type { ActivityTimeCfg } from '#tables/event/ActivityTimeCfg';
import { isScheduledOn } from '#tables/event/isScheduledOn';
import { NoticeId } from '#tables/texts/NoticeId';
import { isOnline } from '../friends/friends';

const EVERY_MS = 10 * MINUTE;
const RAREST = 6;

/** Sends an announcement to all online players. The values fill the gaps in the text of its table row. */
export function announce(game: Game, id: number, ...notice: string[]): void {
  tellEach(game.players.online, id, notice);
}

function tellEach(players: readonly Player[], id: number, notice: string[]): void {
  for (const player of players) player.push(1352, { ...ok, id, notice });
}

/** Announces rare successes of players and bots, about one in ten minutes. */
export const notices = (game: Game): ServerFeature => {
  const { clock, actionCounter, players, tables } = game;
  // Guid of the player in first place at the last check, or 0 before the first one.
  let strongest = 0;
  let isSilent = false;

  const tell = (id: number, ...values: string[]) => {
    announce(game, id, ...values);
    isSilent = true;
  };

  // Names the first monster listed for the last stage of a region. With a REGION of 10, region 2
  // means stage 20. Regions count from 1.
  const lordOf = (region: number): string =>
    tables.Monster[tables.Customs[region * REGION]!.completeEventConfig[0]!]!.name;

  /** Returns the id of the rarest gear that a player of this level may find. */
  const rareGear = ({ role }: Player): string => {
    const grades = Array.from({ length: GEAR_GRADES }, (_, grade) => levelOfGrade(grade));
    // Takes the highest level that the player has reached: with grades at levels 1, 10 and 20,
    // level 15 gives 10. This relies on levels rising with the grade.
    const level = grades.findLast((each) => each <= role.level)!;
    return gearId(1 + Math.floor(game.random() * gearParts.length), level, RAREST);
  };

  const tellOfNeighbour = () => {
    // Bots that haven't finished one region are left out, since region 0 has no last stage to look
    // up.
    const veterans = players.bots.filter(
      (each) => isOnline(game, each) && clearedStages(each) >= REGION,
    );
    const hero = game.pick(veterans);
    if (!hero) return;
    const lord = lordOf(Math.floor(clearedStages(hero) / REGION));
    if (game.random() < 0.5) tell(NoticeId.FALLEN_LORD, hero.role.name, lord);
    else tell(NoticeId.RARE_LOOT, hero.role.name, lord, rareGear(hero));
  };

  /** Announces a new first place in the ranking by combat power, or else a success of a bot. */
  const tellNews = () => {
    if (players.online.length === 0) return;
    const [first] = rankPlayers(game, (player) => game.strength.powerOf(player));
    // The first check only remembers the leader, because 0 means that none is known yet.
    const isNew = strongest !== 0 && strongest !== first?.guid;
    strongest = first?.guid ?? 0;
    if (isNew) tell(NoticeId.FIRST_PLACE, first!.name!, '战力榜');
    else if (!isSilent) tellOfNeighbour();
    // Reset last, since a `tell` above may just have set it. Otherwise the check's own news would
    // silence the next one.
    isSilent = false;
  };
  clock.every(EVERY_MS, tellNews);

  for (const activity of Object.values(tables.ActivityTime) as ActivityTimeCfg[]) {
    clock.daily(activity.time.strTime, () => {
      const weekday = new Date(clock.now).getDay();
      // The timer fires daily, so the schedule is tested at that moment.
      if (!isScheduledOn(activity, clock.day, weekday)) return;
      // Announce an activity only to players whose level allows them to take part.
      const guests = players.online.filter(({ role }) => role.level >= activity.level);
      tellEach(guests, activity.notice, []);
    });
  }

  actionCounter.listen('clearedStage', ({ role }, stage) => {
    const region = Number(stage) / REGION;
    if (Number.isInteger(region)) tell(NoticeId.FALLEN_LORD, role.name, lordOf(region));
  });

  return {
    commands: {
      notice: {
        help: 'Announce a row of the table "Notice": @ notice 3',
        run(player, number = '3') {
          const id = Number(number);
          const { name } = player.role;
          const samples: Partial<Record<number, string[]>> = {
            [NoticeId.WORLD_BOSS]: [],
            [NoticeId.CAMP_BEAST]: [],
            [NoticeId.DUELS]: [],
            [NoticeId.FIRST_PLACE]: [name, '战力榜'],
            [NoticeId.WEDDING]: [name, players.bots[0]?.role.name ?? ''],
            [NoticeId.TREASURE]: [name, rareGear(player)],
          };
          if (!tables.Notice[id]) return `没有这条公告: ${number}`;
          announce(game, id, ...(samples[id] ?? [name, lordOf(1), rareGear(player)]));
        },
      },
    },
  };
};
