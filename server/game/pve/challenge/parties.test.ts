/*
 * Plays parties through the messages of clients, from forming one to its fight, rewards and exit.
 * Two players, yun and ann, send commands with ask(), and told() lists what the server has pushed
 * to them. Typed commands beginning with @ shorten the way to a full party, a won fight or a later
 * wave, and bed.pass() moves the clock, so that delays such as the arrival of bots can be checked.
 */
import { beforeEach, expect, it } from 'vitest';
import { features } from '#server/features';
import { Fighter } from '#server/fight/Fighter';
import { Monster } from '#server/fight/Monster';
import { bots } from '#server/game/social/bots';
import type { ItemCount } from '#tables/columns';
import { bed, useOwnServer, yun } from '../../../../test/ownServer';
import { refused, type TestPlayer } from '../../../../test/serverBed';

let ann: TestPlayer;
const team = { mapType: 13, fubenId: 1 };
const defense = { mapType: 9, fubenId: 1 };

useOwnServer(40, [...features, bots]);
beforeEach(() => {
  ann = bed.join('安然', 40);
});

/**
 * The last message counts, because each change of a party sends the whole list again.
 */
const lastTeam = (player: TestPlayer) => player.told(1972).at(-1)!;
const names = (player: TestPlayer) => lastTeam(player).playList!.map(({ name }) => name);
const fightOf = (player: TestPlayer) => bed.game.maps.instanceOf(player.player)!;

/** Starts a dungeon with a player and two bots. */
function setOff(player: TestPlayer, dungeon = team): void {
  // The command to start is chosen by identity, so pass the constants themselves: a copy of team
  // would be started as a defence.
  player.ask(1971, dungeon);
  player.type('@ party');
  expect(player.ask(dungeon === team ? 2102 : 1981, dungeon).code).toMatchObject({ ok: true });
}

it('lets bots join a player who looks for party members, and tells the player about each new member once', () => {
  expect(yun.ask(1971, team).code).toMatchObject({ ok: true });
  expect(lastTeam(yun)).toMatchObject({ ...team, state: 1, playList: [{ name: '云起' }] });
  // Bots join after 2 to 6 seconds, and the remaining places are filled after 10, so 11 seconds
  // cover both. The late filling finds the party full and sends nothing, which keeps the sizes at
  // three entries.
  bed.pass(11_000);
  const sizes = yun.told(1972).map(({ playList }) => playList!.length);
  expect(sizes).toEqual([1, 2, 3]);
  expect(lastTeam(yun).playList!.map(({ isRobot }) => isRobot)).toEqual([false, true, true]);
});

it('puts two players who look for members for the same dungeon into one party, led by the first of them', () => {
  yun.ask(1971, team);
  ann.ask(1971, team);
  expect(names(ann)).toEqual(['云起', '安然']);
  expect(ann.ask(1975, team).code).toMatchObject(refused(2825));
  yun.type('@ party');
  // A full party doesn't change who leads it: ann joined second and still can't start the dungeon.
  expect(ann.ask(2102, team).code).toMatchObject(refused(2825));
  expect(lastTeam(ann).state).toBe(0);
  expect(yun.ask(1973, { mapType: 13, id: ann.player.id }).code).toMatchObject({ ok: true });
  expect(ann.told(1973)).toMatchObject([{ id: ann.player.id }]);
  expect(names(yun)).not.toContain('安然');
});

it('rewards all party members for a cleared dungeon, and gives more to the one with the most damage', () => {
  yun.ask(1971, team);
  ann.ask(1971, team);
  yun.type('@ party');
  expect(yun.ask(2102, team).code).toMatchObject({ ok: true });
  expect(ann.told(2102)).toMatchObject([{ code: { ok: true } }]);
  const fight = fightOf(yun);
  expect(fightOf(ann)).toBe(fight);
  const [robot] = fight.field.find(Fighter);
  // Robots are driven by the leader's client, and yun was the first to join.
  expect(robot!.driver.id).toBe(yun.player.id);
  ann.received.length = 0;
  yun.type('@ win');
  const [[own], [other]] = [yun.told(2104), ann.told(2104)];
  expect([own!.win, other!.win]).toEqual([true, true]);
  // Only the member with the most damage gets mvpReward on top of the common reward.
  expect(own!.itemDTO!.length).toBeGreaterThan(other!.itemDTO!.length);
  // In these entries, value is the player's id and key the damage. The single entry shows that ann
  // has dealt none, so yun is the best.
  expect(yun.ask(2106, {}).playerList).toMatchObject([{ value: yun.player.id }]);
  // Here the value is the number of attempts used: one after this win.
  expect(ann.ask(2101, {}).fubenInfos![0]).toEqual({ key: 1, value: 1 });
  yun.ask(2103, {});
  expect(bed.game.maps.isOnField(yun.player)).toBe(true);
});

