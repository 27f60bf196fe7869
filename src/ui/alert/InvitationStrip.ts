import { ui } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { timerUtil } from '#framework/clock/timerUtil';
import { LayerId } from '#framework/layers/LayerId';
import { layerTree } from '#framework/layers/LayerTree';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { Answer } from './AlertMediator';

/**
 * Distance in pixels between the strip and the top of the page. The strip is below the hero's panel and above the
 * fight.
 */
const TOP = 150;
const DROP = 60;
const DROP_MS = 250;
const SECOND = 1000;

export interface Question {
  message: string;
  seconds: number;
  /** Returns whether the player can still accept the invitation. Otherwise it disappears without an answer. */
  makesSense(): boolean;
  answered(answer: Answer): void;
}

/**
 * Invitations of other players in a strip at the top of the main screen. The game goes on meanwhile, and screens that
 * the player opens cover the strip.
 */
export class InvitationStrip {
  private readonly strip = ui.create('alert', 'Invitation');
  private question: Question | undefined;
  private secondsLeft = 0;

  constructor() {
    const { m_btnOk, m_btnNo } = this.strip;
    m_btnOk.onClick(() => this.end(Answer.YES));
    m_btnNo.onClick(() => this.end(Answer.NO));
  }

  get isAsking(): boolean {
    return this.question !== undefined;
  }

  ask(question: Question): void {
    const { strip } = this;
    this.question = question;
    this.secondsLeft = question.seconds;
    strip.m_txtMessage.text = question.message;
    this.showTime();
    timerUtil.add(SECOND, this.tick, this);
    layerTree.getLayer(LayerId.TIPS)?.addChild(strip.display);
    strip.x = (resizeMgr.screenWidth - strip.width) >> 1;
    strip.y = TOP - DROP;
    strip.alpha = 0;
    Global.getTween(strip).to({ y: TOP, alpha: 1 }, DROP_MS);
  }

  private tick(): void {
    this.secondsLeft--;
    if (!this.question!.makesSense()) this.hide();
    else if (this.secondsLeft <= 0) this.end(Answer.TIME_OUT);
    else this.showTime();
  }

  private showTime(): void {
    this.strip.m_txtTime.text = `${this.secondsLeft}秒后自动关闭`;
  }

  private end(answer: Answer): void {
    const { question } = this;
    this.hide();
    question?.answered(answer);
  }

  private hide(): void {
    const { strip } = this;
    this.question = undefined;
    timerUtil.remove(SECOND, this.tick, this);
    Global.removeTweens(strip);
    strip.display.removedFromParent();
  }
}
