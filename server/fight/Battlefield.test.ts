import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { decodeRows } from '#content/decodeRows';
import { createWorld } from '#content/index';
import type { Point } from '#engine/geometry';
import type { GoodsDTO } from '#framework/net/messages.generated';
import { newRole } from '#server/game/boot/newRole';
import { MonsterType } from '#tables/map/MonsterCfg';
import { MapInfo, type MapRow } from '#world/map/MapInfo';
import { Battlefield } from './Battlefield';
import { Hero } from './Hero';
import { Monster } from './Monster';
import type { Message } from './messages';
import { type FightTables, Realm } from './Realm';
import { populate } from './spawning';

const GHOST = 101;
const WOLF = 102;
const BLOWS = '1001';
const BLOW = '5001';
const JOINT_SKILL = '4001';

let tables: FightTables;
let ground: MapInfo;
let field: Battlefield;
let hero: Hero;
let time: number;
/**
 * Random number of the battlefield: 0 misses and yields all drops, 0.1 is a critical hit, and 0.2 or more is an
 * ordinary one.
 */
let dice: number;

beforeAll(() => {
  const world = createWorld();
  const names = ['Buff', 'MapLine', 'Monster', 'MonsterPoint'] as const;
  const others = ['PetChange', 'PetUpgrade', 'Role', 'Skill', 'SkillUpgrade'] as const;
  tables = decodeRows(world, [...names, ...others], {} as FightTables);
  ground = MapInfo.decodeFromArray(world.maps['1305'] as unknown as MapRow);
});

beforeEach(() => {
  time = 1_000_000;
  dice = 0.5;
  const realm = new Realm(
    tables,
    () => time,
    () => dice,
  );
  field = new Battlefield(realm, 1001, ground);
  hero = createHero(realm, 1_000_000_000);
  field.enter(hero, { x: 7, y: 20 });
});

function createHero(realm: Realm, id: number, level = 1): Hero {
  const role = newRole({ id, name: '云起', level });
  return new Hero(realm, {
    userId: 'u',
    serverId: 1,
    role,
    petId: 101,
    coin: 1000,
    diamond: 0,
  });
}

/** Adds a monster, the given number of columns to the right of the hero. */
function addMonster(columns: number, template = GHOST): Monster {
  const row = tables.Monster[template]!;
  const monster = new Monster(field.realm.nextId(), row, { x: 7 + columns, y: 20 });
  field.addMonsters([monster]);
  field.advance();
  return monster;
}

function pass(ms: number): Message[] {
  const messages: Message[] = [];
  for (const end = time + ms; time < end; ) {
    time = Math.min(end, time + 100);
    messages.push(...field.advance());
  }
  return messages;
}

const cast = (attackerId: number, targetId: number, skillType = BLOWS) =>
  field.receive(hero, 1301, { attackerId, skillType, targetId });
const hit = (attackerId: number, targetIds: number[], skillType = BLOWS) =>
  field.receive(hero, 1302, { attackerId, skillType, targetIds });
const commands = (messages: Message[]) => messages.map(({ cmd }) => cmd);
const records = (messages: Message[], wanted: number): any[] =>
  messages.filter(({ cmd }) => cmd === wanted).map(({ record }) => record);

/** Damage of the hero's ordinary attack. */
const damageTo = (monster: Monster): number => hero.strength.atk - monster.strength.def;

function kill(monster: Monster): Message[] {
  cast(hero.id, monster.id);
  monster.hp = 1;
  return hit(hero.id, [monster.id]);
}

