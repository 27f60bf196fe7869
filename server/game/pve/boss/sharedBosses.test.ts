/*
 * Plays through fights with the shared bosses, the world boss and the VIP bosses by sending client
 * messages to a test server and checking the answers, pushes and mails. Two players, `yun` and
 * `ann`, take part, and bots join as helpers. Time moves only where a test lets it pass, so the
 * waits are chosen to fall before or after the delays in the boss code. Developer commands such as
 * `@ win` and `@ lose` cut fights short.
 */
import { beforeEach, expect, it } from 'vitest';
import { features } from '#server/features';
import { Hero } from '#server/fight/Hero';
import { applyDamage, resolveHits } from '#server/fight/harm';
import { Monster } from '#server/fight/Monster';
import { bots } from '#server/game/social/bots';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, type TestPlayer } from '../../../../test/serverBed';

const GOLD_CHEST = '10009';

let ann: TestPlayer;

// The bots are added to the usual features because several tests wait for helpers to arrive.
useOwnServer(40, [...features, bots]);
beforeEach(() => {
  ann = bed.join('安然', 40);
  // Puts `yun` into camp 1 and `ann` into camp 2. Entering a boss requires a camp, and different
  // camps let the tests tell the camp rewards apart.
  [yun, ann].forEach((player, index) => {
    player.player.role.camp = String(index + 1);
  });
});

const enter = (player: TestPlayer, id = 1) => player.ask(1912, { id }).code;
const tries = (player: TestPlayer) => player.ask(1915, {});
/**
 * `value` is 0 while the boss can be fought, and otherwise the time at which it returns.
 */
const status = (id: number) => yun.ask(1911, {}).status!.find(({ key }) => key === id)!;

const prizes = (player: TestPlayer, title: string) =>
  player.ask(1701, {}).mailDTO!.filter((mail) => mail.title === title && mail.itemDTO!.length > 0)
    .length;

/** Returns the number of gold chests in the mails that the player has received. */
const mailedChests = (player: TestPlayer): number =>
  player
    .ask(1701, {})
    .mailDTO!.flatMap(({ itemDTO }) => itemDTO!)
    .filter(({ itemId }) => itemId === GOLD_CHEST)
    .reduce((sum, { count = 0 }) => sum + count, 0);

/**
 * Lands one hit of the player's hero on the first monster of its map, without waiting for a real
 * attack. The flush comes last so that the results have been sent when the test looks at them.
 */
function strike({ player }: TestPlayer, harm: number): void {
  const { maps } = bed.game;
  const { field } = maps.instanceOf(player)!;
  resolveHits(field, maps.heroOf(player)!, [applyDamage(field.find(Monster)[0]!, 1, harm)]);
  maps.flush(field);
}

it('refuses shared bosses to heroes below their level or with too few breakthroughs', () => {
  const rows = Object.values(bed.game.tables.Multiplayer);
  const tooHigh = rows.find((row) => row!.level > 40)!;
  // The level of this row is low enough, so only the breakthroughs can be the reason for the
  // second refusal.
  const later = rows.find((row) => row!.level <= 40 && row!.rebirth > 0)!;
  expect(enter(yun, tooHigh.id)).toMatchObject(refused(1000));
  expect(enter(yun, later.id)).toMatchObject(refused(1031));
});

it('lets all players fight the same boss, and rewards each of them', () => {
  expect([enter(yun), enter(ann)]).toMatchObject([{ ok: true }, { ok: true }]);
  // Twelve seconds are more than the nine in which the helpers join, so the two players and three
  // bots make five heroes. The second player to enter calls no further bots.
  bed.pass(12_000);
  const fight = bed.game.maps.instanceOf(yun.player)!;
  expect(fight).toBe(bed.game.maps.instanceOf(ann.player));
  expect(fight.field.find(Hero)).toHaveLength(5);
  const { playerList, damageList } = yun.ask(1919, {});
  expect([playerList!.length, damageList!.length]).toEqual([3, expect.any(Number)]);
  ann.received.length = 0;
  yun.type('@ win');
  for (const player of [yun, ann]) {
    expect(player.told(1913)).toMatchObject([{ id: 1, items: expect.any(Array) }]);
    expect(player.told(1916)).toEqual([{ id: 1, dead: true }]);
  }
  // Leaving uses the attempt even after a victory: three become two, and the next one comes back
  // an hour later. As attempts remain, the refusal below is due to the dead boss.
  yun.ask(1914, {});
  expect(tries(yun)).toMatchObject({ times: 2, recoveryTime: bed.time + 3_600_000 });
  expect(status(1).value).toBeGreaterThan(bed.time);
  expect(enter(yun)).toMatchObject(refused(2613));
  bed.pass(601_000, 1000);
  expect(status(1).value).toBe(0);
});

