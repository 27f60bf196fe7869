import type { Live } from '#engine/ui/ui';
import type { JinjieDetailInfoDTO } from '#framework/net/messages.generated';
import { UBB } from '#framework/text/UBB';
import { formatCNNumber } from '#framework/values/numberTexts';
import { showRewards } from '../frame/rewards';

const GREEN = 0x05d814;
const medals = ['first', 'second', 'third'] as const;

export const harmOf = ({ val2, val }: JinjieDetailInfoDTO): string =>
  formatCNNumber(val2 || val || 0);

/**
 * Shows a row of the damage ranking with its rewards. A row is for one place, or for a range of places with the player
 * who holds the last one.
 */
export function showHarm(row: Live<'vqfestival', 'HarmItem'>, entry: JinjieDetailInfoDTO): void {
  const [from = 0, to] = entry.rank ?? [];
  const medal = to ? undefined : medals[from - 1];
  row.m_medal.visible = medal !== undefined;
  if (medal) row.m_medal.m_place.page = medal;
  row.m_medal.m_txtPlace.text = String(from);
  row.m_txtRank.text = medal ? '' : [from, to].filter(Boolean).join('-');
  row.m_txtName.text = to ? `第${to}名玩家` : entry.roleName || '虚位以待';
  row.m_txtHarm.text = `累伤值:${UBB.color(harmOf(entry), GREEN)}`;
  showRewards(row.m_rewardList, entry.reward);
}
