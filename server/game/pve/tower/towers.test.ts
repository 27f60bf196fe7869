/*
 * Plays both towers through client requests and admin commands, and checks replies, pushed
 * messages and the player's goods. The commands '@ win' and '@ lose' decide a fight, while '@
 * floor' and '@ seven' jump to a point of the climb. Setting bed.chance fixes the random draw at a
 * fork.
 */
import { expect, it } from 'vitest';
import { Monster } from '#server/fight/Monster';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, ServerBed } from '../../../../test/serverBed';

useOwnServer(20);

/**
 * Taken from a separate bed without features, as the tests only read expected rewards from these
 * tables.
 */
const { Tower, SevenTreasuresTower } = new ServerBed([]).game.tables;
const enter = (curId: number) => yun.ask(1832, { curId }).code;
const floor = () => yun.ask(1831, {}).curId ?? 0;
/**
 * Looked up anew on each call, since every entered floor is another instance.
 */
const fight = () => bed.game.maps.instanceOf(yun.player)!;

it('gives the reward of a cleared floor of the tower, and unlocks the next one', () => {
  const [[, coins]] = Tower[1]!.drop as [[string, number]];
  const before = yun.player.stored.coin;
  expect(enter(1)).toMatchObject({ ok: true });
  expect(yun.received.map(({ cmd }) => cmd).slice(0, 2)).toEqual([1832, 1201]);
  yun.type('@ win');
  expect(yun.told(1835)).toEqual([{ win: true, win2: true }]);
  // Exact equality also shows that the rest of the reward adds no coins.
  expect(yun.player.stored.coin).toBe(before + coins);
  expect(enter(2)).toMatchObject({ ok: true });
  // The fight on floor 2 is still undecided, and that is checked before the floor number: hence
  // 2603 and not 1012.
  expect(enter(3)).toMatchObject(refused(2603));
  yun.type('@ lose');
  expect(yun.told(1835)).toMatchObject([{ win: false }]);
  yun.ask(1834, {});
  // The loss on floor 2 leaves floor 1 as the last cleared one.
  expect([floor(), bed.game.maps.isOnField(yun.player)]).toEqual([1, true]);
});

it('refuses floors of the tower that are not the next one or too high for the hero', () => {
  expect([enter(0), enter(2), enter(999)]).toMatchObject([1012, 1012, 1012].map(refused));
  // Makes 90 the next floor, so only the hero's level or breakthroughs can be the reason for the
  // refusal.
  yun.type('@ floor 90');
  expect(enter(90)).toMatchObject(refused(1000));
  expect(bed.game.maps.isOnField(yun.player)).toBe(true);
});

it('after a lost connection on a floor of the tower, the hero can try the same floor again', () => {
  enter(1);
  yun.leave();
  yun.login();
  expect([floor(), enter(1)]).toMatchObject([0, { ok: true }]);
});

it.each([
  ['coins', 0.2, 1],
  ['the weapons of the guards', 0.8, 0.5],
])(
  'on a tower floor with a fork, the guards appear only after the hero has found %s on the chosen way',
  (_, chance, strength) => {
    yun.type('@ floor 3');
    enter(3);
    expect(fight().field.find(Monster)).toEqual([]);
    // A direction that is no road must not count as the choice, so the next request can still
    // choose.
    expect(yun.ask(1833, { direction: 3 }).code).toMatchObject(refused(1012));
    // Set before the choice, because the draw happens in request 1833 and not on entering.
    bed.chance = chance;
    yun.ask(1833, { direction: 2 });
    const [point] = yun.told(1108)[0]!.collectionDTOs!;
    expect(yun.ask(1833, { direction: 1 }).code).toMatchObject({ ok: true });
    // The repeated request succeeds, but its other direction places no second gathering point.
    expect(yun.told(1108)).toEqual([]);

    const coins = yun.player.stored.coin;
    yun.gather(point!);
    const guards = fight().field.find(Monster);
    expect(guards).toHaveLength(5);
    // Compared loosely, because the server rounds hit points to whole numbers.
    expect(guards[0]!.hp / guards[0]!.row.hp).toBeCloseTo(strength, 2);
    expect(yun.player.stored.coin > coins).toBe(strength === 1);
    yun.type('@ win');
    expect(yun.told(1835)).toMatchObject([{ win: true }]);
  },
);

