/*
 * Checks mounts from the client's side: what each request answers, what it costs, what other
 * players are told and whether the hero's power grows. The player yun and the server bed come from
 * a shared helper, and other heroes join where a test needs onlookers or a second history.
 * Commands starting with "@" bring the hero quickly to the state that a test needs, and refusals
 * are compared by their code.
 */
import { expect, it } from 'vitest';
import { growthLines } from '#tables/balance/growth';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused } from '../../../../test/serverBed';

const [GRASS, FEATHER, DRAGON_PILL, PHOENIX_PILL, DIAMOND] = [
  ...['12021', '12022', '12023', '12024', '10101'],
] as [string, string, string, string, string];
const CLOUD = 2;
const CLOUD_CALL = '14301';
const { mountSkin } = growthLines;
const STONES = ['12025', '12026', '12027', '12028'];

useOwnServer();

const ok = { code: { ok: true } };

it('refuses to feed, summon or give pills without a mount, and takes nothing', () => {
  // Ten of each of the seven items make sure that the missing mount causes the refusals, not an
  // empty bag. The same ten must be left at the end.
  for (const id of [GRASS, CLOUD_CALL, DRAGON_PILL, ...STONES]) yun.item(id, 10);
  expect(yun.ask(2421, {})).toMatchObject({ maxRate: 1, curLevel: 0, curMountId: 0 });
  expect(yun.ask(2422, { isAuto: false }).code).toMatchObject(refused(3901));
  expect(yun.ask(2423, { mountId: 1 }).code).toMatchObject(refused(3901));
  expect(yun.ask(2424, { count: 1 }).code).toMatchObject(refused(1005));
  expect(yun.ask(2427, { mountId: CLOUD }).code).toMatchObject(refused(1005));
  expect(yun.ask(2429, {}).code).toMatchObject(refused(3901));
  expect([GRASS, CLOUD_CALL, DRAGON_PILL, ...STONES].map((id) => yun.count(id))).toEqual(
    Array(7).fill(10),
  );
});

it('gives the first mount after a certain task, or at the next login to players who finished that task earlier', () => {
  const before = yun.power;
  yun.type('@ task 160');
  expect(yun.told(2427)).toEqual([
    { ...ok, maxRate: 1, curLevel: 0, huanhuaInfo: { key: 1, value: 1 } },
  ]);
  expect(yun.player.role.curMountID).toBe(1);
  expect(yun.power).toBeGreaterThan(before);
  yun.leave();
  yun.received.length = 0;
  yun.login();
  expect(yun.told(2427)).toEqual([]);

  const ming = bed.join('明');
  // Writing the stored record skips the moment at which the task would have given the mount, so
  // the next login has to make up for it.
  ming.player.stored.records!.task = { id: 170 };
  ming.leave();
  ming.received.length = 0;
  ming.login();
  expect(ming.told(2427)).toHaveLength(1);
});

it('if a mount is unlocked during a fight, gives it only after the hero has returned to the field', () => {
  yun.type('@ level 20');
  expect(yun.ask(1552, { id: 101 }).code).toMatchObject({ ok: true });
  yun.type('@ task 160');
  // The task is done, but the message has to wait until request 1553 ends the fight.
  expect(yun.told(2427)).toEqual([]);
  yun.ask(1553, {});
  expect(yun.told(2427)).toHaveLength(1);
});

it('feeding the mount raises its rank, and the player can buy missing food for diamonds', () => {
  // Level 10 is the last of rank 1, shown as curLevel 9 because levels within a rank count from 0.
  // The next level is therefore rank 2 with curLevel 0.
  yun.type('@ raise mount 10');
  yun.item(GRASS, 4);
  expect(yun.ask(2422, { isAuto: false })).toMatchObject({ maxRate: 1, curLevel: 9, exp: 4 });
  expect(yun.ask(2422, { isAuto: false }).code).toMatchObject(refused(1005));
  // Automatic feeding tries to pay with diamonds when the food is gone, so the code differs from
  // the one for missing food.
  expect(yun.ask(2422, { isAuto: true }).code).toMatchObject(refused(1002));
  yun.item(DIAMOND, 20);
  expect(yun.ask(2422, { isAuto: true })).toEqual({
    ...ok,
    ...{ maxRate: 2, curLevel: 0, exp: 1, baoJi: 0 },
  });
  expect(yun.count(DIAMOND)).toBe(0);
  // Level 100 has no next level, so feeding is refused although there is food in the bag.
  yun.type('@ raise mount 100');
  yun.item(GRASS, 10);
  expect(yun.ask(2422, { isAuto: false }).code).toMatchObject(refused(3902));
});

it('shows the mount to other players, including those who arrive later', () => {
  const ming = bed.join('明');
  yun.type('@ task 160');
  yun.item(CLOUD_CALL, 10);
  expect(yun.ask(2427, { mountId: CLOUD })).toMatchObject({ huanhuaInfo: { key: CLOUD } });
  expect(yun.ask(2427, { mountId: CLOUD }).code).toMatchObject(refused(1005));
  ming.received.length = 0;
  expect(yun.ask(2423, { mountId: CLOUD })).toEqual({ ...ok, mountId: CLOUD });
  expect(ming.told(2426)).toEqual([{ id: yun.player.id, curRate: CLOUD }]);
  expect(yun.told(2426)).toEqual([]);
  // This player joins after the ride was announced, and must learn of the mount from the player
  // data in 1101.
  const late = bed.join('迟');
  const seen = late.told(1101).flatMap(({ playerDTOs }) => playerDTOs ?? []);
  expect(seen.find(({ id }) => id === yun.player.id)!.curMountID).toBe(CLOUD);
});

it('stars, pills and flight levels of the mount make the hero stronger, each up to a limit', () => {
  yun.type('@ raise mount 1');
  for (const id of [FEATHER, DRAGON_PILL, PHOENIX_PILL, ...STONES]) yun.item(id, 20);
  let power = yun.power;
  // The left side is read before the assignment on the right, so this compares the former power
  // with the present one and then keeps the present one for the next check.
  const isStronger = () => power < (power = yun.power);
  expect(yun.ask(2428, { mountId: 1 })).toEqual({ ...ok, mountId: 1, level: 2 });
  expect(isStronger()).toBe(true);
  expect(yun.count(FEATHER)).toBe(20 - mountSkin.price(2));
  // At rank 1 the hero may take five of these pills in all: six at once are refused, five are
  // accepted, and then not even one more.
  expect(yun.ask(2425, { count: 6 }).code).toMatchObject(refused(1005));
  expect(yun.ask(2425, { count: 5 })).toEqual({ ...ok, fenghunCount: 5 });
  expect(isStronger()).toBe(true);
  expect(yun.ask(2425, { count: 1 }).code).toMatchObject(refused(1005));
  expect(yun.ask(2424, { count: -1 }).code).toMatchObject(refused(1005));
  expect(yun.count(PHOENIX_PILL)).toBe(15);
  expect(yun.ask(2429, {})).toEqual({ ...ok, level: 1 });
  expect(isStronger()).toBe(true);
  yun.ask(2429, {});
  expect(STONES.map((id) => yun.count(id))).toEqual([17, 17, 17, 17]);
  expect(yun.ask(2421, {})).toMatchObject({ fenghunCount: 5, longhunCount: 0, fzLv: 2 });
});