it("a bot in a party attacks with half the strength of the party's leader", () => {
  setOff(yun);
  const own = bed.game.strength.of(yun.player).atk;
  const robots = fightOf(yun).field.find(Fighter);
  // Compares with the leader's attack, not the bots' own, because their attack is replaced when
  // they enter.
  expect(robots.map(({ strength }) => strength.atk)).toEqual([own / 2, own / 2]);
});

it("counts each hit once, although the leader's client also reports those of others", () => {
  yun.ask(1971, team);
  ann.ask(1971, team);
  yun.type('@ party');
  yun.ask(2102, team);
  const [monster] = fightOf(yun).field.find(Monster);
  // Puts ann's hero where the monster stands, so that distance can't make the attack miss.
  bed.game.maps.heroOf(ann.player)!.place.stand(monster!.place.at(bed.time));
  const attackerId = ann.player.id;
  ann.ask(1301, { attackerId, skillType: '1001', targetId: monster!.id });
  const attack = { attackerId, skillType: '1001', targetIds: [monster!.id] };
  // This is ann's attack as reported by yun's client. It must cause no harm, or the same hit would
  // count twice.
  expect(yun.ask(1302, attack).harmDTO ?? []).toEqual([]);
  const [harm] = ann.ask(1302, attack).harmDTO!;
  // A single entry with the value of one hit also proves that nothing was credited to yun.
  const damages = [{ key: harm!.value, value: attackerId }];
  for (const player of [yun, ann]) expect(player.ask(2106, {}).playerList).toEqual(damages);
});

it("hands the control of a party's bot over to another player when the leader's connection is lost", () => {
  yun.ask(1971, team);
  ann.ask(1971, team);
  yun.type('@ party');
  yun.ask(2102, team);
  const fight = fightOf(ann);
  const [robot] = fight.field.find(Fighter);
  yun.leave();
  expect(robot!.driver.id).toBe(ann.player.id);
  // Only dead units can be revived. The robot obeys ann now, since its driver has changed, and yb
  // makes no difference because robots revive for free.
  robot!.hp = 0;
  expect(ann.ask(2105, { guid: robot!.id, yb: true }).code).toMatchObject({ ok: true });
  expect(robot!.isAlive).toBe(true);
  yun.login();
  // yun left before the dungeon was cleared, so no attempt was used, and without a fight the reply
  // to 2106 has no list.
  expect(yun.ask(2101, {}).fubenInfos![0]).toEqual({ key: 1, value: 0 });
  expect(yun.ask(2106, {}).playerList).toBeUndefined();
});

it('revives a dead party member after ten seconds, or at once for diamonds', () => {
  yun.ask(1971, team);
  ann.ask(1971, team);
  yun.type('@ party');
  yun.ask(2102, team);
  const guid = yun.player.id;
  // Refused because the hero is still alive.
  expect(yun.ask(2105, { guid, yb: false }).code).toMatchObject(refused(0));
  yun.type('@ lose');
  // This refusal comes from taking the diamonds. A hero that couldn't be revived would have given
  // code 0 before any payment.
  expect(yun.ask(2105, { guid, yb: true }).code).toMatchObject(refused(1002));
  // The unit is neither ann's hero nor a robot driven by her, so paying doesn't help.
  expect(ann.ask(2105, { guid, yb: true }).code).toMatchObject(refused(0));
  // The free revival is allowed from the very moment the time is reached, so exactly ten seconds
  // are enough.
  bed.pass(10_000);
  ann.received.length = 0;
  expect(yun.ask(2105, { guid, yb: false }).code).toMatchObject({ ok: true });
  // The other member learns of the revival from 2105 alone, and 1207 goes only to the revived
  // player.
  expect([yun.told(1207).length, ann.told(1207).length, ann.told(2105).length]).toEqual([1, 0, 1]);
});

