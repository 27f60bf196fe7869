import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch } from '#framework/core/Facade';
import type { HpDTO } from '#framework/net/messages.generated';
import { upperLayers } from '#framework/upperLayers';
import { Battlefield } from '#server/fight/Battlefield';
import { Fighter } from '#server/fight/Fighter';
import { Hero } from '#server/fight/Hero';
import { applyDamage, resolveHits } from '#server/fight/harm';
import { Monster } from '#server/fight/Monster';
import { Realm } from '#server/fight/Realm';
import { populate } from '#server/fight/spawning';
import { newRole } from '#server/game/boot/newRole';
import { $DD } from '#tables/DD';
import { BuffCfg } from '#tables/map/BuffCfg';
import { MapType } from '#tables/map/MapType';
import { seededRandom } from '#tools/art/random';
import { countActivity, createHero, leaveWorld, line } from '../../../test/field';
import { stepFrames, useSteppedClock } from '../../../test/frames';
import { MapInfo } from '../map/MapInfo';
import { MapManager } from '../map/MapManager';
import { ControlState } from '../units/control/UnitEntity';
import { UnitState } from '../units/UnitState';
import { upperFeatures } from '../upperFeatures';
import { fightSettings } from './fightSettings';

const FIELD = 1001;
const MINUTE = 60_000;
/** Time limit for tests that play ten minutes of the game, which takes long on a busy machine */
const LONG = { timeout: 60_000 };

let field: Battlefield;
let hero: Hero;
let kills: number[];

beforeEach(() => {
  useSteppedClock();
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  fightSettings.showSkillEffect = true;
});

/** Puts a new hero on the field. The server's random numbers are the same each time. */
function start(level = 1): void {
  leaveWorld();
  kills = [];
  const killed = () => kills.push(Date.now());
  const realm = new Realm($DD, Date.now, seededRandom(1), { killed });
  const role = { ...createHero(), level };
  field = new Battlefield(realm, FIELD, $DD.maps[$DD.MapLine[FIELD]!.resPath]!);
  populate(field, true);
  hero = new Hero(realm, { userId: '', serverId: 1, role, petId: 101, coin: 0, diamond: 0 });
  line.enter(field, hero);
}

function pass(ms: number): void {
  for (let passed = 0; passed < ms; passed += 96) {
    stepFrames(96);
    line.deliver(field.advance());
  }
}

/** Removes all monsters for a moment, and returns the number of timers, effects and the like that are still running. */
function rest(): object {
  const monsters = field.find(Monster).filter(({ isAlive }) => isAlive);
  line.push(1132, { monsterIds: monsters.map(({ id }) => id) });
  for (const entity of [Core.unitEntity, Core.pet]) entity!.changeAITick(false);
  // End the poison of the last wolf. Otherwise it would go on without the wolf.
  if (hero.poison) line.push(1313, { guids: [hero.poison] });
  stepFrames(5000);
  const activity = countActivity();
  for (const entity of [Core.unitEntity, Core.pet]) entity!.changeAITick(true);
  line.push(1102, { monsterDTOs: monsters.map((monster) => monster.toRecord(Date.now())) });
  return activity;
}

it(
  'lets the hero kill monsters for ten minutes, without timers or effects that are never stopped',
  LONG,
  () => {
    start();
    pass(MINUTE);
    const before = rest();
    pass(9 * MINUTE);
    expect(kills.length).toBeGreaterThan(80);
    expect(kills.filter((time) => time > Date.now() - MINUTE)).not.toEqual([]);
    expect(rest()).toEqual(before);
  },
);

it('a fight has the same result whether its effects are drawn or not', () => {
  const fights = [true, false].map((isDrawn, day) => {
    fightSettings.showSkillEffect = isDrawn;
    // Each fight has a day of its own. If the clock were set back instead, timers that are still running would not
    // fire.
    useSteppedClock(new Date(2026, 5, 1 + day, 12));
    start(30);
    const received = vi.spyOn(field, 'receive');
    pass(2 * MINUTE);
    return received.mock.calls.filter(([, cmd]) => cmd === 1302).map(([, , record]) => record);
  });
  expect(fights[0]).not.toEqual([]);
  expect(fights[1]).toEqual(fights[0]);
});

