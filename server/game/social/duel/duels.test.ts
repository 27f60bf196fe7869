/*
 * Plays duels on a test server, from the search (1971) and the start (2203) to the result (2205)
 * and the way back (2204), and checks what both players are told. The cases share `yun` and `ann`,
 * except the one with a bot, which builds its own server. Time is moved with `bed.pass`, and
 * commands such as `@ win` and `@ duelscore` replace long fights and many duels.
 */
import { beforeEach, expect, it } from 'vitest';
import { features } from '#server/features';
import { Fighter } from '#server/fight/Fighter';
import { Hero } from '#server/fight/Hero';
import { bots } from '#server/game/social/bots';
import { Currency } from '#tables/items/Currency';
import { MapType } from '#tables/map/MapType';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, ServerBed, type TestPlayer } from '../../../../test/serverBed';

useOwnServer(45);

const dungeon = { mapType: MapType.DUEL, fubenId: 1 };
const search = (player = yun) => player.ask(1971, dungeon);
const info = (player = yun) => player.ask(2201, {});
let ann: TestPlayer;

beforeEach(() => {
  ann = bed.join('安安', 45);
});

/**
 * The order matters: `yun` searches first, so he becomes the first of the pair, whose 2203 is
 * accepted. The other one would get 3704.
 */
function meet(): void {
  search();
  search(ann);
  yun.ask(2203, {});
}

it('matches two players who search for a duel, and lets only the first one start the fight', () => {
  search();
  search(ann);
  const [team] = ann.told(1972);
  expect(team).toMatchObject({
    state: 0,
    playList: [{ id: yun.player.id }, { id: ann.player.id }],
  });
  expect(ann.ask(2203, {}).code).toMatchObject(refused(3704));
  // Forgets earlier messages, so that the 2203 found below is the one pushed to `ann` when the
  // fight starts, and not the answer to her own refused request.
  ann.received.length = 0;
  expect(yun.ask(2203, {}).code).toMatchObject({ ok: true });
  expect(ann.told(2203)).toMatchObject([{ code: { ok: true } }]);
  for (const player of [yun, ann]) {
    expect(player.told(1201)).toMatchObject([{ mapType: MapType.DUEL }]);
  }

  bed.pass(4000);
  yun.type('@ win');
  expect([yun, ann].map((player) => player.told(2205))).toEqual([
    [{ win: true, integral: 3 }],
    [{ win: false, integral: 1 }],
  ]);
  expect(info(ann)).toMatchObject({ challengeCount: 1, allSocre: 1, score: 1, paragraph: 1 });
  for (const player of [yun, ann]) player.ask(2204, {});
  expect(bed.game.maps.isOnField(ann.player)).toBe(true);
});

it('if nobody else searches for a duel, matches the player with a bot, which fights back', () => {
  // These two constants hide the shared ones, because this case needs bots as opponents.
  const bed = new ServerBed([...features, bots]);
  const yun = bed.join('云起', 45);
  search(yun);
  // A search waits between 3 and 8 seconds for a person, so after 9 a bot has been matched. The
  // pair lasts 10 seconds from the match, so the request below still comes in time.
  bed.pass(9000);
  const rival = yun.told(1972)[0]!.playList![1]!;
  expect(rival.isRobot).toBe(true);
  yun.ask(2203, {});
  const { field } = bed.game.maps.instanceOf(yun.player)!;
  expect([field.find(Hero).length, field.find(Fighter).length]).toEqual([2, 0]);
  const own = field.units.get(yun.player.id)!;
  const { hp } = own;
  bed.pass(2000);
  expect(own.hp).toBe(hp);
  bed.pass(20_000);
  expect(own.hp).toBeLessThan(hp);
  // The player loses, because without a client, the hero does not fight back.
  bed.pass(70_000);
  expect(yun.told(2205)).toMatchObject([{ win: false }]);
  yun.ask(2204, {});
  // The bot has no client that sends 2204, so it must leave the duel by itself. Otherwise it could
  // not be drawn as an opponent again.
  bed.pass(10_000);
  expect(bed.game.maps.instanceOf(bed.game.players.get(rival.id!)!)).toBeUndefined();
});