it('in a defence dungeon, sends waves of monsters until the defended ally dies, and only then uses an attempt', () => {
  setOff(yun, defense);
  const fight = fightOf(yun);
  const [defended] = fight.field.find(Monster);
  expect([defended!.team, defended!.row.name]).toEqual([0, '洛霜菱']);
  const { place } = bed.game.maps.heroOf(yun.player)!;
  // A function, because both positions have to be read again after time has passed.
  const fromHer = () => place.at(bed.game.clock.now).x - defended!.place.at(bed.game.clock.now).x;
  expect(Math.abs(fromHer())).toBeGreaterThanOrEqual(90);
  // Stands the hero on the ally to show that the start of the first wave moves it away again.
  place.stand(defended!.place.at(bed.game.clock.now));
  bed.pass(5100);
  expect(Math.abs(fromHer())).toBeGreaterThanOrEqual(90);
  expect(yun.told(1984)).toMatchObject([{ id: 1 }]);
  // All attackers are in view: half the width of a phone's screen is 320 pixels.
  const attackers = fight.field.find(Monster).filter(({ team }) => team !== 0);
  const ways = attackers.map((each) => fight.field.distance(each, defended!));
  expect([ways.length, Math.max(...ways) < 320]).toEqual([5, true]);
  yun.type('@ win');
  expect(yun.told(1984)).toMatchObject([{ id: 2 }]);
  yun.type('@ wave 6');
  const buffID = yun.told(1986)[0]!.buffList![0]!.key!;
  expect(yun.ask(1987, { buffID })).toMatchObject({ code: { ok: true }, buffCount: 0 });
  // The single use is spent. This differs from code 2838, which asks the party to wait between two
  // uses.
  expect(yun.ask(1987, { buffID }).code).toMatchObject(refused(2839));
  // Six waves in, both attempts are still left, because one is used only with the reward.
  expect(yun.ask(1980, {}).letfTimes).toBe(2);
  yun.received.length = 0;
  bed.pass(600_000, 1000);
  expect(yun.told(1983)).toMatchObject([{ win: true, itemDTO: expect.any(Array) }]);
  expect(yun.ask(1980, {}).letfTimes).toBe(1);
});

it('a player who leaves a defence dungeon early gets the reward once, and the others can continue', () => {
  yun.ask(1971, defense);
  ann.ask(1971, defense);
  yun.type('@ party');
  yun.ask(1981, defense);
  const fight = fightOf(ann);
  // The reward of row 5 is due when the party has reached wave 6. The test follows the second item
  // of that reward.
  const [, [prize, count]] = bed.game.tables.Guardmonster[5]!.reward as [ItemCount, ItemCount];
  const before = [yun, ann].map((player) => player.count(prize));
  const gains = () => [yun, ann].map((player, index) => player.count(prize) - before[index]!);
  yun.type('@ wave 6');
  yun.ask(1982, {});
  expect(yun.told(1983)).toMatchObject([{ win: true, itemDTO: expect.any(Array) }]);
  // The first exit gives the reward and lets the player stay to see it; the second one leaves the
  // map without another reward.
  yun.ask(1982, {});
  expect([bed.game.maps.isOnField(yun.player), fight.isOver]).toEqual([true, false]);
  expect(gains()).toEqual([count, 0]);
  ann.leave();
  bed.pass(600_000, 10_000);
  ann.login();
  // ann was offline when the defence ended, so her count is unchanged and the prize waits in her
  // mail.
  expect(gains()).toEqual([count, 0]);
  const [mail] = ann.ask(1701, {}).mailDTO!;
  expect(mail!.itemDTO).toContainEqual({ itemId: prize, count });
  for (const player of [yun, ann]) expect(player.ask(1980, {}).letfTimes).toBe(1);
});

it('uses no attempt at a defence if the player leaves during the first wave', () => {
  setOff(yun, defense);
  // Long enough for the first wave to start, but no wave has been withstood yet, so leaving brings
  // neither reward nor used attempt.
  bed.pass(5100);
  yun.ask(1982, {});
  expect(yun.ask(1980, {}).letfTimes).toBe(2);
});

