import type { Live } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { singleton } from '#framework/core/singleton';
import type { Mediator } from '#framework/modules/Mediator';
import { GuideModel } from '#ui/guide/GuideModel';
import { Hint } from '#ui/main/Hint';

const IDLE_MS = 9000;
const TRAVEL = 16;
/** Distance of the arrow from the left edge of the task, so that it points at the button. */
const ASIDE = 344;

/** Arrow at the task's button. Appears when the player has done nothing for a while. */
export class TaskCall {
  private readonly hint: Hint;

  constructor(
    screen: Mediator<any>,
    skin: Live<'mainui', 'MainTask'>,
    private readonly isMeant: () => boolean,
  ) {
    const { m_call, m_task } = skin;
    const { m_txt_des, m_up, m_left, m_right } = m_call.m_arrowCon;
    m_txt_des.text = '下一步';
    m_up.visible = m_left.visible = m_right.visible = false;
    const above = (distance: number) => ({
      x: m_task.x + ASIDE,
      y: m_task.y - m_call.height - distance,
    });
    this.hint = new Hint(screen, m_call, () => [above(0), above(TRAVEL)]);
  }

  /** Starts the waiting time again, after each step and when the player returns. */
  wait(): void {
    this.stop();
    Global.callLater(this.look, IDLE_MS, this);
  }

  stop(): void {
    Global.clearCallLater(this.look, this);
    this.show(false);
  }

  private look(): void {
    const isCalled = this.isMeant() && !singleton(GuideModel).isLeading;
    if (isCalled) this.show(true);
    else this.wait();
  }

  private show(isCalled: boolean): void {
    this.hint.show(isCalled);
    singleton(GuideModel).callToTask(isCalled);
  }
}