describe('a cast', () => {
  it.each([
    ['of a known skill at an enemy nearby', () => cast(hero.id, addMonster(2).id), true],
    ['of a skill that the hero lacks', () => cast(hero.id, addMonster(2).id, '1005'), false],
    [
      'of a joint skill with the pet, without energy',
      () => cast(hero.id, addMonster(2).id, JOINT_SKILL),
      false,
    ],
    ['by the pet', () => cast(hero.pet!.id, addMonster(2).id, '3001'), true],
    ['at an enemy too far away', () => cast(hero.id, addMonster(5).id), false],
    ['at an enemy that is gone', () => cast(hero.id, 77), false],
    ['by a monster, reported by the client', () => cast(addMonster(1).id, hero.id, BLOW), false],
    [
      'by a dead hero',
      () => {
        const { id } = addMonster(2);
        hero.hp = 0;
        return cast(hero.id, id);
      },
      false,
    ],
  ])('accepts or refuses a cast: %s', (_, send, ok) => {
    expect(records(send(), 1301)).toMatchObject([{ code: { ok }, attackerId: expect.anything() }]);
  });

  it('refuses to cast a skill during its cooldown, and tells the client the remaining time', () => {
    const { id } = addMonster(2);
    cast(hero.id, id);
    time += 400;
    expect(cast(hero.id, id)).toMatchObject([
      { cmd: 1303, record: { skillType: BLOWS, remainCd: 600 } },
      { cmd: 1301, record: { code: { ok: false } } },
    ]);
    time += 500;
    expect(records(cast(hero.id, id), 1301)).toMatchObject([{ code: { ok: true } }]);
  });
});

it("when a client attacks a monster that is really out of reach, sends the monster's true position", () => {
  const monster = addMonster(5);
  const { x, y } = monster.place.cellAt(time);
  const told = records(cast(hero.id, monster.id), 1102);
  expect(told).toMatchObject([{ monsterDTOs: [{ id: monster.id, x, y }] }]);
  expect(records(cast(hero.id, addMonster(2).id), 1102)).toEqual([]);
});

it('an attack that hits gives the hero energy, which a joint skill with the pet uses up if it hits', () => {
  const [near, far] = [addMonster(2), addMonster(9)];
  const told = (messages: Message[]) => records(messages, 1013).map(({ dto }) => dto);
  cast(hero.id, near.id);
  expect(told(hit(hero.id, [far.id]))).toEqual([]);
  time += 2000;
  cast(hero.id, near.id);
  expect(told(hit(hero.id, [near.id]))).toEqual([{ energy: hero.pet!.row.energy }]);
  hero.energy = 99;
  time += 2000;
  cast(hero.id, near.id);
  expect(told(hit(hero.id, [near.id]))).toEqual([{ energy: 100 }]);
  for (let casts = 0; casts < 3; casts++) {
    cast(hero.id, near.id, JOINT_SKILL);
    time += 3000;
  }
  expect(told(hit(hero.id, [], JOINT_SKILL))).toEqual([]);
  expect(told(hit(hero.id, [near.id], JOINT_SKILL))).toEqual([{ energy: 0 }]);
  expect(records(hit(hero.id, [near.id], JOINT_SKILL), 1302)).toMatchObject([
    { code: { ok: false } },
  ]);
});

