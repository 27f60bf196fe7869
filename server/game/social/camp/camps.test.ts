/*
 * Plays through camp life as a client would: the shared yun and a fresh ann send numbered
 * requests, and the tests check the answers, refusal codes and pushed messages. The bots feature
 * fills the camps with members and leaders, so offices are taken from the start. Tests move time
 * with bed.pass, and chat commands that begin with @ shortcut what would otherwise take days of
 * play.
 */
import { beforeEach, expect, it } from 'vitest';
import { features } from '#server/features';
import { bots } from '#server/game/social/bots';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, ServerBed, type TestPlayer } from '../../../../test/serverBed';

const CONTRIBUTION = '10401';
const HOUR = 3_600_000;

let ann: TestPlayer;
useOwnServer(20, [...features, bots]);
beforeEach(() => {
  ann = bed.join('安然', 20);
});

const join = (player: TestPlayer, tribeId = 1) =>
  player.ask(1851, { tribeId, isRecommend: false }).code;
const own = (player: TestPlayer) => player.ask(1850, {}).selfDTO!;
const leaders = (player: TestPlayer) =>
  player.ask(1857, {}).members!.filter(({ position }) => position! <= 3);
const id = ({ player }: TestPlayer) => player.id;

/**
 * Hands over the whole budget first, then donates. The answers are not checked here, so a refused
 * donation goes unnoticed.
 */
function give(player: TestPlayer, times = 5): void {
  player.item('10201', 21_000 * times);
  for (let time = 0; time < times; time++) player.ask(1854, { type: 1 });
}

it('lets a hero join one camp permanently, and shows it to others', () => {
  expect(yun.ask(1850, {})).toEqual({ code: { ok: true } });
  expect(join(yun, 4)).toEqual(refused(3022));
  const { tribeId, masterList } = yun.ask(1853, {});
  // A camp without a head is listed with an empty name, so this proves that each camp has one.
  expect(masterList!.every(({ value }) => value)).toBe(true);
  expect(join(yun, tribeId)).toMatchObject({ ok: true });
  expect(ann.told(1852)).toEqual([{ roleId: id(yun), tribeId }]);
  expect(join(yun, 2)).toEqual(refused(3023));
  // The player's camp now has one member more than the others, so it is no longer recommended.
  expect(ann.ask(1853, {}).tribeId).not.toBe(tribeId);
  expect(yun.ask(1850, {}).dtoList!.map(({ roleId }) => roleId)).toContain(id(yun));
});

it('refuses shared bosses, camp chat and donations to players without a camp', () => {
  yun.type('@ level 60');
  const line = { type: 3, msg: '大家好', targetId: 0 };
  expect(yun.ask(1912, { id: 1 }).code).toEqual(refused(3021));
  expect(yun.ask(2021, { fubenID: 1 }).code).toEqual(refused(3021));
  expect(yun.ask(1351, line).code).toEqual(refused(3021));
  expect(yun.ask(1854, { type: 1 }).code).toEqual(refused(3021));
  join(yun);
  expect(yun.ask(1351, line).code).toMatchObject({ ok: true });
});

it('each further donation to the camp costs more, and donors can claim each gift once', () => {
  join(yun);
  // Payment fails before the try is counted, so all five donations are still open for the call of
  // give below.
  expect(yun.ask(1854, { type: 1 }).code).toEqual(refused(1001));
  expect(yun.ask(1855, { rewardId: 1 }).code).toEqual(refused(3025));
  give(yun, 5);
  expect(yun.ask(1854, { type: 1 }).code).toEqual(refused(3024));
  expect(yun.ask(1854, { type: 3 }).code).toEqual(refused(3024));
  yun.item('10101', 20 * 5 + 50);
  // The answers are ignored. The zero expected below shows that the accepted donations cost
  // exactly the 20 * 5 + 50 = 150 handed over.
  for (let time = 0; time < 6; time++) yun.ask(1854, { type: 2 });
  expect([yun.count('10101'), yun.count(CONTRIBUTION), own(yun).prestige]).toEqual([0, 170, 170]);
  // Contribution points that are spent in the shop still count for the rewards.
  yun.type(`@ take ${CONTRIBUTION} 170`);
  // None are left to spend, but 0 held + 170 spent still makes 170.
  expect(yun.ask(1850, {}).donateValue).toBe(170);
  expect(yun.ask(1855, { rewardId: 1 }).rewardIds).toEqual([1]);
  expect(yun.ask(1855, { rewardId: 1 }).code).toEqual(refused(3026));
});

