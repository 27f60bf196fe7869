import type { Live } from '#engine/ui/ui';
import { Events } from '#framework/core/Events';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import type { PrivilegeCardCfg } from '#tables/shop/PrivilegeCardCfg';
import { CardState } from '#tables/shop/PrivilegeCardCfg';
import { VipCardDB } from '#tables/shop/VipCardDB';
import { CardList } from '#ui/CardList';
import { AniRender } from '#world/render/AniRender';
import { buyCard } from '../pay/buyCard';
import { isPayHidden } from '../pay/isPayHidden';
import type { VipCardService } from './VipCardService';

type Item = Live<'vipcard', 'VipCardItem'>;

const places = [
  { x: 144, y: 548, scale: 0.8 },
  { x: 320, y: 548, scale: 1 },
  { x: 492, y: 548, scale: 0.8 },
] as const;
/** Id of the free card, which is shown first. */
const FREE = 0;
const FRAME = { x: 7, y: 0, width: 626, height: 1000 };

/** Screen with three rotating cards, each with daily rewards for its owner. */
export class VipCardMediator extends screen('vipcard', 'VipCard') {
  @d_dependProxy(ServiceId.VIP_CARD) service!: VipCardService;
  private carousel: CardList<Item> | undefined;
  private effects: number[] = [];

  /** Elements of the three cards, by card id. */
  private get items(): [Item, Item, Item] {
    const { m_item_0, m_item_1, m_item_2 } = this.skin.m_cards;
    return [m_item_0, m_item_1, m_item_2];
  }

  private get tabs() {
    const { m_btn0, m_btn1, m_btn2 } = this.skin;
    return [m_btn0, m_btn1, m_btn2];
  }

  override afterAllReady(): void {
    for (const [id, item] of this.items.entries()) {
      item.onClick(() => this.carousel?.select(item));
      item.m_btnGet.onClick(() => this.act(singleton(VipCardDB).cardsArr[id]!));
      this.tabs[id]!.onClick(() => this.carousel?.select(item));
    }
  }

  override awake(): void {
    this.sleep();
    this.carousel = new CardList(this.skin.m_cards, Events.PRIVILEGE_CARD_CHANGED, places);
    this.layOut(FREE);
    this.effects = this.items.map(({ m_effect }, id) => {
      const options = { parent: m_effect.display, play: true, loop: -1 };
      return AniRender.getAni(`supercard${id}`, options)?.guid ?? 0;
    });
    this.refresh();
  }

  /** Turns a card to the front. */
  putInFront(id: number): void {
    this.layOut(id);
    this.refresh();
  }

  private layOut(inFront: number): void {
    const [left, right] = [(inFront + 2) % 3, (inFront + 1) % 3];
    const { items } = this;
    this.carousel!.addItems([items[left]!, items[inFront]!, items[right]!], FRAME);
  }

  override sleep(): void {
    this.carousel?.recycle();
    this.carousel = undefined;
    for (const effect of this.effects) AniRender.recycleByGuid(effect);
    this.effects = [];
  }

  /** Refreshes the cards. Also called after each rotation. */
  @d_interest(Events.PRIVILEGE_CARD_CHANGED)
  @d_interest(Events.PRIVILEGE_CARDS_LOADED)
  protected refresh(): void {
    const { cardsArr } = singleton(VipCardDB);
    for (const [id, item] of this.items.entries()) {
      showCard(item, cardsArr[id]);
      this.tabs[id]!.isShowRedPoint(cardsArr[id]?.state === CardState.CLAIMABLE);
    }
    const inFront = this.items.indexOf(this.carousel!.selected!);
    this.skin.m_c1.index = this.skin.m_dots.index = inFront;
  }

  private act(card: PrivilegeCardCfg): void {
    if (card.state !== CardState.MISSING) this.service.privilegeCardReceive_C2S(card.id);
    else if (card.rmb > 0) buyCard(card);
    else this.service.privilegeCardActivate_C2S(card.id);
  }
}

function showCard(item: Item, card: PrivilegeCardCfg | undefined): void {
  const { m_bg, m_effect, m_txtExplain, m_btnGet, m_got } = item;
  m_bg.url = `ui://vipcard/${card?.id ?? 3}_bg`;
  m_txtExplain.text = card?.explain ?? '';
  // The effect is bright only on cards that the hero owns.
  m_effect.alpha = card?.state ? 1 : 0.4;
  m_got.visible = card?.state === CardState.CLAIMED;
  m_btnGet.visible = card !== undefined && !m_got.visible && (card.id === 0 || !isPayHidden());
  if (!card) return;
  m_btnGet.title = actionOf(card);
  m_btnGet.isShowRedPoint(
    card.state === CardState.CLAIMABLE || (card.state === CardState.MISSING && !card.rmb),
  );
}

function actionOf({ state, rmb }: PrivilegeCardCfg): string {
  if (state !== CardState.MISSING) return '领取';
  return rmb > 0 ? `${rmb}元` : '激活';
}
