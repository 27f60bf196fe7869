import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import type { ScreenId } from '#framework/core/ScreenId';
import { AsyncPanel } from '#framework/modules/AsyncPanel';
import type { ItemVO } from '#tables/items/ItemVO';
import { AniRender } from '#world/render/AniRender';
import { RareCardMediator } from './RareCardMediator';
import { showGod } from './showGod';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.TIANJIGE_SUPER_REWARD]: TianjigeSuperRewardMediator;
  }
}

export class TianjigeSuperRewardMediator extends RareCardMediator<
  Live<'tianjigesuperreward', 'TianjigeSuperReward'>
> {
  protected readonly closed = Events.TIANJIGE_SUPER_REWARD_CLOSED;
  private light = 0;

  override init(): void {
    const settings = { hasMaskShape: true };
    this.view = new AsyncPanel('tianjigesuperreward', 'TianjigeSuperReward', settings);
  }

  protected showCard(item: ItemVO): void {
    const { m_card, m_txtName } = this.skin;
    showGod(item, m_card, 'tianjigesuperreward');
    m_txtName.text = item.getName();
    AniRender.recycleByGuid(this.light);
    const middle = { x: m_card.width / 2, y: m_card.height / 2 };
    const place = { parent: m_card.display, childIdx: 0, ...middle };
    this.light = AniRender.getAni('godbook', { ...place, play: true, loop: -1 })?.guid ?? 0;
  }
}
