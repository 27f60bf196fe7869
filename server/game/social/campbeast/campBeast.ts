/*
 * Opens a fight for each camp at the daily time, ends it by victory or by the clock, and pays the
 * rewards. Running fights are held in memory, while victories are kept in a world record that
 * survives a restart. A camp's state is computed from the clock and that record whenever it is
 * needed. Messages from clients find their fight through the player's camp, and open may be called
 * at any time, since it skips camps whose fight runs or is over.
 */
import type { Game, ServerFeature } from '#server/Game';
import { mailPrize } from '#server/game/pve/givePrize';
import { DAY } from '#server/rules/Clock';
import { NO_CAMP, requireCamp } from '#server/rules/camps';
import type { Player } from '#server/rules/Player';
import { worldRecord } from '#server/rules/records';
import { ok, refuse } from '#server/rules/refuse';
import { CampDB } from '#tables/camp/CampDB';
import { BeastState } from '#tables/camp/FactionsBossCfg';
import type { ActivityTimeCfg } from '#tables/event/ActivityTimeCfg';
import { Currency } from '#tables/items/Currency';
import { MapType } from '#tables/map/MapType';
import { NoticeId } from '#tables/texts/NoticeId';
import { tellCamp } from '../camp/campMembers';
import { sendMail } from '../mail/mail';
import { BeastHunt } from './BeastHunt';

const Refusal = { NOT_THERE: 3040, OVER: 3041, TOO_EARLY: 3042, NO_MORE: 3032 } as const;
/** Time after the end for which players without a responding client stay on the map. */
const REST_MS = 15_000;

/** Camps that have killed their beast on `day`. Each beast can be killed once a day. */
const victories = worldRecord('campBeast', () => ({ day: 0, camps: [] as string[] }));

/** Returns whether a camp has killed its beast today. */
export function hasKilledBeast(game: Game, camp: string): boolean {
  // A record of an earlier day counts as empty here; it is replaced at the next victory.
  const { day, camps } = victories(game);
  return day === game.clock.day && camps.includes(camp);
}

