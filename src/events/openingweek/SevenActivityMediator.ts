import type { UIComponent } from '#engine/ui/UIComponent';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { JinjieSimpleInfoDTO } from '#framework/net/messages.generated';
import { DateUtils } from '#framework/time/DateUtils';
import { NumberToChinese } from '#framework/values/numberTexts';
import { getResUrl } from '#tables/getResUrl';
import { GoodsConfigParse } from '#tables/items/GoodsConfigParse';
import { updateItemSlot } from '#ui/items/itemSlots';
import { AniRender } from '#world/render/AniRender';
import { EventClock } from '../frame/EventClock';
import { type RaceHost, RaceTabs } from './RaceTabs';
import { SevenActivityModel } from './SevenActivityModel';
import type { SevenActivityService } from './SevenActivityService';

const DAY_MS = 86_400_000;
const GREEN = 0x2a9131;
const RED = 0xbd1f1f;
const times = {
  ahead: { text: '活动未开始', colour: GREEN },
  running: { text: '活动进行中', colour: GREEN },
  over: { text: '活动已结束', colour: RED },
} as const;
const LIST = 'races';
/** Centre of a race's poster, where its light effect is placed. */
const MIDDLE = { x: 312, y: 74 };
/** First day of the week on which the list has to scroll to show today's race. */
const LATE_DAY = 3;

const today = (): number => Core.serverInfoVO!.getKaifuDay();

function timeOf({ startDay = 0, finishDay = 0 }: JinjieSimpleInfoDTO): keyof typeof times {
  if (today() < startDay) return 'ahead';
  return today() > finishDay ? 'over' : 'running';
}

