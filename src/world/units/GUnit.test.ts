import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { resources } from '#engine/files/resources';
import type { TextField } from '#engine/text/TextField';
import { ui } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { recyclable } from '#framework/core/recyclable';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { $DD } from '#tables/DD';
import { createHero } from '../../../test/field';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { AttackText } from '../combat/numbers/AttackText';
import { AniRender } from '../render/AniRender';
import { gameEngine } from '../render/view/GameEngine';
import { UnitAction } from './actions/UnitAction';
import { WalkAction } from './actions/WalkAction';
import { Domain } from './Domain';
import { Gestures } from './Gestures';
import { GUnit } from './GUnit';
import { NameplateVisibility } from './head/NameplateVisibility';
import { NameColour } from './head/UnitTitlePanel';
import { UnitSetting } from './UnitSetting';
import { UnitState } from './UnitState';

await resources.loadGroup('mainui');
ui.addPackage('mainui');

const X = 1000;
const Y = 1000;
let unit: GUnit;

beforeEach(() => {
  useSteppedClock();
  createHero();
  stepFrame();
  unit = recyclable(GUnit);
  unit.guid = 5;
  unit.initialize('NA10', new UnitSetting());
  unit.setCloth('NA10');
  unit.x = X;
  unit.y = Y;
});
afterEach(() => {
  if (unit.state !== UnitState.POOLED) unit.recycle();
  vi.useRealTimers();
});

it("moves a unit's name up and down together with the unit when the unit jumps onto its mount", () => {
  // Make it a unit of the hero, because those of other players are rarely updated while they are out of view.
  unit.ownerId = Core.hero!.id;
  unit.changeMountCloth(1);
  unit.flyTo([{ x: 20, y: 20 }], 0, undefined, true);
  stepFrames(200);
  const rise = Y - unit.ui.y;
  stepFrames(210);
  expect([rise > 100, unit.ui.y]).toEqual([true, Y]);
});

it('shows the mount only while the unit sits on it', () => {
  unit.ownerId = Core.hero!.id;
  unit.changeMountCloth(1);
  unit.flyTo([{ x: 20, y: 20 }], 0, undefined, true);
  const seen = () => [unit.resDict.get('flysword')!.alpha, unit.resDict.get('flyfront')!.alpha];
  stepFrames(200);
  expect(seen()).toEqual([0, 0]);
  stepFrames(210);
  expect(seen()).toEqual([1, 1]);
});

it("shows the number of a hero's breakthroughs (its rank) as light on any weapon and on the ground", () => {
  const shining = () => unit.resDict.get('shine')?.res?.key;
  const lights = AniRender.runningAnis.size;
  unit.setWeapon('NA10');
  expect(shining()).toBeUndefined();
  unit.showBreakthroughs(2);
  expect([shining(), AniRender.runningAnis.size]).toEqual(['n/w/NA10', lights + 1]);
  unit.setWeapon('blade_01_0');
  expect(shining()).toBe('n/w/blade_01_0');
  unit.showBreakthroughs(0);
  expect([shining(), AniRender.runningAnis.size]).toEqual([undefined, lights]);
});

describe('walking', () => {
  it.each([
    ['a cell to the right', 64, 0, 256, 200, 2],
    ['a cell down, which takes as long as a cell to the side', 0, 32, 256, 200, 0],
    ['a cell to the left and up', -64, -32, 256, 283, 5],
    ['at half the speed', 64, 0, 128, 400, 2],
  ])('a unit walks %s', (_, dx, dy, speed, ms, face) => {
    unit.speed = speed;
    expect(unit.moveTo(X + dx, Y + dy)).toBe(true);
    expect([unit.faceTo, unit.moving]).toEqual([face, true]);
    expect(unit.moveTo(0, 500)).toBe(false);
    stepFrames(ms - 20, 10);
    expect(unit.moving).toBe(true);
    stepFrames(40, 10);
    expect([unit.x, unit.y, unit.moving]).toEqual([X + dx, Y + dy, false]);
  });

  it('a unit stops walking when another action begins', () => {
    unit.moveTo(X + 64, Y);
    stepFrames(100, 10);
    unit.toStand();
    const { x } = unit;
    stepFrames(200, 10);
    expect([unit.x, unit.moving]).toEqual([x, false]);
    expect(x).toBeLessThan(X + 64);
  });
});