it("lets bots join the fight with a shared boss, and counts a hero's damage without that of the pet", () => {
  yun.player.stored.petId = 101;
  enter(yun);
  bed.pass(20_000);
  const { field } = bed.game.maps.instanceOf(yun.player)!;
  const [boss] = field.find(Monster);
  const helpers = field.find(Hero).filter(({ hasClient }) => !hasClient);
  expect(helpers).toHaveLength(3);
  for (const helper of helpers) expect(field.distance(helper, boss!)).toBeLessThan(200);
  const hidden = bed.game.maps.heroOf(yun.player)!.place;
  // The boss's position is noted before it turns on a helper, to prove that it has moved sideways
  // five seconds later.
  const { x, y } = boss!.place.at(bed.game.clock.now);
  boss!.turnOn(helpers[0]!);
  hidden.stand({ x, y: y + 100 });
  bed.pass(5000);
  expect(Math.abs(boss!.place.at(bed.game.clock.now).x - x)).toBeGreaterThanOrEqual(90);
  const damage = () => yun.ask(1919, {}).playerList!.find(({ value }) => value === yun.player.id);
  const hero = bed.game.maps.heroOf(yun.player)!;
  // The pet deals 50 and the hero 70. If the pet's damage counted for its owner, the list would
  // show 120.
  resolveHits(field, hero.pet!, [applyDamage(boss!, 1, 50)]);
  resolveHits(field, hero, [applyDamage(boss!, 1, 70)]);
  bed.game.maps.flush(field);
  expect(damage()?.value3).toBe(70);
});

it('sends bots back from a shared boss when no player is left whom they could help', () => {
  enter(yun);
  const { field } = bed.game.maps.instanceOf(yun.player)!;
  // After four of the nine seconds just one helper has arrived, so others are still due when the
  // player gives up. The twelve seconds below would be enough for them to appear.
  bed.pass(4000);
  expect(field.find(Hero)).toHaveLength(2);
  yun.ask(1914, {});
  bed.pass(12_000);
  expect(field.find(Hero)).toEqual([]);
});

it('a fight with a shared boss uses an attempt even if the connection is lost, and the boss does not heal', () => {
  enter(yun);
  bed.pass(30_000);
  const boss = () => bed.game.maps.instanceOf(yun.player)!.field.find(Monster)[0]!;
  const { hp, id, row } = boss();
  expect(hp).toBeLessThan(row.hp);
  // Losing the connection uses the first attempt, and giving up twice uses the other two, which
  // leads to refusal 2611. Coming back in between must find the same monster with the same health.
  yun.leave();
  yun.login();
  expect(tries(yun).times).toBe(2);
  enter(yun);
  expect(boss()).toMatchObject({ hp, id });
  yun.ask(1914, {});
  enter(yun);
  yun.ask(1914, {});
  expect(enter(yun)).toMatchObject(refused(2611));
  bed.pass(3_600_000, 1000);
  expect(tries(yun)).toMatchObject({ times: 1, replyCount: 1 });
  yun.type('@ tries');
  expect(yun.told(1911)[0]).toMatchObject({ times: 3, recoveryTime: 0 });
});

// Each case names what `yun` does, then how the boss dies. The results are the number of 1913
// messages seen and the number of prize mails, so [0, 1] means that the reward came by mail alone.
it.each([
  ['disconnected', 'a friend beats the boss', () => yun.leave(), () => ann.type('@ win'), [0, 1]],
  ['disconnected', 'bots beat the boss', () => yun.leave(), beatenByOthers, [0, 1]],
  ['disconnected and back', 'the boss dies', returnAtOnce, () => yun.type('@ win'), [1, 0]],
  ['gave up', 'a friend beats the boss', () => yun.ask(1914, {}), () => ann.type('@ win'), [0, 0]],
])(
  'rewards a player who lost the connection to a shared boss, but not one who gave up: %s, %s',
  (_, __, go, fall, results) => {
    enter(yun);
    enter(ann);
    // Gives `yun` a part in the damage before the cases differ.
    strike(yun, 50);
    go();
    fall();
    const seen = yun.told(1913).length;
    // A player who is still offline has to log in again before the mails can be read.
    yun.login();
    expect(status(1).value).toBeGreaterThan(bed.time);
    expect([seen, prizes(yun, '多人首领奖励')]).toEqual(results);
  },
);

