import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { getRealName } from '#framework/text/getRealName';
import { formatCNNumber } from '#framework/values/numberTexts';
import { CampDB } from '#tables/camp/CampDB';
import { CampDungeonModel } from './CampDungeonModel';

const MEDALS = 3;

/** Popup with the damage of each member to a boss of the camp's dungeon. */
export class CampFubenRankMediator extends screen('campfubenrank', 'CampFubenRank', {
  hasMaskShape: true,
}) {
  override awake(): void {
    const { m_list, m_txtEmpty, m_txtMyRank } = this.skin;
    const { selectBoss, myBossRank } = singleton(CampDungeonModel);
    const ranks = singleton(CampDB).getDungeons(selectBoss)?.ranks ?? [];
    m_list.itemRenderer = (index, row) => {
      const { rank = 0, name = '', val = 0 } = ranks[index]!;
      const isMedal = rank <= MEDALS;
      row.m_rankIcon.url = isMedal ? `ui://campfubenrank/kuafupvprank${rank}` : '';
      row.m_txtRank.text = isMedal ? '' : String(rank);
      row.m_txtName.text = getRealName(name);
      row.m_txtDamage.text = formatCNNumber(val);
    };
    m_list.count = ranks.length;
    m_txtEmpty.visible = ranks.length === 0;
    m_txtMyRank.text = `我的排名:${myBossRank || '未上榜'}`;
  }
}
