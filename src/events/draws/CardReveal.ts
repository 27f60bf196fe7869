import type { UIComponent } from '#engine/ui/UIComponent';
import { Global } from '#framework/clock/Global';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { ItemVO } from '#tables/items/ItemVO';

/** Lies on its face until it is turned over. */
type Card = UIComponent & { m_face: { visible: boolean } };

interface Listener<C> {
  fill(card: C, item: ItemVO): void;
  /** A rare one has a popup of its own. The next card waits for `goOn`. */
  celebrate(item: ItemVO): boolean;
  /** A card lies open, the last one or not. */
  turned(): void;
}

const NEXT_MS = 300;
const HALF_TURN_MS = 90;

type Ten<C> = Record<`m_card${0 | 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9}`, C>;

export const tenCards = <C>(skin: Ten<C>): C[] => [
  ...[skin.m_card0, skin.m_card1, skin.m_card2, skin.m_card3, skin.m_card4],
  ...[skin.m_card5, skin.m_card6, skin.m_card7, skin.m_card8, skin.m_card9],
];

/** Turns over what has been drawn, one card after the other. */
export class CardReveal<C extends Card> {
  private items: readonly ItemVO[] = [];
  private cards: readonly C[] = [];
  private open = 0;

  constructor(private readonly listener: Listener<C>) {}

  get isRunning(): boolean {
    return this.open < this.items.length;
  }

  /** Cards that are left over don't show. */
  start(items: readonly ItemVO[], cards: readonly C[]): void {
    this.stop();
    this.items = items;
    this.cards = cards;
    for (const [index, card] of cards.entries()) {
      card.visible = index < items.length;
      card.m_face.visible = false;
    }
    this.turnNext();
  }

  goOn(): void {
    if (this.isRunning) Global.callLater(this.turnNext, NEXT_MS, this);
  }

  stop(): void {
    Global.clearCallLater(this.turnNext, this);
    for (const card of this.cards) {
      Global.removeTweens(card);
      card.scaleX = card.scaleY;
    }
    this.items = [];
    this.open = 0;
  }

  private turnNext(): void {
    const item = this.items[this.open];
    const card = this.cards[this.open++];
    if (item && card) {
      this.turn(card, item);
      if (this.listener.celebrate(item)) getProxySync(ServiceId.BAG)?.holdOn();
      else this.goOn();
    }
    this.listener.turned();
  }

  private turn(card: C, item: ItemVO): void {
    const show = () => {
      card.m_face.visible = true;
      this.listener.fill(card, item);
    };
    Global.getTween(card)
      .to({ scaleX: 0 }, HALF_TURN_MS)
      .call(show)
      .to({ scaleX: card.scaleY }, HALF_TURN_MS);
  }
}