/**
 * The lost connection has used an attempt, but two are left, so the hero can enter again and is
 * there when the boss dies.
 */
function returnAtOnce(): void {
  yun.leave();
  yun.login();
  enter(yun);
}

/**
 * With `ann` gone as well, the helpers have to finish the boss themselves within a minute.
 */
function beatenByOthers(): void {
  ann.ask(1914, {});
  bed.chance = 0;
  bed.pass(60_000, 1000);
}

it('only a player who is still there can own a shared boss and get its best loot; newcomers see who owns it', () => {
  enter(yun);
  bed.pass(30_000);
  enter(ann);
  expect(ann.told(1917)).toMatchObject([{ id: expect.any(Number), name: expect.any(String) }]);
  // Once both have given up, nobody owns the boss, so `yun` is told of no owner on coming back and
  // can win it as the owner.
  yun.ask(1914, {});
  ann.ask(1914, {});
  enter(yun);
  expect(yun.told(1917)).toEqual([]);
  yun.type('@ win');
  expect(yun.told(1913)).toMatchObject([{ belongme: true }]);
});

it('gives a shared boss to the player whose damage has clearly overtaken that of its owner', () => {
  enter(yun);
  enter(ann);
  strike(yun, 100);
  // A lead of 102 to 100 is too small to change the owner. The next hit makes it 112 to 100, and
  // the boss passes to `ann`.
  strike(ann, 102);
  expect(ann.told(1917).at(-1)!.id).toBe(yun.player.id);
  strike(ann, 10);
  expect(ann.told(1917).at(-1)!.id).toBe(ann.player.id);
});

it('ends the fight with the first shared boss, which each hero fights alone, when the hero leaves', () => {
  const { maps } = bed.game;
  // Boss 20000 is not one of the shared ones, so its map closes with the departure of its player.
  // The instance is kept in a variable because the player is no longer in it afterwards.
  enter(yun, 20000);
  const fight = maps.instanceOf(yun.player)!;
  yun.leave();
  expect(fight.isClosed).toBe(true);
});

it('revives a dead hero at a shared boss after some time, or at once for diamonds', () => {
  enter(yun);
  // A living hero can't be revived, even for diamonds.
  expect(yun.ask(1918, { yb: true }).code).toMatchObject(refused(0));
  yun.type('@ lose');
  expect(yun.ask(1918, { yb: false }).code).toMatchObject(refused(0));
  bed.pass(10_000);
  expect(yun.ask(1918, { yb: false }).code).toMatchObject({ ok: true });
  // This second death is not followed by a wait, so only payment can help: first without diamonds,
  // then with ten.
  yun.type('@ lose');
  expect(yun.ask(1918, { yb: true }).code).toMatchObject(refused(1002));
  yun.item('10101', 10);
  expect(yun.ask(1918, { yb: true }).code).toMatchObject({ ok: true });
});

it.each([
  ['a shared boss', () => enter(yun), 1918],
  ['the world boss', enterWorldBoss, 2024],
] as const)('sells no revival to a dead hero once %s is dead, too', (_, come, revive) => {
  come();
  // Enough diamonds for a revival, so the refusal can't come from a lack of them. The count is
  // compared afterwards to show that nothing was taken.
  yun.item('10101', 100);
  yun.type('@ lose');
  strike(yun, Number.MAX_SAFE_INTEGER);
  const owned = yun.count('10101');
  expect(yun.ask(revive, { yb: true }).code).toMatchObject(refused(0));
  expect(yun.count('10101')).toBe(owned);
});

function enterWorldBoss(): void {
  // Moves the clock from a time when the world boss is closed to one within its opening hours.
  bed.pass(8 * 3_600_000 + 1000, 60_000);
  yun.ask(2021, { fubenID: 1 });
}

