import type { JinjieDetailInfoDTO } from '#framework/net/messages.generated';
import { UBB } from '#framework/text/UBB';
import { substitute } from '#framework/values/texts';
import { showRewards } from '../frame/rewards';
import type { RaceModel } from './RaceModel';
import type { RaceSkin } from './RaceTabs';

const GREEN = 0x2a9131;
const medals = ['first', 'second', 'third'] as const;

/** Page with the ranking of a race and its rewards. */
export class RankPage {
  constructor(
    private readonly skin: RaceSkin,
    private readonly model: RaceModel,
  ) {
    skin.m_rankList.itemRenderer = (index, row) => {
      const { rank = [], roleName, viplevel = 0, reward, ...entry } = model.jingjiDetail[index]!;
      const [from = index + 1, to] = rank;
      const medal = to ? undefined : medals[from - 1];
      row.m_medal.visible = medal !== undefined;
      if (medal) row.m_medal.m_place.page = medal;
      row.m_medal.m_txtPlace.text = String(from);
      row.m_txtRank.text = medal ? '' : [from, to].filter(Boolean).join('-');
      row.m_txtName.text = to ? `第${to}名玩家` : roleName || '虚位以待';
      row.m_vip.visible = !to && Boolean(roleName) && viplevel > 0;
      row.m_txtVip.text = String(viplevel);
      row.m_txtValue.text = this.describe(entry);
      showRewards(row.m_rewardList, reward);
    };
  }

  /** Returns the value that a player has reached as text, such as "坐骑等级:58". Empty if nobody holds the place. */
  private describe({ val = 0, val2 = 0 }: JinjieDetailInfoDTO): string {
    const value = val2 || val;
    if (value === 0) return '';
    const { script, writeValue } = this.model;
    return substitute(script, `:${UBB.color(writeValue(value), GREEN)}`);
  }

  show(): void {
    this.skin.m_rankList.count = this.model.jingjiDetail.length;
  }

  get ownValue(): string {
    const { script, myValue } = this.model;
    return script && `我的${substitute(script, `:${myValue}`)}`;
  }

  get condition(): string {
    const { script, conditions } = this.model;
    return script && `上榜条件:${substitute(script, conditions)}`;
  }
}
