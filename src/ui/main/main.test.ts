import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ui } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade, toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { ModuleState } from '#framework/modules/ModuleState';
import * as tips from '#framework/tips/SystemTips';
import { upperLayers } from '#framework/upperLayers';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import { HeroVO } from '#world/HeroVO';
import { MapManager } from '#world/map/MapManager';
import { Domain } from '#world/units/Domain';
import { FightController } from '#world/units/FightController';
import type { GUnit } from '#world/units/GUnit';
import { upperFeatures } from '#world/upperFeatures';
import { stepFrame, stepFrames, useSteppedClock } from '../../../test/frames';
import { tap } from '../../../test/screenBed';
import { goTo, modules, openScreen, registerOn, registerScreen } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { BadgeIcon } from '../badges/BadgeIcon';
import { badgeManage } from '../badges/BadgeManage';
import { Badge } from '../badges/badges';
import { BagProxy } from '../bag/BagProxy';
import { flyTo } from '../flyTo';
import { GuideModel } from '../guide/GuideModel';
import type { ActivityMediator } from './ActivityMediator';
import type { BossFaceMediator } from './BossFaceMediator';
import type { CenterMediator } from './CenterMediator';
import { eventData } from './eventIcons';
import { mainScreen } from './feature';
import type { MiniHeroMediator } from './MiniHeroMediator';
import type { QuitBtnViewMediator } from './QuitBtnViewMediator';
import type { ZdlUpMediator } from './ZdlUpMediator';

const EVENTS = [
  ScreenId.ZERO_GIFT,
  ScreenId.UP_RANK,
  ScreenId.SEVEN_LOGIN,
  ScreenId.SEVEN_DAY_TARGET,
];
const icons = ['m_zerogift', 'm_uprank', 'm_sevenlogin', 'm_sevendaytarget'];
const FIELD = 1001;
const BANNED = 1002;
const NEXT_FIELD = 1003;
const STAGE_MAP = 2001;
const BOSS_MAP = 5001;

/** Id of a screen that no feature has registered. */
const TO_COME = ScreenId.LUN_XUN;

await registerOn(8100, mainScreen);
for (const screen of [...EVENTS, ScreenId.BAG, ScreenId.ROLE])
  facade.registerInlineMediator('', screen);

beforeEach(() => {
  vi.stubGlobal('platform', { name: 'native', isDev: false, other: {} });
  useSteppedClock();
  stepFrame();
  fillTables((rows) => {
    rows.add('MapLine', { id: FIELD, mapType: 1 });
    rows.add('MapLine', { id: BANNED, mapType: 1, jointAttackBan: 1 });
    rows.add('OfflineIncome', { id: FIELD, coin: 1 });
    rows.add('OfflineIncome', { id: NEXT_FIELD, coin: 2 });
    EVENTS.forEach((id, i) => {
      rows.add('MenuIcon', { id, type: 1, isshow: 1, icon: icons[i]!, panel: `${id}` });
    });
    rows.add('MenuIcon', { id: 6, type: 1, isshow: 1, icon: 'm_lunxun', panel: `${TO_COME}` });
    rows.add('MenuIcon', { id: 7, type: 3, isshow: 1, icon: 'm_hero', panel: `${ScreenId.ROLE}` });
    rows.add('MenuIcon', { id: 5, type: 3, isshow: 1, icon: 'm_bag', panel: `${ScreenId.BAG}` });
  });
  Object.assign($DD, { ani: {}, maps: {} });
  Core.hero = new HeroVO();
  Core.hero.moneyMaps = {
    10201: { id: '10201', count: 99_999 },
    10101: { id: '10101', count: 1e5 },
  };
  Core.mapId = FIELD;
});
afterEach(() => {
  for (const id in mainScreen.screens) toggle(Number(id), -1);
  vi.restoreAllMocks();
});

it("abbreviates currencies from a hundred thousand on, and the hero's combat power from a million on", async () => {
  Core.hero!.power = 999_999;
  const { skin } = await openScreen<MiniHeroMediator>(ScreenId.MINI_HERO);
  expect([skin.m_txt_coin.text, skin.m_txt_diamond.text]).toEqual(['99999', '10万']);
  expect(skin.m_txt_zdl.text).toBe('999999');
  Core.hero!.power = 1e6;
  dispatch(Events.HERO_POWER_CHANGED);
  expect(skin.m_txt_zdl.text).toBe('100万');
});