it.each([
  ['slow', () => 1500],
  ['stuttering', () => 7000 - (Date.now() % 7000)],
])('reports only hits that the server accepts, even on a %s connection', LONG, (_, getDelay) => {
  start(30);
  for (const unit of [hero, ...field.find(Monster)]) unit.hp = unit.strength.hp = 1e7;
  /** Messages in both directions, in the order in which they arrive. */
  const onTheirWay: { time: number; arrive: () => void }[] = [];
  const send = (arrive: () => void) => onTheirWay.push({ time: Date.now() + getDelay(), arrive });
  const results: boolean[] = [];
  line.answer = (cmd, record) =>
    send(() => {
      const answer = field.receive(hero, cmd, record);
      for (const message of answer) {
        if (message.cmd === 1302) results.push(message.record.code!.ok);
      }
      send(() => line.deliver(answer));
    });
  for (let passed = 0; passed < 3 * MINUTE; passed += 96) {
    stepFrames(96);
    const news = field.advance();
    send(() => line.deliver(news));
    while (onTheirWay[0]!.time <= Date.now()) onTheirWay.shift()!.arrive();
  }
  expect(results.length).toBeGreaterThan(50);
  expect(results).not.toContain(false);
});

it('shows effects of hits only while the browser tab is visible, because they would never end otherwise', () => {
  start();
  pass(1000);
  const isAway = vi.spyOn(Global, 'isBackgrounder');
  const harmDTO = [{ targetId: field.find(Monster)[0]!.id, type: 0, value: 1 }];
  const effectsOfHits = [false, true].map((away) => {
    isAway.mockReturnValue(away);
    const before = countActivity().effects;
    for (let hit = 0; hit < 5; hit++)
      line.push(1302, { code: { ok: true }, attackerId: hero.id, skillType: '1001', harmDTO });
    line.dispatchData();
    return countActivity().effects - before;
  });
  expect(effectsOfHits).toEqual([5, 0]);
});

it('a hero who has been told to wait keeps waiting when the server refuses an earlier attack', () => {
  start();
  pass(5000);
  const { unitEntity } = Core;
  unitEntity!.changeState(ControlState.WAIT);
  line.push(1301, { code: { ok: false }, attackerId: Core.hero!.id });
  pass(3000);
  expect(unitEntity!.state).toBe(ControlState.WAIT);
  unitEntity!.changeState(ControlState.STANDBY);
  expect(fightsOn()).toBe(true);
});

/** Returns whether the hero kills another monster within a minute. */
function fightsOn(): boolean {
  const before = kills.length;
  pass(MINUTE);
  return kills.length > before;
}