/** Screen of the opening week with the races, each with its ranking, targets and sale. */
export class SevenActivityMediator
  extends screen('sevenactivity', 'SevenActivity')
  implements RaceHost
{
  @d_dependProxy(ServiceId.SEVEN_ACTIVITY) service!: SevenActivityService;
  private tabs!: RaceTabs;
  private clock!: EventClock;
  /** Ids of the light effects around the posters of races. */
  private readonly lights = new WeakMap<UIComponent, number>();

  override afterAllReady(): void {
    const { m_raceList, m_txtTime } = this.skin;
    this.tabs = new RaceTabs(this.skin, this);
    this.clock = new EventClock(
      m_txtTime,
      () => (this.isCanDo ? this.tabs.tab?.value2 : undefined),
      (left) => {
        if (left < 0) this.close();
      },
    );
    m_raceList.itemRenderer = (index, row) => {
      const race = this.model.jingji[index]!;
      const time = timeOf(race);
      const [first] = race.reward ?? [];
      row.m_time.page = time;
      row.m_txtDay.text = `第${NumberToChinese(race.day)}天`;
      row.m_txtFirst.text = race.roleName ? `排名第一:${race.roleName}` : '排名第一玩家:无';
      row.m_txtState.text = times[time].text;
      row.m_txtState.color = times[time].colour;
      row.m_txtEnd.text = time === 'running' ? endOf(race) : '';
      row.m_picture.url = getResUrl(`p/brevload/${race.label}.png`);
      this.light(row, time === 'running');
      row.m_badgeIcon.visible = time === 'running' && this.model.updateSteak();
      updateItemSlot(
        singleton(GoodsConfigParse).getItemVOByArr([first?.key ?? '', first?.value ?? 0]),
        row.m_item,
      );
    };
    m_raceList.onItemTap((index) => this.clickJinjie(this.model.jingji[index]!));
  }

  /** Shows the list of races. The screen closes when the opening week is over. */
  override awake(): void {
    this.clock.start();
    this.showRaces();
  }

  override sleep(): void {
    this.clock.stop();
  }

  override stepBack(): boolean {
    if (!this.isDetail) return false;
    this.showRaces();
    return true;
  }

  /** Starts or stops the light effect around a race's poster. The list reuses its rows for other races. */
  private light(row: UIComponent, isRunning: boolean): void {
    const guid = this.lights.get(row) ?? 0;
    if (!isRunning) AniRender.recycleByGuid(guid);
    else if (!AniRender.getRunningAni(guid)) {
      const place = { parent: row.display, ...MIDDLE };
      const light = AniRender.getAni('brevload_2', { ...place, play: true, loop: -1 });
      this.lights.set(row, light?.guid ?? 0);
    }
  }

  private showRaces(): void {
    this.skin.m_c1.page = LIST;
    this.skin.m_tabList.selectedIndex = 0;
    this.clock.tick();
    if (this.model.jingji.length > 0) this.updateJinjie();
    this.service.jinjieSimpleInfo_C2S();
  }

  private clickJinjie(race: JinjieSimpleInfoDTO): void {
    if (timeOf(race) === 'ahead') return;
    this.model.curJingji = race;
    this.tabs.select(0);
    this.clock.tick();
  }

  private get isDetail(): boolean {
    return this.skin.m_c1.page !== LIST;
  }

  // ---- called by the tabs of a race

  get model(): SevenActivityModel {
    return singleton(SevenActivityModel);
  }

  get isCanDo(): boolean {
    return !this.isDetail || this.model.curJingji?.day === today();
  }

  requestTab(tab: string): void {
    const { type = 0, day = 0 } = this.model.curJingji ?? {};
    if (tab === '1') this.service.jinjieDetailInfo_C2S({ type });
    else if (tab === '2') this.service.mubiaoSimpleInfo_C2S();
    else if (tab === '3') this.service.mubiaoBag_C2S({ day });
  }

  claim(id: number): void {
    this.service.mubiaoGetAward_C2S({ id });
  }

  buy(id: string): void {
    this.service.mubiaoBuyBag_C2S({ id });
  }

  canBuy(): boolean {
    return this.model.updateGiftSteak();
  }

  hasReward(): boolean {
    return this.model.updateMubiaoSteak();
  }

  // ---- updates from the server

  @d_interest(Events.SEVEN_ACTIVITY_RACES_LOADED)
  protected updateJinjie(): void {
    const { jingji } = this.model;
    const { m_raceList } = this.skin;
    if (today() > jingji.length) {
      this.close();
      return;
    }
    m_raceList.count = jingji.length;
    if (this.isDetail) return;
    this.tabs.showTitle(jingji[today() - 1]!.bg);
    if (today() >= LATE_DAY) m_raceList.scrollTo(jingji.length - 1);
  }

  @d_interest(Events.SEVEN_ACTIVITY_RACE_DETAIL_LOADED)
  protected updateAll(): void {
    this.tabs.showRanks();
    this.tabs.showTitle(this.model.curJingji?.bg);
  }

  @d_interest(Events.SEVEN_ACTIVITY_TARGET_SUMMARY_LOADED)
  protected updateMubiao(): void {
    const { mubiao, curJingji } = this.model;
    const group = mubiao[(curJingji?.day ?? 0) - 1];
    if (today() > mubiao.length) this.close();
    if (!group) return;
    this.service.mubiaoDetailInfo_C2S({ type: group.type });
    this.tabs.showTitle(group.bg);
  }

  @d_interest(Events.SEVEN_ACTIVITY_TARGETS_CHANGED)
  protected updateMubiaoData(): void {
    const { curMubiao, curJingji } = this.model;
    if (curMubiao && curMubiao.day === curJingji?.day) this.tabs.showTargets();
    this.skin.m_raceList.refresh();
  }

  /** Updates the gifts of the selected day. If those of another day have arrived, requests the right ones. */
  @d_interest(Events.SEVEN_ACTIVITY_GIFT_CHANGED)
  protected updateGift(): void {
    const { curGiftDay, curJingji, gift } = this.model;
    if (this.skin.m_c1.page !== 'gifts') return;
    if (curGiftDay === curJingji?.day) {
      this.tabs.showGifts();
      this.tabs.showTitle(gift[0]?.bg);
    } else this.requestTab('3');
  }
}

function endOf({ finishDay = 0 }: JinjieSimpleInfoDTO): string {
  const end = DateUtils.getDayStart(Core.serverInfoVO!.kaifuTime) + finishDay * DAY_MS - 1;
  return `${DateUtils.getFormatTime(end, 'yyyy-MM-dd HH:mm:ss')}结束`;
}