describe('a hit', () => {
  it('a hit damages the first living enemies in reach, up to the number of targets that the skill allows', () => {
    const [dead, far, near, next] = [addMonster(1), addMonster(9), addMonster(2), addMonster(2)];
    dead.hp = 0;
    cast(hero.id, near.id);
    const answer = hit(hero.id, [
      dead.id,
      hero.id,
      hero.pet!.id,
      far.id,
      near.id,
      near.id,
      next.id,
    ]);
    expect(commands(answer)).toEqual([1302, 1304, 1013]);
    const value = damageTo(near);
    expect(records(answer, 1302)[0].harmDTO).toEqual([
      { targetId: near.id, type: 1, value, dead: 0 },
    ]);
    const maxHp = near.row.hp;
    expect(records(answer, 1304)[0].dto).toEqual({ guid: near.id, curHp: maxHp - value, maxHp });
  });

  it.each([
    ['misses', 0, 2, 0],
    ['is critical', 0.1, 3, 1.84],
    ['is a little harder', 0.99, 1, 1.098],
  ])(
    'a random number decides whether a hit misses, is critical or ordinary: it %s with the number %s',
    (_, luck, type, factor) => {
      const monster = addMonster(2);
      cast(hero.id, monster.id);
      dice = luck;
      const value = Math.round(factor * damageTo(monster));
      const [harm] = records(hit(hero.id, [monster.id]), 1302)[0].harmDTO;
      expect(harm).toMatchObject({ type, value });
    },
  );

  it('a joint skill of hero and pet never misses, and does more damage than a critical ordinary attack', () => {
    const monster = addMonster(2);
    hero.energy = 100;
    cast(hero.id, monster.id, JOINT_SKILL);
    dice = 0;
    const [harm] = records(hit(hero.id, [monster.id], JOINT_SKILL), 1302)[0].harmDTO;
    expect(harm.value).toBeGreaterThan(2.2 * damageTo(monster));
  });

  it('accepts hits only after the cast of a skill, and only as many as the skill has, however late they arrive', () => {
    const { id } = addMonster(2);
    const areAccepted = (count: number) =>
      Array.from({ length: count }, () => records(hit(hero.id, [id]), 1302)[0].code.ok);
    expect(areAccepted(1)).toEqual([false]);
    cast(hero.id, id);
    expect(areAccepted(2)).toEqual([true, true]);
    time += 20_000;
    expect(areAccepted(2)).toEqual([true, false]);
  });

  it('accepts late hits of the last three casts of a skill, so that a client cannot save up more', () => {
    const { id } = addMonster(2);
    for (let count = 0; count < 10; count++) {
      cast(hero.id, id);
      time += 2000;
    }
    const answers = Array.from({ length: 20 }, () => records(hit(hero.id, [id]), 1302)[0].code.ok);
    expect(answers.filter(Boolean)).toHaveLength(9);
  });
});

