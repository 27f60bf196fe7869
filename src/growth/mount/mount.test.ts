import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import * as popups from '#framework/modules/popups';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { HeroVO } from '#world/HeroVO';
import { FightController } from '#world/units/FightController';
import * as figures from '#world/units/figures';
import type { GUnit } from '#world/units/GUnit';
import { stepFrame, stepFrames } from '../../../test/frames';
import { loseLine, own, push, sent, tap } from '../../../test/screenBed';
import { openScreen, register } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { mount as feature } from './feature';
import type { MountMediator } from './MountMediator';
import { MountProxy } from './MountProxy';
import type { MountTunshiMediator } from './MountTunshiMediator';

const [GRASS, FEATHER, PILL, CALL, STONE] = ['12021', '12022', '12023', '14302', '12025'];
const ME = 7;
const [SWORD, CLOUD] = [1, 2];
/** More mounts than the list shows at once. */
const MOUNTS = [SWORD, CLOUD, 3, 4, 5];

await register(feature);

let mounts: MountProxy;
let screen: MountMediator;

beforeEach(async () => {
  fillTables((rows) => {
    rows.add('Attribute', { id: 1, name: 'hp', describe: '生命', parameter: 1, combatPower: 1 });
    rows.add('Attribute', { id: 2, name: 'atk', describe: '攻击', parameter: 1, combatPower: 1 });
    for (const id of [GRASS, FEATHER, PILL, CALL, STONE]) rows.add('Item', { id, name: id });
    for (let rate = 1; rate <= 2; rate++) {
      for (let level = 0; level < 10; level++) {
        const isLast = rate === 2 && level === 9;
        const hp = 1000 * rate + level;
        const meal = { consume: isLast ? [] : [GRASS, rate], maxExp: isLast ? 0 : 10 };
        rows.add('Mount', { id: 10 * rate + level, rate, level, hp, ...(meal as object) });
      }
    }
    for (const id of MOUNTS) {
      const costs = { activation: [CALL, 10], upgradeItems: [[3, FEATHER, id]] };
      rows.add('MountChange', { id, name: `坐骑${id}`, limit: 20, atk: 5, ...(costs as object) });
    }
    const limit = [
      [1, 10],
      [3, 20],
    ] as const;
    rows.add('MountDevelop', { id: 1, consume: [PILL, 1], limit, increasePercent: 0.01 });
    rows.add('MountDevelop', { id: 2, consume: [PILL, 1], limit, hp: 3, atk: 9 });
    const stones = [STONE, STONE, STONE, STONE].map((id) => [id, 1] as const);
    rows.add('MountFate', { id: 1, level: 1, target: FEATHER, activation: stones, hp: 50 });
  });
  $DD.ani = {};
  Core.hero = Object.assign(new HeroVO(), { id: ME, curMountID: SWORD });
  own({});
  vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockReturnValue(true);
  const figure = { addToContainer() {}, recycle() {} } as never;
  vi.spyOn(figures, 'figure').mockReturnValue(figure);
  mounts = singleton(MountProxy);
  for (const id in mounts.huanhuaData) delete mounts.huanhuaData[id];
  screen = await openScreen<MountMediator>(ScreenId.MOUNT);
  tellAll({});
});
afterEach(() => {
  toggle(ScreenId.MOUNT, -1);
  stepFrame();
});

const tellAll = (changes: object) =>
  push(2421, {
    ...{ maxRate: 1, curLevel: 0, exp: 0, curMountId: SWORD, longhunCount: 0, fenghunCount: 0 },
    ...{ huanhuaInfo: [{ key: SWORD, value: 1 }], fzLv: 0 },
    ...changes,
  });
const fed = (changes: object) => push(2422, { maxRate: 1, curLevel: 0, exp: 0, ...changes });

it('keeps the picture of the mount above its shadow in wide windows, too', () => {
  const { skin } = screen;
  skin.sideRoom = 100;
  skin.setSize(840, 1136);
  expect(skin.m_figure.x).toBe(420);
});

it('counts the levels of a mount on through all its ranks, instead of starting again at 1', () => {
  const { skin } = screen;
  tellAll({ curLevel: 9, exp: 5 });
  expect(skin.m_txtlevel.text).toBe('Lv.10');
  expect(skin.m_txtProgress.text).toBe('5/10');
  expect(skin.m_nextLevel.m_txtShuxing2.text).toBe('生命+2000\n');
  tellAll({ maxRate: 2, curLevel: 9 });
  expect([skin.m_txtlevel.text, skin.m_txtProgress.text]).toEqual(['Lv.20', 'max']);
  expect([skin.m_nextLevel.visible, skin.m_cost.visible]).toEqual([false, false]);
  expect(skin.m_btnAuto.enabled).toBe(false);
  own({ [GRASS]: 99 });
  expect(mounts.updateNextMountSteak()).toBe(false);
});

