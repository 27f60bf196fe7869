import { beforeEach, expect, it } from 'vitest';
import { features } from '#server/features';
import { applyDamage, resolveHits } from '#server/fight/harm';
import { Monster } from '#server/fight/Monster';
import { bots } from '#server/game/social/bots';
import type { Calendar } from '#server/rules/Clock';
import { festival as rules } from '#tables/balance/festival';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, ServerBed, type TestPlayer } from '../../../../test/serverBed';

const HOUR = 3_600_000;

useOwnServer(40, [...features, bots]);
beforeEach(() => {
  // Moves the clock from Wednesday noon.
  toDay(2);
});

/** Moves the clock to the morning of a day, before bots attack. Day 2 is a Thursday. */
function toDay(day: number, player = yun): void {
  player.type(`@ day ${day}`);
  bed.pass(100);
  player.login();
}

const day = (player = yun) => player.ask(3009, {});
const enter = (player = yun) => player.ask(3010, { id: 0, type: 0 }).code;
const ranks = (type: number, player = yun) => player.ask(3002, { type });
const mails = (player = yun) => player.ask(1701, {}).mailDTO!.map(({ title }) => title);

/** Attacks until the boss has lost this share of its hit points. */
function strike(share: number, { player }: TestPlayer = yun): number {
  const { maps } = bed.game;
  const { field } = maps.instanceOf(player)!;
  const [target] = field.find(Monster);
  const harm = Math.min(target!.hp, Math.round(share * day().maxHp!));
  resolveHits(field, maps.heroOf(player)!, [applyDamage(target!, 1, harm)]);
  maps.flush(field);
  return harm;
}

function fight(share: number, player = yun): void {
  expect(enter(player)).toEqual({ ok: true });
  strike(share, player);
  player.ask(3011, {});
  player.ask(3013, {});
}

it("subtracts a player's damage from the festival's boss only at the end of the fight, and rewards the fight once", () => {
  const { maxHp, bossHp, boss } = day();
  expect([bossHp, boss]).toEqual([maxHp, String(rules.bosses[0])]);
  expect(enter()).toEqual({ ok: true });
  const harm = strike(0.01);
  expect(day()).toMatchObject({ bossHp: maxHp, myCount: 0 });
  const result = yun.ask(3011, {});
  expect(result).toMatchObject({ result: true, curHp: maxHp! - harm, maxHp, count: 1 });
  const lanterns = yun.count(rules.money);
  expect(result.itemDTO).toEqual([{ itemId: rules.money, count: lanterns }]);
  expect([yun.ask(3011, {}), yun.count(rules.money)]).toEqual([undefined, lanterns]);
  expect([ranks(0).myValue, ranks(1).myValue]).toEqual([harm, harm]);
});

it('shows the same festival ranking to all players after each fight', () => {
  const ann = bed.join('安然', 40);
  const places = () => {
    const [own, hers] = [yun, ann].map((player) => ranks(0, player));
    expect(own!.info).toEqual(hers!.info);
    return [own!.myRank, hers!.myRank];
  };
  fight(0.2);
  expect(places()).toEqual([1, 0]);
  fight(0.3, ann);
  expect(places()).toEqual([2, 1]);
  fight(0.2);
  expect(places()).toEqual([1, 2]);
});

it("a fight with the festival's boss without any damage uses no attempt; a sixth attempt is refused", () => {
  enter();
  expect(enter()).toEqual(refused(2603));
  yun.ask(3013, {});
  for (let count = 1; count <= rules.tries; count++) fight(0.01);
  expect(enter()).toEqual(refused(2611));
  yun.type('@ tries');
  expect(yun.told(3009).at(-1)).toMatchObject({ myCount: 0 });
});

it('counts a festival fight that ended with a lost connection, and keeps the results when the server restarts', () => {
  enter();
  const harm = strike(0.01);
  yun.leave();
  yun.login();
  expect(ranks(1).myValue).toBe(harm);
  expect(mails()).toContain('年兽庆典奖励');
  const again = new ServerBed([...features, bots], bed.game.store);
  again.time = bed.time;
  const Client = yun.constructor as typeof TestPlayer;
  const same = new Client(again.game, again.game.players.get(yun.player.id)!);
  expect(same.ask(3009, {})).toEqual(day());
});

it("revives the festival's dead boss, and gives its killer the maximum number of lanterns", () => {
  fight(0.9);
  enter();
  yun.received.length = 0;
  strike(1);
  const [result] = yun.told(3011);
  expect(result).toMatchObject({ itemDTO: [{ count: rules.most }] });
  expect(day().bossHp).toBe(day().maxHp);
  toDay(3);
  expect(day()).toMatchObject({ boss: String(rules.bosses[1]), curDay: 2, myCount: 0 });
});