describe('a monster', () => {
  it('a unit that has less than one hit point left is alive for the client, too', () => {
    const ghost = addMonster(1);
    ghost.hp = 0.4;
    field.tellHp(ghost);
    expect(ghost.isAlive).toBe(true);
    expect(records(field.takeMessages(), 1304)).toMatchObject([{ dto: { curHp: 1 } }]);
  });

  it('a monster dies, drops its loot, and is removed after a moment', () => {
    const monster = addMonster(2);
    const answer = kill(monster);
    expect(commands(answer)).toEqual([1302, 1304, 1104, 1013]);
    expect(records(answer, 1302)[0].harmDTO[0].dead).toBe(1);
    expect(records(answer, 1304)[0].dto.curHp).toBe(0);
    const drops: GoodsDTO[] = records(answer, 1104)[0].goodsDTOs;
    expect(drops.map(({ templateId }) => templateId)).toEqual(['10301', '10201']);
    for (const { x, y, ownerId } of drops) {
      expect(ground.getWalk(x, y)).toBeGreaterThan(0);
      expect(ownerId).toBe(hero.id);
    }
    expect(pass(900)).toEqual([]);
    expect(pass(100)).toEqual([{ to: hero.id, cmd: 1132, record: { monsterIds: [monster.id] } }]);
  });

  it('a monster on a field drops loot for each player nearby', () => {
    populate(field, true);
    const monster = field.find(Monster)[0]!;
    const { x, y } = monster.place.cellAt(time);
    const places = [0, 5, 40].map((columns) => ({ x: x + columns, y }));
    const others = [hero.id + 1, hero.id + 2].map((id) => createHero(field.realm, id));
    const heroes = [hero, ...others];
    for (const [index, cell] of places.entries()) field.enter(heroes[index]!, cell);
    const drops = kill(monster).filter(({ cmd }) => cmd === 1104);
    expect(drops.map(({ to }) => to)).toEqual([hero.id, hero.id + 1]);
  });

  it('a monster respawns with its group, under a new id, once the whole group is dead', () => {
    populate(field, true);
    const group = field.find(Monster).filter((monster) => monster.group === 1);
    expect(group).toHaveLength(5);
    for (const monster of group) {
      hero.place.standOn(monster.place.cellAt(time));
      kill(monster);
      expect(records(pass(2000), 1102)).toEqual([]);
    }
    const [{ monsterDTOs }] = records(pass(12_000), 1102);
    expect(monsterDTOs).toHaveLength(5);
    for (const { id, teamId } of monsterDTOs) {
      expect(teamId).toBe(1);
      expect(group.map((monster) => monster.id)).not.toContain(id);
    }
  });

  it('a monster attacks back, but the hero loses hit points only when the client reports the hit', () => {
    const monster = addMonster(1);
    cast(hero.id, monster.id);
    hit(hero.id, [monster.id]);
    const [attack] = records(pass(100), 1301);
    expect(attack).toMatchObject({ code: { ok: true }, attackerId: monster.id, targetId: hero.id });
    expect(attack.targetPoint).toEqual(hero.place.at(time));
    const { hp, def } = hero.strength;
    expect(hero.hp).toBe(hp);
    const answer = hit(monster.id, [hero.id], BLOW);
    expect(commands(answer)).toEqual([1302, 1304]);
    expect(hero.hp).toBe(hp - (monster.strength.atk - def));
    expect(records(pass(2000), 1301)).toHaveLength(1);
  });

  it('a monster without skills walks up to its enemy, but does not attack', () => {
    const monster = addMonster(4);
    Object.assign(monster, { row: { ...monster.row, skill: [] } });
    monster.turnOn(hero);
    expect(commands(pass(5000))).toEqual([1202]);
  });

  it('a monster follows an attacker that is out of reach', () => {
    const monster = addMonster(4);
    monster.turnOn(hero);
    const [move] = records(pass(100), 1202);
    expect(move).toMatchObject({ id: monster.id, fromX: 736, fromY: 656, faceTo: 6 });
    expect(records(pass(2000), 1301)).toHaveLength(1);
  });

  it('a monster poisons its target: three hits, one second apart', () => {
    const wolf = addMonster(1, WOLF);
    wolf.turnOn(hero);
    const [{ skillType }] = records(pass(100), 1301);
    const messages = [...hit(wolf.id, [hero.id], skillType), ...pass(3000)];
    const poison = [1302, 1304, 1311, 1314, 1304, 1314, 1304, 1314, 1304, 1313];
    expect(commands(messages).filter((cmd) => cmd !== 1301)).toEqual(poison);
    expect(records(messages, 1314)[0].harmDTO).toMatchObject({ targetId: hero.id, type: 5 });
  });

  it('a monster does not attack again before its last attack has hit', () => {
    const wolf = addMonster(1, WOLF);
    wolf.turnOn(hero);
    pass(100);
    expect(records(pass(600), 1301)).toEqual([]);
    expect(records(pass(600), 1301)).toHaveLength(1);
  });

  it('a monster that would hide a hero on the screen steps aside', () => {
    const ghost = addMonster(0);
    ghost.turnOn(hero);
    pass(2000);
    const [{ x }, { x: heroX }] = [ghost.place.at(time), hero.place.at(time)];
    expect(Math.abs(x - heroX)).toBeGreaterThanOrEqual(60);
  });

  it('several monsters with the same enemy spread around it, instead of standing in one place', () => {
    const pack = Array.from({ length: 6 }, () => addMonster(4));
    for (const ghost of pack) ghost.turnOn(hero);
    pass(3000);
    const places = pack.map(({ place }) => place.at(time));
    for (const [index, { x, y }] of places.entries()) {
      const isNear = (other: Point) => Math.abs(other.x - x) < 50 && Math.abs(other.y - y) < 30;
      expect(places.filter(isNear)).toEqual([places[index]]);
    }
  });

  it('a boss steps aside if a hero would hide half of it on the screen', () => {
    const { id } = Object.values(tables.Monster).find((row) => row!.type === MonsterType.BOSS)!;
    const boss = addMonster(0, id);
    const { x, y } = hero.place.at(time);
    boss.place.stand({ x: x + 80, y: y + 20 });
    boss.turnOn(hero);
    pass(2000);
    expect(boss.place.at(time).y).toBeLessThan(y);
  });

  it('a boss that a hero hides on the screen steps aside once, even before the fight starts', () => {
    const { id } = Object.values(tables.Monster).find((row) => row!.type === MonsterType.BOSS)!;
    const boss = addMonster(0, id);
    const { x, y } = hero.place.at(time);
    boss.place.stand({ x: x + 30, y: y - 110 });
    pass(2000);
    const place = boss.place.at(time);
    expect(Math.abs(place.x - x)).toBeGreaterThanOrEqual(90);
    pass(5000);
    expect(boss.place.at(time)).toEqual(place);
  });

  it('monsters stand to the right of a hero who has a wall on the left', () => {
    const wallside = { x: 3, y: 28 };
    hero.place.standOn(wallside);
    // Monsters alternately prefer the left and the right side of their enemy, so one of these two would choose the
    // left.
    const ghosts = [addMonster(-4), addMonster(-4)];
    for (const ghost of ghosts) ghost.turnOn(hero);
    pass(2000);
    for (const ghost of ghosts) {
      expect(ghost.place.at(time).x - hero.place.at(time).x).toBeGreaterThanOrEqual(60);
    }
  });
});