describe('an action', () => {
  class Cast extends UnitAction {
    override get canStop(): boolean {
      return this.isEnd;
    }
  }
  const walk = () => recyclable(WalkAction).aim(X + 64, Y);

  it("an action waits until the current one has ended if that can't be stopped; only the last request counts", () => {
    const cast = recyclable(Cast);
    unit.startUnitAction(cast);
    const [first, last] = [walk(), walk()];
    expect([first, last].map((action) => unit.startUnitAction(action))).toEqual([false, false]);
    expect(recyclable(WalkAction)).toBe(first);
    unit.playComplete(Global.now);
    expect(unit.getCurrentAction()).toBe(last);
  });

  it('a forced action replaces any other', () => {
    unit.startUnitAction(recyclable(Cast));
    const next = walk();
    expect(unit.startUnitAction(next, Global.now, true)).toBe(true);
    expect(unit.getCurrentAction()).toBe(next);
  });

  it("an action doesn't start while the unit is off the map", () => {
    unit.removedFromScene();
    expect(unit.moveTo(X + 64, Y)).toBe(false);
    stepFrames(300);
    expect(unit.x).toBe(X);
  });
});

it.each([
  ['has died', 1000],
  ['has been removed while it was dying', 100],
])(
  'the fallen figure of a monster stands upright when another unit reuses it after the monster %s',
  (_, ms) => {
    const { uModel } = unit;
    Object.assign(unit, { type: Domain.MONSTER, monsterCfg: { type: 1 } });
    unit.dead();
    stepFrames(100);
    expect(uModel.rotation).not.toBe(0);
    stepFrames(ms - 100);
    if (unit.state !== UnitState.POOLED) unit.recycle();
    stepFrames(300);
    expect(uModel.rotation).toBe(0);
  },
);

it('draws fighters apart without moving the hero, and lets them return when there is room', () => {
  const hero = unit;
  const others = [1, 2].map((guid) => {
    const other = recyclable(GUnit);
    other.guid = guid;
    other.initialize('NA10', new UnitSetting());
    return Object.assign(other, { x: hero.x + 30 - 20 * guid, y: hero.y + 20 });
  });
  Core.unitEntity = { unit: hero } as typeof Core.unitEntity;
  stepFrames(2000);
  const places = [hero, ...others].map(({ body }) => body.x).sort((a, b) => a - b);
  expect(hero.body.x).toBe(hero.x);
  expect(Math.min(places[1]! - places[0]!, places[2]! - places[1]!)).toBeGreaterThan(70);
  others[0]!.y += 400;
  stepFrames(3000);
  expect(others[0]!.body.x).toBe(others[0]!.x);
  for (const other of others) other.recycle();
});

it('makes a unit transparent while it covers the hero', () => {
  const hero = unit;
  const other = recyclable(GUnit);
  other.initialize('NA10', new UnitSetting());
  // Make it a unit of the hero, because those of other players are rarely updated while they are out of view.
  other.ownerId = Core.hero!.id;
  Core.unitEntity = { unit: hero } as typeof Core.unitEntity;
  const alphaAt = (x: number, y: number) => {
    Object.assign(other, { x: hero.x + x, y: hero.y + y });
    stepFrame();
    return other.uModel.alpha;
  };
  expect([alphaAt(0, 30), alphaAt(70, 30), alphaAt(0, -30)]).toEqual([0.3, 1, 1]);
  expect(hero.uModel.alpha).toBe(1);
  other.recycle();
  Core.unitEntity = undefined;
});

