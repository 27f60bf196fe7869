import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { decodeRows } from '#content/decodeRows';
import { createWorld } from '#content/index';
import { tableNames } from '#content/Rows';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { forgetSingletons, singleton } from '#framework/core/singleton';
import type { AlertParams } from '#framework/upperLayers';
import { friends } from '#social/friends/feature';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import { AlertMediator, Answer } from '#ui/alert/AlertMediator';
import { InvitationStrip, type Question } from '#ui/alert/InvitationStrip';
import { Fights } from '#ui/instance/Fights';
import { instance } from '#ui/instance/feature';
import { HeroVO } from '#world/HeroVO';
import { Domain } from '#world/units/Domain';
import { ElementEditer } from '#world/units/ElementEditer';
import { FightController } from '#world/units/FightController';
import type { GUnit } from '#world/units/GUnit';
import { upperFeatures } from '#world/upperFeatures';
import { tap } from '../../../test/finger';
import { stepFrames, useSteppedClock } from '../../../test/frames';
import { commands, push, sent } from '../../../test/screenBed';
import { goTo, isShown, openScreen, register, registerScreen } from '../../../test/screens';
import { FormationFight } from '../formation/FormationFight';
import { FormationModel } from '../formation/FormationModel';
import { formation } from '../formation/feature';
import { tower } from '../tower/feature';
import type { ChallengeFubenMediator } from './ChallengeFubenMediator';
import { ChallengeFubenProxy } from './ChallengeFubenProxy';
import { ChallengePageId } from './ChallengePage';
import { DefenseFight } from './DefenseFight';
import { challenge } from './feature';
import { TeamFight } from './TeamFight';

const parts = [challenge, formation, instance, tower, friends];
await register(...parts);
registerScreen(ScreenId.ALERT, 8700, AlertMediator);
await openScreen(ScreenId.ALERT);
toggle(ScreenId.ALERT, -1);
const world = createWorld();
const HERO = 1000;
const dungeon = { mapType: MapType.TEAM_DUNGEON, fubenId: 1 };

let questions: AlertParams[];
let invitations: Question[];

beforeEach(() => {
  useSteppedClock();
  stepFrames(1000);
  forgetSingletons();
  decodeRows(world, [...tableNames].sort(), $DD);
  Object.assign($DD, { ani: {}, maps: {} });
  Core.hero = Object.assign(new HeroVO(), { id: HERO, level: 40, gender: 0, vipLevel: 0 });
  Core.unitEntity = { unit: { hp: 1 }, changeState() {}, changeAITick() {} } as never;
  upperFeatures.challengeFubenProxy = party();
  goTo(MapType.FIELD);
  questions = [];
  invitations = [];
  vi.spyOn(AlertMediator.prototype, 'ask').mockImplementation((question) => {
    questions.push(question);
  });
  vi.spyOn(InvitationStrip.prototype, 'ask').mockImplementation((question) => {
    invitations.push(question);
  });
});
afterEach(() => {
  for (const { screens = {} } of parts) for (const id in screens) toggle(Number(id), -1);
  vi.restoreAllMocks();
});

const party = () => singleton(ChallengeFubenProxy);

const member = (id: number, isRobot = id !== HERO) => ({
  id,
  name: `s1.${id}`,
  level: 30,
  gender: 0,
  zhanli: 5,
  isRobot,
});
const tellTeam = (ids: number[], state = 1) =>
  push(1972, { id: 7, state, playList: ids.map((id) => member(id)), ...dungeon });

async function openTeams(): Promise<ChallengeFubenMediator> {
  const screen = await openScreen<ChallengeFubenMediator>(ScreenId.CHALLENGE_FUBEN);
  await openScreen(ScreenId.FUBEN_MATCHING);
  toggle(ScreenId.FUBEN_MATCHING, -1);
  screen.setTab(ChallengePageId.TEAM);
  party().fubenID = dungeon.fubenId;
  stepFrames(200);
  sent.length = 0;
  return screen;
}

it('finds members for a party, starts the dungeon by itself when the party is full, and counts the victory', async () => {
  const { skin } = await openTeams();
  tap(skin.m_btnMatching);
  expect(sent).toEqual([[1971, dungeon]]);
  push(1971);
  expect(isShown(ScreenId.FUBEN_MATCHING)).toBe(true);
  tellTeam([HERO, 2]);
  expect([skin.m_team.visible, skin.m_btnMatching.visible]).toEqual([true, false]);
  tellTeam([HERO, 2, 3]);
  expect(skin.m_team.m_matchBtn.m_btnStart.title).toBe('进入副本');
  stepFrames(2500);
  expect(commands()).toEqual([1971]);
  stepFrames(1600);
  expect(sent.at(-1)).toEqual([2102, dungeon]);
  expect(isShown(ScreenId.FUBEN_MATCHING)).toBe(false);

  push(2102);
  expect([party().teamID, isShown(ScreenId.CHALLENGE_FUBEN)]).toEqual([0, false]);
  await openScreen(ScreenId.IN_DEFENSE_FUBEN);
  goTo(MapType.TEAM_DUNGEON);
  stepFrames(1100);
  expect(commands()).toContain(2106);
  push(2104, { id: 1, win: true, itemDTO: [] });
  expect(party().clearsLeft($DD.Replica[1]!)).toBe(1);
  goTo(MapType.FIELD);
  sent.length = 0;
  stepFrames(2500);
  expect([commands(), isShown(ScreenId.IN_DEFENSE_FUBEN)]).toEqual([[], false]);
});

it('starts the dungeon that the party was formed for, not the one that was selected last in the list', () => {
  party().fubenID = 2;
  tellTeam([HERO, 2, 3]);
  push(2102);
  expect(singleton(Fights).find(TeamFight)!.dungeon!.id).toBe(dungeon.fubenId);
});