it('a party must wait between two uses of a buff for the ally that it defends', () => {
  setOff(yun, defense);
  yun.type('@ wave 3');
  // Two waves with buffs give enough stock for a second use, so the refusal below is due to the
  // waiting time and not to an empty stock.
  yun.type('@ wave 6');
  const buffID = yun.told(1986)[0]!.buffList![0]!.key!;
  const use = () => yun.ask(1987, { buffID }).code;
  expect([use(), use()]).toMatchObject([{ ok: true }, refused(2838)]);
  bed.pass(1000 * bed.game.tables.Guard[1]!.buffCd);
  expect(use()).toMatchObject({ ok: true });
});

it('forms parties from accepted invitations by friends and by bots', () => {
  yun.type('@ apply');
  const [friend] = yun.ask(2005, {}).friends!;
  yun.ask(2006, { targetId: [friend!.id] });
  // A roll of 0.1 is below 2/3, so the bot accepts, and it answers after 2000 + 0.1 * 3000 = 2300
  // ms, well within the 5 seconds below.
  bed.chance = 0.1;
  expect(yun.ask(1974, { ...team, id: friend!.id }).code).toMatchObject({ ok: true });
  // The party is still secret: yun hears of it when the friend joins.
  expect(yun.told(1972)).toEqual([]);
  bed.pass(5000);
  expect(names(yun)).toEqual(['云起', friend!.name]);
  ann.type('@ invite');
  const { teamid } = ann.told(1977)[0]!;
  const invitation = { mapType: 13, fubenId: ann.told(1977)[0]!.fubenId, teamid };
  expect(ann.ask(1978, invitation).code).toMatchObject({ ok: true });
  // The bot opened this party, but real players are listed before bots, so ann comes first and
  // leads it.
  expect(names(ann)[0]).toBe('安然');
  expect(yun.ask(1978, { ...invitation, teamid: 99 }).code).toMatchObject(refused(2851));
});

it("refuses invitations to dungeons above the player's level", () => {
  const low = bed.join('小宝', 1);
  // Sending succeeds, because only the inviter's level is checked at this point.
  yun.ask(1974, { ...team, id: low.player.id });
  const { teamid } = low.told(1977)[0]!;
  expect(low.ask(1978, { ...team, teamid }).code).toMatchObject(refused(1000));
});

it('refuses to accept an invitation during a fight', () => {
  yun.ask(1974, { ...team, id: ann.player.id });
  const { teamid } = ann.told(1977)[0]!;
  ann.ask(2492, { curId: 1 });
  expect(bed.game.maps.isOnField(ann.player)).toBe(false);
  expect(ann.ask(1978, { ...team, teamid }).code).toMatchObject({ ok: false });
});

it('a party cannot enter its dungeon if a member has used the last attempt in the meantime', () => {
  setOff(yun);
  yun.type('@ win');
  yun.ask(2103, {});
  setOff(yun);
  // Sent during the second fight, when yun has used one of two attempts and may still invite to
  // this dungeon.
  yun.ask(1974, { ...team, id: ann.player.id });
  ann.ask(1978, { ...team, teamid: ann.told(1977)[0]!.teamid });
  // This win uses the last attempt of yun, after the party with ann has been formed.
  yun.type('@ win');
  yun.ask(2103, {});
  yun.type('@ party');
  expect(yun.ask(2102, team).code).toMatchObject(refused(2611));
});

it('refuses party dungeons to players below the required level or without attempts left', () => {
  expect(yun.ask(1971, { mapType: 13, fubenId: 3 }).code).toMatchObject(refused(1000));
  // Two wins use up both attempts, since the attempt is counted when the dungeon is cleared.
  for (let win = 0; win < 2; win++) {
    setOff(yun);
    yun.type('@ win');
    yun.ask(2103, {});
  }
  expect(yun.ask(1971, team).code).toMatchObject(refused(2611));
  yun.type('@ tries');
  // Nobody asked for this message: it comes from the listener that PartyDungeons registers for
  // attempts.
  expect(yun.told(2101)[0]!.fubenInfos![0]).toEqual({ key: 1, value: 0 });
  expect(yun.ask(1971, team).code).toMatchObject({ ok: true });
});