it('shows only a shadow until the unit has a picture', () => {
  const body = vi.spyOn(unit.resDict.get('cloth')!, 'texture', 'get').mockReturnValue(null);
  stepFrame();
  expect([unit.ui.visible, unit.halo.visible]).toEqual([false, true]);
  body.mockReturnValue({} as never);
  stepFrame();
  expect(unit.ui.visible).toBe(true);
});

describe('above the head', () => {
  const plate = () => (unit.ui as any).namePanel;
  const bar = () => (unit.ui as any).hpBar.bar;
  const name = () => plate().texts[0] as TextField | undefined;

  it.each([
    ['the name of another player', Domain.PLAYER, '0', NameColour.OTHERS, '云中客', 0xf0f3f8],
    [
      'the camp and the name of a player who belongs to a camp',
      Domain.PLAYER,
      '1',
      NameColour.OWN,
      '[青云门]云中客',
      0x50fe34,
    ],
    ['no name if the unit is a monster', Domain.MONSTER, '0', NameColour.OTHERS, '', undefined],
  ])('above a unit, shows %s', (_, type, camp, colour, text, textColour) => {
    vi.spyOn($DD, 'TribeType', 'get').mockReturnValue({ 1: { name: '青云门' } } as never);
    Object.assign(unit, { type, camp });
    unit.setName('云中客', colour);
    expect(name()?.text ?? '').toBe(text);
    if (text) expect(name()!.textColor).toBe(textColour);
    expect(unit.getName()).toBe('云中客');
    vi.restoreAllMocks();
  });

  it('the hit-point bar follows the hit points and the height of the head', () => {
    const { m_points } = bar();
    unit.updateHp(25, 50);
    expect([m_points.scaleX, m_points.visible]).toEqual([0.5, true]);
    stepFrame();
    expect(bar().display.y).toBe(unit.headY);
    unit.updateHp(-5, 0);
    expect([unit.hp, unit.maxHp, m_points.visible]).toEqual([0, 1, false]);
    expect(bar().visible).toBe(false);
    unit.scale = 2;
    expect(bar().display.y).toBe(2 * unit.headY);
    expect(plate().y).toBe(2 * unit.headY - 10);
  });

  it('the name and the hit-point bar above a boss stay hidden', () => {
    const seen = () => [bar().display.visible, name()!.visible];
    unit.setName('云中客');
    unit.setTitleVisible(false);
    unit.setTitleVisible(true);
    expect(seen()).toEqual([true, true]);
    Object.assign(unit, { type: Domain.MONSTER, monsterCfg: { type: 2 } });
    unit.setTitleVisible(false);
    unit.setTitleVisible(true);
    expect(seen()).toEqual([false, false]);
  });

  it("a unit's name is dim while damage numbers fly over it, and until some time without a hit", () => {
    unit.setName('云中客');
    const number = new AttackText('normal');
    Object.assign(number, { x: X, y: Y + plate().y - 10 });
    number.text = '-352';
    const isDim = () => {
      singleton(NameplateVisibility).arrange();
      return plate().alpha < 1;
    };
    const dim = [isDim()];
    AttackText.flying.add(number);
    dim.push(isDim());
    AttackText.flying.delete(number);
    dim.push(isDim());
    stepFrames(2000);
    expect([...dim, isDim()]).toEqual([false, true, true, false]);
  });

  it('hides what is above the head of a unit while a panel at the top of the screen covers it', () => {
    unit.setName('云中客');
    const view = { x: 0, y: 0, width: 2 * X, height: 2 * Y };
    const camera = vi.spyOn(gameEngine.camera, 'rect', 'get').mockReturnValue(view);
    const hidden = [0, Y / 2, Y, 0].map((headroom) => {
      gameEngine.headroom = headroom;
      stepFrames(200);
      return unit.ui.isFar;
    });
    camera.mockRestore();
    expect(hidden).toEqual([false, false, true, false]);
  });

  it("a pet's name is hidden where it overlaps its owner or the owner's name", () => {
    unit.setName('云中客');
    const pet = recyclable(GUnit);
    Object.assign(pet, { guid: 6, type: Domain.PET, ownerId: unit.guid });
    pet.initialize('NA10', new UnitSetting());
    pet.setName('云中客 的 灵狐');
    const shown = [0, 60, 400].map((distance) => {
      Object.assign(pet, { x: X + distance, y: Y + distance });
      singleton(NameplateVisibility).arrange();
      return (pet.ui as any).namePanel.visible;
    });
    expect(shown).toEqual([false, false, true]);
    pet.recycle();
  });

  it("a temporary title above a hero's name replaces the title that the player has chosen, until it expires", () => {
    unit.setName('云中客');
    unit.setTitle(1);
    const { height } = name()!;
    unit.setSpecialTitle(DateUtils.serverTime + 2000);
    const row = plate().rows[3];
    expect(row.display.y).toBe(-height - row.height);
    stepFrames(4000);
    expect(row.display.parent).toBeNull();
    expect(plate().rows[3]).toBeDefined();
  });
});

