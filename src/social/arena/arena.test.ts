import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Core } from '#framework/core/Core';
import { toggle } from '#framework/core/Facade';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import * as tips from '#framework/tips/SystemTips';
import { ArenaDB } from '#tables/arena/ArenaDB';
import { priceOfChallenge } from '#tables/arena/priceOfChallenge';
import * as dialogue from '#ui/alert/confirm';
import type { HeroVO } from '#world/HeroVO';
import { push, sent, tap } from '../../../test/screenBed';
import { openScreen, register, registerScreen } from '../../../test/screens';
import { fillTables } from '../../../test/tables';
import { ArenaProxy } from './ArenaProxy';
import type { ArenaRewardMediator } from './ArenaRewardMediator';
import { buyChallenge } from './buyChallenge';
import { arena as feature } from './feature';

await register(feature);
registerScreen(ScreenId.ALERT);

beforeEach(() => {
  fillTables((rows) => {
    rows.add('Arena', {
      id: 1,
      buymoney: [
        [1, 20],
        [3, 50],
        [6, 100],
      ],
    });
    rows.add('VIP', { id: 0, arenaMaxCount: 10, arenBuyCount: 2 });
    for (const [index, arenaRank] of [500, 100].entries()) {
      rows.add('ArenaAchievementReward', { id: index + 1, arenaRank });
    }
  });
  Core.hero = { level: 1, vipLevel: 0 } as HeroVO;
});
afterEach(() => toggle(ScreenId.ARENA_REWARD, -1));

const tell = (more: object = {}) =>
  push(1751, {
    selfRank: 320,
    buyCount: 0,
    challengeCount: 3,
    recoveryTime: 0,
    replyCount: 0,
    highestInHistory: 300,
    ...more,
  });

it.each([
  [0, 20],
  [1, 20],
  [2, 50],
  [4, 50],
  [5, 100],
  [9, 100],
])('after %d bought arena challenges, the next one costs %d', (bought, price) => {
  expect(priceOfChallenge(singleton(ArenaDB).arenaCfg!, bought)).toBe(price);
});

it('does not sell another arena challenge after the daily limit if no higher VIP level allows more', () => {
  const tip = vi.spyOn(tips, 'showClientTips').mockImplementation(() => {});
  const question = vi.spyOn(dialogue, 'confirm').mockImplementation(() => {});
  tell();
  buyChallenge();
  expect(question).toHaveBeenCalledOnce();
  tell({ buyCount: 2 });
  buyChallenge();
  expect(question).toHaveBeenCalledOnce();
  expect(tip).toHaveBeenCalledWith(8004);
});

it("lets the player claim the reward for the hero's best arena rank so far only once", async () => {
  tell();
  expect(singleton(ArenaProxy).getPvpRewardSteak()).toBe(true);
  const { skin } = await openScreen<ArenaRewardMediator>(ScreenId.ARENA_REWARD);
  const [reached, missed] = [0, 1].map((index) => skin.m_rewardList2.itemAt(index)!);
  expect([reached!.m_btnLingqu.enabled, missed!.m_btnLingqu.enabled]).toEqual([true, false]);
  tap(reached!.m_btnLingqu);
  expect(sent).toContainEqual([1759, { rewardID: 1 }]);
  push(1759, { code: { ok: true }, rewardID: 1 });
  expect(skin.m_rewardList2.itemAt(0)!.m_yilingqu.visible).toBe(true);
  expect(singleton(ArenaProxy).getPvpRewardSteak()).toBe(false);
});
