import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { MapType } from '#tables/map/MapType';
import { Fights } from '#ui/instance/Fights';
import { instance } from '#ui/instance/feature';
import type { HeroVO } from '#world/HeroVO';
import { tap } from '../../../test/finger';
import { stepFrames } from '../../../test/frames';
import { push, sent } from '../../../test/screenBed';
import { goTo, isShown, openScreen, register, registerScreen } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { ChallengeFubenMediator } from '../challenge/ChallengeFubenMediator';
import { tower as feature } from './feature';
import { floorLabel } from './floors';
import { SevenTowerFight } from './SevenTowerFight';
import { SevenTowerProxy } from './SevenTowerProxy';
import type { TowerChooseMediator } from './TowerChooseMediator';
import { TowerFight } from './TowerFight';
import type { TowerMediator } from './TowerMediator';
import { TowerProxy } from './TowerProxy';

await register(feature, instance);
registerScreen(ScreenId.CHALLENGE_FUBEN, 8700, ChallengeFubenMediator);

beforeEach(() => {
  fillTables((rows) => {
    rows.add('Item', { id: '10020', name: '七宝令' });
    rows.add('Config', { id: 102, value: '10020:1' });
    rows.add('VIP', { id: 0, sevenTreasuresTowerCount: 1 });
    for (let id = 1; id <= 15; id++) {
      const cardnumbe = Math.ceil(id / 5);
      const specialdrop = id % 5 === 0 ? ([['10020', 1]] as const) : [];
      const fork = id === 3 ? { branch: 2, bornPoint1: [4, 5] as const } : { branch: 1 };
      rows.add('Tower', { id, name: '云隐洞', level: id, cardnumbe, specialdrop, ...fork });
    }
    for (let id = 1; id <= 14; id++) {
      const rebirth = Math.ceil(id / 7) - 1;
      const cardnumbe = id - 7 * rebirth;
      rows.add('SevenTreasuresTower', { id, level: rebirth + 1, cardnumbe, rebirth });
    }
  });
  Core.hero = { id: 5, level: 8, xiuxianTitle: 0, vipLevel: 0, gender: 1 } as HeroVO;
  goTo(MapType.FIELD);
});

const tower = () => singleton(TowerProxy);

it.each([
  [5, '云隐洞1-5'],
  [11, '云隐洞3-1'],
])('shows floor %i of the tower with the name %s', (id, label) => {
  tower().curId = id - 1;
  expect(floorLabel(tower().nextFloor!)).toBe(label);
});

it.each([
  [0, 0],
  [3, 0],
  [5, 1],
  [15, 2],
])(
  'after %i cleared floors, the screen of the tower opens at cave number %i, counted from 0',
  async (curId, cave) => {
    toggle(ScreenId.TOWER, -1);
    const { skin } = await openScreen<TowerMediator>(ScreenId.TOWER);
    push(1831, { curId });
    expect(skin.m_dongtianList.selectedIndex).toBe(cave);
    expect(skin.m_dongtianStateList.count).toBe(5);
    const marks = skin.m_dongtianList.children.map(({ m_tongguan }) => m_tongguan.visible);
    expect(marks.filter(Boolean)).toHaveLength(Math.floor(curId / 5));
  },
);

it('starts the fight on each floor of the tower only when the map of that floor has opened', async () => {
  for (const id of [ScreenId.IN_FUBEN, ScreenId.TOWER_TITLE]) await openScreen(id);
  for (const id of [ScreenId.IN_FUBEN, ScreenId.TOWER_TITLE]) toggle(id, -1);
  const begin = vi.spyOn(TowerFight.prototype, 'begin');
  for (const floor of [1, 2]) {
    push(1832);
    expect(begin).toHaveBeenCalledTimes(floor - 1);
    goTo(MapType.TOWER);
    expect(begin).toHaveBeenCalledTimes(floor);
  }
  expect(isShown(ScreenId.TOWER_TITLE)).toBe(true);
  // When the hero is back on a field, as after a lost connection, the fight is over.
  goTo(MapType.FIELD);
  expect(isShown(ScreenId.TOWER_TITLE)).toBe(false);
});

it("after a victory in the tower, continues with the next floor only if the hero's level suffices", () => {
  push(1831, { curId: 6 });
  push(1835, { win: true, win2: true });
  expect(tower().curId).toBe(7);
  const fight = new TowerFight();
  fight.next();
  tower().curId = 8;
  fight.next();
  // A hero whose level is too low for the next floor returns to its field.
  expect(sent).toEqual([
    [1832, { curId: 8 }],
    [1834, undefined],
  ]);
});

