import type { UITextField } from '#engine/ui/UITextField';
import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import { formatCNNumber } from '#framework/values/numberTexts';
import type { Page } from '#ui/tabbedScreen';
import { RankModel } from './RankModel';

const HIGHER = 0x47ea15;
const PLAIN = 0xdbe7f2;
const GAP = 10;

/** Tab that compares the hero with another player: level, equipment, mount and so on. */
export class ComparePage implements Page {
  constructor(private readonly skin: Live<'rank', 'Rank'>) {
    skin.m_compareList.itemRenderer = (index, row) => this.render(index, row);
  }

  show(): void {
    this.refresh();
    singleton(RankModel).compareInfo();
  }

  @d_interest(Events.RANK_CONTRAST_RECEIVED)
  protected refresh(): void {
    this.skin.m_compareList.count = singleton(RankModel).comOtherRanks.length;
  }

  private render(index: number, row: Live<'rank', 'RankCompareItem'>): void {
    const { comSelfRanks, comOtherRanks } = singleton(RankModel);
    const { key, value = 0, value2 = '' } = comSelfRanks[index] ?? {};
    const other = comOtherRanks[index]!;
    const lead = value - (other.value ?? 0);
    const { m_txt_selfVal, m_txt_otherVal, m_up } = row;
    row.m_icon.url = `ui://rank/${key}`;
    row.m_txt_selfName.text = value2;
    row.m_txt_otherName.text = other.value2 ?? '';
    m_txt_selfVal.text = formatCNNumber(value);
    m_txt_otherVal.text = formatCNNumber(other.value ?? 0);
    m_txt_selfVal.color = lead > 0 ? HIGHER : PLAIN;
    m_txt_otherVal.color = lead < 0 ? HIGHER : PLAIN;
    m_up.visible = lead !== 0;
    m_up.x = endOf(lead > 0 ? m_txt_selfVal : m_txt_otherVal) + GAP;
  }
}

/** Returns the horizontal position at which a centred text ends. */
const endOf = ({ x, width, textWidth }: UITextField): number => x + (width + textWidth) / 2;
