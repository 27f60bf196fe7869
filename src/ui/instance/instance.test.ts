import { beforeEach, expect, it, vi } from 'vitest';
import type { HeroVO } from '#boot/account/HeroVO';
import { resources } from '#engine/resources';
import { Core } from '#framework/core/Core';
import { facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import type { Mediator } from '#framework/modules/Mediator';
import { DateUtils } from '#framework/time/DateUtils';
import { upperLayers } from '#framework/upperLayers';
import { ResourceError } from '#framework/util/promisify';
import { MapType } from '#tables/map/MapType';
import { showRevivePanel } from '#world/combat/revive';
import { stepFrames, useSteppedClock } from '../../../test/frames';
import { goTo, isShown, openScreen, registerOn } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import type { CustomsResultMediator } from './CustomsResultMediator';
import { instance } from './feature';
import type { InFubenMediator } from './InFubenMediator';
import type { InstanceController } from './InstanceController';
import { showOverlay, showResult, whenOnMap } from './instanceScreens';
import type { ReviveMediator2 } from './ReviveMediator2';

await registerOn(8900, instance);

/** All that a feature has to bring. */
class Duel implements InstanceController {
  readonly asked: string[] = [];

  enter(mapType: number): void {
    whenOnMap(mapType, () => showOverlay(this, 60_000));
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
  revive(isPaid: boolean): void {
    this.asked.push(isPaid ? 'pay' : 'rise');
  }
}

const ARENA_MAP = 5001;

let duel: Duel;

/** The screen has to load again. */
const forget = (id: number) => facade.getMediatorSync<Mediator>(id)?.destroyResSkin();

beforeEach(() => {
  useSteppedClock();
  DateUtils.initServerTime(Date.now());
  fillTables((rows) => {
    rows.add('MapLine', { id: ARENA_MAP, mapType: MapType.ARENA });
    rows.add('Result', { id: 1, icon: 'equip', lvl: [1, 10], link: 304 });
    rows.add('Result', { id: 2, icon: 'skill', lvl: [11, 99], link: 16 });
    rows.add('Result', { id: 3, icon: 'mount', lvl: [1, 10], link: 336 });
  });
  Core.hero = { gender: 1, level: 5, diamond: 50 } as HeroVO;
  vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockImplementation((id) => id !== 336);
  duel = new Duel();
  Core.mapId = 0;
  goTo(MapType.FIELD);
});

it('the overlay comes with the map, counts down, and goes with the map', async () => {
  const overlay = await openScreen<InFubenMediator>(ScreenId.IN_FUBEN);
  overlay.view.hide();
  duel.enter(MapType.ARENA);
  expect(isShown(ScreenId.IN_FUBEN)).toBe(false);
  goTo(MapType.ARENA);
  stepFrames(1000);
  expect(overlay.skin.m_clock.m_txtTime.text).toBe('00:00:59');
  overlay.skin.m_btnExit.display.bubble('tap');
  stepFrames(60_000);
  expect(duel.asked).toEqual(['leave', 'timeOut']);
  goTo(MapType.FIELD);
  expect(isShown(ScreenId.IN_FUBEN)).toBe(false);
});

it('a fight whose way in was cut off shows nothing on the next map, nor on later ones', () => {
  duel.enter(MapType.ARENA);
  for (const mapType of [MapType.FIELD, MapType.ARENA]) {
    goTo(mapType);
    stepFrames(100);
    expect(isShown(ScreenId.IN_FUBEN)).toBe(false);
  }
});

it.each([
  ['a win', true, false, 10, ['exit'], '确定(9)'],
  ['a win with another floor', true, true, 10, ['next'], '下一关(9)'],
  ['a loss', false, false, 11, ['exit'], '确定(10)'],
])('%s counts down and goes on by itself', async (_, isWin, hasNext, ticks, asked, title) => {
  const result = await openScreen<CustomsResultMediator>(ScreenId.CUSTOMS_RESULT);
  showResult(isWin, duel, [], hasNext);
  const { m_btnNext, m_btnOk, m_ways } = result.skin;
  expect((hasNext ? m_btnNext : m_btnOk).title).toBe(title);
  if (!isWin) expect(m_ways.count).toBe(1);
  // The first second may be a short one.
  stepFrames(1000 * (ticks - 1) - 500);
  expect(duel.asked).toEqual([]);
  stepFrames(1600);
  expect(duel.asked).toEqual(asked);
  expect(isShown(ScreenId.CUSTOMS_RESULT)).toBe(false);
});

it('a fight that others have won while its map was still opening shows its result there', async () => {
  await openScreen(ScreenId.CUSTOMS_RESULT);
  toggle(ScreenId.CUSTOMS_RESULT, -1);
  Core.mapId = ARENA_MAP;
  showResult(true, duel);
  stepFrames(2000);
  expect(isShown(ScreenId.CUSTOMS_RESULT)).toBe(false);
  goTo(MapType.ARENA);
  stepFrames(2000);
  expect(isShown(ScreenId.CUSTOMS_RESULT)).toBe(true);
  goTo(MapType.FIELD);
  expect(isShown(ScreenId.CUSTOMS_RESULT)).toBe(false);
});

it('an end that is no victory has words of its own, and the next victory its usual ones', async () => {
  const result = await openScreen<CustomsResultMediator>(ScreenId.CUSTOMS_RESULT);
  const words = [{ exit() {}, verdict: 'over' }, duel].map((controller) => {
    result.showData(true, controller);
    return result.skin.m_verdict.url.match(/\w+(?=\.png)/)?.[0];
  });
  expect(words).toEqual(['over', 'win']);
});

it('a winner may leave before the next floor', async () => {
  const result = await openScreen<CustomsResultMediator>(ScreenId.CUSTOMS_RESULT);
  showResult(true, duel, [], true);
  result.skin.m_btnOk.display.bubble('tap');
  expect(duel.asked).toEqual(['exit']);
});

it.each([
  ['comes home', false, 'exit'],
  ['goes on to the next floor', true, 'next'],
])('a winner whose result does not load %s all the same', (_, hasNext, asked) => {
  forget(ScreenId.CUSTOMS_RESULT);
  goTo(MapType.ARENA);
  showResult(true, duel, [], hasNext);
  stepFrames(12_000);
  expect(duel.asked).toEqual([asked]);
});

it('the button that leaves a fight comes however long the line fails', async () => {
  const load = vi.spyOn(resources, 'loadGroup').mockRejectedValue(new ResourceError('infuben'));
  const live = async (seconds: number) => {
    for (; seconds > 0; seconds--) {
      stepFrames(1000);
      await new Promise((turn) => setImmediate(turn));
    }
  };
  forget(ScreenId.IN_FUBEN);
  goTo(MapType.ARENA);
  showOverlay(duel);
  await live(25);
  load.mockRestore();
  await live(10);
  expect(isShown(ScreenId.IN_FUBEN)).toBe(true);
});

it('a fallen hero pays to rise at once, or waits and asks until it may', async () => {
  goTo(MapType.MULTI_BOSS);
  const panel = await openScreen<ReviveMediator2>(ScreenId.REVIVE_2);
  showRevivePanel(duel, ScreenId.REVIVE_2, 3, 50);
  panel.skin.m_btnOk.display.bubble('tap');
  Core.hero = { diamond: 49 } as HeroVO;
  panel.skin.m_btnOk.display.bubble('tap');
  expect(duel.asked).toEqual(['pay']);
  stepFrames(2500);
  expect(duel.asked).toEqual(['pay']);
  stepFrames(2500);
  expect(duel.asked.slice(1, 3)).toEqual(['rise', 'rise']);
});
