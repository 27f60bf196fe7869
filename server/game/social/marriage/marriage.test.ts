/*
 * Plays the marriage features through client requests, developer commands and a clock that the
 * tests move forward. Most scenes start with wed, which marries yun to ann, a player who joins
 * anew before each test. They then compare replies, received messages, goods and power on both
 * sides. The scene with bots builds a separate world, and the last test only adds up tables.
 */
import { beforeEach, expect, it } from 'vitest';
import { features } from '#server/features';
import { bots } from '#server/game/social/bots';
import { growthLines } from '#tables/balance/growth';
import { MarriageDB } from '#tables/marriage/MarriageDB';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, ServerBed, type TestPlayer } from '../../../../test/serverBed';

const [RING, CAKE, WOOD, LETTER, DIAMONDS] = ['10005', '10006', '12071', '12072', '10101'];
const NOT_MARRIED = refused(4404);

let ann: TestPlayer;
useOwnServer(40);
beforeEach(() => {
  ann = bed.join('安然', 40);
  // Only players of different gender suit each other, and the values are 0 and 1, so this makes
  // the two a possible couple.
  ann.player.role.gender = 1 - yun.player.role.gender;
});

const idOf = ({ player }: TestPlayer) => player.id;
const propose = () => yun.ask(2573, { targetId: idOf(ann) });

/**
 * The wish of ann is the consent, and yun pays the exact price, which makes yun the suitor.
 */
function wed(): void {
  ann.ask(2572, { context: '等你' });
  yun.item(RING);
  yun.item(DIAMONDS, 520);
  propose();
}

it('shows a wish for marriage to singles of the other gender, one of whom accepts it for a ring and diamonds', () => {
  // The markup is 23 characters long, just within the limit of 24, and has to come back unchanged.
  const wish = '<a>[color=#f00]&#91;#05';
  expect(ann.ask(2572, { context: wish }).dto).toMatchObject({ name: '安然', context: wish });
  expect(yun.told(2571)).toMatchObject([{ dto: [{ name: '安然' }] }]);
  const rival = bed.join('小满', 40);
  rival.player.role.gender = ann.player.role.gender;
  const seenBy = (player: TestPlayer) => (player.ask(2571, {}).dto ?? []).map(({ id }) => id);
  // The wish is visible to yun, who is of the other gender, and to ann as its author. The rival
  // shares ann's gender and has no wish, so the wall looks empty.
  expect([seenBy(yun), seenBy(ann), seenBy(rival)]).toEqual([[idOf(ann)], [idOf(ann)], []]);
  expect(propose().code).toEqual(refused(4406));
  yun.item(RING);
  expect(propose().code).toEqual(refused(1002));
  // The refusal for missing diamonds must not cost the ring.
  expect(yun.count(RING)).toBe(1);
  yun.item(DIAMONDS, 520);
  expect(yun.ask(2573, { targetId: idOf(yun) }).code).toEqual(refused(4403));
  expect(yun.ask(2573, { targetId: idOf(rival) }).code).toEqual(refused(4405));

  // Emptied so that the checks below cover only what the wedding itself sends.
  ann.received.length = rival.received.length = 0;
  expect(propose().dto).toEqual({
    id: idOf(ann),
    name: '安然',
    intimacyLevel: 1,
    intimacyExp: 0,
  });
  expect(ann.told(2573)).toMatchObject([{ code: { param: ['云起'] }, dto: { name: '云起' } }]);
  expect([ann.told(2576), yun.told(2576)].map(({ length }) => length)).toEqual([1, 1]);
  expect(rival.told(2571)).toHaveLength(1);
  expect([yun.count(RING), yun.count(DIAMONDS), seenBy(yun)]).toEqual([0, 0, []]);
  // Both are married now, but the suitor's own marriage is checked first, hence 4401 rather than
  // 4402.
  expect(propose().code).toEqual(refused(4401));
  expect(yun.ask(1018, {}).code).toEqual(refused(1033));
});

