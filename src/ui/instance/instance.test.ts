import { beforeEach, expect, it, vi } from 'vitest';
import { resources } from '#engine/files/resources';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, once, toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import type { Mediator } from '#framework/modules/Mediator';
import { DateUtils } from '#framework/time/DateUtils';
import { upperLayers } from '#framework/upperLayers';
import { ResourceError } from '#framework/util/promisify';
import { $DD } from '#tables/DD';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { MapType } from '#tables/map/MapType';
import { MonsterType } from '#tables/map/MonsterCfg';
import type { HeroVO } from '#world/HeroVO';
import * as turns from '#world/overlayQueue';
import { Domain } from '#world/units/Domain';
import { FightController } from '#world/units/FightController';
import { tap } from '../../../test/finger';
import '../../../test/field';
import { stepFrames, useSteppedClock } from '../../../test/frames';
import { goTo, isShown, openScreen, registerOn, registerScreen } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { AlertMediator } from '../alert/AlertMediator';
import type { CustomsResultMediator } from './CustomsResultMediator';
import type { Fight } from './Fight';
import { Fights } from './Fights';
import type { FubenReadyMediator } from './FubenReadyMediator';
import { instance } from './feature';
import type { InFubenMediator } from './InFubenMediator';
import type { ReviveMediator2 } from './ReviveMediator2';

await registerOn(8900, instance);
registerScreen(ScreenId.ALERT, 9000, AlertMediator);

/** A minimal fight, which records the names of the methods that were called. */
class Duel implements Fight {
  readonly mapType = MapType.ARENA;
  readonly timeLimit = 60_000;
  readonly asked: string[] = [];
  /** Number of times that the fight was told about arriving monsters. */
  met = 0;

  constructor(readonly delay = 0) {}

  begin(): void {
    this.asked.push('begin');
  }
  end(): void {
    this.asked.push('end');
  }
  exit(byButton?: 1): void {
    this.asked.push(byButton ? 'leave' : 'exit');
  }
  timeOut(): void {
    this.asked.push('timeOut');
  }
  next(): void {
    this.asked.push('next');
  }
  offerRevival() {
    return { revivecd: 3, cost: 50 };
  }
  revive(isPaid: boolean): void {
    this.asked.push(isPaid ? 'pay' : 'rise');
  }
  @d_interest(Events.MONSTERS_ENTERED)
  protected meet(): void {
    this.met++;
  }
}

let duel: Duel;
const fights = () => singleton(Fights);

/** Removes a screen, so that it has to load again. */
const forget = (id: number) => facade.getMediatorSync<Mediator>(id)?.destroyResSkin();

beforeEach(() => {
  useSteppedClock();
  DateUtils.initServerTime(Date.now());
  fillTables((rows) => {
    rows.add('Item', { id: '7' });
    rows.add('Result', { id: 1, icon: 'equip', lvl: [1, 10], link: 304 });
    rows.add('Result', { id: 2, icon: 'skill', lvl: [11, 99], link: 16 });
    rows.add('Result', { id: 3, icon: 'mount', lvl: [1, 10], link: 336 });
  });
  Core.hero = { gender: 1, level: 5, diamond: 50 } as HeroVO;
  vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockImplementation((id) => id !== 336);
  goTo(MapType.FIELD);
  duel = new Duel();
});

/** Starts a fight and forgets the calls that it has received so far. */
function fight(): void {
  fights().enter(duel);
  goTo(MapType.ARENA);
  duel.asked.length = 0;
}

it('shows the exit button and countdown of a fight when its map opens, and hides them when the hero leaves', async () => {
  const overlay = await openScreen<InFubenMediator>(ScreenId.IN_FUBEN);
  overlay.view.hide();
  fights().enter(duel);
  expect([isShown(ScreenId.IN_FUBEN), fights().find(Duel)]).toEqual([false, duel]);
  goTo(MapType.ARENA);
  stepFrames(1000);
  expect(overlay.skin.m_clock.m_txtTime.text).toBe('00:00:59');
  tap(overlay.skin.m_btnExit);
  stepFrames(60_000);
  goTo(MapType.FIELD);
  expect(duel.asked).toEqual(['begin', 'leave', 'timeOut', 'end']);
  expect([isShown(ScreenId.IN_FUBEN), fights().find(Duel)]).toEqual([false, undefined]);
});

it('does not start a requested fight if the hero has entered another map in the meantime', () => {
  fights().enter(duel);
  for (const mapType of [MapType.FIELD, MapType.ARENA]) goTo(mapType);
  expect(duel.asked).toEqual([]);
});