describe('the hero fights on', () => {
  beforeEach(() => {
    start();
    pass(10_000);
  });

  it('the hero fights on after the player has revived it', () => {
    const ask = vi.spyOn(upperLayers, 'showAlert').mockReturnValue();
    killHero();
    expect(ask.mock.calls).toMatchObject([[{ message: '立即复活？' }]]);
    ask.mock.calls[0]![0].callback!();
    pass(200);
    expect(Core.unitEntity!.unit).toMatchObject({ state: UnitState.LIVE, hp: hero.strength.hp });
    expect(fightsOn()).toBe(true);
  });

  it('when the server revives the hero, closes the question whether to revive it, and the hero fights on', () => {
    const ask = vi.spyOn(upperLayers, 'showAlert').mockReturnValue();
    const close = vi.spyOn(upperLayers, 'hideAlert').mockReturnValue();
    killHero();
    pass(11_000);
    expect(close.mock.calls).toEqual([[ask.mock.calls[0]![0]]]);
    expect(fightsOn()).toBe(true);
  });

  it('the question about reviving closes when the hero enters another map alive', () => {
    const ask = vi.spyOn(upperLayers, 'showAlert').mockReturnValue();
    const close = vi.spyOn(upperLayers, 'hideAlert').mockReturnValue();
    killHero();
    Core.unitEntity!.unit!.updateHp(1, 1);
    dispatch(Events.MAP_ENTERED);
    expect(close.mock.calls).toEqual([[ask.mock.calls[0]![0]]]);
  });

  it('the hero fights on after being stunned during an attack', () => {
    while (Core.unitEntity!.state !== ControlState.ATTACKING) pass(96);
    $DD.Buff[1] = Object.assign(new BuffCfg(), { id: 1, special: 'ring', condition: 2 });
    const buff = { id: 7, templateId: 1, duration: 1000, layer: 1, ownerId: hero.id };
    line.push(1311, { buffDTOs: [buff] });
    expect(fightsOn()).toBe(true);
  });

  it('the hero fights on with a basic attack that has no animation', () => {
    const blow = $DD.Skill['1001']!;
    const { action } = blow;
    blow.action = [];
    pass(10_000);
    const goesOn = fightsOn();
    blow.action = action;
    expect(goesOn).toBe(true);
  });

  it('the hero fights on after messages with unknown ids or missing values', () => {
    const ok = { ok: true };
    const harm = { targetId: 404, type: 1, value: 5 };
    line.push(1301, { code: ok, attackerId: 404, skillType: '1001', targetId: hero.id });
    line.push(1301, { code: ok, attackerId: hero.id, skillType: '404', targetId: 404 });
    line.push(1301, { code: { ok: false } });
    line.push(1302, { code: ok, attackerId: 404, skillType: '1001', harmDTO: [harm] });
    line.push(1302, { code: ok, attackerId: hero.id, skillType: '404', harmDTO: [harm] });
    line.push(1304, { dto: { guid: 404, curHp: 0 } });
    line.push(1304, { dto: { guid: hero.id, maxHp: 9000 } as HpDTO });
    line.push(1311, {
      buffDTOs: [{ id: 1, templateId: 404, duration: 1, layer: 1, ownerId: 404 }],
    });
    line.push(1313, { guids: [1, 404] });
    line.push(1314, { attacker: 404, harmDTO: harm });
    expect(fightsOn()).toBe(true);
  });
});

describe('other fighters that this client controls', () => {
  const ROBOT = 1_000_000;
  /** Adds another fighter. Returns a set that collects the ids of the units that it hits. */
  function watch(team = hero.team): Set<number> {
    const role = newRole({ id: ROBOT, name: '' });
    const stored = { userId: '', serverId: 1, role, petId: 101, coin: 0, diamond: 0 };
    const other = new Fighter(field.realm, stored, { team, driver: hero });
    const { x, y } = hero.place.cellAt(Date.now());
    field.addFighter(other, { x: x + 2, y });
    line.deliver(field.takeMessages());
    const victims = new Set<number>();
    const push = line.push.bind(line);
    vi.spyOn(line, 'push').mockImplementation((cmd, record: any) => {
      const isHit = cmd === 1302 && record.attackerId === ROBOT;
      if (isHit) for (const { targetId } of record.harmDTO ?? []) victims.add(targetId);
      push(cmd, record);
    });
    return victims;
  }

  /** Enters an instance. Instances have no clearings between which heroes fly. */
  function enterInstance(mapType: number): void {
    start();
    pass(96);
    Core.currentMap = Object.assign(new MapInfo(), Core.currentMap, { groups: [] });
    MapManager.changeMap(mapType);
  }

  it('bots in a party led by the hero fight the monsters', () => {
    upperFeatures.challengeFubenProxy = { playList2: [hero] };
    enterInstance(MapType.TEAM_DUNGEON);
    const victims = watch();
    pass(MINUTE);
    expect(victims.size).toBeGreaterThan(0);
    expect(victims).not.toContain(hero.id);
  });

  it("a bot that is the hero's opponent in an arena attacks the hero", () => {
    enterInstance(MapType.ARENA);
    const victims = watch(5);
    pass(MINUTE);
    expect([...victims]).toEqual([hero.id]);
  });
});

function killHero(): void {
  applyDamage(hero, 1, 1e6);
  resolveHits(field, hero, [{ targetId: hero.id, type: 1, value: 1 }]);
  pass(500);
}