it('a couple loses the bonuses of marriage with a divorce, but has the same progress again after remarrying', () => {
  wed();
  yun.type('@ raise house 12');
  yun.type('@ raise intimacy 7');
  const strong = yun.power;
  expect(yun.ask(2574, {}).code).toEqual(refused(1002));
  yun.item(DIAMONDS, 100);
  // Mail goes only to a spouse without a session, so ann has to be away during the divorce.
  ann.leave();
  yun.ask(2574, {});
  expect(yun.power).toBeLessThan(strong);
  for (const cmd of [2574, 2576] as const) expect(yun.ask(cmd, {}).code).toEqual(NOT_MARRIED);
  ann.login();
  expect(ann.ask(1701, {}).mailDTO![0]).toMatchObject({ title: '仙缘已尽' });
  expect(ann.player.role.dto).toBeUndefined();
  // The first wedding took ann's wish down and used up the ring and diamonds, so wed has to supply
  // them again.
  wed();
  expect(yun.power).toBe(strong);
  expect(ann.ask(2581, {})).toMatchObject({ houseLevel: 12, skillList: [{}, {}, {}] });
});

it('material that one spouse gives raises the level of both, and none is taken beyond the highest level', () => {
  wed();
  const { intimacy, house, houseSkill } = growthLines;
  expect(yun.ask(2575, { count: 1 }).code).toEqual(refused(1005));
  const first = intimacy.price(1);
  yun.item(CAKE, first + 3);
  ann.received.length = 0;
  const now = { intimacyLevel: 2, intimacyExp: 3 };
  // The price of level 1 plus 3 pieces leads to level 2 with 3 points left over.
  expect(yun.ask(2575, { count: first + 3 })).toMatchObject(now);
  expect(ann.told(2575)).toMatchObject([{ code: { param: ['云起'] }, ...now }]);
  // Raising also sets the points to 0, so exactly the price of one level can still be used, and
  // the rest of the 9000 pieces stays.
  yun.type(`@ raise intimacy ${intimacy.steps - 1}`);
  yun.item(CAKE, 9000);
  expect(yun.ask(2575, { count: 9000 })).toMatchObject({ intimacyLevel: intimacy.steps });
  expect(yun.count(CAKE)).toBe(9000 - intimacy.price(intimacy.steps - 1));
  expect(yun.ask(2575, { count: 1 }).code).toEqual(refused(4408));

  expect(yun.ask(2583, { skillType: 2 }).code).toEqual(refused(4410));
  yun.type('@ raise house 4');
  yun.item(WOOD, house.price(4));
  expect(yun.ask(2582, { count: house.price(4) }).houseLevel).toBe(5);
  const skills = [
    { key: 1, value: 1 },
    { key: 2, value: 1 },
  ];
  expect([yun, ann].map((each) => each.told(2581)[0]!.skillList)).toEqual([skills, skills]);
  yun.item(LETTER, houseSkill.price(1));
  const before = ann.power;
  expect(yun.ask(2583, { skillType: 1 })).toMatchObject({ skillType: 1, skillLevel: 2 });
  // The skill was paid for by yun, yet ann's power rises as well, because syncHomes copies the
  // progress and refreshes both.
  expect(ann.power).toBeGreaterThan(before);
  expect(yun.count(LETTER)).toBe(0);
});

it("rewards each spouse's own daily tasks, and gives another reward when both have finished enough of them", () => {
  wed();
  const [gift] = bed.game.index(MarriageDB).marryTaskList.slice(6);
  const taskId = gift!.id;
  expect(yun.ask(2577, { taskId }).code).toEqual(refused(4411));
  bed.game.actionCounter.report(yun.player, 'gaveGift');
  yun.received.length = 0;
  bed.pass(1100);
  expect(yun.told(2578)[0]!.taskList).toContainEqual({ key: taskId, state: 2, value: 1 });
  expect(yun.ask(2577, { taskId }).taskId).toBe(taskId);
  expect(ann.told(2580)).toEqual([{ taskCount: 1 }]);
  expect(yun.ask(2577, { taskId }).code).toEqual(refused(4411));
  expect(yun.count(CAKE)).toBe(2);

  yun.type('@ couple');
  // The command has claimed all tasks for ann but none for yun, who has one claim so far. The
  // lower number counts, and 1 is too few; the next claim makes it 2.
  expect(yun.ask(2579, { rewardIndex: 1 }).code).toEqual(refused(4411));
  yun.ask(2577, { taskId: 1 });
  expect(yun.ask(2579, { rewardIndex: 1 }).rewardIndex).toBe(1);
  expect(yun.ask(2579, { rewardIndex: 1 }).code).toEqual(refused(4411));
  expect(yun.ask(2576, {})).toMatchObject({ activity: 8, rewardIds: [1] });
  // Thirteen hours lead into the next day, when claims, rewards and the grant by the command no
  // longer count. The empty list of rewards arrives as undefined.
  bed.pass(13 * 3_600_000, 60_000);
  const { taskList, activity, rewardIds } = yun.ask(2576, {});
  expect([taskList!.every(({ state }) => state === 1), activity, rewardIds]).toEqual([
    true,
    0,
    undefined,
  ]);
});

