import type { Live } from '#engine/ui/ui';
import type { EntryDTO7, GiftDTO } from '#framework/net/messages.generated';
import { getResUrl } from '#tables/getResUrl';
import { GiftPage } from './GiftPage';
import type { RaceModel } from './RaceModel';
import { RankPage } from './RankPage';
import { TargetPage } from './TargetPage';

export type RaceSkin = Live<'uprank', 'UpRank'>;

/** Interface of the screens that contain `RaceTabs`. */
export interface RaceHost {
  readonly model: RaceModel;
  /** Whether players can still claim rewards and buy gifts. False for the race of a past day. */
  readonly isCanDo: boolean;
  /** Requests the contents of a tab. */
  requestTab(tab: string): void;
  claim(target: number): void;
  buy(gift: string): void;
  /** Returns whether a gift of the sale can be bought, which causes a red dot. */
  canBuy(gift: GiftDTO): boolean;
  hasReward(): boolean;
}

const pages = { 1: 'ranks', 2: 'targets', 3: 'gifts' } as const;
type PageKey = keyof typeof pages;

/** Tabs of a race: ranking, targets and sale. The server sends their names. */
export class RaceTabs {
  private readonly ranks: RankPage;
  private readonly targets: TargetPage;
  private readonly gifts: GiftPage;

  constructor(
    private readonly skin: RaceSkin,
    private readonly host: RaceHost,
  ) {
    this.ranks = new RankPage(skin, host.model);
    this.targets = new TargetPage(skin, host);
    this.gifts = new GiftPage(skin, host);
    const { m_tabList } = skin;
    m_tabList.itemRenderer = (index, tab) => {
      const { key, value3 = '' } = host.model.tabs[index]!;
      tab.title = value3;
      tab.isShowRedPoint(host.isCanDo && this.isDue(key));
    };
    m_tabList.onItemTap((index) => this.select(index));
  }

  private isDue(key = ''): boolean {
    const { host } = this;
    if (key === '2') return host.hasReward();
    return key === '3' && host.model.gift.some((gift) => host.canBuy(gift));
  }

  /** The selected tab. */
  get tab(): EntryDTO7 | undefined {
    return this.host.model.tabs[Math.max(0, this.skin.m_tabList.selectedIndex)];
  }

  select(index: number): void {
    const { skin, host } = this;
    skin.m_tabList.count = host.model.tabs.length;
    skin.m_tabList.selectedIndex = index;
    const { key = '' } = this.tab ?? {};
    skin.m_c1.page = pages[Number(key) as PageKey] ?? pages[1];
    host.requestTab(key);
    this.showOwn();
  }

  showTitle(picture = ''): void {
    if (picture) this.skin.m_titlePicture.url = getResUrl(`p/brevload/${picture}.png`);
  }

  // ---- updates from the server

  showRanks(): void {
    this.ranks.show();
    this.update();
  }

  showTargets(): void {
    this.targets.show();
    this.update();
  }

  showGifts(): void {
    this.gifts.show();
    this.update();
  }

  private update(): void {
    this.skin.m_tabList.refresh();
    this.showOwn();
  }

  private showOwn(): void {
    const { skin, ranks, targets, host } = this;
    const { rank } = host.model;
    skin.m_txtRank.text = `我的排行:${rank || '未上榜'}`;
    skin.m_txtValue.text = ranks.ownValue;
    skin.m_txtCondition.text = skin.m_c1.page === pages[2] ? targets.progress : ranks.condition;
  }
}
