import { Global } from '#framework/clock/Global';

const SLOTS = 12;
/** Number of prizes that the light passes before it slows down. */
const CYCLE = 30;
const SOONEST = CYCLE + 5;
const LATE = CYCLE + 10;
const FIRST_MS = 50;
const FASTEST_MS = 10;
const SLOWER_MS = 15;
/** Additional delay in milliseconds before the light moves to the won prize. */
const LAST_STEP_MS = 100;

/**
 * The light that runs round a ring of prizes. It speeds up, slows down and stops on the prize that the player has won.
 */
export class RollContainer {
  private index = 0;
  private times = 0;
  private speed = FIRST_MS;
  private prize = -1;

  constructor(
    private readonly slots: readonly { m_light: { visible: boolean } }[],
    private readonly landed: () => void,
  ) {}

  reset(): void {
    Global.clearCallLater(this.run, this);
    this.index = this.times = 0;
    this.speed = FIRST_MS;
    for (const { m_light } of this.slots) m_light.visible = false;
  }

  roll(prize: number): void {
    this.reset();
    this.prize = prize;
    this.run();
  }

  step(): void {
    this.slots[this.index]!.m_light.visible = false;
    this.index = (this.index + 1) % SLOTS;
    this.slots[this.index]!.m_light.visible = true;
  }

  private run(): void {
    const { prize } = this;
    this.times++;
    this.step();
    if (this.times > SOONEST && this.index === prize) {
      this.landed();
      return;
    }
    const isLast = this.times > LATE && (this.index + 1) % SLOTS === prize;
    if (this.times < CYCLE) this.speed -= FASTEST_MS;
    else if (this.times > CYCLE) this.speed += isLast ? LAST_STEP_MS : SLOWER_MS;
    this.speed = Math.max(FASTEST_MS, this.speed);
    Global.callLater(this.run, this.speed, this);
  }
}
