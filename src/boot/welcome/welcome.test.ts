import { beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { ScreenId } from '#framework/core/ScreenId';
import type { ServerVO } from '#framework/core/ServerVO';
import { isShown } from '#framework/modules/isShown';
import * as tips from '#framework/tips/SystemTips';
import type { HeroVO } from '#world/HeroVO';
import { stepFrame } from '../../../test/frames';
import { tap } from '../../../test/screenBed';
import { openScreen, register } from '../../../test/screens';
import type { FavoriteMicroPanelMediator } from './FavoriteMicroPanelMediator';
import { welcome } from './feature';
import type { WebKFOIconsMediator } from './WebKFOIconsMediator';

await register(welcome);

const getWeiDuanReward = vi.fn();

beforeEach(() => {
  getWeiDuanReward.mockReset();
  Core.hero = { id: 9, realname: '云' } as HeroVO;
  Core.serverVO = { id: 3 } as ServerVO;
  vi.stubGlobal('platform', { other: { getWeiDuanReward } });
});

it.each([
  ['is granted', () => Promise.resolve(true), '奖励已通过邮件发送，请查收', false],
  ['is refused', () => Promise.resolve(false), '服务器繁忙，请稍后重试', true],
  ['cannot be requested', () => Promise.reject('offline'), '服务器繁忙，请稍后重试', true],
])(
  "tells the player when a reward from the operator of the game's platform %s",
  async (_, answer, text, stays) => {
    const tell = vi.spyOn(tips, 'showClientTips').mockReturnValue();
    getWeiDuanReward.mockImplementation(answer);
    const icons = await openScreen<WebKFOIconsMediator>(ScreenId.WEB_KFO_ICONS);
    icons.weiDuanStatus = 1;
    const { skin } = await openScreen<FavoriteMicroPanelMediator>(ScreenId.FAVORITE_MICRO_PANEL);
    tap(skin.m_rewardBtn);
    tap(skin.m_rewardBtn);
    await vi.waitFor(() => expect(tell).toHaveBeenCalledWith(text));
    stepFrame();
    expect(getWeiDuanReward).toHaveBeenCalledExactlyOnceWith(9, 3, '云');
    expect(isShown(ScreenId.FAVORITE_MICRO_PANEL)).toBe(stays);
  },
);