it('pills increase the attributes of a mount, up to the number of pills that its rank allows', () => {
  tellAll({ longhunCount: 7, fenghunCount: 2 });
  // The mount's level adds no attack, so pills can't increase it.
  expect(mounts.getMountProperty()).toEqual({ hp: 1000 + 70 + 6 });
  expect(mounts.getMountAllProperty()).toEqual({ hp: 1076, atk: 5 });
  const pills = $DD.MountDevelop[1]!;
  expect([mounts.getMaxDanLimit(pills), mounts.getNextDanLimit(pills)]).toEqual([10, 3]);
  own({ [PILL]: 1 });
  expect(mounts.updateLonghunSteak()).toBe(true);
  tellAll({ longhunCount: 10 });
  expect(mounts.updateLonghunSteak()).toBe(false);
});

it('feeds the mount automatically until no food is left, and then shows where to get more', () => {
  const showWay = vi.spyOn(popups, 'showItemWay').mockImplementation(() => {});
  const { m_btnAuto, m_baoji } = screen.skin;
  own({ [GRASS]: 1 });
  tap(m_btnAuto);
  expect(m_btnAuto.title).toBe('停止自动');
  stepFrames(400);
  expect(sent).toEqual([[2422, { isAuto: false }]]);
  fed({ curLevel: 1, exp: 1, baoJi: 3 });
  expect([m_baoji.visible, m_baoji.m_txtBaoji.text]).toEqual([true, 'X3']);
  stepFrames(400);
  expect(sent).toHaveLength(2);
  own({});
  fed({ curLevel: 1, exp: 2 });
  stepFrames(400);
  expect([sent.length, m_btnAuto.title]).toEqual([2, '自动提升']);
  expect(showWay).toHaveBeenCalledTimes(1);
});

it('automatic feeding of the mount first waits for the answer to an earlier single feeding', () => {
  own({ [GRASS]: 9 });
  tap(screen.skin.m_btnLevelup);
  tap(screen.skin.m_btnAuto);
  stepFrames(1000);
  expect(sent).toHaveLength(1);
  fed({ exp: 1 });
  stepFrames(400);
  expect(sent).toHaveLength(2);
});

it.each<[string, () => void]>([
  ['a second tap on its button', () => tap(screen.skin.m_btnAuto)],
  ['a refusal by the server', () => push(2422, { code: { ok: false, code: 1005 } })],
  ['the highest level', () => fed({ maxRate: 2, curLevel: 9 })],
  ['a change of the tab', () => screen.setTab(1)],
  ['a lost connection', () => dispatch(Events.SOCKET_CLOSED)],
  [
    'a request that could not be sent',
    () => {
      loseLine();
      fed({ exp: 1 });
    },
  ],
  ['the closing of the screen', () => toggle(ScreenId.MOUNT, -1)],
])('the automatic feeding of the mount ends with %s', (_, end) => {
  own({ [GRASS]: 9 });
  tap(screen.skin.m_btnAuto);
  stepFrames(400);
  end();
  sent.length = 0;
  stepFrames(1000);
  expect(sent.filter(([cmd]) => cmd === 2422)).toEqual([]);
  expect(screen.skin.m_btnAuto.title).toBe('自动提升');
});

it('unlocks a new mount only when the hero has enough tokens for it, and lets the hero ride it at once', () => {
  const { skin } = screen;
  tellAll({ exp: 5, longhunCount: 7 });
  screen.setTab(1);
  stepFrame();
  tap(skin.m_huanhuaList.itemAt(1)!);
  expect([skin.m_btnUpStar.title, skin.m_txtShuxing1.text]).toEqual(['激活', '攻击+0\n']);
  own({ [CALL]: 9 });
  expect(mounts.updateHuanhuaSteak()).toBe(false);
  own({ [CALL]: 10 });
  expect(mounts.updateHuanhuaSteak()).toBe(true);
  tap(skin.m_btnUpStar);
  expect(sent.at(-1)).toEqual([2427, { mountId: CLOUD }]);
  push(2427, { maxRate: 1, curLevel: 0, huanhuaInfo: { key: CLOUD, value: 1 } });
  expect(sent.at(-1)).toEqual([2423, { mountId: CLOUD }]);
  expect([mounts.exp, mounts.longhunCount]).toEqual([5, 7]);
  expect(skin.m_btnUpStar.title).toBe('升星');
  push(2423, { mountId: CLOUD });
  expect([Core.hero!.curMountID, skin.m_huanhuazhong.visible]).toEqual([CLOUD, true]);
});