describe('a hero', () => {
  it('a hero loses a poison effect when it changes the map', () => {
    const wolf = addMonster(1, WOLF);
    wolf.turnOn(hero);
    const [{ skillType }] = records(pass(100), 1301);
    const [{ buffDTOs }] = records(hit(wolf.id, [hero.id], skillType), 1311);
    expect(records(field.leave(hero), 1313)).toEqual([{ guids: [buffDTOs[0].id] }]);
    expect(hero.poison).toBeUndefined();
  });

  it('after changing maps, a hero can still pick up drops from the old map for a limited time', () => {
    const [{ goodsDTOs }] = records(kill(addMonster(2)), 1104);
    const guids: number[] = goodsDTOs.map(({ guid }: GoodsDTO) => guid);
    const next = new Battlefield(field.realm, 1002, ground);
    field.leave(hero);
    next.enter(hero, { x: 7, y: 20 });
    expect(records(next.receive(hero, 1206, { guids: [guids[0]] }), 1206)[0].guids).toEqual([
      guids[0],
    ]);
    expect(records(pass(60_000), 1134)).toEqual([{ goodsIds: [guids[1]] }]);
    expect(records(next.receive(hero, 1206, { guids }), 1206)[0].guids).toEqual([]);
  });

  it('a hero gets a dropped item once, even if the client lists it several times in its request', () => {
    const found = vi.fn();
    field.realm.listener.found = found;
    const [{ goodsDTOs }] = records(kill(addMonster(2)), 1104);
    const [{ guid, templateId, count }] = goodsDTOs;
    expect(records(field.receive(hero, 1206, { guids: [guid, guid, guid] }), 1206)).toMatchObject([
      { guids: [guid] },
    ]);
    expect(found).toHaveBeenCalledExactlyOnceWith(hero, [[templateId, count]]);
  });

  describe('gathering', () => {
    const gather = () => field.receive(hero, 1208, { guid: 5 });
    const granted = [
      { cmd: 1208, record: { code: { ok: true }, guid: 5 } },
      { cmd: 1138, record: { guids: [5] } },
    ];
    const refused = [{ cmd: 1208, record: { code: { ok: false, code: 0 }, guid: 5 } }];

    function walk(fromX: number, toX: number): void {
      const [fromY, toY] = [656, 656];
      field.receive(hero, 1202, { id: hero.id, mapID: 1001, fromX, fromY, toX, toY });
    }

    beforeEach(() => {
      field.gatheringPoints.set(5, { guid: 5, templateId: '1', x: 12, y: 20 });
    });

    it('a hero who stands beside a gathering point for some seconds gets its item, but nobody gets it again', () => {
      expect(records(field.enter(hero, { x: 11, y: 20 }), 1108)[0].collectionDTOs).toHaveLength(1);
      pass(5000);
      expect(gather()).toMatchObject(granted);
      expect(gather()).toMatchObject(refused);
    });

    it('gathering fails from a distance, and if the hero leaves too early', () => {
      pass(5000);
      expect(gather()).toMatchObject(refused);
      walk(480, 800);
      expect(gather()).toEqual([]);
      pass(3000);
      walk(800, 480);
      expect(pass(10_000)).toMatchObject(refused);
    });

    it("gathering takes longer if a slow connection reports the hero's arrival late", () => {
      walk(480, 800);
      expect([...gather(), ...pass(4000)]).toEqual([]);
      expect(pass(2000)).toMatchObject(granted);
    });
  });

  it('a dead hero revives on request, or by itself after ten seconds', () => {
    const alive = { code: { ok: false, code: 0 } };
    expect(records(field.receive(hero, 1207, {}), 1207)).toEqual([alive]);
    const monster = addMonster(1);
    for (const wait of [0, 10_000]) {
      monster.turnOn(hero);
      pass(2000);
      hero.hp = 1;
      expect(commands(hit(monster.id, [hero.id], BLOW))).toEqual([1302, 1304]);
      field.receive(hero, 1203, { id: hero.id, x: 7, y: 14 });
      const answer = wait ? pass(wait) : field.receive(hero, 1207, {});
      expect(commands(answer)).toEqual([1304, 1207]);
      expect(records(answer, 1207)).toEqual([
        { code: { ok: true }, guid: hero.id, point: { x: 7, y: 14 } },
      ]);
      hero.place.standOn({ x: 7, y: 20 });
    }
  });

  it('a hero heals when the fight is over', () => {
    hero.hp = 100;
    hero.fightsOn(time);
    expect(pass(2900)).toEqual([]);
    const { hp } = hero.strength;
    expect(records(pass(100), 1304)).toEqual([{ dto: { guid: hero.id, curHp: hp, maxHp: hp } }]);
  });
});