it('shows a buff once, even if it is added twice, and removes it with the unit', () => {
  const id = Object.values($DD.Buff).find((row) => row!.special)!.id;
  const buff = { id: 1, templateId: id, duration: 1000, layer: 1 };
  const before = AniRender.runningAnis.size;
  unit.addBuff(buff);
  unit.addBuff(buff);
  expect(AniRender.runningAnis.size).toBe(before + 1);
  unit.recycle();
  expect(AniRender.runningAnis.size).toBe(before);
});

it("keeps the pictures of the hero's body loaded, but not those of other units", () => {
  const hero = recyclable(GUnit);
  hero.guid = Core.hero!.id;
  hero.initialize('NA11', new UnitSetting());
  hero.setCloth('NA11');
  unit.setCloth('monster_13');
  expect(Core.mainRoleUseRes).toBe('n/a/NA11');
  hero.recycle();
});

it('updates half of a crowd with each frame, and all of it after a long frame', () => {
  const move = vi.spyOn(Gestures.prototype, 'move');
  const others = Array.from({ length: 60 }, (_, index) => {
    const other = recyclable(GUnit);
    other.guid = 1000 * (index + 1);
    other.initialize('NA10', new UnitSetting());
    return other;
  });
  const movesWithFrame = (ms: number) => {
    move.mockClear();
    stepFrame(ms);
    return move.mock.calls.length;
  };
  stepFrames(500);
  const all = others.length + 1;
  expect(movesWithFrame(60)).toBe(all);
  const [one, next] = [movesWithFrame(16), movesWithFrame(16)];
  expect(one + next).toBe(all);
  expect(Math.min(one, next)).toBeGreaterThan(0);
  for (const other of others) other.recycle();
  move.mockRestore();
});

it('centres hero and boss on the screen, wherever they are', () => {
  const hero = unit;
  const boss = recyclable(GUnit);
  boss.guid = 1;
  boss.initialize('NA10', new UnitSetting());
  Object.assign(boss, {
    type: Domain.MONSTER,
    monsterCfg: { type: 2 },
    x: hero.x - 180,
    y: hero.y,
  });
  Core.unitEntity = { unit: hero } as typeof Core.unitEntity;
  stepFrames(2000);
  const middleOfScreen = hero.x - 25;
  expect(Math.abs((hero.body.x + boss.body.x) / 2 - middleOfScreen)).toBeLessThan(5);
  expect(hero.body.x - boss.body.x).toBeGreaterThan(100);
  Object.assign(boss, { type: Domain.PLAYER, monsterCfg: undefined }).recycle();
  stepFrames(2000);
  expect(hero.body.x).toBe(hero.x);
  Core.unitEntity = undefined;
});
