import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Events } from '#framework/core/Events';
import { dispatch, off, on, toggle } from '#framework/core/Facade';
import { resetPlatformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { register, startPlaying, tap } from '../../../test/playing';
import { isShown, openScreen } from '../../../test/screens';
import type { FollowMeidator } from './FollowMeidator';
import { follow } from './feature';
import type { InviteMeidator } from './InviteMeidator';

const { FOLLOW, INVITE } = ScreenId;
await register(follow);

const other = { showQr: vi.fn(), getSubscribeReward: vi.fn(), getShareReward: vi.fn() };
const claimed = vi.fn();
let told: unknown[];

beforeEach(() => {
  ({ told } = startPlaying([]));
  for (const operation of Object.values(other)) operation.mockReset();
  claimed.mockReset();
  vi.stubGlobal('platform', { name: 'omsa', other });
  resetPlatformFlags();
  on(Events.FOLLOW_REWARD_CLAIMED, claimed);
  on(Events.SHARE_REWARD_CLAIMED, claimed);
});
afterEach(() => {
  toggle(FOLLOW, -1);
  toggle(INVITE, -1);
  off(Events.FOLLOW_REWARD_CLAIMED, claimed);
  off(Events.SHARE_REWARD_CLAIMED, claimed);
  vi.unstubAllGlobals();
  resetPlatformFlags();
});

/** Simulates the player's return from another app, and the answer of the platform. */
async function comeBack(): Promise<void> {
  dispatch(Events.APP_RESUMED);
  await Promise.resolve();
  await Promise.resolve();
}

it("requests the reward for following the game's account when the player returns from the page that shows how", async () => {
  const { skin } = await openScreen<FollowMeidator>(FOLLOW);
  await comeBack();
  expect(other.getSubscribeReward).not.toHaveBeenCalled();
  tap(skin.m_btnGet);
  expect(other.showQr).toHaveBeenCalledOnce();
  other.getSubscribeReward.mockRejectedValueOnce(new Error('尚未关注'));
  dispatch(Events.APP_RESUMED);
  await comeBack();
  expect(other.getSubscribeReward).toHaveBeenCalledOnce();
  expect([told, isShown(FOLLOW)]).toEqual([['尚未关注'], true]);
  await comeBack();
  expect(told.at(-1)).toBe('关注奖励已通过邮件发放, 请稍候查收.');
  expect([isShown(FOLLOW), claimed.mock.calls.length]).toEqual([false, 1]);
});

it('offers the reward for sharing the game when the player returns from another app', async () => {
  const { skin } = await openScreen<InviteMeidator>(INVITE);
  expect([skin.m_btnGet.visible, skin.m_arrow.visible]).toEqual([false, true]);
  await comeBack();
  expect([skin.m_btnGet.visible, skin.m_arrow.visible]).toEqual([true, false]);
  tap(skin.m_btnGet);
  tap(skin.m_btnGet);
  expect(other.getShareReward).toHaveBeenCalledOnce();
  await comeBack();
  expect([told, isShown(INVITE)]).toEqual([['分享奖励已通过邮件发放, 请稍候查收.'], false]);
});