describe('others on the map', () => {
  it('shows other players on the map how a hero arrives, walks, fights, revives and leaves', () => {
    const other = createHero(field.realm, 1_000_001_000);
    const entered = field.enter(other, { x: 8, y: 20 });
    const heardBy = (listener: Hero, messages: Message[]) =>
      commands(messages.filter(({ to }) => to === listener.id));
    expect(heardBy(other, entered)).toEqual([1101, 1102, 1106]);
    expect(heardBy(hero, entered)).toEqual([1101, 1106]);
    const walk = { id: hero.id, fromX: 480, fromY: 656, toX: 544, toY: 656, faceTo: 2 };
    const cells = { points: [{ x: 9, y: 20 }] };
    const { id } = addMonster(2);
    const steps: [number, object, number[], number[]][] = [
      [1202, { ...walk, mapID: 1001 }, [], [1202]],
      [1202, { ...walk, mapID: 1002 }, [], []],
      [1202, { ...walk, mapID: 1001, id: other.id }, [], []],
      [1202, { ...walk, mapID: 1001, toX: 99_999 }, [], []],
      [1203, { id: hero.id, x: 8, y: 20 }, [1203], [1203]],
      [1203, { id: hero.id, x: -499, y: 99_999 }, [], []],
      [1204, { id: hero.id, time: 500, ...cells }, [], [1204]],
      [1205, { id: hero.id, mapID: 1001, point: { x: 9, y: 20 } }, [], [1205]],
      [1205, { id: hero.id, mapID: 1001, point: { x: 9, y: -1 } }, [], []],
      [1301, { attackerId: hero.id, skillType: BLOWS, targetId: id }, [1301], []],
      [
        1302,
        { attackerId: hero.id, skillType: BLOWS, targetIds: [id] },
        [1302, 1304, 1013],
        [1302, 1304],
      ],
    ];
    for (const [cmd, request, own, others] of steps) {
      const answer = field.receive(hero, cmd, request);
      expect([cmd, heardBy(hero, answer), heardBy(other, answer)]).toEqual([cmd, own, others]);
    }
    expect(hero.place.cellAt(time)).toEqual({ x: 9, y: 20 });
    hero.hp = 0;
    const revival = field.receive(hero, 1207, {});
    expect(heardBy(hero, revival)).toEqual([1304, 1207]);
    expect(heardBy(other, revival)).toEqual([1304, 1131, 1136, 1101, 1106]);
    expect(field.leave(hero).map(({ to, cmd }) => [to, cmd])).toEqual([
      [other.id, 1131],
      [other.id, 1136],
    ]);
  });
});
