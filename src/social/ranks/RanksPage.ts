import type { GameEvent } from '#engine/EventDispatcher';
import type { Live } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import { singleton } from '#framework/core/singleton';
import type { RankDTO } from '#framework/net/messages.generated';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { formatCNNumber } from '#framework/values/numberTexts';
import { RankDB } from '#tables/arena/RankDB';
import { CampDB } from '#tables/camp/CampDB';
import { getResUrl } from '#tables/getResUrl';
import { getRoleHeadUrl } from '#tables/role/getRoleHeadUrl';
import type { Page } from '#ui/tabbedScreen';
import { Leaders } from './Leaders';
import { RankModel } from './RankModel';

const ROWS = 10;
const NONE = -1;
/**
 * Milliseconds between opening the tab and requesting a ranking. Other screens first open the tab and then choose a
 * ranking, so an immediate request would be for the wrong one.
 */
const REQUEST_DELAY_MS = 500;
const medals = ['first', 'second', 'third'] as const;
const medalColors = [0xe94a2b, 0xb22cd0, 0x2672d0];
const PLAIN = 0x303444;

/** Tab that shows one ranking at a time: its leaders, the first ten players and the hero's own place. */
export class RanksPage implements Page {
  private readonly leaders: Leaders;
  private entries: readonly RankDTO[] = [];

  constructor(private readonly skin: Live<'rank', 'Rank'>) {
    const { m_tab, m_rank, m_roleCon, m_second, m_third } = skin;
    this.leaders = new Leaders(m_roleCon.display, [m_second.display, m_third.display]);
    m_tab.itemRenderer = (index, tab) => {
      tab.title = this.lists[index]!.name;
    };
    m_tab.count = this.lists.length;
    m_tab.onItemTap((index) => this.open(index));
    m_rank.itemRenderer = (index, row) => this.render(index, row);
  }

  private get lists() {
    return singleton(RankDB).getTabs();
  }

  private get list() {
    return this.lists[this.skin.m_tab.selectedIndex]!;
  }

  /** Shows the first ranking, or after a reconnect the one that was open. */
  show(): void {
    this.open(Math.max(0, this.skin.m_tab.selectedIndex));
  }

  hide(): void {
    Global.clearCallLater(this.ask, this);
    this.leaders.clear();
    this.skin.m_rank.count = 0;
    this.skin.m_tab.selectedIndex = NONE;
  }

  openSoon(tab: number): void {
    this.turnTo(tab);
    Global.callLater(this.ask, REQUEST_DELAY_MS, this);
  }

  private open(tab: number): void {
    this.turnTo(tab);
    this.ask();
  }

  /** Opens a ranking. Its last known entries are shown until the reply arrives. */
  private turnTo(tab: number): void {
    const { m_tab } = this.skin;
    m_tab.selectedIndex = tab;
    m_tab.scrollTo(tab);
    this.refresh();
  }

  private ask(): void {
    singleton(RankModel).requestSigleRank(this.list.id);
  }

  @d_interest(Events.RANK_LIST_RECEIVED)
  protected received({ data: type }: GameEvent<number>): void {
    if (type === this.list.id) this.refresh();
  }

  private refresh(): void {
    const { m_rank, m_txt_myrank, m_txt_myvalue } = this.skin;
    const { id, myRank } = this.list;
    const model = singleton(RankModel);
    const own = model.getSelfRankInfo(id);
    this.entries = model.getRankInfo(id);
    this.leaders.show(this.entries);
    m_rank.count = model.ranks.has(id) ? ROWS : 0;
    if (m_rank.count > 0) m_rank.scrollTo(0);
    m_txt_myrank.text = `我的排行:${own?.rank || '1000+'}`;
    m_txt_myvalue.text = `${myRank}:${own?.rank ? formatCNNumber(own.val) : '无'}`;
  }

  private render(index: number, row: Live<'rank', 'RankItem'>): void {
    const entry = this.entries[index];
    row.m_m0.visible = index > 0;
    row.m_m1.visible = index === 0;
    row.m_medal.m_place.page = medals[index] ?? 'other';
    row.m_medal.m_txtPlace.text = index + 1;
    row.m_txt_rank.text = `第${index + 1}名`;
    row.m_txt_rank.color = medalColors[index] ?? PLAIN;
    row.m_c1.page = entry ? 'entry' : 'empty';
    if (!entry) return;
    row.m_head.url = getResUrl(
      getRoleHeadUrl(entry.level, entry.sex, entry.name, entry.clothesIllusion),
    );
    const camp = singleton(CampDB).getCamp(entry.tribeId);
    row.m_txt_name.text = `${camp ? `[${camp.name}]` : ''}${entry.name}`;
    row.m_txt_zdl.text = CodeUtil.getMsg(this.list.icon, formatCNNumber(entry.val));
    row.m_txt_level.text = `${entry.level}级`;
    row.m_txt_vip.text = entry.vipLevel ?? 0;
  }
}