it('a fight starts when the map is open and the server has replied, and the next floor waits for a new map', () => {
  goTo(MapType.ARENA);
  fights().enter(duel);
  const next = new Duel();
  fights().enter(next);
  expect([duel.asked, next.asked]).toEqual([['begin'], []]);
  goTo(MapType.ARENA);
  expect([duel.asked, next.asked]).toEqual([['begin', 'end'], ['begin']]);
});

it('a fight is told about monsters that arrive before it starts, but not about any after its end', () => {
  duel = new Duel(500);
  fights().enter(duel);
  // Monsters that are on the map already are announced while other listeners still handle `MAP_ENTERED`.
  once(Events.MAP_ENTERED, () => dispatch(Events.MONSTERS_ENTERED, []));
  goTo(MapType.ARENA);
  expect([duel.met, duel.asked]).toEqual([1, []]);
  stepFrames(600);
  expect(duel.asked).toEqual(['begin']);
  goTo(MapType.FIELD);
  dispatch(Events.MONSTERS_ENTERED, []);
  expect(duel.met).toBe(1);
});

it.each([
  ['a win', true, false, 10, ['exit'], '确定(9)'],
  ['a win with another floor to follow', true, true, 10, ['next'], '下一关(9)'],
  ['a loss', false, false, 11, ['exit'], '确定(10)'],
])(
  'the result screen of a fight counts down, and then closes or starts the next floor after %s',
  async (_, isWin, hasNext, ticks, asked, title) => {
    const result = await openScreen<CustomsResultMediator>(ScreenId.CUSTOMS_RESULT);
    fight();
    fights().showResult(isWin, [], hasNext);
    const { m_btnNext, m_btnOk, m_ways } = result.skin;
    expect((hasNext ? m_btnNext : m_btnOk).title).toBe(title);
    if (!isWin) expect(m_ways.count).toBe(1);
    // Stops half a second before the end of the countdown, because its first second may be shorter than the others.
    stepFrames(1000 * (ticks - 1) - 500);
    expect(duel.asked).toEqual([]);
    stepFrames(1600);
    expect(duel.asked).toEqual(asked);
    expect(isShown(ScreenId.CUSTOMS_RESULT)).toBe(false);
  },
);

it('after a defeat, offers a bag of items for real money instead of tips for becoming stronger', async () => {
  const { skin } = await openScreen<CustomsResultMediator>(ScreenId.CUSTOMS_RESULT);
  const { m_btnBag, m_ways } = skin;
  fight();
  Core.firstOneCharge = 0;
  fights().showResult(false);
  expect([m_ways.visible, m_btnBag.visible, m_btnBag.m_icon.url]).toEqual([
    false,
    true,
    expect.stringContaining('chargebag'),
  ]);
  Core.firstOneCharge = 1;
});

it('if other players win the fight while the map is loading, shows the result when the map has opened', async () => {
  await openScreen(ScreenId.CUSTOMS_RESULT);
  toggle(ScreenId.CUSTOMS_RESULT, -1);
  fights().enter(duel);
  fights().showResult(true);
  stepFrames(2000);
  expect(isShown(ScreenId.CUSTOMS_RESULT)).toBe(false);
  goTo(MapType.ARENA);
  stepFrames(2000);
  expect(isShown(ScreenId.CUSTOMS_RESULT)).toBe(true);
  goTo(MapType.FIELD);
  expect(isShown(ScreenId.CUSTOMS_RESULT)).toBe(false);
});

it('closes the question whether to leave a fight when the fight ends', async () => {
  await openScreen(ScreenId.ALERT);
  fight();
  fights().askInFight('就走？', () => {});
  expect(isShown(ScreenId.ALERT)).toBe(true);
  fights().showResult(true);
  expect(isShown(ScreenId.ALERT)).toBe(false);
});

it('the result screen has a special heading for a fight without a winner, and otherwise the usual one', async () => {
  const result = await openScreen<CustomsResultMediator>(ScreenId.CUSTOMS_RESULT);
  const words = [{ ...duel, exit() {}, verdict: 'over' }, duel].map((controller) => {
    result.showData(true, controller);
    return result.skin.m_verdict.url.match(/\w+(?=\.png)/)?.[0];
  });
  expect(words).toEqual(['over', 'win']);
});