it("in the couple's dungeon, a copy of the spouse fights beside the hero, and a victory brings a reward", () => {
  wed();
  yun.type('@ raise intimacy 50');
  const { id, rewardShow } = bed.game.index(MarriageDB).getFuben(40)!;
  expect(yun.ask(2584, { fubenId: 9 }).code).toEqual(refused(1000));
  const where = bed.game.maps.mapOf(ann.player);
  yun.ask(2584, { fubenId: id });
  expect(yun.told(1107)).toMatchObject([{ robotDTOs: [{ id: idOf(ann) }] }]);
  expect(bed.game.maps.mapOf(ann.player)).toBe(where);
  yun.type('@ win');
  bed.pass(200);
  expect(yun.told(2586)).toMatchObject([
    { isWin: true, items: rewardShow.map(([itemId]) => ({ itemId })) },
  ]);
  yun.ask(2585, {});
  expect(yun.ask(2588, {})).toMatchObject({ fubenCount: 1, buyCount: 0, partnerZdl: ann.power });
  yun.item(DIAMONDS, 50);
  expect(yun.ask(2589, {}).buyCount).toBe(1);
  expect(yun.ask(2588, {}).fubenCount).toBe(2);
  // A lost connection uses no attempt.
  yun.ask(2584, { fubenId: id });
  yun.leave();
  yun.login();
  expect(yun.ask(2588, {}).fubenCount).toBe(2);
});

it('lets bots write wishes for marriage, accept those of players, and do their daily tasks', () => {
  const world = new ServerBed([...features, bots]);
  const kai = world.join('阿凯', 40);
  // No wish of kai's own is up yet, so these are the six bots of the other gender that fillWall
  // keeps on the wall.
  expect(kai.ask(2571, {}).dto).toHaveLength(6);
  kai.ask(2572, { context: '等你' });
  // After 9 minutes the wish is too young; 2 more take it past the 10 after which a bot accepts.
  world.pass(9 * 60_000, 1000);
  expect(kai.player.role.dto).toBeUndefined();
  world.pass(2 * 60_000, 1000);
  expect(kai.told(2573)).toHaveLength(1);
  world.game.actionCounter.report(kai.player, 'gaveGift');
  kai.ask(2577, { taskId: 7 });
  // Longer than the 5 minutes between two rounds in which bots follow their spouse.
  world.pass(6 * 60_000, 1000);
  expect(kai.told(2580)).toEqual([{ taskCount: 1 }]);
});

it('the balance of the game assumes exactly the material that couples get from daily tasks and dungeons', () => {
  const { Marry, MarryTask, MarryInstance } = bed.game.tables;
  const sum = (material: string) => {
    // The dungeon row is listed twice and so counted twice. Tasks carry their goods in reward,
    // dungeons in rewardShow.
    const rows = [...Object.values(MarryTask), MarryInstance[5]!, MarryInstance[5]!];
    const goods = rows.flatMap((row) => ('reward' in row! ? row.reward : row!.rewardShow));
    // Drops the number of tasks needed, which comes first, to leave pairs of item and count like
    // the other goods.
    const rewards = Marry[1]!.reward.map(([, id, count]) => [id, count] as const);
    return [...goods, ...rewards].reduce((all, [id, n]) => (id === material ? all + n : all), 0);
  };
  const { intimacy, house, houseSkill } = growthLines;
  for (const line of [intimacy, house, houseSkill]) expect(sum(line.material)).toBe(line.supply());
});
