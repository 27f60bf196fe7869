import { beforeEach, expect, it } from 'vitest';
import { Core } from '#framework/core/Core';
import { ScreenId } from '#framework/core/ScreenId';
import { ServerInfoVO } from '#framework/core/ServerInfoVO';
import { singleton } from '#framework/core/singleton';
import { DateUtils } from '#framework/time/DateUtils';
import { Office } from '#tables/camp/Office';
import { $DD } from '#tables/DD';
import { MapType } from '#tables/map/MapType';
import type { HeroVO } from '#world/HeroVO';
import { stepFrames } from '../../../test/frames';
import { commands, push, sent } from '../../../test/screenBed';
import { goTo, openScreen, register } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { CampModel } from '../camp/CampModel';
import type { CampBattleMediator } from './CampBattleMediator';
import { CampBattleProxy } from './CampBattleProxy';
import { campWar as feature } from './feature';
import type { InCampBattleMediator } from './InCampBattleMediator';
import { nextWar } from './nextWar';

await register(feature);

const HERO = 5;
const DAY = 86_400_000;
/** Opening day of the server, a Wednesday. */
const OPENING = new Date(2026, 4, 20).getTime();

beforeEach(() => {
  fillTables((rows) => {
    const days = { startDay1: [2, 5], startDay2: [0, 3], time: '21:10' };
    rows.add('TribeBattle', { id: 1, buffId: 31, ...days });
    rows.add('Buff', { id: 31, effectvalue1: 0.029, maxNumber: 10 });
    for (const id of [1, 2, 3]) rows.add('TribeType', { id, name: `宗${id}` });
  });
  $DD.pst = {};
  Core.hero = { id: HERO, camp: '1', diamond: 0 } as HeroVO;
  goTo(MapType.FIELD);
});

it.each([
  [1, '5月21日（周四）21:10开启'],
  [2, '5月21日（周四）21:10开启'],
  [3, '5月24日（周日）21:10开启'],
  [6, '5月27日（周三）21:10开启'],
  [17, '6月7日（周日）21:10开启'],
])('on day %i of the server, announces the next war of the camps for %s', (day, text) => {
  const curTime = OPENING + (day - 1) * DAY + DAY / 2;
  Core.serverInfoVO = new ServerInfoVO().decode({ curTime, startTime: OPENING } as never);
  expect(nextWar()).toBe(text);
});

it('lets the hero in during the war of the camps and shows the best fighter', async () => {
  const { skin } = await openScreen<CampBattleMediator>(ScreenId.CAMP_BATTLE);
  expect([skin.m_btnTiaozhan.enabled, skin.m_vacancy.visible]).toEqual([false, true]);
  const role = { id: 7, name: '安然', gender: 1 };
  push(2192, { isOpen: true, role });
  expect([skin.m_btnTiaozhan.enabled, skin.m_vacancy.visible]).toEqual([true, false]);
  expect(skin.m_role.m_txtName.text).toBe('安然');
  expect(skin.m_txtTime.text).toBe('活动已开始，请前往挑战');
});

it('resets the scores when a new war of the camps begins, but not when the server reports the same war again', () => {
  push(2191, { overTime: 9000 });
  push(2196, { socre: 30, socre2: 90 });
  push(2191, { overTime: 9000 });
  expect(singleton(CampBattleProxy).selfSocre).toBe(30);
  push(2191, { overTime: 18_000 });
  expect(singleton(CampBattleProxy).selfSocre).toBe(0);
});

it("shows the scores in a war of the camps, and lets a camp's head call its members once in a while", async () => {
  singleton(CampModel).setMembers([{ roleId: HERO, position: Office.HEAD }]);
  goTo(MapType.CAMP_BATTLE);
  const { skin } = await openScreen<InCampBattleMediator>(ScreenId.IN_CAMP_BATTLE);
  push(2197, {
    scoreInfo: [{ key: '1', value: 40 }],
    buffInfo: [
      { key: '1', value: 10 },
      { key: '2', value: 12 },
      { key: '3', value: 1 },
    ],
  });
  const lines = skin.m_txtScore.text.replace(/\[.*?\]|<.*?>/g, '').split('\r');
  expect(lines).toEqual([
    ...['宗1伤害：+29%', '积分：40'],
    ...['宗2伤害：+29%', '积分：0'],
    ...['宗3伤害：+2.9%', '积分：0', ''],
  ]);
  expect([skin.m_btnZhaohuan.visible, skin.m_btnZhaohuan.enabled]).toEqual([true, true]);
  singleton(CampBattleProxy).zhaohuanTimer = DateUtils.serverTime + 60_000;
  sent.length = 0;
  stepFrames(3100);
  expect(commands()).toContain(2197);
  expect(skin.m_btnZhaohuan.enabled).toBe(false);
});