it('after a defeat, the result screen does not show the treasure chest of an earlier victory', async () => {
  const screen = await openScreen<CustomsResultMediator>(ScreenId.CUSTOMS_RESULT);
  const { m_chest } = screen.skin;
  const lordFight = { ...duel, exit() {}, hasChest: true };
  screen.showData(true, lordFight, [singleton(GoodsConfigParse).getItemVOByStr('7:1')!]);
  expect(m_chest.visible).toBe(true);
  stepFrames(300);
  toggle(ScreenId.CUSTOMS_RESULT, -1);
  toggle(ScreenId.CUSTOMS_RESULT, 1);
  screen.showData(false, lordFight);
  expect([m_chest.visible, m_chest.rotation]).toEqual([false, 0]);
});

it('continues with the next floor by itself after ten seconds, even if a page covers the result of the fight', () => {
  fight();
  const isPageOpen = vi.spyOn(turns, 'isPageOpen').mockReturnValue(true);
  fights().showResult(true, [], true);
  stepFrames(9000);
  expect(duel.asked).toEqual([]);
  stepFrames(3000);
  isPageOpen.mockRestore();
  expect(duel.asked).toEqual(['next']);
});

it('after a victory, the player can leave instead of continuing with the next floor', async () => {
  const result = await openScreen<CustomsResultMediator>(ScreenId.CUSTOMS_RESULT);
  fight();
  fights().showResult(true, [], true);
  tap(result.skin.m_btnOk);
  expect(duel.asked).toEqual(['exit']);
});

it.each([
  ['returns to the field', false, 'exit'],
  ['continues with the next floor', true, 'next'],
])(
  'the hero %s by itself if the result screen of a fight cannot be loaded',
  (_, hasNext, asked) => {
    forget(ScreenId.CUSTOMS_RESULT);
    fight();
    fights().showResult(true, [], hasNext);
    stepFrames(12_000);
    expect(duel.asked).toEqual([asked]);
  },
);

it.each([
  ['leaves a fight', ScreenId.IN_FUBEN, () => {}],
  ['revives the hero', ScreenId.REVIVE_2, () => dispatch(Events.HERO_DIED)],
])(
  'shows the button that %s as soon as it can be loaded, after any number of failures',
  async (_, screen, begin) => {
    Object.assign(duel, { mapType: MapType.MULTI_BOSS });
    goTo(MapType.MULTI_BOSS);
    await openScreen(screen);
    toggle(screen, -1);
    const load = vi.spyOn(resources, 'loadGroup').mockRejectedValue(new ResourceError('panel'));
    const live = async (seconds: number) => {
      for (; seconds > 0; seconds--) {
        stepFrames(1000);
        await new Promise((turn) => setImmediate(turn));
      }
    };
    forget(screen);
    fights().enter(duel);
    begin();
    await live(25);
    load.mockRestore();
    await live(10);
    expect(isShown(screen)).toBe(true);
  },
);

it('revives the hero at once for diamonds, or free of charge after the waiting time', async () => {
  Object.assign(duel, { mapType: MapType.MULTI_BOSS });
  fights().enter(duel);
  goTo(MapType.MULTI_BOSS);
  duel.asked.length = 0;
  const panel = await openScreen<ReviveMediator2>(ScreenId.REVIVE_2);
  dispatch(Events.HERO_DIED);
  tap(panel.skin.m_btnOk);
  Core.hero = { diamond: 49 } as HeroVO;
  tap(panel.skin.m_btnOk);
  expect(duel.asked).toEqual(['pay']);
  stepFrames(2500);
  expect(duel.asked).toEqual(['pay']);
  stepFrames(2500);
  expect(duel.asked.slice(1, 3)).toEqual(['rise', 'rise']);
});

it('announces the boss of a fight once, even if the boss arrives later than the hero', async () => {
  const ready = await openScreen<FubenReadyMediator>(ScreenId.FUBEN_READY);
  $DD.pst = {};
  const { m_lord } = ready.skin;
  ready.startFubenReady(1);
  const seen = [m_lord.visible];
  const dropIn = vi.fn();
  const monsterCfg = { type: MonsterType.BOSS, name: '黑风狼王', pak: 'boss_01' };
  const lord = { guid: 7, isBoss: true, monsterCfg, gestures: { dropIn }, recycle() {} };
  singleton(FightController).addEntity(lord as never, Domain.MONSTER);
  for (let time = 0; time < 2; time++) dispatch(Events.MONSTERS_ENTERED, []);
  singleton(FightController).removeEntity(7);
  expect([...seen, m_lord.visible, m_lord.m_txtName.text]).toEqual([false, true, '黑风狼王']);
  ready.skin.setSize(840, 1136);
  expect(m_lord.x).toBe(100);
  expect(dropIn).toHaveBeenCalledOnce();
});
