import { timerUtil } from '#framework/clock/timerUtil';
import { toggle } from '#framework/core/Facade';
import { screen } from '#framework/modules/screen';
import type { AlertParams } from '#framework/upperLayers';

const SECOND = 1000;
export const Answer = { NO: 0, YES: 1, TIME_OUT: 2 } as const;
export type Answer = (typeof Answer)[keyof typeof Answer];

/** The dialogue that asks the player to confirm something. */
export class AlertMediator extends screen('alert', 'Alert', { hasMaskShape: true }) {
  override neverRecycle = true;
  /** Parameters of the open question. */
  params: AlertParams | undefined;
  private secondsLeft = 0;
  /** Ids of the questions that the player does not want to see again until the page reloads. */
  private readonly alertDefines = new Set<number>();

  override afterAllReady(): void {
    const { m_btnOk, m_btnOk1, m_btnNo } = this.skin;
    m_btnOk.onClick(this.confirm, this);
    m_btnOk1.onClick(this.confirm, this);
    m_btnNo.onClick(() => this.end(Answer.NO));
  }

  /**
   * Shows a question to the player. If another question is open, this one replaces it, and the callback of the other
   * one never runs.
   */
  ask(params: AlertParams): void {
    if (this.alertDefines.has(params.alertDefine ?? 0)) {
      answer(params, Answer.YES);
      return;
    }
    toggle(this.name as number, 1);
    if (this.view.stage) this.draw(params);
  }

  override sleep(): void {
    this.params = undefined;
    this.stopCountdown();
  }

  private draw(params: AlertParams): void {
    const { title = '提 示', okLabel = '确定', noLabel = '取消', showNo = true } = params;
    const { skin } = this;
    this.params = params;
    skin.m_txtTitle.text = title;
    skin.m_txtMessage.text = params.message;
    skin.m_btnOk.title = okLabel;
    skin.m_btnOk1.title = okLabel;
    skin.m_btnNo.title = noLabel;
    skin.m_btnOk.visible = showNo;
    skin.m_btnNo.visible = showNo;
    skin.m_btnOk1.visible = !showNo;
    skin.m_checkBox.visible = (params.alertDefine ?? 0) > 0;
    skin.m_gou.selected = true;
    this.startCountdown(params.timer ?? 0);
  }

  private confirm(): void {
    const { alertDefine = 0 } = this.params!;
    if (alertDefine > 0 && this.skin.m_gou.selected) this.alertDefines.add(alertDefine);
    this.end(Answer.YES);
  }

  /** Closes the dialogue before it reports the answer, because the callback may ask the next question. */
  private end(result: Answer): void {
    const params = this.params!;
    this.close();
    answer(params, result);
  }

  // ---- countdown until the dialogue closes

  private startCountdown(seconds: number): void {
    this.stopCountdown();
    this.skin.m_txtTime.visible = seconds > 0;
    if (seconds <= 0) return;
    this.secondsLeft = seconds;
    this.showTime();
    timerUtil.add(SECOND, this.tick, this);
  }

  private stopCountdown(): void {
    timerUtil.remove(SECOND, this.tick, this);
  }

  private tick(): void {
    if (this.secondsLeft === 0) {
      this.end(Answer.TIME_OUT);
      return;
    }
    this.showTime();
    this.secondsLeft--;
  }

  private showTime(): void {
    this.skin.m_txtTime.text = `${this.secondsLeft}秒后自动关闭`;
  }
}

/**
 * Calls the callback with the result, the result and the data, or nothing, depending on the number of parameters that
 * it declares.
 */
function answer({ callback, thisObj, data }: AlertParams, result: Answer): void {
  const count = callback?.length ?? 0;
  callback?.apply(thisObj, count > 2 ? [] : [result, data].slice(0, count));
}
