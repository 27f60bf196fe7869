import type { Loader } from '#engine/ui/Loader';
import { Global } from '#framework/clock/Global';
import type { EntryDTO2 } from '#framework/net/messages.generated';
import { BoardMove, DIE_FACES, endOfMove } from '#tables/event/boardMoves';

const SHAKE_MS = 1000;
/** Number of pictures that the shaking die shows one after the other, and number of different pictures. */
const SHAKES = 15;
const PICTURES = 5;
const STEP_MS = 300;
const LEAP_MS = 400;

interface Listener {
  moveTo(square: number): void;
  /** Called when the token has reached the square whose reward the player wins. */
  won(): void;
  landed(): void;
}

/** Animates a throw: the die shakes, then the token walks. The reached square may move the token on or back. */
export class DiceThrow {
  isRunning = false;
  private shakes = 0;

  constructor(
    private readonly die: Loader,
    private readonly listener: Listener,
  ) {}

  /** Stops the animation and shows the resting die. */
  rest(): void {
    this.show(`static${DIE_FACES}`);
    this.die.visible = true;
  }

  start(from: number, to: number, square: EntryDTO2 | undefined): void {
    const { listener } = this;
    this.stop();
    this.isRunning = true;
    this.die.visible = true;
    const tween = Global.getTween(this, { onStep: () => this.shake() })
      .to({ shakes: SHAKES }, SHAKE_MS)
      .call(() => this.show(`static${to - from}`));
    const walk = (start: number, end: number) => {
      const step = Math.sign(end - start);
      for (let next = start; next !== end; ) {
        next += step;
        tween.wait(STEP_MS).call(listener.moveTo, listener, [next]);
      }
    };

    walk(from, to);
    tween.call(this.hideDie, this);
    const end = endOfMove(to, square);
    const isForward = square?.key === BoardMove.FORWARD;
    if (!isForward) tween.call(listener.won, listener);
    if (isForward || square?.key === BoardMove.BACK) walk(to, end);
    else if (end !== to) tween.wait(LEAP_MS).call(listener.moveTo, listener, [end]);
    if (isForward) tween.call(listener.won, listener);
    tween.call(this.land, this);
  }

  stop(): void {
    Global.removeTweens(this);
    this.isRunning = false;
    this.shakes = 0;
  }

  private shake(): void {
    this.show(`shaking${1 + (Math.floor(this.shakes) % PICTURES)}`);
  }

  private show(picture: string): void {
    this.die.url = `ui://checkerboard/${picture}`;
  }

  private hideDie(): void {
    this.die.visible = false;
  }

  private land(): void {
    this.stop();
    this.listener.landed();
  }
}