it('during a fight with a boss, still shows the hourly income of the map where the hero was before', async () => {
  upperFeatures.taskProxy = { preMapID: FIELD, isAutoGuanKa: false } as never;
  const { skin } = await openScreen<MiniHeroMediator>(ScreenId.MINI_HERO);
  const incomes = [FIELD, NEXT_FIELD, BOSS_MAP].map((map) => {
    Core.mapId = map;
    dispatch(Events.MAP_ENTERED);
    return skin.m_txt_hcoin.text;
  });
  expect(incomes).toEqual(['60/h', '120/h', '120/h']);
  upperFeatures.taskProxy = undefined;
});

describe('the joint skill', () => {
  it.each([
    ['on a map that forbids it', BANNED, 100, true, '该地图不能释放合击'],
    ['without a pet', FIELD, 100, false, '还没有宠物，合击技能未激活'],
    ['without enough energy', FIELD, 99.9, true, '怒气值不足'],
    ['with full energy', FIELD, 100, true, '4001'],
  ])(
    'answers a tap on the button of the joint skill, which hero and companion cast together, %s',
    async (_, map, energy, hasPet, answer) => {
      const told: unknown[] = [];
      vi.spyOn(tips, 'showClientTips').mockImplementation((text) => void told.push(text));
      upperFeatures.petVo = { cfg: { combinationSkill: ['4001'] } } as never;
      const useCombinationSkill = (skill: string) => told.push(skill);
      Object.assign(Core, { mapId: map, pet: hasPet ? { unit: {} } : undefined });
      Core.unitEntity = { useCombinationSkill } as never;
      Core.hero!.heroAttribute = { energy } as never;
      const { skin } = await openScreen<CenterMediator>(ScreenId.CENTER);
      tap(skin.m_btn_skill);
      tap(skin.m_btn_skill);
      const isFree = map === BANNED;
      expect(told).toEqual(isFree ? [answer, answer] : [answer]);
      stepFrames(1000);
      Object.assign(Core, { pet: undefined, unitEntity: undefined });
      upperFeatures.petVo = undefined;
    },
  );
});

it('hides the hint to use the joint skill without a companion, while a page is open and after the fight', async () => {
  upperFeatures.taskProxy = { nextGuanka: { ultHint: true } } as never;
  MapManager.mapType = MapType.STAGE;
  Core.hero!.heroAttribute = { energy: 100 } as never;
  const { skin } = await openScreen<CenterMediator>(ScreenId.CENTER);
  const seen = [undefined, { unit: {} }].map((pet) => {
    Object.assign(Core, { pet });
    dispatch(Events.MAP_ENTERED);
    return skin.m_skillTip.visible;
  });
  for (const screen of [ScreenId.CUSTOMS, ScreenId.CUSTOMS_RESULT]) {
    await registerScreen(screen);
    modules[screen]!.showState = ModuleState.SHOWN;
    dispatch(Events.MODULE_OPENED, screen);
    seen.push(skin.m_skillTip.visible);
    modules[screen]!.showState = ModuleState.HIDDEN;
    dispatch(Events.MODULE_CLOSED, screen);
    seen.push(skin.m_skillTip.visible);
  }
  expect(seen).toEqual([false, true, false, true, false, false]);
  MapManager.mapType = MapType.FIELD;
  Core.pet = undefined;
  upperFeatures.taskProxy = undefined;
});

it('the skill that hero and companion cast together is locked until the hero has a companion', async () => {
  const { m_btn_skill } = (await openScreen<CenterMediator>(ScreenId.CENTER)).skin;
  const isLocked = () => m_btn_skill.m_grayIcon.visible;
  goTo(MapType.FIELD);
  const seen = [0, 6000].map((ms) => {
    stepFrames(ms);
    Core.pet = ms > 0 ? ({ unit: {} } as never) : undefined;
    dispatch(Events.HERO_ENERGY_CHANGED);
    return [isLocked(), m_btn_skill.scaleX > 1];
  });
  Core.pet = undefined;
  expect(seen).toEqual([
    [true, false],
    [false, true],
  ]);
});