it.each([
  ['leaves', () => yun.ask(2204, {})],
  ['loses the connection', () => yun.leave()],
])('counts a duellist who %s as the loser', (_, end) => {
  // Here `yun` ends the fight early. He gets no 2205, since the result is not shown to a loser who
  // has left.
  meet();
  end();
  expect(ann.told(2205)).toEqual([{ win: true, integral: 3 }]);
  expect(yun.told(2205)).toEqual([]);
});

it('ends a matched duel that nobody starts, or whose player has left', () => {
  search();
  search(ann);
  yun.received.length = ann.received.length = 0;
  // One second more than a pair waits for its fight to be requested.
  bed.pass(11_000);
  for (const player of [yun, ann]) {
    expect([player.told(1975).length, player.told(1976).length]).toEqual([1, 1]);
  }
  expect(yun.ask(2203, {}).code).toMatchObject(refused(3703));
  search();
  search(ann);
  ann.leave();
  expect(yun.told(1976)).toHaveLength(1);
});

it('doubles the points that a player got for a duel once, for diamonds', () => {
  meet();
  yun.type('@ win');
  // The refusal for missing diamonds must not use up the points: the same request succeeds once
  // `yun` can pay.
  expect(yun.ask(2206, { win: true }).code).toMatchObject(refused(1002));
  yun.item('10101', 100);
  expect(yun.ask(2206, { win: true })).toMatchObject({ code: { ok: true }, integral: 3 });
  expect(yun.told(2201).at(-1)).toMatchObject({ allSocre: 6, score: 6 });
  expect(yun.ask(2206, { win: true }).code).toMatchObject(refused(3703));
  expect(yun.count('10101')).toBe(80);
});

it("opens each daily chest for duel points once, and keeps the player's league at midnight", () => {
  yun.type('@ duelscore 21');
  // Spending the currency does not lower the day's score, which stays at 21 and still opens chest
  // 3.
  bed.game.goods.take(yun.player, [[Currency.ARENA_POINTS, 20]]);
  expect(yun.ask(2202, { rewardID: 4 }).code).toMatchObject(refused(3701));
  expect(yun.ask(2202, { rewardID: 3 }).code).toMatchObject({ ok: true });
  expect(yun.ask(2202, { rewardID: 3 }).code).toMatchObject(refused(3702));
  expect(info()).toMatchObject({ rewardInfos: [3], paragraph: 2, score: 21 });
  yun.received.length = 0;
  // Passes midnight. The day's score and chests start again, while the total of 21 and its tier
  // remain.
  bed.pass(13 * 3_600_000, 60_000);
  expect(yun.told(2201).at(-1)).toEqual({
    challengeCount: 0,
    allSocre: 21,
    paragraph: 2,
    score: 0,
    myRank: 1,
  });
});

it('rewards the tier of a duellist once each Monday', () => {
  yun.type('@ duelscore 20');
  const mails = () => yun.told(1704).filter(({ mailDTO }) => mailDTO!.title === '跨服对决段位奖励');
  // Moves the clock to Wednesday noon.
  bed.pass(4.4 * 86_400_000, 3_600_000);
  expect(mails()).toHaveLength(0);
  // The first jump stays within the week in which the points were won, so no reward is due. This
  // one reaches the next week.
  bed.pass(3 * 86_400_000, 3_600_000);
  expect(mails()).toHaveLength(1);
});

it('refuses to search for duels outside the opening hours and after the tenth one', () => {
  for (let duel = 0; duel < 10; duel++) {
    meet();
    yun.type('@ win');
    for (const player of [yun, ann]) player.ask(2204, {});
  }
  expect(search().code).toMatchObject(refused(2611));
  // Once the hours are over, 5001 replaces 2611, because the time is checked before the number of
  // duels.
  bed.pass(2.5 * 3_600_000, 60_000);
  expect(search().code).toMatchObject(refused(5001));
});