// The draw favours coins on each visit, but gathering them marks floor 3 as robbed, so the later
// visits yield weapons. Leaving without a win keeps floor 3 the next one.
it('gives the coins at a fork of the tower once, however often the hero returns', () => {
  const { coin } = yun.player.stored;
  bed.chance = 0.2;
  yun.type('@ floor 3');
  for (let visit = 0; visit < 3; visit++) {
    enter(3);
    yun.ask(1833, { direction: 1 });
    yun.gather(yun.told(1108)[0]!.collectionDTOs![0]!);
    yun.ask(1834, {});
  }
  const [[, coins]] = Tower[3]!.drop as [[string, number]];
  expect(yun.player.stored.coin - coin).toBe(coins);
});

it('gives the prize of the tower of seven treasures, and lets the hero climb again', () => {
  const challenge = (fubenId: number) => yun.ask(1837, { fubenId }).code;
  expect(challenge(2)).toMatchObject(refused(1012));
  expect(challenge(1)).toMatchObject({ ok: true });
  yun.type('@ win');
  expect(yun.told(1839)).toMatchObject([{ isWin: true, fubenId: 1 }]);
  expect(yun.told(1839)[0]!.items!.length).toBeGreaterThan(0);
  expect(challenge(2)).toMatchObject({ ok: true });
  yun.type('@ lose');
  // The reported floor is the last cleared one, not the one just lost.
  expect(yun.told(1839)).toMatchObject([{ isWin: false, fubenId: 1 }]);
  yun.ask(1838, {});

  expect(yun.ask(1841, {}).code).toMatchObject(refused(1013));
  yun.type('@ seven 7');
  const [[prize, amount]] = SevenTreasuresTower[7]!.drop as [[string, number]];
  expect(yun.ask(1841, {})).toMatchObject({ rewardNum: 1, state: 1 });
  // Doubled, as it is the player's first prize.
  expect(yun.count(prize)).toBe(2 * amount);
  expect(yun.ask(1841, {}).code).toMatchObject(refused(1014));
  // Nothing follows the top floor until a reset.
  expect(challenge(8)).toMatchObject(refused(1012));

  expect(yun.ask(1840, {})).toMatchObject({ reset: 1 });
  // The count of prizes survives the reset, while the floor goes back to 0.
  expect(yun.ask(1836, {})).toMatchObject({ reset: 1, rewardNum: 1 });
  expect(challenge(1)).toMatchObject({ ok: true });
});

it('offers one free reset of the tower a day, and then more for tokens, depending on the VIP level', () => {
  const reset = () => yun.ask(1840, {}).code;
  expect(reset()).toMatchObject(refused(1012));
  yun.type('@ seven 3');
  reset();
  yun.type('@ seven 3');
  // The free reset is used up, and this VIP level allows no more.
  expect(reset()).toMatchObject(refused(2611));
  yun.player.role.vipLevel = 1;
  // Now the allowance suffices but the token is missing. The next check shows that the failed
  // payment left floor and tries alone.
  expect(reset()).toMatchObject(refused(1005));
  expect(yun.ask(1836, {})).toMatchObject({ curId: 3, reset: 1 });
  yun.item('10020');
  expect([reset(), yun.count('10020')]).toMatchObject([{ ok: true }, 0]);
  bed.pass(13 * 3_600_000, 60_000);
  // The tries of the day have expired, so the free reset is available again.
  expect(yun.ask(1836, {}).reset ?? 0).toBe(0);
});

it('a player who resets the tower without having claimed its prize gets the prize automatically', () => {
  const [[prize]] = SevenTreasuresTower[7]!.drop as [[string, number]];
  yun.type('@ seven 7');
  // The prize is never claimed with 1841, so whatever arrives was paid by the reset.
  yun.ask(1840, {});
  expect(yun.count(prize)).toBeGreaterThan(0);
});
