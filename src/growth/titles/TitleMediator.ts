import type { GameEvent } from '#engine/EventDispatcher';
import type { LiveOf } from '#engine/ui/layout';
import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { UBB } from '#framework/text/UBB';
import { DateUtils } from '#framework/time/DateUtils';
import { formatCountDownTime } from '#framework/time/formatCountDownTime';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { showClientTips } from '#framework/tips/SystemTips';
import { formatCNNumber } from '#framework/values/numberTexts';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { attributesIn } from '#tables/role/attributesIn';
import type { Property } from '#tables/role/Property';
import { RoleDB } from '#tables/role/RoleDB';
import type { TitleCfg } from '#tables/role/TitleCfg';
import { TitleDB } from '#tables/role/TitleDB';
import { acceptTap } from '#ui/acceptTap';
import { BagProxy } from '#ui/bag/BagProxy';
import { tabbedScreen } from '#ui/tabbedScreen';
import { PartEffects } from '#world/render/PartEffects';
import { canPay, canRaise, isMade, TitleModel, TitleState } from './TitleModel';
import type { TitleService } from './TitleService';
import type { TitleItem } from './title.layout';

type Card = LiveOf<typeof TitleItem>;

const WITHOUT_WEARING = 3510;
const CALM_MS = 1200;
const EFFECT_PLACE = { x: 150, y: 70 };
const Height = { CLOSED: 149, OPEN: 319 } as const;
const Colour = {
  OPEN: 0xf51d18,
  ENOUGH: 0x128902,
  TOO_FEW: 0xee4e41,
  VALUE: 0x2b3c6d,
} as const;
/** States of titles in the order of the list: claimable titles first, then those that the hero owns. */
const order = [TitleState.CLAIMABLE, TitleState.OWNED, TitleState.OPEN, TitleState.UNTESTED];

/** Screen of all titles, with their conditions and the attributes that they add. */
export class TitleMediator extends tabbedScreen('title', 'Title') {
  @d_dependProxy(ServiceId.TITLE) service!: TitleService;
  /** Titles of the open tab, in the order of their cards. */
  private titles: TitleCfg[] = [];
  /** Titles whose cards are unfolded. */
  private readonly opened = new Set<TitleCfg>();
  /** Whether a tap can put on a title. Prevents quick taps that claim titles from also taking off the worn one. */
  private mayWear = true;
  /** Effects of the titles, as they appear above heroes. */
  private readonly effects = new PartEffects();

  private get sort(): number {
    return this.skin.m_c1.index + 1;
  }

  override afterAllReady(): void {
    const { m_txt_code, m_list, m_c1, m_tab_0, m_tab_1, m_tab_2, m_tab_3 } = this.skin;
    m_txt_code.text = CodeUtil.getMsg(WITHOUT_WEARING);
    const tabs = [m_tab_0, m_tab_1, m_tab_2, m_tab_3];
    m_list.itemRenderer = (index, card) => this.showCard(this.titles[index]!, card);
    const tapped = (act: (title: TitleCfg) => void) => (index: number) => act(this.titles[index]!);
    m_list.onPartTap('m_btn_down', tapped(this.turnCard));
    m_list.onPartTap('m_btn_up', tapped(this.turnCard));
    m_list.onPartTap('m_btn_jihuo', tapped(this.claim));
    m_list.onPartTap('m_btn_btn', tapped(this.wear));
    m_list.onPartTap(
      'm_btn_levelup',
      tapped(({ id }) => this.service.titleUpgrade_C2S({ titleId: id })),
    );
    const pages = tabs.map(() => ({
      show: () => this.rebuild(),
      hide: () => this.foldCards(),
    }));
    this.setPages(m_c1, tabs, pages);
  }

  override awake(): void {
    this.skin.m_bg.url = getResUrl('p/role/bg.jpg');
    super.awake();
    singleton(TitleModel).askForPlaces();
  }

  override sleep(): void {
    super.sleep();
    Global.clearCallLater(this.letWear, this);
    this.letWear(true);
  }

  // ---- tabs

  private foldCards(): void {
    this.opened.clear();
    // Scrolls to the top, because cards above the visible ones would not be drawn.
    this.skin.m_list.scrollTo(0);
    this.effects.stop();
  }

  @d_interest(Events.TITLE_CONDITION_MET)
  @d_interest(Events.TITLE_ACTIVATED)
  protected rebuild(): void {
    this.titles = [...(singleton(TitleDB).typeDic[this.sort] ?? [])].sort(
      (one, other) => rankOf(one) - rankOf(other) || one.id - other.id,
    );
    this.skin.m_list.count = this.titles.length;
    this.showSum();
  }

  @d_interest(Events.TITLES_LOADED)
  @d_interest(Events.RANK_LIST_RECEIVED)
  @d_interest(Events.TITLE_UPGRADED)
  @d_interest(Events.TITLE_EQUIPPED)
  protected refresh(): void {
    this.skin.m_list.refresh();
    this.showSum();
  }

  private showSum(): void {
    const sum: Property = {};
    for (const title of singleton(TitleModel).rows) {
      if (title.state === TitleState.OWNED) {
        singleton(RoleDB).addProperties(sum, title.getProperty());
      }
    }
    this.skin.m_zdl.m_txtZdl.text = powerText(sum);
    this.showDots();
  }

  private showDots(): void {
    this._btnArr.forEach((tab, index) => {
      tab.isShowRedPoint(singleton(TitleModel).updateTypeSteak(index + 1), true, 0, 0);
    });
  }

  /** Updates only prices and red dots, because this event arrives every second during a fight. */
  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(_event?: GameEvent): void {
    this.forEachCard(showPrices);
    this.showDots();
  }

