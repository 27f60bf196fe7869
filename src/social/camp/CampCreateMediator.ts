import type { Live } from '#engine/ui/ui';
import { Core } from '#framework/core/Core';
import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { CodeUtil } from '#framework/tips/CodeUtil';
import { CampDB } from '#tables/camp/CampDB';
import { getResUrl } from '#tables/getResUrl';
import { CardList } from '#ui/CardList';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import { CampModel } from './CampModel';
import type { TribeService } from './TribeService';

type Card = Live<'camp', 'CampCard'>;

const places = [
  { x: 138, y: 521, scale: 0.85 },
  { x: 320, y: 521, scale: 1 },
  { x: 494, y: 521, scale: 0.8 },
] as const;
const FRAME = { x: 7, y: 0, width: 626, height: 1000 };
/** Id of the text that introduces the first camp. Those of the other camps follow. */
const FIRST_TEXT = 3001;

/** Screen on which the hero chooses one of three camps for good. */
export class CampCreateMediator extends screen('camp', 'CampCreate') {
  @d_dependProxy(ServiceId.TRIBE) service!: TribeService;
  private carousel: CardList<Card> | undefined;
  private isAdvised = false;

  /** Cards of the camps, ordered by camp id from 1. */
  private get cards(): [Card, Card, Card] {
    const { m_item_0, m_item_1, m_item_2 } = this.skin.m_tab;
    return [m_item_0, m_item_1, m_item_2];
  }

  override afterAllReady(): void {
    const { m_btn_join } = this.skin;
    for (const [index, card] of this.cards.entries()) {
      card.m_camp.index = index;
      card.m_picture.url = getResUrl(`p/camp/camp_${index + 1}.jpg`);
      card.onClick(() => this.carousel?.select(card));
    }
    m_btn_join.onClick(this.join, this);
    this.moduleHelp = new ModuleStateHelp(this.name as number);
    this.moduleHelp.vavezReg('btn_join', m_btn_join);
  }

  override awake(): void {
    this.sleep();
    this.carousel = new CardList(this.skin.m_tab, Events.CAMP_CARD_SELECTED, places);
    this.carousel.addItems(this.cards, FRAME);
    this.showRecommended();
    this.turned();
    this.service.tribeRecommend_C2S();
  }

  /**
   * After a reconnect, opens the camp's screen if the hero has already joined a camp and only the server's reply was
   * lost.
   */
  override reconnected(): void {
    if (Core.hero!.camp !== '0') toggle(ScreenId.CAMP, 1);
    else if (!this.isAdvised) this.awake();
  }

  override sleep(): void {
    this.carousel?.recycle();
    this.carousel = undefined;
    this.isAdvised = false;
  }

  @d_interest(Events.CAMP_RECOMMEND_RECEIVED)
  protected recommended(): void {
    const { recommendID } = singleton(CampModel);
    this.isAdvised = true;
    this.showRecommended();
    this.present(recommendID);
    this.carousel!.select(this.cards[recommendID - 1]!);
  }

  private showRecommended(): void {
    const { recommendID } = singleton(CampModel);
    for (const [index, card] of this.cards.entries()) {
      card.m_rewarded.visible = index + 1 === recommendID;
    }
  }

  private get selected(): number {
    return this.cards.indexOf(this.carousel!.selected!) + 1;
  }

  @d_interest(Events.CAMP_CARD_SELECTED)
  protected turned(): void {
    this.present(this.selected);
  }

  /** Shows the introduction and the leader of a camp. */
  private present(camp: number): void {
    const { m_txt_des, m_txt_leader } = this.skin;
    for (const [index, card] of this.cards.entries()) card.m_selected.visible = index + 1 === camp;
    m_txt_des.text = CodeUtil.getMsg(FIRST_TEXT + camp - 1);
    const { leader } = singleton(CampDB).getCamp(String(camp)) ?? {};
    m_txt_leader.text = `宗主:${leader || '虚位以待'}`;
  }

  private join(): void {
    const { selected: tribeId } = this;
    const isRecommend = tribeId === singleton(CampModel).recommendID;
    this.service.tribejoin_C2S({ tribeId, isRecommend });
  }
}