it('lets players worship leaders of their own camp three times a day', () => {
  join(yun);
  const [head] = leaders(yun);
  expect(yun.ask(1858, { targerId: id(ann) }).code).toEqual(refused(3027));
  for (let time = 1; time <= 3; time++) {
    const { dayWorship, targerDto } = yun.ask(1858, { targerId: head!.roleId! });
    // Worship by bots grows with time, but no time passes between these requests, so the count
    // rises by exactly one each.
    expect([dayWorship, targerDto!.worship]).toEqual([time, head!.worship! + time]);
  }
  expect(yun.ask(1858, { targerId: head!.roleId! }).code).toEqual(refused(3028));
  bed.pass(13 * HOUR, HOUR / 60);
  expect(yun.told(1857).at(-1)).toMatchObject({ dayWorship: 0 });
});

it('makes an active member deacon, leader, and finally head of the camp', () => {
  join(yun);
  // Eight days span two elections, and each election wipes prestige, so yun has to keep donating
  // after the first one to become head in the second.
  const offices = [1, 2, 3, 4, 5, 6, 7, 8].map(() => {
    give(yun);
    yun.item('10101', 40);
    yun.ask(1854, { type: 2 });
    bed.pass(24 * HOUR, HOUR / 2);
    return own(yun).position!;
  });
  expect(offices[0]).toBe(4);
  expect(offices[3]).toBeLessThanOrEqual(3);
  expect(offices[7]).toBe(1);
  expect(own(yun).prestige).toBe(0);
});

it('only the head of a camp can appoint deacons, up to a limit, and an office makes a member stronger', () => {
  join(yun);
  join(ann);
  const name = (player: TestPlayer, targerId: number, isAppointment = true) =>
    player.ask(1859, { targerId, isAppointment });
  expect(name(ann, id(yun)).code).toEqual(refused(3029));
  yun.type('@ head');
  const before = ann.power;
  const members = yun.ask(1850, {}).dtoList!;
  const deacons = members.filter(({ position }) => position === 4);
  // Deacons chosen while a bot was head keep their office, so no place is free until one of them
  // is dismissed.
  expect(name(yun, id(ann)).code).toEqual(refused(3030));
  expect(name(yun, deacons[0]!.roleId!, false).position).toBe(5);
  expect(name(yun, id(ann)).position).toBe(4);
  expect(ann.told(1850)[0]!.selfDTO).toMatchObject({ position: 4 });
  expect(ann.power).toBeGreaterThan(before);
  // Leaders are no valid targets, so the head cannot turn itself into a deacon.
  expect(name(yun, id(yun)).code).toEqual(refused(3029));
});

it('the head of a camp gets more offline income, and a title that lasts until the next election', () => {
  join(yun);
  const title = Object.values(bed.game.tables.Title).find(
    (row) => row!.value[0] === 1 && row!.sort === 4,
  )!;
  expect(yun.ask(2242, { titleId: title.id }).code).toEqual(refused(3509));
  yun.type('@ head');
  const { endTime } = yun.ask(2242, { titleId: title.id }).title!;
  expect(endTime).toBe(yun.ask(1857, {}).time);
  yun.type('@ away 8h');
  const { beforeCoin, totalCoin, position } = yun.told(1015)[0]!;
  // The ratio means 20 percent more coins than the base, with a small tolerance for rounding.
  expect([position, totalCoin! / beforeCoin!]).toEqual([1, expect.closeTo(1.2, 2)]);
});

it('keeps offices and prestige after a restart', () => {
  join(yun);
  give(yun);
  yun.type('@ head');
  const before = own(yun);
  const again = new ServerBed([...features, bots], bed.game.store);
  // The clock must match too: a later day would renew offices, and the head's worship count grows
  // with time.
  again.time = bed.time;
  const player = again.game.players.get(id(yun))!;
  // The class is imported only as a type, so its constructor is taken from an existing instance.
  const { TestPlayer: Client } = { TestPlayer: yun.constructor as typeof TestPlayer };
  expect(own(new Client(again.game, player))).toEqual(before);
});