/** Camp beast, which the members of each camp fight together every evening. */
export const campBeast = (game: Game): ServerFeature => {
  const { clock, goods, maps, tables } = game;
  const db = game.index(CampDB);
  const [row] = db.getCallBoss();
  // Without a row for the beast the feature adds no answers, commands or timers.
  if (!row) return {};
  const beasts = new Map<string, BeastHunt>();
  /** The beast's rows in the schedule of activities, which the client shows as running until it is told otherwise. */
  const scheduled = Object.values(tables.ActivityTime).filter(
    (activity) => activity?.notice === NoticeId.CAMP_BEAST,
  ) as ActivityTimeCfg[];

  // Computed from the current day at each call, in the server's local time.
  const opensAt = () => new Date(clock.now).setHours(row.time.hour, row.time.minute, 0, 0);
  const closesAt = () => opensAt() + db.beastMs;
  const stateOf = (camp: string) => {
    // Waiting is tested first, so a camp's state goes back to waiting at midnight and stays so
    // until the evening.
    if (clock.now < opensAt()) return BeastState.WAITING;
    return clock.now >= closesAt() || hasKilledBeast(game, camp)
      ? BeastState.OVER
      : BeastState.OPEN;
  };
  const describe = (camp: string) => ({ key: row.id, value2: String(stateOf(camp)) });
  const tell = (camp: string) =>
    tellCamp(game, camp, 2178, { ...ok, entry: describe(camp), tribeId: Number(camp) });

  /** Returns the fight against the beast of the player's camp, if the player is taking part in it. */
  const beastOf = (player: Player): BeastHunt | undefined => {
    // A member of the camp who is on another map gets undefined, even though the fight is running.
    const beast = beasts.get(player.role.camp);
    return beast && maps.instanceOf(player) === beast.fight.instance ? beast : undefined;
  };

  // ---- start and end of the fights

  /** Opens the fights, also when the server is restarted during the evening. */
  function open(): void {
    for (const camp of Object.keys(tables.TribeType)) {
      // Prevents a second fight, as this runs at the daily time and again whenever a player
      // enters.
      if (beasts.has(camp) || stateOf(camp) !== BeastState.OPEN) continue;
      const beast = new BeastHunt(game, camp, row!, closesAt(), () => end(beast, true));
      beasts.set(camp, beast);
      // This timer also fires after a victory; end then finds that the beast is no longer
      // registered and returns.
      clock.at(closesAt(), () => end(beast, false));
      tell(camp);
    }
  }
  // A server started later in the evening misses this moment. The fights then open when the first
  // player enters.
  clock.daily(row.time.strTime, open);

  function end(beast: BeastHunt, isWon: boolean): void {
    const { camp, fight } = beast;
    // Lets just the first of victory and timeout take effect, so rewards are paid once. Comparing
    // the object also keeps an old timer from ending a later fight of the same camp.
    if (beasts.get(camp) !== beast) return;
    beasts.delete(camp);
    fight.instance.end();
    if (isWon) {
      // Must come before tell below, because stateOf reads the record to report the fight as over.
      rememberVictory(camp);
      for (const { id } of scheduled) tellCamp(game, camp, 2541, { id, over: true });
    }
    // Runs after a timeout too, in which case isWon is false and the owner's prize is left out.
    for (const player of fight.winners) reward(beast, player, isWon);
    tell(camp);
    clock.after(REST_MS, () => {
      for (const player of fight.instance.players) maps.toField(player);
      fight.sendHome();
    });
  }

  function rememberVictory(camp: string): void {
    const record = victories(game);
    // The first victory of a day clears the list of the day before.
    if (record.day !== clock.day) Object.assign(record, { day: clock.day, camps: [] });
    record.camps.push(camp);
  }

  function reward({ fight }: BeastHunt, player: Player, isWon: boolean): void {
    // Players on the map get the goods and the result window at once, others get the same goods by
    // mail.
    if (fight.isThere(player)) {
      goods.give(player, row!.reward);
      player.push(2174, { ...ok, fubenId: row!.id, bossState: isWon ? 2 : 1 });
    } else mailPrize(game, player, '宗门神兽', row!.reward);
    // The first in the list has index 0 and rank 1. A player who is not in it has index -1, which
    // gives rank 0 instead of a place.
    const rank = 1 + fight.ranks.indexOf(player);
    const prize = db.getCallBossRank().find(({ id }) => id === rank)?.reward;
    const name = tables.Monster[row!.bossid]!.name;
    if (prize) {
      const content = `您在讨伐${name}时位列第${rank}名，请领取奖励。`;
      sendMail(game, player, { title: '宗门神兽排行奖励', content, goods: prize });
    }
    // The owner's prize comes on top of the basic reward and the prize for the rank, and needs a
    // victory.
    if (isWon && player === fight.owner) {
      const content = `${name}的归属奖励由您夺得，请领取。`;
      sendMail(game, player, { title: '宗门神兽归属奖励', content, goods: row!.ascription });
    }
  }

  return {
    answers: {
      2171: ({ role }) => (role.camp === NO_CAMP ? ok : { ...ok, bossInfo: [describe(role.camp)] }),

      2173: (player) => {
        maps.requireField(player);
        requireCamp(player);
        const { camp } = player.role;
        // Tested before open, so that a player who is early learns this and is not told that the
        // fight is over.
        if (stateOf(camp) === BeastState.WAITING) refuse(Refusal.TOO_EARLY);
        // Opens fights that are due but not in memory, as after a restart in the evening. If there
        // is still none for the camp afterwards, it is over for today.
        open();
        const beast = beasts.get(camp) ?? refuse(Refusal.OVER);
        beast.fight.enter(player);
        player.after(() => beast.tellOfInspiration(player));
        return { ...ok, fubenId: row.id };
      },

      2175: (player) => {
        beasts.get(player.role.camp)?.fight.giveUp(player);
        // Also works between the end of a fight and the moment when everybody is sent home, when
        // the beast is no longer registered.
        if (maps.instanceOf(player)?.line.mapType === MapType.CAMP_BOSS) maps.toField(player);
        return ok;
      },

      2176: (player) => {
        const beast = beastOf(player);
        return beast && { ...ok, playerList: beast.fight.describe().playerList };
      },

      2177: (player, { yb }) => {
        const beast = beastOf(player);
        beast?.fight.revive(player, yb);
        return beast && ok;
      },

      2180: (player, { type }) => {
        const beast = beastOf(player) ?? refuse(Refusal.NOT_THERE);
        // The number of bonuses already bought is the index of the next price: the first purchase
        // uses entry 0. Past the end of the list there is no entry, which is the limit.
        const next = db.getTypeInspireArr(type)[beast.count(player, type)];
        if (!next) refuse(Refusal.NO_MORE);
        const [kind, price] = next.consume;
        // Has to come before inspire, so that a refused payment leaves the count unchanged.
        goods.take(player, [[kind === 1 ? Currency.COIN : Currency.DIAMOND, price]]);
        const count = beast.inspire(player, type);
        // A camp bonus changes the count for everybody on the map. The buyer is left out because
        // the answer already contains the new count.
        for (const each of beast.fight.instance.players) {
          if (each !== player) beast.tellOfInspiration(each);
        }
        return { ...ok, type, count };
      },
    },

    commands: {
      beast: {
        help: 'Advance to ten seconds before the next camp beast',
        run(player) {
          // With the opening at 20:30, a call at 20:29:50 is exactly ten seconds early and no
          // longer counts as before it, so the clock moves a full day ahead.
          const next = opensAt() > clock.now + 10_000 ? opensAt() : opensAt() + DAY;
          game.skip(player, next - 10_000 - clock.now);
        },
      },
    },
  };
};