it("the button that opens the hero's screen shows a man or a woman, like the hero", async () => {
  vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockReturnValue(true);
  const { bar } = (await openScreen<CenterMediator>(ScreenId.CENTER)) as any;
  const faces = [0, 1].map((gender) => {
    Core.hero!.gender = gender;
    dispatch(Events.HERO_GENDER_CHANGED);
    return bar.find(ScreenId.ROLE).button.m_tt.url;
  });
  expect(faces).toEqual(['ui://mainui/m_hero', 'ui://mainui/m_heroine']);
});

it('shows the hint to smelt useless equipment only after smelting is unlocked', async () => {
  const unlocked = vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockReturnValue(false);
  const center = await openScreen<CenterMediator>(ScreenId.CENTER);
  const { m_yijianronglian } = center.skin;
  center.showYijianRonglian(true);
  expect(m_yijianronglian.visible).toBe(false);
  unlocked.mockReturnValue(true);
  dispatch(Events.FUNCTION_OPEN_CHANGED);
  expect(m_yijianronglian.visible).toBe(true);
});

it('the hint about a shared boss names the number of rebirths that the hero needs, if any', async () => {
  const { m_bossTips } = (await openScreen<QuitBtnViewMediator>(ScreenId.QUIT_BTN_VIEW)).skin;
  const hints = [0, 4].map((rebirths) => {
    dispatch(Events.MULTI_BOSS_TIP_CHANGED, [true, rebirths]);
    return m_bossTips.m_rebirth.visible && m_bossTips.m_txtBossLevel.text;
  });
  expect(hints).toEqual([false, '4']);
});

it('hides the buttons for stages and goals in fights, except the one that stops the automatic play of stages', async () => {
  const taskProxy = { isAutoGuanKa: true, autoGuanka: () => {}, nextGuanka: { preMonster: [] } };
  upperFeatures.taskProxy = taskProxy as never;
  const bar = await openScreen<QuitBtnViewMediator>(ScreenId.QUIT_BTN_VIEW);
  const { m_btn_custom, m_targetTip } = bar.skin;
  const { m_click, m_autoTip } = m_btn_custom;
  bar.showTargetShow(true);
  const seen = [
    [FIELD, MapType.FIELD],
    [STAGE_MAP, MapType.STAGE],
    [BOSS_MAP, MapType.PERSONAL_BOSS],
    [FIELD, MapType.FIELD],
  ].map(([map, type]) => {
    Core.mapId = map!;
    MapManager.mapType = type!;
    dispatch(Events.MAP_ENTERED);
    return [m_click.display.isShown, m_targetTip.visible, m_autoTip.display.isShown];
  });
  expect(seen).toEqual([
    [true, true, true],
    [false, false, true],
    [false, false, false],
    [true, true, true],
  ]);
  tap(m_autoTip);
  expect(taskProxy.isAutoGuanKa).toBe(false);
  upperFeatures.taskProxy = undefined;
});

it('keeps the tip about a reached goal beside the button of the goals when that button moves', async () => {
  const bar = await openScreen<QuitBtnViewMediator>(ScreenId.QUIT_BTN_VIEW);
  const { m_btn_second, m_targetTip } = bar.skin;
  bar.showTargetShow(true);
  const heights = [true, false].map((isOpen) => {
    bar.moduleHelp![isOpen ? 'openModule' : 'closeModule']('btn_custom');
    return m_btn_second.y - m_targetTip.y;
  });
  expect(heights).toEqual([90, 90]);
});

