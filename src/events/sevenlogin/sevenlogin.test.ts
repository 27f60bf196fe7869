import { beforeEach, expect, it, vi } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import * as popups from '#framework/modules/popups';
import { eventData } from '#ui/main/eventIcons';
import { stepFrames } from '../../../test/frames';
import { register, startPlaying, tap, type } from '../../../test/playing';
import { openScreen } from '../../../test/screens';
import { sevenLogin } from './feature';
import type { SevenLoginMediator } from './SevenLoginMediator';

await register(sevenLogin);
sevenLogin.firstConnection!();

let told: unknown[];
const rewards = vi.fn<typeof popups.showGetRewards>();
beforeEach(() => {
  ({ told } = startPlaying([2161]));
  toggle(ScreenId.SEVEN_LOGIN, -1);
  rewards.mockClear();
  vi.spyOn(popups, 'showGetRewards').mockImplementation(rewards);
});

const open = async () => (await openScreen<SevenLoginMediator>(ScreenId.SEVEN_LOGIN)).skin;
const isDue = () => Object.values(sevenLogin.badges!).some((badge) => badge());

it('gives the login gift of today once, and tells when the gifts of the next days can be claimed', async () => {
  const { m_btnGet, m_taken, m_dayList, m_txtPromise } = await open();
  expect([isDue(), m_dayList.selectedIndex, m_taken.visible]).toEqual([true, 0, false]);
  tap(m_btnGet);
  expect(rewards).toHaveBeenCalledTimes(1);
  expect([isDue(), m_btnGet.visible, m_taken.visible]).toEqual([false, false, true]);
  tap(m_dayList.itemAt(1)!);
  expect(m_txtPromise.text).toBe('第二天登录即可获得');
  tap(m_btnGet);
  expect(told).toEqual([2483]);
});

it('never shows a login gift as received if the server has refused the claim', async () => {
  const { m_btnGet } = await open();
  type('@ logins 0');
  tap(m_btnGet);
  type('@ logins 1');
  expect(rewards).not.toHaveBeenCalled();
});

it('selects the first unclaimed login gift, and removes the icon of the gifts when all are claimed', async () => {
  const hasIcon = eventData.get(ScreenId.SEVEN_LOGIN)!;
  type('@ logins 9');
  const { m_btnGet, m_dayList } = await open();
  for (let day = 0; day < 7; day++) {
    expect([hasIcon(), m_dayList.selectedIndex]).toEqual([true, day]);
    stepFrames(1000);
    tap(m_btnGet);
    type('@ logins 9');
  }
  expect(hasIcon()).toBe(false);
});
