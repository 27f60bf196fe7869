import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { TaskProxy } from '../tasks/TaskProxy';

/** Ranking of the players by the stages that they have cleared. */
export class CustomsRankMediator extends screen('customs', 'CustomsRank', {
  hasMaskShape: true,
  hideByClieckOutSelf: true,
}) {
  override afterAllReady(): void {
    this.skin.m_list.itemRenderer = (index, row) => {
      const { rank, name, val } = singleton(TaskProxy).ranklist[index]!;
      row.m_txtRank.text = `第${rank}名`;
      row.m_txtName.text = name ?? '';
      row.m_txtLevel.text = String(val);
    };
  }

  override awake(): void {
    this.refresh();
  }

  @d_interest(Events.STAGE_RANKS_UPDATED)
  protected refresh(): void {
    const { ranklist, myrank, mylevel } = singleton(TaskProxy);
    const { m_list, m_txt_rank, m_txt_level } = this.skin;
    m_list.count = ranklist.length;
    m_txt_rank.text = `我的排名:${myrank || '暂未上榜'}`;
    m_txt_level.text = `通关:${mylevel}`;
  }
}