it("shows the offer for the player's first payment only once, for a few seconds", async () => {
  $DD.FirstCharge[10001] = { type: 5, uri: 'x', closeType: 2, closeValue: 4 } as never;
  vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockReturnValue(true);
  const { m_firstcharge } = (await openScreen<QuitBtnViewMediator>(ScreenId.QUIT_BTN_VIEW)).skin;
  vi.spyOn(upperLayers, 'getMainTask').mockReturnValue({ id: 1 } as never);
  await registerScreen(ScreenId.FIRST_CHARGE, 8100);
  Core.firstChargeState = 0;
  const seen = [100, 5000, 100].map((ms) => {
    dispatch(Events.FIRST_CHARGE_STATE_CHANGED);
    const atOnce = m_firstcharge.visible;
    stepFrames(ms);
    return [atOnce, m_firstcharge.visible];
  });
  expect(seen).toEqual([
    [true, true],
    [true, false],
    [false, false],
  ]);
  Core.firstChargeState = 1;
});

it("announces the next feature that will unlock, but only after the hero's progress has arrived", async () => {
  const [STAGE, TASK, BREAKTHROUGH, EFFECT] = [1, 2, 3, 4];
  const aim = { value: 3, type: EFFECT, pos: [0, 0] };
  [BREAKTHROUGH, STAGE, TASK].forEach((forecastType, index) => {
    const id = index + 1;
    $DD.FunctionForecast[id] = { ...aim, id, forecastType, previewName: `功能${id}` } as never;
  });
  const { m_preView } = (await openScreen<QuitBtnViewMediator>(ScreenId.QUIT_BTN_VIEW)).skin;
  const announced = () => m_preView.visible && m_preView.m_txt_name.text;
  const steps = [
    () => vi.spyOn(upperLayers, 'getNextStage').mockReturnValue({ id: 2 } as never),
    () => vi.spyOn(upperLayers, 'getMainTask').mockReturnValue({ id: 1 } as never),
    () => vi.spyOn(upperLayers, 'getBreakLevel').mockReturnValue(5),
  ];
  const seen = steps.map((learn) => {
    learn();
    dispatch(Events.BREAKTHROUGH_CHANGED);
    return announced();
  });
  expect(seen).toEqual([false, false, '功能2']);

  expect(m_preView.m_size.page).toBe('card');
  stepFrames(4000);
  expect(m_preView.m_size.page).toBe('sign');
  tap(m_preView.m_btn_btn);
  expect(m_preView.m_size.page).toBe('card');
  const guide = singleton(GuideModel);
  const pointsInto = vi.spyOn(guide, 'pointsInto').mockReturnValue(true);
  dispatch(Events.GUIDE_HINT_CHANGED);
  expect(announced()).toBe('功能2');
  const isLeading = vi.spyOn(guide, 'isLeading', 'get').mockReturnValue(true);
  dispatch(Events.GUIDE_HINT_CHANGED);
  expect(announced()).toBe(false);
  pointsInto.mockReturnValue(false);
  isLeading.mockReturnValue(false);
  const offered = [true, false].map((isOffering) => {
    singleton(BagProxy).isOffering = isOffering;
    dispatch(Events.ITEM_OFFER_CHANGED);
    return announced();
  });
  expect(offered).toEqual([false, '功能2']);
});

it('at a new level, the experience bar first fills up, and then shows the experience for the next level', async () => {
  const maxExp = vi.spyOn(Core.hero!, 'maxExp', 'get').mockReturnValue(100);
  Core.hero!.exp = 80;
  const { m_expBar } = (await openScreen<CenterMediator>(ScreenId.CENTER)).skin;
  stepFrames(700);
  maxExp.mockReturnValue(200);
  Core.hero!.exp = 30;
  dispatch(Events.HERO_EXP_CHANGED);
  expect([m_expBar.value, m_expBar.max]).toEqual([100, 100]);
  stepFrames(700);
  expect([m_expBar.value, m_expBar.max]).toEqual([30, 200]);
});

it('a tap on the icon or on the progress bar of the stage opens the stage screen', async () => {
  await openScreen(ScreenId.MINI_HERO);
  const { m_click, m_icon, m_bar, display } = ui.create('mainui', 'CustomInfo');
  const places = [m_icon, m_bar, m_click];
  const hits = places.map(({ x, y, height }) => display.hitTest(x + 10, y + height / 2)!);
  expect(hits.map((hit) => m_click.display.contains(hit))).toEqual([true, true, true]);
});

