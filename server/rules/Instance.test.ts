/*
 * Plays whole fights on a map of their own, with two test clients that report attacks and hits to
 * the server as messages. `open` starts a fight whose callbacks write to `events`, so a test can
 * compare which callbacks ran and in which order. Time moves on through `bed.pass`, which lets
 * monsters attack and time limits expire. The bed, both players and the event list are created
 * anew for each test.
 */
import { beforeEach, expect, it } from 'vitest';
import { features } from '#server/features';
import { Fighter } from '#server/fight/Fighter';
import { Hero } from '#server/fight/Hero';
import type { Unit } from '#server/fight/Unit';
import { ServerBed, type TestPlayer } from '../../test/serverBed';
import type { Instance, InstancePlan } from './Instance';

const STAGE = 2001;
const IMP = 101;
const ATTACK_SKILL = '1001';

let bed: ServerBed;
let yun: TestPlayer;
let qing: TestPlayer;
/** Callbacks of the plan that were called. */
let events: string[];

beforeEach(() => {
  bed = new ServerBed(features);
  yun = bed.join('Yun', 20);
  qing = bed.join('Qing', 20);
  events = [];
});

/**
 * Monsters and robots are not instances of `Hero`, so they appear in `events` as 'someone'.
 */
const nameOf = (unit: Unit) => (unit instanceof Hero ? unit.stored.role.name : 'someone');

function open(plan: InstancePlan = {}): Instance {
  return bed.game.maps.open(STAGE, {
    cleared: () => events.push('cleared'),
    timeOut: () => events.push('time out'),
    died: (_, unit) => events.push(`${nameOf(unit)} fell`),
    left: (_, { role }) => events.push(`${role.name} left`),
    ...plan,
  });
}

/** Reports a hit as a client does: of the player's own hero, or of another unit that it sees attacking. */
function strike(by: TestPlayer, target: number, attacker = by.player.id, skillType = ATTACK_SKILL) {
  // The player's own attack has to be announced with 1301 before its hit is reported with 1302.
  // For another unit, the server has already announced the attack to the clients, so only the hit
  // is sent.
  if (attacker === by.player.id) {
    by.ask(1301, { attackerId: attacker, skillType, targetId: target });
  }
  return by.ask(1302, { attackerId: attacker, skillType, targetIds: [target] }).harmDTO ?? [];
}

function kill(by: TestPlayer, instance: Instance, id: number): void {
  const target = instance.field.units.get(id)!;
  bed.game.maps.heroOf(by.player)!.place.stand(target.place.at(bed.time));
  // With one hit point left, any hit that does damage kills, whatever the strength of the hero.
  target.hp = 1;
  bed.pass(1000);
  strike(by, id);
}

it('lets two players fight together, and applies each hit once', () => {
  const fight = open({ isParty: true });
  for (const each of [yun, qing]) fight.enter(each.player);
  expect(yun.told(1201).at(-1)).toMatchObject({ mapId: STAGE, mapType: 2 });
  expect(yun.told(1101).at(-1)!.playerDTOs).toMatchObject([{ name: 'Qing' }]);

  const [imp] = fight.addMonsters(IMP, { isAggressive: true });
  bed.pass(5000);
  const attack = qing.told(1301).at(-1)!;
  expect(yun.told(1301).at(-1)).toEqual(attack);
  // Both clients report the same hit on both heroes. The server accepts from each client only the
  // hit on its own hero, so no hero is harmed twice.
  const victims = [yun, qing].map((each) => {
    const targetIds = [yun.player.id, qing.player.id];
    const report = { attackerId: imp!.id, skillType: attack.skillType!, targetIds };
    return each.ask(1302, report).harmDTO?.map(({ targetId }) => targetId);
  });
  expect(victims).toEqual([[yun.player.id], [qing.player.id]]);

  kill(qing, fight, imp!.id);
  // `died` is called before `cleared`, which follows because the imp was the last living enemy.
  expect(events).toEqual(['someone fell', 'cleared']);
  fight.end();
  for (const each of [yun, qing]) bed.game.maps.toField(each.player);
  expect(yun.told(1201).at(-1)).toMatchObject({ mapId: 1001 });
  // `end` comes before the players go, so `left` is not called and two events remain. The fight
  // closes when the last player is gone.
  expect([fight.isClosed, events.length]).toEqual([true, 2]);
});

it('lets another client control the bots when the leader of a fight leaves, and closes a fight without players', () => {
  const fight = open({ isParty: true });
  fight.enter(yun.player);
  fight.enter(qing.player);
  const friend = bed.join('Friend', 20);
  // The friend is offline, and the robot is built from its stored data. Yun entered first and
  // leads the fight, so Yun's client controls the robot.
  friend.leave();
  const robot = fight.addFighter(friend.player)!;
  expect(qing.told(1107).at(-1)!.robotDTOs).toMatchObject([{ id: friend.player.id }]);
  const [imp] = fight.addMonsters(IMP, { cells: [[11, 44]] });
  robot.place.standOn({ x: 11, y: 44 });
  const cast = { attackerId: robot.id, skillType: ATTACK_SKILL, targetId: imp!.id };
  // The same cast is refused while Yun leads and accepted once the control has passed to Qing.
  expect(qing.ask(1301, cast).code?.ok).toBe(false);
  yun.leave();
  expect(qing.ask(1301, cast).code?.ok).toBe(true);
  expect(events).toEqual(['Yun left']);
  qing.leave();
  // A robot does not count as a player, so it does not keep the fight open.
  expect([events.at(-1), fight.isClosed]).toEqual(['Qing left', true]);
  expect(fight.field.find(Fighter)).toEqual([robot]);
});

it('a hero who dies in a dungeon cannot revive on request, and the fight ends when the time is up', () => {
  const fight = open({ timeLimit: 60_000 });
  fight.enter(yun.player);
  const hero = fight.heroOf(yun.player)!;
  const [imp] = fight.addMonsters(IMP, { isAggressive: true });
  // The imp needs time to attack, because the hit below uses the skill from its last announced
  // attack.
  bed.pass(5000);
  hero.hp = 1;
  strike(yun, hero.id, imp!.id, yun.told(1301).at(-1)!.skillType);
  expect(events).toEqual(['Yun fell']);
  bed.pass(20_000);
  expect(yun.ask(1207, {}).code?.ok).toBe(false);
  expect(hero.isAlive).toBe(false);
  fight.revive(hero);
  expect(hero.hp).toBe(hero.strength.hp);
  // 5 + 20 + 40 seconds exceed the limit of 60. The death did not end the fight, so `timeOut`
  // still runs.
  bed.pass(40_000);
  expect(events).toEqual(['Yun fell', 'time out']);
});

it('a boss in a fight that stays open keeps its damage when one player leaves and the next one enters', () => {
  const fight = open({ lasts: true });
  const [boss] = fight.addMonsters(IMP, { hp: 1000 });
  let hp = 1000;
  // Yun comes twice, which covers both a returning player and a new one. After each departure the
  // fight has no players, and only `lasts` keeps it from closing.
  for (const each of [yun, yun, qing]) {
    fight.enter(each.player);
    bed.game.maps.heroOf(each.player)!.place.stand(boss!.place.at(bed.time));
    bed.pass(1000);
    // Checked before the strike, so that healing between two visits would be noticed.
    expect(boss!.hp).toBe(hp);
    strike(each, boss!.id);
    expect(boss!.hp).toBeLessThan(hp);
    hp = boss!.hp;
    each.leave();
    each.login();
    expect(bed.game.maps.isOnField(each.player)).toBe(true);
  }
  expect(fight.isClosed).toBe(false);
});