  override eachSecond(): void {
    this.forEachCard(showTime);
  }

  private forEachCard(show: (title: TitleCfg, card: Card) => void): void {
    this.titles.forEach((title, index) => {
      const card = this.skin.m_list.itemAt(index);
      if (card) show(title, card);
    });
  }

  // ---- cards

  private showCard(title: TitleCfg, card: Card): void {
    const { state } = title;
    const isOwned = state === TitleState.OWNED;
    const isWorn = isOwned && Core.hero!.titleid === title.id;
    const isOpen = this.opened.has(title);
    card.m_state.page = isOwned ? 'owned' : state === TitleState.CLAIMABLE ? 'ready' : 'open';
    card.height = isOpen ? Height.OPEN : Height.CLOSED;
    card.m_btn_down.visible = !isOpen;
    card.m_btn_up.visible = card.m_downInfo.visible = isOpen;
    card.m_btn_levelup.visible = isOpen && isOwned && isMade(title);
    card.m_cur.visible = isWorn;
    card.m_txt_condition.text = conditionOf(title);
    const waits = !isOwned && state !== TitleState.CLAIMABLE && title.timeLimit === 1;
    card.m_txt_jihuoTip.visible = waits;
    card.m_btn_jihuo.visible = !isOwned && !waits;
    card.m_btn_jihuo.grayed = state !== TitleState.CLAIMABLE;
    card.m_btn_jihuo.isShowRedPoint(state === TitleState.CLAIMABLE);
    card.m_btn_btn.visible = isOwned;
    card.m_btn_btn.enabled = this.mayWear;
    card.m_btn_btn.title = isWorn ? '卸下' : '穿戴';
    showDetail(title, card);
    showTime(title, card);
    showPrices(title, card);
    // Shows no effect if the screen has closed in the meantime, because nothing would stop the effect.
    if (this.page) this.effects.show(card.m_effect, title.effect, EFFECT_PLACE);
  }

  private readonly turnCard = (title: TitleCfg): void => {
    if (!this.opened.delete(title)) this.opened.add(title);
    this.skin.m_list.refresh();
  };

  private readonly wear = ({ id }: TitleCfg): void => {
    if (acceptTap()) this.service.titleEquip_C2S({ titleId: id });
  };

  private letWear(may: boolean): void {
    this.mayWear = may;
    this.forEachCard((_, { m_btn_btn }) => {
      m_btn_btn.enabled = may;
    });
  }

  private readonly claim = ({ id, state }: TitleCfg): void => {
    if (!acceptTap()) return;
    if (state === TitleState.CLAIMABLE) {
      this.letWear(false);
      Global.callLater(this.letWear, CALM_MS, this, true);
      this.service.titleActivate_C2S({ titleId: id });
    } else showClientTips('未满足激活条件');
  };
}

const rankOf = ({ state }: TitleCfg): number => order.indexOf(state as never);

const powerText = (attributes: Property): string =>
  formatCNNumber(singleton(RoleDB).caculateZDLObj(attributes));

function conditionOf(title: TitleCfg): string {
  const text = singleton(TitleModel).parser.getCompeteDes(title);
  if (title.state === TitleState.OWNED) return text;
  return `激活条件:${title.state === TitleState.CLAIMABLE ? text : UBB.color(text, Colour.OPEN)}`;
}

function showTime({ timeLimit, time, state }: TitleCfg, { m_txt_time }: Card): void {
  m_txt_time.visible = timeLimit > 0 && time > 0 && state === TitleState.OWNED;
  if (!m_txt_time.visible) return;
  m_txt_time.text = `倒计时：${formatCountDownTime(time - DateUtils.serverTime)}`;
}

function showPrices(title: TitleCfg, card: Card): void {
  const { m_txt_cost, m_btn_up, m_btn_down, m_btn_levelup, m_downInfo } = card;
  const isOwned = title.state === TitleState.OWNED;
  const price = isMade(title) ? priceOf(title) : '';
  m_txt_cost.visible = !isOwned;
  m_txt_cost.text = price;
  m_downInfo.m_txt_item.text = price;
  const isDue = canRaise(title);
  for (const part of [m_btn_up, m_btn_down, m_btn_levelup]) part.isShowRedPoint(isDue);
}

function priceOf(title: TitleCfg): string {
  const [item, count] = title.value;
  const owned = singleton(BagProxy).getItemCount(item);
  const colour = canPay(title) ? Colour.ENOUGH : Colour.TOO_FEW;
  return UBB.color(`${$DD.Item[item]?.name}(${owned}/${count})`, colour);
}

function showDetail(title: TitleCfg, { m_downInfo }: Card): void {
  const { level, base, state } = title;
  const canGrow = isMade(title) && state === TitleState.OWNED;
  m_downInfo.m_next.page = canGrow ? 'there' : 'none';
  m_downInfo.m_tip0.m_txt.text = canGrow
    ? '当前属性'
    : isMade(title)
      ? '激活属性'
      : '唯一称号无法进阶';
  m_downInfo.m_txt_now.text = linesOf(base, level, Colour.VALUE);
  m_downInfo.m_txt_zdl0.text = powerText(title.getProperty());
  if (!canGrow) return;
  m_downInfo.m_txt_next.text = linesOf(base, level + 1);
  m_downInfo.m_txt_zdl1.text = `战力 ${powerText(title.getPropertyAt(level + 1))}`;
}

function linesOf(base: Property, level: number, colour?: number): string {
  return attributesIn(base)
    .map(({ name, describe }) => {
      const value = String(base[name]! * level);
      return `${describe}  : ${colour === undefined ? value : UBB.color(value, colour)}`;
    })
    .join('\n');
}