it('the banner for gained combat power rolls its digits to the new value, and then closes by itself', async () => {
  const banner = await openScreen<ZdlUpMediator>(ScreenId.ZDL_UP);
  const wheels = () => (banner as any).wheels as { fields: { text: string; y: number }[] }[];
  const digits = () => wheels().map(({ fields }) => fields.find(({ y }) => y === 0)?.text);
  banner.showZdlup(10, 95);
  expect(digits()).toEqual(['0', '9', '5']);
  banner.showZdlup(999, 1);
  stepFrames(1200);
  expect(digits()).toEqual(['1', '0', '5']);
  stepFrames(300);
  expect([modules[ScreenId.ZDL_UP]!.showState === 2, wheels()]).toEqual([false, []]);
});

it('keeps the digits of the combat power in the middle of their banner in wide windows, too', async () => {
  const banner = await openScreen<ZdlUpMediator>(ScreenId.ZDL_UP);
  banner.skin.setSize(840, 1136);
  banner.showZdlup(10, 95);
  expect((banner as any).wheels[0].display.x).toBe(294);
});

describe('event icons', () => {
  it('event icons appear while their events have contents, even if these arrived before the icon bar was loaded', async () => {
    const open = new Set<number>([ScreenId.ZERO_GIFT, ScreenId.UP_RANK, TO_COME]);
    for (const screen of [...EVENTS, TO_COME]) eventData.set(screen, () => open.has(screen));
    vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockReturnValue(true);
    mainScreen.firstConnection!();
    dispatch(Events.ZERO_GIFT_CHANGED);
    const bar = await openScreen<ActivityMediator>(ScreenId.ACTIVITY);
    const shown = () =>
      (bar as any).bar.icons.filter((icon: any) => icon.button.visible).map((i: any) => i.row.id);
    expect(shown()).toEqual([ScreenId.ZERO_GIFT]);
    stepFrames(50);
    expect((bar as any).bar.icons.filter((icon: any) => icon.button.m_tt.url)).toHaveLength(1);
    for (const event of [Events.UPRANK_TABS_CHANGED, Events.LUNXUN_LOADED]) dispatch(event);
    expect(shown()).toEqual([ScreenId.ZERO_GIFT, ScreenId.UP_RANK]);
    open.clear();
    for (const event of [Events.ZERO_GIFT_CHANGED, Events.UPRANK_TABS_CHANGED]) dispatch(event);
    expect(shown()).toEqual([]);
    for (const screen of EVENTS) open.add(screen);
    for (const event of [Events.ZERO_GIFT_CHANGED, Events.UPRANK_TABS_CHANGED]) dispatch(event);
    // Rankings that have ended once stay hidden for the session.
    expect(shown()).toEqual([ScreenId.ZERO_GIFT]);
  });

  it('event icons collapse only when the player taps the button for it, and expand when a new icon arrives', async () => {
    for (const screen of EVENTS) eventData.set(screen, () => true);
    vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockReturnValue(true);
    const bar = await openScreen<ActivityMediator>(ScreenId.ACTIVITY);
    const { m_list, m_btn_hide, m_btn_show } = bar.skin;
    for (const event of [Events.ZERO_GIFT_CHANGED, Events.SEVEN_LOGIN_CHANGED]) dispatch(event);
    dispatch(Events.SEVEN_DAY_TARGET_CHANGED);
    const isUnfolded = () => {
      stepFrames(30_000);
      expect([m_btn_hide.visible, m_btn_show.visible]).toEqual([m_list.visible, !m_list.visible]);
      return m_list.visible;
    };
    expect(isUnfolded()).toBe(true);
    tap(m_btn_hide);
    expect(isUnfolded()).toBe(false);
    const { button } = (bar as any).bar.find(ScreenId.UP_RANK);
    button.visible = true;
    flyTo(m_btn_show, button);
    expect([isUnfolded(), button.x]).toEqual([true, 3 * 73]);
  });

  it('the button that expands the event icons has a red dot only while the event that causes it is visible', async () => {
    const open = new Set<number>(EVENTS);
    for (const screen of EVENTS) eventData.set(screen, () => open.has(screen));
    vi.spyOn(upperLayers, 'checkModuleOpenByPanelID').mockReturnValue(true);
    badgeManage.registUpdate(Badge.SEVEN_DAY_TARGET, () => true);
    const { skin } = await openScreen<ActivityMediator>(ScreenId.ACTIVITY);
    const dot = skin.m_btn_show.display.children.find((part) => part instanceof BadgeIcon)!;
    const isLitAfter = (hasTargets: boolean) => {
      open[hasTargets ? 'add' : 'delete'](ScreenId.SEVEN_DAY_TARGET);
      dispatch(Events.SEVEN_DAY_TARGET_CHANGED);
      stepFrames(50);
      return dot.visible;
    };
    expect([true, false, true].map(isLitAfter)).toEqual([true, false, true]);
  });

  it('event icons are hidden during fights, where the leave button needs their place', async () => {
    const bar = await openScreen<ActivityMediator>(ScreenId.ACTIVITY);
    const isThere = (mapType: number) => {
      goTo(mapType);
      return bar.view.stage !== null && bar.view.visible;
    };
    expect([MapType.FIELD, MapType.STAGE, MapType.FIELD].map(isThere)).toEqual([true, false, true]);
  });
});

