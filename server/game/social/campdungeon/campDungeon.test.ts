/*
 * Tests the weekly dungeon with two members of one camp, whose fights take place on separate maps
 * but wear down the same boss. Bots exist but are kept quiet by a fixed random value, so that
 * damage and hit points can be compared exactly; the last test replaces it to let them play. The
 * strike helper deals damage on the server directly, and a fight has to be settled before the
 * camp's boss shows it.
 */
import { beforeEach, expect, it } from 'vitest';
import { features } from '#server/features';
import { applyDamage, resolveHits } from '#server/fight/harm';
import { Monster } from '#server/fight/Monster';
import { bots } from '#server/game/social/bots';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, ServerBed, type TestPlayer } from '../../../../test/serverBed';

const HOUR = 3_600_000;

let ann: TestPlayer;
useOwnServer(60, [...features, bots]);
beforeEach(() => {
  // Keeps bots from attacking.
  bed.chance = 0.99;
  ann = bed.join('安然', 60);
  for (const player of [yun, ann]) player.type('@ camp 1');
});

const state = (player = yun) => player.ask(1860, {});
const boss = (id: number, player = yun) => state(player).boss!.find((each) => each.id === id)!;
const enter = (player: TestPlayer, id = 1) => player.ask(1863, { id }).code;
const claim = (player: TestPlayer, id = 1) => player.ask(1865, { id }).code;
const result = (player: TestPlayer) => player.ask(1864, {});

/**
 * The share refers to the first boss, also when the player fights a later one. The damage is cut
 * to the hit points that the target has left.
 */
function strike({ player }: TestPlayer, share: number): void {
  const { maps } = bed.game;
  const { field } = maps.instanceOf(player)!;
  const [target] = field.find(Monster);
  const harm = Math.round(share * boss(1).maxHp!);
  resolveHits(field, maps.heroOf(player)!, [applyDamage(target!, 1, Math.min(target!.hp, harm))]);
  maps.flush(field);
}

it("subtracts a member's damage from the boss that the whole camp shares, and rewards the attempt once", () => {
  const { maxHp } = boss(1);
  expect(enter(yun)).toMatchObject({ ok: true });
  strike(yun, 0.25);
  // The damage stays within the attempt until it is settled, so the other member still sees a full
  // boss.
  expect(boss(1, ann).curHp).toBe(maxHp);
  const { result: isWin, itemDTO, count } = result(yun);
  expect([isWin, itemDTO!.length, count]).toEqual([true, 2, 1]);
  // The attempt is already settled, so asking again neither rewards nor counts it a second time.
  expect(result(yun)).toBeUndefined();
  yun.ask(1866, {});
  expect(boss(1, ann).curHp).toBe(maxHp! - Math.round(0.25 * maxHp!));
  const { bossRank, rank } = ann.ask(1862, { id: 1 });
  // The other member did no damage, so the list has one entry and the own rank is 0.
  expect([bossRank!.map(({ guid }) => guid), rank]).toEqual([[yun.player.id], 0]);
});

it('unlocks the next boss for everybody when one member kills the current one, and rewards each member once', () => {
  expect(claim(ann)).toEqual(refused(3035));
  expect(enter(ann, 2)).toEqual(refused(3034));
  enter(yun);
  yun.received.length = 0;
  strike(yun, 1);
  // The camp hears of the kill first, then the player gets the result and last the reward for the
  // kill.
  expect(yun.received.map(({ cmd }) => cmd).filter((cmd) => cmd >= 1861 && cmd <= 1867)).toEqual([
    1861, 1864, 1867,
  ]);
  expect(ann.told(1861)).toMatchObject([{ id: 1, bossID: 2 }]);
  expect([claim(ann), claim(ann)]).toMatchObject([{ ok: true }, refused(3036)]);
  // Hit points are shared by the camp, but whether the reward was claimed is kept for each player.
  expect([boss(1, ann), boss(1)]).toMatchObject([{ curHp: 0, state: 1 }, { state: 0 }]);
  expect([enter(ann), enter(ann, 2)]).toMatchObject([refused(3041), { ok: true }]);
});

it("a fight with the camp's boss uses an attempt only if it did damage; after a lost connection, mails the reward", () => {
  enter(yun);
  yun.leave();
  yun.login();
  // No damage was done, so leaving costs no attempt.
  expect(state().count).toBe(0);
  enter(yun);
  strike(yun, 0.1);
  yun.leave();
  yun.login();
  expect(state().count).toBe(1);
  const [mail] = yun.ask(1701, {}).mailDTO!;
  expect([mail!.title, mail!.itemDTO!.length]).toEqual(['噬影魔狼奖励', 2]);
  enter(yun);
  strike(yun, 0.1);
  result(yun);
  yun.ask(1866, {});
  // The lost connection and this fight have used both attempts of the day.
  expect(enter(yun)).toEqual(refused(3032));
  yun.type('@ tries');
  expect(yun.told(1860).at(-1)).toMatchObject({ count: 0 });
  expect(enter(yun)).toMatchObject({ ok: true });
});

it("the camp's dungeon starts again each Monday, with unclaimed rewards by mail, but not when the server restarts", () => {
  // Bosses 1 to 3 are now dead. One member claims the second, which leaves two rewards for that
  // member and three for the other.
  yun.type('@ abyss 4');
  claim(yun, 2);
  const again = new ServerBed([...features, bots], bed.game.store);
  again.time = bed.time;
  const Client = yun.constructor as typeof TestPlayer;
  const same = new Client(again.game, again.game.players.get(yun.player.id)!);
  expect(same.ask(1860, {})).toEqual(state());
  expect(state()).toMatchObject({ bossID: 4 });
  // Moves the clock from Wednesday noon to the last minute of Sunday, which ends all fights.
  bed.pass(4 * 24 * HOUR + 11.98 * HOUR, HOUR / 60);
  // It is 23:58:48 on Sunday, so entering is still allowed.
  enter(yun, 4);
  strike(yun, 0.01);
  // Passes 23:59, when the server settles the running fight.
  bed.pass(HOUR / 60, 1000);
  expect(yun.told(1864)).toMatchObject([{ result: true }]);
  expect(enter(ann, 4)).toEqual(refused(3031));
  bed.pass(HOUR / 60, 1000);
  // The new week starts with the first boss, and the claim on the second one is gone.
  expect([state().bossID, boss(2).state]).toEqual([1, 0]);
  const shares = [yun, ann].map((player) =>
    player.ask(1701, {}).mailDTO!.filter(({ title }) => title === '黑暗深渊奖励'),
  );
  expect(shares.map((mails) => mails.map(({ content }) => /\d/.exec(content!)![0]))).toEqual([
    ['2'],
    ['3'],
  ]);
});

it("lets bots kill a boss of the camp's dungeon within about a day", () => {
  // A small generator with a fixed seed gives the same sequence in every run. Its modulus is
  // prime, so a seed of 1 never leads to 0.
  let seed = 1;
  const random = () => {
    seed = (seed * 48_271) % 2_147_483_647;
    return seed / 2_147_483_647;
  };
  Object.assign(bed.game, { random });
  bed.pass(36 * HOUR, HOUR / 60);
  // The first boss must have fallen after 36 hours, but no more than four in all.
  expect(state().bossID).toBeGreaterThan(1);
  expect(state().bossID).toBeLessThan(6);
});
