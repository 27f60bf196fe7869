import type { UIComponent } from '#engine/ui/UIComponent';
import { Global } from '#framework/clock/Global';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import type { ItemVO } from '#tables/items/ItemVO';

/** Lies on its face until it is turned over. */
type Card = UIComponent & Record<'m_face' | 'm_light', { visible: boolean }>;

interface Listener<C> {
  fill(card: C, item: ItemVO): void;
  /** A rare one has a popup of its own. The next card waits for `goOn`. */
  celebrate(item: ItemVO): boolean;
  /** A card lies open, the last one or not. */
  turned(): void;
}

const NEXT_MS = 300;
/** For players who tap because they have seen it often. */
const HURRIED_MS = 50;
const HALF_TURN_MS = 90;
/** An open card comes forward, and falls back into its row. */
const FORWARD = { scaleX: 1.14, scaleY: 1.14 } as const;
const IN_ROW = { scaleX: 1, scaleY: 1 } as const;
const BACK_MS = 160;
/** The best card lies in light, if it is worth it. */
const LIT_FROM = 3;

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
  private best = 0;
  private isHurried = false;
  private isNextDue = false;

  constructor(private readonly listener: Listener<C>) {}

  get isRunning(): boolean {
    return this.open < this.items.length;
  }

  /** Cards that are left over don't show. */
  start(items: readonly ItemVO[], cards: readonly C[]): void {
    this.stop();
    this.items = items;
    this.cards = cards;
    this.best = Math.max(LIT_FROM, ...items.map(({ rareLevel }) => rareLevel));
    for (const [index, card] of cards.entries()) {
      card.visible = index < items.length;
      card.m_face.visible = card.m_light.visible = false;
    }
    this.turnNext();
  }

  goOn(): void {
    if (!this.isRunning) return;
    this.isNextDue = true;
    Global.callLater(this.turnNext, this.isHurried ? HURRIED_MS : NEXT_MS, this);
  }

  /** The rest turns over at once. Rare cards still have their moment. */
  hurry(): void {
    if (this.isHurried || !this.isRunning) return;
    this.isHurried = true;
    if (!this.isNextDue) return;
    Global.clearCallLater(this.turnNext, this);
    this.goOn();
  }

  stop(): void {
    Global.clearCallLater(this.turnNext, this);
    for (const card of this.cards) {
      Global.removeTweens(card);
      Object.assign(card, IN_ROW);
    }
    this.items = [];
    this.open = 0;
    this.isHurried = this.isNextDue = false;
  }

  private turnNext(): void {
    this.isNextDue = false;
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
      card.m_light.visible = item.rareLevel === this.best;
      this.listener.fill(card, item);
    };
    Global.getTween(card)
      .to({ scaleX: 0 }, HALF_TURN_MS)
      .call(show)
      .to(FORWARD, HALF_TURN_MS)
      .to(IN_ROW, BACK_MS);
  }
}
