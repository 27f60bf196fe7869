import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { getProxySync } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { showClientTips } from '#framework/tips/SystemTips';
import type { LevelBagCfg } from '#tables/event/LevelBagCfg';
import { WelfareDB } from '#tables/event/WelfareDB';
import { WelfareState } from '#tables/event/WelfareState';
import { acceptTap } from '#ui/acceptTap';
import { Badge } from '#ui/badges/badges';
import { showPreview } from '#ui/instance/showPreview';
import type { Page } from '#ui/tabbedScreen';

const isReached = ({ level }: LevelBagCfg): boolean => Core.hero!.level >= level;

/** Page with a gift for every few levels. */
export class LevelPage implements Page {
  readonly badges = [Badge.WELFARE_LEVEL_REWARD];
  private bags: readonly LevelBagCfg[] = [];

  constructor(private readonly skin: Live<'welfare', 'Welfare'>) {
    const { m_levelList } = skin;
    m_levelList.itemRenderer = (index, row) => {
      const bag = this.bags[index]!;
      row.m_state.page = bag.state === WelfareState.CLAIMED ? 'done' : 'ready';
      row.m_txtName.text = `等级达到${bag.level}级`;
      row.m_btnGet.isShowRedPoint(bag.state !== WelfareState.CLAIMED && isReached(bag));
      row.m_btnGet.grayed = !isReached(bag);
      showPreview(row.m_list, bag.reward);
    };
    m_levelList.onPartTap('m_btnGet', (index) => this.claim(this.bags[index]!));
  }

  @d_interest(Events.LEVEL_BAGS_CHANGED)
  @d_interest(Events.HERO_LEVEL_CHANGED)
  show(): void {
    this.bags = [...singleton(WelfareDB).getLevelList()];
    this.skin.m_levelList.count = this.bags.length;
  }

  private claim(bag: LevelBagCfg): void {
    if (bag.state === WelfareState.CLAIMED || !acceptTap()) return;
    if (isReached(bag)) getProxySync(ServiceId.WELFARE)?.levelBagReward_C2S({ rewardId: bag.id });
    else showClientTips('等级不足，无法领取');
  }
}
