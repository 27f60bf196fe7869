import type { Live } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { singleton } from '#framework/core/singleton';
import type { Mediator } from '#framework/modules/Mediator';
import { GuideModel } from '#ui/guide/GuideModel';
import { Hint } from '#ui/main/Hint';

const IDLE_MS = 9000;
const TRAVEL = 16;
/** From the task's left edge, so that the arrow points at its button. */
const ASIDE = 344;

/** An arrow at the task's button, when nothing has got on for a while and it is the player's turn. */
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

  /** After each step, and whenever the player comes back. */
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
