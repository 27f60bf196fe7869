import type { DisplayObject } from '#engine/display/DisplayObject';
import type { GameEvent } from '#engine/EventDispatcher';
import type { Rectangle } from '#engine/geometry';
import type { Touch } from '#engine/touch/Touch';
import type { UIObject } from '#engine/ui/UIObject';
import { Global } from '#framework/clock/Global';
import { dispatch } from '#framework/core/Facade';

/** Centre and scale of a card at one of three positions: on the left, in front, on the right. */
export interface CardPlace {
  x: number;
  y: number;
  scale: number;
}

/** Direction of a move: 1 to the left, as after a swipe to the left, or -1 to the right. */
type Direction = 1 | -1;

const [LEFT, CENTER, RIGHT] = [0, 1, 2] as const;
const SHORTEST_SWIPE = 20;
/** Horizontal positions to which a card flies when it leaves the page to the left or right */
const OUTSIDE = { left: -260, right: 805 };
/** Distance in pixels over which a card goes on shrinking while it leaves the page */
const WAY_OUT = 480;
const LEAVE_MS = 200;
const STAY_AWAY_MS = 200;
const RETURN_MS = 100;
const TURN_MS = LEAVE_MS + STAY_AWAY_MS;

/**
 * Three cards of which one is in front. A swipe over `host` or a call of `move` brings another card to the front and
 * sends the event `changed`. Listeners may redraw the cards, but must not start the next move.
 */
export class CardList<Card extends UIObject = UIObject> {
  /** Cards from left to right. */
  private cards: Card[] = [];
  private isMoving = false;
  private swipe: { finger: Touch; startX: number } | undefined;

  constructor(
    private readonly host: UIObject,
    private readonly event: number,
    /** Centre and scale of the card on the left, of the one in front, and of the one on the right. */
    private readonly places: readonly [CardPlace, CardPlace, CardPlace],
  ) {
    host.display.on('touchBegin', this.fingerDown, this);
    host.display.on('touchEnd', this.fingerUp, this);
  }

  /** Shows three cards, from left to right. Everything outside `frame` is hidden. */
  addItems(cards: readonly [Card, Card, Card], frame: Rectangle): void {
    this.cards = [...cards];
    this.host.display.mask = frame;
    for (const [index, card] of cards.entries()) {
      const { scale } = this.places[index]!;
      Object.assign(card, { ...this.cornerAt(card, index), scaleX: scale, scaleY: scale });
    }
    bringToFront(cards[CENTER]);
  }

  /** The card in front. */
  get selected(): Card | undefined {
    return this.cards[CENTER];
  }

  /** Brings a card to the front, unless it is there already or the cards are moving. */
  select(card: Card): void {
    const place = this.cards.indexOf(card);
    if (place === LEFT) this.move(-1);
    else if (place === RIGHT) this.move(1);
  }

  move(direction: Direction): void {
    const [left, center, right] = this.cards;
    if (this.isMoving || !center) return;
    this.isMoving = true;
    const isToLeft = direction > 0;
    this.cards = isToLeft ? [center, right!, left!] : [right!, left!, center];
    bringToFront(center);
    bringToFront(this.cards[CENTER]!);
    for (const [index, card] of this.cards.entries()) {
      if (card === center) this.flyRound(card, index, isToLeft ? OUTSIDE.left : OUTSIDE.right);
      else Global.getTween(card).to(this.stateAt(card, index), TURN_MS);
    }
    Global.getTween(this.host)
      .wait(TURN_MS + RETURN_MS)
      .call(this.arrived, this);
  }

  recycle(): void {
    this.host.display.off('touchBegin', this.fingerDown, this);
    this.host.display.off('touchEnd', this.fingerUp, this);
    for (const part of [this.host, ...this.cards]) Global.removeTweens(part);
    this.cards = [];
    this.isMoving = false;
  }

  private flyRound(card: Card, index: number, outside: number): void {
    const { x, scale } = this.places[CENTER];
    const side = this.places[index]!;
    const small = scale - (WAY_OUT / Math.abs(x - side.x)) * (scale - side.scale);
    const away = { x: outside - card.width / 2, scaleX: small, scaleY: small };
    Global.getTween(card)
      .to(away, LEAVE_MS)
      .wait(STAY_AWAY_MS)
      .to(this.stateAt(card, index), RETURN_MS);
  }

  private arrived(): void {
    this.isMoving = false;
    dispatch(this.event, this.cards[CENTER]);
  }

  private cornerAt(card: Card, index: number) {
    const { x, y } = this.places[index]!;
    return { x: x - card.width / 2, y: y - card.height / 2 };
  }

  private stateAt(card: Card, index: number) {
    const { scale } = this.places[index]!;
    return { ...this.cornerAt(card, index), scaleX: scale, scaleY: scale };
  }

  private fingerDown({ data: finger }: GameEvent<Touch>): void {
    this.swipe ??= { finger: finger!, startX: finger!.stageX };
  }

  private fingerUp({ data: finger }: GameEvent<Touch>): void {
    const { swipe } = this;
    if (swipe?.finger !== finger) return;
    this.swipe = undefined;
    const way = finger!.stageX - swipe!.startX;
    if (Math.abs(way) < SHORTEST_SWIPE) return;
    // The touch was a swipe, so the card below it must not receive a tap.
    finger!.canTap = false;
    this.move(way < 0 ? 1 : -1);
  }
}

function bringToFront({ display }: UIObject): void {
  (display.parent as DisplayObject).addChild(display);
}