it.each([
  ['the path is chosen at random', 0, 2],
  ['the player has chosen the path', 1, 1],
])(
  'at a fork in the tower, repeats the request for the same path until the server replies, if %s',
  async (_, taps, direction) => {
    vi.spyOn(Math, 'random').mockReturnValue(0.9);
    goTo(MapType.TOWER);
    singleton(Fights).enter(new TowerFight());
    const { skin } = await openScreen<TowerChooseMediator>(ScreenId.TOWER_CHOOSE);
    if (taps) tap(skin.m_btnLeft);
    stepFrames(7500);
    const roads = sent.filter(([cmd]) => cmd === 1833).map(([, record]) => record.direction);
    expect(roads.length).toBeGreaterThan(2);
    expect(new Set(roads)).toEqual(new Set([direction]));
    push(1833);
    expect(isShown(ScreenId.TOWER_CHOOSE)).toBe(false);
  },
);

it.each([
  ['the tower', MapType.TOWER, () => new TowerFight(), 1832, 1834],
  ['the tower of seven treasures', MapType.SEVEN_TOWER, () => new SevenTowerFight(), 1837, 1838],
])(
  'takes the hero out of %s if the server refuses the next floor',
  (_, mapType, fight, challenge, exit) => {
    const refusal = { code: { ok: false, code: 0 } };
    push(challenge, refusal);
    expect(sent).toEqual([]);
    goTo(mapType);
    singleton(Fights).enter(fight());
    push(challenge, refusal);
    expect(sent).toEqual([[exit, undefined]]);
  },
);

const panelNeverComes = () => {
  const panel = facade.mm!.getCfg(ScreenId.TOWER_CHOOSE)!;
  panel.close = 1;
  onTestFinished(() => {
    panel.close = 0;
  });
};

it.each([
  ['has another page open', () => toggle(ScreenId.TOWER, 1), () => {}],
  ['opens another page', () => {}, () => toggle(ScreenId.TOWER, 1)],
  ['does not get the panel with the choice', panelNeverComes, () => {}],
])(
  'at a fork in the tower, the hero continues by itself if the player %s',
  async (_, before, after) => {
    for (const id of [ScreenId.TOWER, ScreenId.TOWER_CHOOSE]) {
      await openScreen(id);
      toggle(id, -1);
    }
    tower().curId = 2;
    goTo(MapType.TOWER);
    Core.unitEntity = { walkToPos: (_: unknown, arrive: () => void) => arrive() } as never;
    singleton(Fights).enter(new TowerFight());
    before();
    dispatch(Events.FUBEN_COUNTDOWN_CLOSED);
    after();
    stepFrames(12_000);
    expect(sent.filter(([cmd]) => cmd === 1833)).toHaveLength(1);
  },
);

it.each([
  ['a new hero', 0, { curId: 0 }, 1, true],
  ['a hero who has reached the next rank', 1, { curId: 0 }, 8, true],
  ['a hero on the way up', 0, { curId: 4 }, 5, true],
  ['a hero whose prize is not claimed yet', 0, { curId: 7, reset: 1 }, 8, true],
  ['a hero with a free reset', 0, { curId: 7, state: 1 }, 8, true],
  ['a hero without any reset left', 0, { curId: 7, state: 1, reset: 1 }, 8, false],
])(
  'knows the next floor of the tower of seven treasures, and whether to show a red dot, for %s',
  (_, xiuxianTitle, state, next, hasBadge) => {
    Core.hero!.xiuxianTitle = xiuxianTitle;
    push(1836, state);
    const seven = singleton(SevenTowerProxy);
    expect([seven.nextFloor, seven.hasBadge()]).toEqual([next, hasBadge]);
  },
);

it('marks the next floor of the tower, and sends requests to fight there or to start again from the bottom', async () => {
  const { skin } = await openScreen<ChallengeFubenMediator>(ScreenId.CHALLENGE_FUBEN);
  push(1836, { curId: 2 });
  expect(skin.m_txt_curTower.text).toBe('一阶三层');
  const storeys = [skin.m_tower7, skin.m_tower6, skin.m_tower5].map(
    ({ m_towerNum, m_select }) => `${m_towerNum.url} ${m_select.visible}`,
  );
  expect(storeys).toEqual([
    'ui://challengefuben/towerBlue1 false',
    'ui://challengefuben/towerYellow2 false',
    'ui://challengefuben/towerWhite3 true',
  ]);
  sent.length = 0;
  tap(skin.m_btnSevenStart);
  tap(skin.m_btnChongzhi);
  expect(sent).toEqual([
    [1837, { fubenId: 3 }],
    [1840, undefined],
  ]);
  expect(skin.m_btnSevenStart.grayed).toBe(false);
  push(1836, { curId: 7, rewardNum: 9 });
  expect(skin.m_btnSevenStart.grayed).toBe(true);
  expect(skin.m_btn_sevenReward.title).toBe('双倍领取');
  expect([skin.m_btn_sevenReward.visible, skin.m_getted.visible]).toEqual([true, false]);
});
