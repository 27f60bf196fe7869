import { beforeEach, expect, it, vi } from 'vitest';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import * as popups from '#framework/modules/popups';
import { line } from '../../../test/field';
import { stepFrame } from '../../../test/frames';
import { register, startPlaying, tap, type } from '../../../test/playing';
import { isShown, openScreen } from '../../../test/screens';
import { scoreRace } from './feature';
import type { LunXunMediator } from './LunXunMediator';

const { LUN_XUN } = ScreenId;

await register(scoreRace);

const rewards = vi.fn<typeof popups.showGetRewards>();
beforeEach(() => {
  toggle(LUN_XUN, -1);
  startPlaying([2661]);
  rewards.mockClear();
  vi.spyOn(popups, 'showGetRewards').mockImplementation(rewards);
});

function hear(info: object): void {
  line.push(2661, info);
  stepFrame();
}

const open = async () => (await openScreen<LunXunMediator>(LUN_XUN)).skin;
const isDue = () => Object.values(scoreRace.badges!).some((badge) => badge());

it("shows the player's points in a race and the next target, and rewards one target after the other", async () => {
  const { m_btnGet, m_finished, m_txtTarget, m_txtRank, m_rankList } = await open();
  const first = m_txtTarget.text;
  expect([isDue(), m_txtRank.text, m_rankList.count]).toEqual([false, '我的排名:暂未上榜', 20]);
  type('@ score 100000');
  expect([isDue(), m_txtRank.text]).toEqual([true, '我的排名:1']);
  tap(m_btnGet);
  expect([rewards.mock.calls.length, m_txtTarget.text]).not.toEqual([1, first]);
  for (let goal = 1; goal < 10; goal++) tap(m_btnGet);
  expect([isDue(), m_btnGet.visible, m_finished.visible]).toEqual([false, false, true]);
});

it('handles a race with an empty ranking, points beyond 32 bits and the end of the race', async () => {
  const { m_rankList, m_txtScore, m_txtNext } = await open();
  const [third, fourth] = [3, 4].map((rank) => ({ rank, reward: [] }));
  const info = { endTime: 1e13, bg: 'hunt', sorce: 120, advance: [third, third, third, fourth] };
  hear(info);
  const { m_txtName, m_txtValue, m_txtRank, m_medal } = m_rankList.itemAt(3)!;
  expect([m_txtName.text, m_txtValue.text, m_txtRank.text, m_medal.visible]).toEqual([
    '虚位以待',
    '',
    '4',
    false,
  ]);
  expect([m_txtScore.text, m_txtNext.text]).toEqual(['我的积分:120', '敬请期待']);
  hear({ ...info, sorce2: 5_000_000_000 });
  expect(m_txtScore.text).toBe('我的积分:5000000000');
  hear({});
  expect(isShown(LUN_XUN)).toBe(false);
});