it('marks the scroll arrow of the mount list that leads to a hidden mount that can be upgraded', () => {
  const { m_btnUp, m_btnDown, m_huanhuaList } = screen.skin;
  const shown = vi.spyOn(m_btnDown, 'isShowRedPoint');
  const shownAbove = vi.spyOn(m_btnUp, 'isShowRedPoint');
  const dots = () => [shownAbove, shown].map((dot) => dot.mock.lastCall?.[0]);
  own({ [CALL]: 10 });
  screen.setTab(1);
  expect(dots()).toEqual([false, true]);
  m_huanhuaList.pane.contentY = m_huanhuaList.height - m_huanhuaList.pane.contentHeight;
  expect(dots()).toEqual([true, false]);
});

it('shows the eleventh star of a mount in place of the first one, in a new colour', () => {
  screen.setTab(1);
  const coloursAt = (star: number) => {
    push(2428, { mountId: SWORD, level: star });
    const { m_starList2 } = screen.skin;
    return [0, 1, 9].map((place) => m_starList2.itemAt(place)!.m_icon.url.at(-1));
  };
  expect(coloursAt(10)).toEqual(['2', '2', '2']);
  expect(coloursAt(11)).toEqual(['3', '2', '2']);
  push(2428, { code: { ok: false, code: 1005 } });
  expect(mounts.huanhuaData[SWORD]).toBe(11);
});

it("upgrades the mount's ability to fly, which adds attributes, for four stones", () => {
  const { skin } = screen;
  screen.setTab(2);
  expect([skin.m_btn_jinjie.title, skin.m_light.visible]).toEqual(['激活', false]);
  own({ [STONE]: 1 });
  expect([skin.m_light.visible, skin.m_add0.visible]).toEqual([true, false]);
  tap(skin.m_btn_jinjie);
  push(2429, { level: 1 });
  expect([skin.m_btn_jinjie.enabled, skin.m_petNextLevel.visible]).toEqual([false, false]);
  expect(skin.m_txt_Shuxing1.text).toBe('生命：50\n');
});

it("a message about a changed mount updates other players on the map, but not the player's own hero", () => {
  const others: Record<number, GUnit> = {};
  for (const id of [ME, 8]) {
    others[id] = { playerInfo: {}, changeMountCloth: vi.fn() } as unknown as GUnit;
  }
  vi.spyOn(FightController.prototype, 'getEntity').mockImplementation((id) => others[id!]);
  for (const id of [ME, 8, 9]) push(2426, { id, curRate: CLOUD });
  expect(others[8]!.changeMountCloth).toHaveBeenCalledWith(CLOUD);
  expect(others[8]!.playerInfo!.curMountID).toBe(CLOUD);
  expect(others[ME]!.changeMountCloth).not.toHaveBeenCalled();
});

it('gives the mount as many pills as it can take, and shows the attributes that they add', async () => {
  const pills = await openScreen<MountTunshiMediator>(ScreenId.MOUNT_TUNSHI);
  const { m_btnTunshi2, m_txtCount, m_txtNum, m_txtShuxing, m_txtDesc2, m_zdl } = pills.skin;
  own({ [PILL]: 12 });
  pills.updateTunshi($DD.MountDevelop[1]!);
  expect([m_txtCount.text, m_txtNum.text]).toEqual(['拥有数量：12', '0/10']);
  tap(m_btnTunshi2);
  expect(sent).toEqual([[2424, { count: 10 }]]);
  push(2424, { longhunCount: 4 });
  expect([m_txtNum.text, m_txtDesc2.visible]).toEqual(['4/10', true]);
  expect(m_txtShuxing.text).toContain('4%');
  // 4% of the 1000 hit points that the mount's level adds.
  expect(m_zdl.m_txtZdl.text).toBe('40');
  push(2425, { fenghunCount: 4 });
  pills.updateTunshi($DD.MountDevelop[2]!);
  expect(m_txtShuxing.text).toContain('12');
  expect(m_zdl.m_txtZdl.text).toBe('48');
  toggle(ScreenId.MOUNT_TUNSHI, -1);
});
