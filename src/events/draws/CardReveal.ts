import type { UIComponent } from '#engine/ui/UIComponent';
import { Global } from '#framework/clock/Global';
import { getProxySync } from '#framework/core/Facade';
import { ServiceId } from '#framework/core/ServiceId';
import { holdGainTips, removeGainTips } from '#framework/tips/SystemTips';
import type { ItemVO } from '#tables/items/ItemVO';
import { AniRender } from '#world/render/AniRender';

/** A card that is face down until it is revealed. */
type Card = UIComponent & Record<'m_face' | 'm_light' | 'm_best', { visible: boolean }>;

/** Elements of a screen that shows the cards of ten draws, with a button that draws again. */
type ResultSkin<C> = UIComponent &
  Record<`m_card${0 | 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9}`, C> & {
    m_btnAgain: { enabled: boolean };
  };

interface Listener<C> {
  fill(card: C, item: ItemVO): void;
  /**
   * Opens a popup if the item is rare, and returns whether it did. The next card then stays hidden until `goOn` is
   * called.
   */
  celebrate(item: ItemVO): boolean;
}

const NEXT_MS = 300;
/** Milliseconds per card after the player has tapped to speed up. */
const HURRIED_MS = 50;
const HALF_TURN_MS = 90;
/** Scale of a card while it is being revealed. */
const FORWARD = { scaleX: 1.14, scaleY: 1.14 } as const;
const IN_ROW = { scaleX: 1, scaleY: 1, rotation: 0 } as const;
/**
 * Scale of the best card, which stays a little larger than the others. A higher value would cover the names beside it.
 */
const BEST = { scaleX: 1.04, scaleY: 1.04 } as const;
const BACK_MS = 160;
/** Minimum rarity at which the best card has a light around it. */
const LIT_FROM = 3;
/** Amplitude in degrees of the best card's tremble before it is revealed. */
const TREMOR = 2.5;
const TREMOR_MS = 70;

/** Reveals the cards of one or ten draws, one after the other. A tap on the screen speeds it up. */
export class CardReveal<C extends Card> {
  private items: readonly ItemVO[] = [];
  private cards: readonly C[] = [];
  private open = 0;
  private best = 0;
  private isHurried = false;
  private isNextDue = false;

  /** `lone` is the large card that shows the result of a single draw. */
  constructor(
    private readonly skin: ResultSkin<C>,
    private readonly lone: C,
    private readonly listener: Listener<C>,
  ) {
    skin.on('touchBegin', this.hurry, this);
  }

  private get isRunning(): boolean {
    return this.open < this.items.length;
  }

  start(items: readonly ItemVO[]): void {
    this.stop();
    const { lone, skin } = this;
    const ten = tenCards(skin);
    for (const card of [lone, ...ten]) card.visible = false;
    const cards = items.length === 1 ? [lone] : ten;
    this.items = items;
    this.cards = cards;
    this.best = Math.max(LIT_FROM, ...items.map(({ rareLevel }) => rareLevel));
    holdGainTips(this, true);
    for (const [index, card] of cards.entries()) {
      card.visible = index < items.length;
      card.m_face.visible = card.m_best.visible = false;
      card.m_light.visible = this.isBest(items[index]);
      if (card.m_light.visible) tremble(card);
    }
    this.turnNext();
  }

  private isBest(item: ItemVO | undefined): boolean {
    return item?.rareLevel === this.best;
  }

  goOn(): void {
    if (!this.isRunning) return;
    this.isNextDue = true;
    Global.callLater(this.turnNext, this.isHurried ? HURRIED_MS : NEXT_MS, this);
  }

  /** Reveals the remaining cards quickly. Popups for rare items appear all the same. */
  private hurry(): void {
    if (this.isHurried || !this.isRunning) return;
    this.isHurried = true;
    if (!this.isNextDue) return;
    Global.clearCallLater(this.turnNext, this);
    this.goOn();
  }

  /**
   * Ends the animation. Discards the tips about received items that were held back during it, because the cards have
   * already shown these items.
   */
  stop(): void {
    removeGainTips();
    holdGainTips(this, false);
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
    this.skin.m_btnAgain.enabled = !this.isRunning;
  }

  private turn(card: C, item: ItemVO): void {
    const isBest = this.isBest(item);
    const show = () => {
      card.m_face.visible = true;
      card.m_best.visible = isBest;
      this.listener.fill(card, item);
      if (isBest) celebrate(card);
    };
    Global.removeTweens(card);
    card.rotation = 0;
    Global.getTween(card)
      .to({ scaleX: 0 }, HALF_TURN_MS)
      .call(show)
      .to(FORWARD, HALF_TURN_MS)
      .to(isBest ? BEST : IN_ROW, BACK_MS);
  }
}

const tenCards = <C>(skin: ResultSkin<C>): C[] => [
  ...[skin.m_card0, skin.m_card1, skin.m_card2, skin.m_card3, skin.m_card4],
  ...[skin.m_card5, skin.m_card6, skin.m_card7, skin.m_card8, skin.m_card9],
];

const tremble = (card: Card): void => {
  Global.getTween(card, { loop: true })
    .to({ rotation: TREMOR }, TREMOR_MS)
    .to({ rotation: -TREMOR }, 2 * TREMOR_MS)
    .to({ rotation: 0 }, TREMOR_MS)
    .wait(3 * TREMOR_MS);
};

/** Shows a flash of light over a card. */
const celebrate = ({ display, width, height }: Card): void => {
  AniRender.getAni('powerup', { parent: display, x: width / 2, y: height / 2, play: true });
};