it('a call for help leads other players to the boss that the caller is fighting, not to one that the client names', () => {
  // A call reaches the caller's camp, so both players need the same one.
  yun.player.role.camp = ann.player.role.camp = '1';
  yun.item('10101', 20);
  const call = { type: 2, fubenId: 2 };
  expect(yun.ask(1358, call).code).toMatchObject(refused(2603));
  enter(yun);
  expect(yun.ask(1358, call)).toMatchObject({ code: { ok: true }, fubenID: 1 });
  expect(ann.told(1358)).toMatchObject([{ fubenID: 1, originatorName: '云起' }]);
  expect(yun.count('10101')).toBe(0);
  yun.ask(1914, {});
  ann.received.length = 0;
  // The call still succeeds at the boss that each hero fights alone, but `ann` must hear nothing,
  // since nobody else could join.
  enter(yun, 20000);
  yun.item('10101', 20);
  expect(yun.ask(1358, call)).toMatchObject({ code: { ok: true }, fubenID: 20000 });
  expect(ann.told(1358)).toEqual([]);
});

it('the world boss can be fought from the evening until it dies', () => {
  expect(yun.ask(2021, { fubenID: 1 }).code).toMatchObject(refused(2616));
  bed.pass(8 * 3_600_000 + 1000, 60_000);
  expect(yun.ask(2026, { fubenId: 1 }).isLive).toBe(true);
  expect(yun.ask(2021, { fubenID: 1 })).toMatchObject({ code: { ok: true } });
  // By now the six bots have arrived, which makes seven heroes with the player.
  bed.pass(70_000);
  expect(yun.ask(2023, {}).playerList!.length).toBeGreaterThan(4);
  const { field } = bed.game.maps.instanceOf(yun.player)!;
  const heroes = field.find(Hero);
  expect(heroes).toHaveLength(7);
  // If heroes stood closer together, their names would overlap.
  for (const [index, hero] of heroes.entries()) {
    for (const other of heroes.slice(0, index)) {
      expect(field.distance(hero, other)).toBeGreaterThan(30);
    }
  }
  yun.type('@ win');
  expect(yun.told(2025)).toEqual([{ id: 1, win: true }]);
  // The bots go home after the victory, while the player's hero stays until it asks to leave.
  bed.pass(10_000);
  expect(field.find(Hero)).toEqual([bed.game.maps.heroOf(yun.player)]);
  yun.ask(2022, {});
  expect(bed.game.maps.isOnField(yun.player)).toBe(true);
  expect(yun.ask(2021, { fubenID: 1 }).code).toMatchObject(refused(2615));
});

it('gives camps with more damage to the world boss a larger reward', () => {
  bed.pass(8 * 3_600_000 + 1000, 60_000);
  for (const player of [yun, ann]) player.ask(2021, { fubenID: 1 });
  strike(yun, 50);
  strike(ann, 70);
  // With one point of health left, the final blow adds just 1. Camp 1 ends at 51 against 70, so
  // `ann`'s camp ranks first although `yun` kills the boss.
  bed.game.maps.instanceOf(yun.player)!.field.find(Monster)[0]!.hp = 1;
  strike(yun, 1);
  // Every player gets two chests, and two or three more for the rank of the player's camp.
  expect([yun, ann].map(mailedChests)).toEqual([2 + 2, 2 + 3]);
});

it('mails the reward for the world boss to all players who fought it, even after a lost connection', () => {
  bed.pass(8 * 3_600_000 + 1000, 60_000);
  for (const player of [yun, ann]) {
    player.ask(2021, { fubenID: 1 });
    strike(player, 50);
    player.leave();
    player.login();
  }
  // Only `ann` returns to the fight, so only `ann` sees the 2025 message, but both get the mail.
  ann.ask(2021, { fubenID: 1 });
  ann.type('@ win');
  expect([yun, ann].map((player) => player.told(2025).length)).toEqual([0, 1]);
  expect([yun, ann].map((player) => prizes(player, '世界首领奖励'))).toEqual([1, 1]);
});

it('counts the attempts at all VIP bosses together', () => {
  expect(yun.ask(1815, { id: 1 }).code).toMatchObject(refused(1010));
  yun.player.role.vipLevel = 1;
  for (let win = 0; win < 2; win++) {
    yun.ask(1815, { id: 1 });
    yun.type('@ win');
    expect(yun.told(1816)).toMatchObject([{ id: 1, win: true }]);
    yun.ask(1817, {});
  }
  // Here `times` counts the attempts used, unlike at the shared bosses, where it counts those
  // left.
  expect(yun.ask(1814, {}).times).toBe(2);
  expect(yun.ask(1815, { id: 1 }).code).toMatchObject(refused(2611));
});