describe("the boss's panel", () => {
  const BOSS = 7;
  const addBoss = (hp: number, maxHp: number, hpNum = 30) => {
    const monsterCfg = { id: 1, type: 2, name: '赤炎魔龙', pak: 'boss_06', hpNum };
    singleton(FightController).addEntity(
      { guid: BOSS, hp, maxHp, monsterCfg } as GUnit,
      Domain.MONSTER,
    );
  };
  const hurt = (curHp: number, guid = BOSS) => dispatch(Events.UNIT_HP_CHANGED, { guid, curHp });
  const isShown = () => modules[ScreenId.BOSS_FACE]!.showState === 2;

  beforeEach(() => {
    MapManager.mapType = MapType.STAGE;
  });
  const open = async () => {
    const { skin } = await openScreen<BossFaceMediator>(ScreenId.BOSS_FACE);
    const layers = () => {
      const { m_hpBar0, m_hpBar1, m_hpBar2 } = skin.m_bars;
      const top = [m_hpBar0, m_hpBar1, m_hpBar2].find(
        ({ display }) => display === skin.m_bars.display.children.at(-1),
      )!;
      return [skin.m_txt_repect.text, (top.display.mask as { width: number }).width];
    };
    return { skin, layers };
  };

  it("the boss's health bar empties layer after layer, shows healing at once, and closes when the boss dies", async () => {
    addBoss(3000, 3000);
    const { skin, layers } = await open();
    stepFrame();
    expect([skin.m_txtName.text, skin.m_title.text]).toEqual(['赤炎魔龙', '3000/3000']);
    expect(layers()).toEqual(['X30', 289]);
    hurt(2850);
    stepFrame();
    expect(layers()).toEqual(['X30', 28]);
    stepFrame();
    expect(layers()).toEqual(['X29', 144]);
    hurt(2950);
    stepFrame();
    expect(layers()).toEqual(['X30', 144]);
    hurt(1);
    stepFrames(1000);
    expect(layers()).toEqual(['X1', 2]);
    hurt(0);
    stepFrame();
    expect(isShown()).toBe(false);
  });

  it("the boss's health bar closes when the hero attacks another unit, and is invisible until a boss arrives", async () => {
    await open();
    hurt(5, 1);
    expect(isShown()).toBe(false);
    const { skin } = await open();
    expect(skin.visible).toBe(false);
    addBoss(60, 90, 3);
    dispatch(Events.MONSTERS_ENTERED, []);
    expect([isShown(), skin.visible]).toEqual([true, true]);
  });

  it("the boss's health bar works with a number of layers that is not a multiple of its three colours", async () => {
    const log = vi.spyOn(console, 'info').mockImplementation(() => {});
    addBoss(10, 100, 4);
    const { skin } = await open();
    const { length } = log.mock.calls;
    stepFrames(200);
    expect([skin.m_txt_repect.text, log.mock.calls.length]).toEqual(['X4', length]);
  });
});
