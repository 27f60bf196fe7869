/** Icons and buttons of the main screen that appear as the hero unlocks their features. */
import { beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { dispatch, facade } from '#framework/core/Facade';
import { resetPlatformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { DateUtils } from '#framework/time/DateUtils';
import { $DD } from '#tables/DD';
import { HeroVO } from '#world/HeroVO';
import { stepFrame, useSteppedClock } from '../../../test/frames';
import { openScreen, registerOn } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { unlocking } from '../unlocking/feature';
import type { ActivityMediator } from './ActivityMediator';
import { eventData } from './eventIcons';
import { mainScreen } from './feature';
import type { MiniHeroMediator } from './MiniHeroMediator';

const { ACTIVITY, CHAOZHI_GIFT, MINI_HERO, VIP, VQ_CHARGE_BAG, VQ_SINGLE_CHARGE } = ScreenId;
const events = [CHAOZHI_GIFT, VQ_CHARGE_BAG, VQ_SINGLE_CHARGE];
const LEVEL = 20;

await registerOn(8100, mainScreen);
for (const screen of [VIP, ...events]) facade.registerInlineMediator('', screen);

beforeEach(() => {
  vi.stubGlobal('wx', { getSystemInfoSync: () => ({}) });
  vi.stubGlobal('platform', { name: 'wxgame', isDev: false, other: {} });
  resetPlatformFlags();
  useSteppedClock();
  stepFrame();
  fillTables((rows) => {
    const unlock = { limit: 1, value: LEVEL, close: 1, appearType: 1 };
    rows.add('FunctionOpen', { id: 1, functionId: [MINI_HERO, 'btn_vip'], ...unlock });
    for (const id of events) {
      rows.add('MenuIcon', { id, type: 1, isshow: 1, icon: `m_${id}`, panel: `${id}` });
      const functionId = [ACTIVITY, `m_${id}`];
      rows.add('FunctionOpen', { id, functionId, panelId: [id], hotLoading: true, ...unlock });
    }
  });
  $DD.ani = {};
  Object.assign(Core, { hero: new HeroVO(), wxgameVersion: '7', wxgameReviewVersion: '7' });
  unlocking.firstLogin!();
});

function riseTo(level: number): void {
  Core.hero!.level = level;
  dispatch(Events.HERO_LEVEL_CHANGED);
}

it('when the hero unlocks events that are already running, shows their icons with the remaining time', async () => {
  eventData.set(CHAOZHI_GIFT, () => DateUtils.serverTime + 3_600_000);
  eventData.set(VQ_SINGLE_CHARGE, () => false);
  Core.firstOneCharge = 0;
  const { bar } = (await openScreen<ActivityMediator>(ACTIVITY)) as any;
  const shown = () => events.filter((id) => bar.find(id).button.visible);
  const news = [
    Events.CHAOZHI_GIFT_CHANGED,
    Events.VQ_CHARGE_BAG_CHANGED,
    Events.VQ_SINGLE_CHARGE_CHANGED,
  ];
  for (const event of news) dispatch(event);
  expect(shown()).toEqual([]);
  riseTo(LEVEL);
  expect(shown()).toEqual([CHAOZHI_GIFT, VQ_CHARGE_BAG]);
  expect(bar.find(CHAOZHI_GIFT).button.m_txt_time.text).toBe('01:00:00');
  // A bought offer does not return with the next level.
  Core.firstOneCharge = 1;
  dispatch(Events.VQ_CHARGE_BAG_CHANGED);
  riseTo(LEVEL + 1);
  expect(shown()).toEqual([CHAOZHI_GIFT]);
});

it('hides the VIP button while the platform that publishes the game is reviewing this version', async () => {
  const { skin } = await openScreen<MiniHeroMediator>(MINI_HERO);
  riseTo(LEVEL);
  expect(skin.m_btn_vip.visible).toBe(false);
});