it('a party of invited friends enters the dungeon only after the player has tapped the start button', async () => {
  // The panel of the party is open, but `tellTeam` reports 0: the party is not searching for members.
  await openTeams();
  tellTeam([HERO, 2, 3], 0);
  stepFrames(6000);
  expect(sent).toEqual([]);
});

it('leaves the party and stops the search for members when the connection is lost', async () => {
  await openTeams();
  tellTeam([HERO], 1);
  dispatch(Events.SOCKET_CLOSED);
  expect([party().teamID, party().isMatching]).toEqual([0, false]);
});

it('a player in a party cannot change to another tab, and leaves the party by closing the screen', async () => {
  const screen = await openTeams();
  tellTeam([HERO], 0);
  tap(screen.skin.m_btn3);
  expect(screen.skin.m_c1.index).toBe(ChallengePageId.TEAM);
  toggle(ScreenId.CHALLENGE_FUBEN, -1);
  expect(sent).toEqual([[1976, { mapType: MapType.TEAM_DUNGEON }]]);
  push(1976);
  expect(party().teamID).toBe(0);
});

it.each([
  ['is free to join', () => {}, 1],
  ['is dead', () => (Core.unitEntity!.unit!.hp = 0), 0],
  ['is in a dungeon', () => goTo(MapType.STAGE), 0],
  ['is in a party', () => (party().teamID = 3), 0],
  ['has no attempts left', () => (party().teamFubenInfo[1] = { key: 1, value: 2 }), 0],
  ['is too weak', () => (Core.hero!.level = 5), 0],
  ['has blocked the sender', () => push(2013, { friends: [{ id: 5 }] }), 0],
])('decides whether to show an invitation to a party if the hero %s', (_, change, asked) => {
  change();
  push(1977, { ...dungeon, teamid: 7, id: 5, name: '<b>' });
  expect(invitations).toHaveLength(asked);
  if (!asked) return;
  expect(invitations[0]!.message).not.toContain('<b>');
  invitations[0]!.answered(Answer.TIME_OUT);
  expect(sent).toEqual([]);
  invitations[0]!.answered(Answer.YES);
  expect(sent).toEqual([[1978, { ...dungeon, teamid: 7 }]]);
});

it("when the party's leader leaves the map, the next human player who is present becomes the leader", () => {
  party().playList2 = [member(5, false), member(2), member(6, false), member(HERO)] as never;
  singleton(Fights).enter(new DefenseFight());
  goTo(MapType.DEFENSE);
  dispatch(Events.PLAYERS_LEFT, [5]);
  expect(party().playList2.map(({ id }) => id)).toEqual([HERO, 2, 6, 5]);
});

it.each([
  ['is present', [5], 5],
  ['has left while the map was loading', [], HERO],
])(
  'at the beginning of a fight, chooses a party leader who is on the map if the first leader %s',
  (_, there, leader) => {
    party().playList2 = [member(5, false), member(HERO), member(2)] as never;
    singleton(Fights).enter(new DefenseFight());
    goTo(MapType.DEFENSE);
    for (const id of there) singleton(ElementEditer).playerList.set(id, {} as never);
    dispatch(Events.FUBEN_COUNTDOWN_CLOSED);
    expect(party().playList2[0]!.id).toBe(leader);
    singleton(ElementEditer).playerList.clear();
  },
);

it("finds the unit that the party has to defend, even if the map opens before the server's reply", () => {
  goTo(MapType.DEFENSE);
  singleton(FightController).addEntity({ guid: 9 } as GUnit, Domain.HUMAN_MONSTER);
  push(1981);
  expect(party().longzhuID).toBe(9);
  goTo(MapType.FIELD);
});

it('announces no further wave of monsters after the last one', () => {
  const waves = Object.keys($DD.Guardmonster).map(Number);
  const isNextDue = (id: number) => {
    push(1984, { id, t: true });
    return party().nextBociTime > 0;
  };
  expect([1, Math.max(...waves)].map(isNextDue)).toEqual([true, false]);
});

it('asks before the hero leaves a defence, except during the first wave, when there is nothing to lose', () => {
  push(1981);
  goTo(MapType.DEFENSE);
  push(1984, { id: 1, t: true });
  const fight = singleton(Fights).find(DefenseFight)!;
  fight.exit(1);
  expect([questions.length, commands()]).toEqual([0, [1982]]);
  push(1984, { id: 2, t: true });
  fight.exit(1);
  expect([questions.length, commands()]).toEqual([1, [1982]]);
  questions[0]!.callback!(1);
  fight.exit();
  expect([questions.length, commands()]).toEqual([1, [1982, 1982, 1982]]);
});

it('asks before the hero leaves a kill formation (a fight in waves), which a death ends only in the first wave', () => {
  push(2492, { curId: 1 });
  goTo(MapType.KILL_FORMATION);
  const fight = singleton(Fights).find(FormationFight)!;
  fight.exit();
  expect([questions.length, commands()]).toEqual([1, []]);
  push(2495, { id: 2 });
  dispatch(Events.HERO_DIED);
  expect(fight.wanshazhenIsOver).toBe(false);
  singleton(FormationModel).wanshazhenBoci = 1;
  dispatch(Events.HERO_DIED);
  fight.exit();
  expect(commands()).toEqual([2493]);
  // The fight has ended, so that a death on a field must not count as a defeat in it.
  fight.wanshazhenIsOver = false;
  goTo(MapType.FIELD);
  dispatch(Events.HERO_DIED);
  expect(fight.wanshazhenIsOver).toBe(false);
});