it("lets bots damage the festival's boss until the evening", () => {
  bed.pass(18 * HOUR, HOUR / 60);
  const { bossHp = 0, maxHp = 0 } = day();
  expect(bossHp / maxHp).toBeLessThan(0.5);
  const { info, firstInfo } = ranks(0);
  expect(info!.map((place) => place!.rank)).toEqual([[1], [2], [3], [4, 10], [11, 20]]);
  expect(info![0]!.roleName).toMatch(/^s\d\./);
  expect(firstInfo).toMatchObject({ rank: 1 });
});

it('ranks every player who has hit the boss, however weak', () => {
  bed.pass(18 * HOUR, HOUR / 60);
  fight(0.001);
  expect([ranks(0).myRank, ranks(1).myRank]).toEqual([21, 21]);
});

it('sells a limited number of item bags for lanterns (festival money), and as many again at the next festival', () => {
  const bag = () => yun.ask(3006, {}).items![1]!;
  const buy = () => yun.ask(3007, { id: bag().bagId }).code;
  expect(buy()).toEqual(refused(1005));
  yun.item(rules.money, 1000);
  for (let count = 0; count < bag().maxCount; count++) expect(buy()).toEqual({ ok: true });
  expect([buy(), bag().curCount]).toEqual([refused(6202), bag().maxCount]);
  expect(yun.count(rules.money)).toBe(1000 - bag().maxCount * bag().price);
  toDay(16);
  expect([bag().curCount, buy()]).toEqual([0, { ok: true }]);
});

it('owners of the festival card get the reward for each target twice; unclaimed rewards come by mail', () => {
  const target = () => yun.ask(3003, {}).info![0]!;
  const claim = () => {
    const { code, state } = yun.ask(3004, { type: 0, id: target().id! });
    return code!.ok ? state : code;
  };
  expect(claim()).toEqual(refused(5052));
  fight(0.01);
  expect([claim(), claim()]).toEqual([2, refused(5053)]);
  yun.type('@ pay 7 1');
  expect([yun.told(3008).length, day().hasCard, target().state]).toEqual([1, true, 1]);
  expect(yun.type('@ pay 7 1')).toContain('没有在售的商品');
  expect([claim(), claim()]).toEqual([2, refused(5053)]);
  for (let count = 0; count < 4; count++) fight(0.01);
  const before = yun.ask(3003, {}).info!.filter((each) => each!.state === 1);
  expect(before).toHaveLength(1);
  toDay(6);
  const mail = yun.ask(1701, {}).mailDTO!.find(({ title }) => title === '年兽庆典')!;
  const [[id, count]] = before[0]!.reward!.map((each) => [each!.key, each!.value]) as [
    [string, number],
  ];
  expect(mail.itemDTO!.find(({ itemId }) => itemId === id)!.count).toBeGreaterThanOrEqual(
    2 * count,
  );
});

it("mails rewards for the festival's daily ranking at midnight, and still shows the finished event on Monday", () => {
  fight(0.3);
  toDay(3);
  expect(mails()).toContain('年兽每日排行奖励');
  toDay(6);
  expect(mails()).toContain('年兽庆典');
  const { activityId, endTimeTotal = 0 } = yun.ask(3001, {});
  expect([activityId, endTimeTotal <= bed.game.clock.now]).toEqual(['2', true]);
  expect([enter(), yun.ask(3007, { id: '200' }).code]).toEqual([refused(5051), refused(5051)]);
  toDay(7);
  expect(yun.ask(3001, {}).activityId).toBeUndefined();
});

it("ends all festival fights in the last minute of Sunday, even if the player's phone is asleep", () => {
  toDay(5);
  bed.pass(23.97 * HOUR, HOUR / 60);
  enter();
  strike(0.01);
  yun.received.length = 0;
  bed.pass(HOUR / 30, 1000);
  expect(yun.told(3011)).toMatchObject([{ result: true }]);
});

it('the festival lasts one day on a server that opens on a Sunday', () => {
  const sunday = new ServerBed([...features, bots]);
  sunday.pass(4 * 24 * HOUR, HOUR);
  const { store } = sunday.game;
  (store.world.calendar as Calendar).firstDay = sunday.time;
  const late = sunday.join('晚来', 40);
  sunday.pass(6 * HOUR, HOUR);
  expect([day(late).curDay, ranks(0, late).firstInfo?.name]).toEqual([1, expect.any(String)]);
  const goals = late.ask(3003, {}).info!.map((target) => target!.conditions);
  expect(Math.max(...goals.map(Number))).toBe(rules.tries);
});
