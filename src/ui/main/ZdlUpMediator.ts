import { quadIn } from '#engine/time/ease';
import { Global } from '#framework/clock/Global';
import { platformFlags } from '#framework/core/platform';
import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { AniRender } from '#world/render/AniRender';
import { ZdlNum } from './ZdlNum';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.ZDL_UP]: ZdlUpMediator;
  }
}

const FONT = 'ui://libbasic/rolling';
/** Distance in pixels between digits. */
const DIGIT_WIDTH = 27;
/** Width of a digit. Digits are wider than their distance and overlap. */
const WHEEL_WIDTH = 43;
/** Milliseconds from the moment when one digit stops rolling until the next one may stop */
const STOP_MS = 100;
const RISE_MS = 500;
const FADE_MS = 800;

/** Banner about a gain in combat power: the changed digits roll, and the gain rises beside them. */
export class ZdlUpMediator extends screen('mainui', 'zdlUp') {
  private isPlaying = false;
  /** Digits from left to right. */
  private readonly wheels: ZdlNum[] = [];
  private readonly spares: ZdlNum[] = [];
  private nextToStop = 0;

  override afterAllReady(): void {
    this.view.touchable = false;
  }

  /** Shows a gain in combat power. Does nothing while the banner still shows an earlier gain. */
  showZdlup(gain: number, oldPower: number): void {
    if (this.isPlaying) return;
    this.isPlaying = true;
    const before = String(oldPower);
    const after = String(oldPower + gain);
    const firstRolling = firstChange(before, after);
    this.nextToStop = firstRolling;
    [...before.padStart(after.length, '0')].forEach((digit, place) => {
      const wheel = this.addWheel(place);
      wheel.setNum(Number(digit));
      if (place >= firstRolling) wheel.start(Number(after[place]));
    });
    this.skin.m_txtZdl.text = after;
    this.showGain(gain);
    AniRender.getAni('powerup', { parent: this.skin.m_zdlBg.display, play: true });
    if (platformFlags().needReportChange) globalThis.platform!.other.reportRoleCreate?.(0);
  }

  /** Ends the animation, however the banner is closed. */
  override sleep(): void {
    this.isPlaying = false;
    Global.clearCallLater(this.stopNext, this);
    Global.removeTweens(this.skin.m_txtAddzdl);
    for (const wheel of this.wheels.splice(0)) {
      wheel.stop();
      wheel.display.removedFromParent();
      this.spares.push(wheel);
    }
  }

  private addWheel(place: number): ZdlNum {
    const { m_zdlBg, display } = this.skin;
    const wheel = this.spares.pop() ?? new ZdlNum(FONT);
    wheel.changed = this.digitChanged;
    wheel.display.x = m_zdlBg.x - 68 + DIGIT_WIDTH * place;
    wheel.display.y = m_zdlBg.y - 18;
    display.addChild(wheel.display);
    this.wheels.push(wheel);
    return wheel;
  }

  private readonly digitChanged = (wheel: ZdlNum): void => {
    if (wheel !== this.wheels[this.nextToStop]) return;
    wheel.stop();
    Global.callLater(this.stopNext, STOP_MS, this);
  };

  private stopNext(): void {
    this.nextToStop++;
  }

  private showGain(gain: number): void {
    const { m_txtAddzdl, m_zdlBg } = this.skin;
    m_txtAddzdl.text = `+${gain}`;
    m_txtAddzdl.x = this.wheels.at(-1)!.display.x + WHEEL_WIDTH + 6;
    m_txtAddzdl.y = m_zdlBg.y + 20;
    m_txtAddzdl.alpha = 0.4;
    Global.getTween(m_txtAddzdl)
      .to({ y: m_zdlBg.y - 16, alpha: 1 }, RISE_MS, quadIn)
      .to({ y: m_zdlBg.y - 36, alpha: 0 }, FADE_MS)
      .call(this.close, this);
  }
}

/**
 * Returns the position of the first digit in which the two numbers differ. If the second number has more digits,
 * returns 0, so that all of them roll.
 */
function firstChange(before: string, after: string): number {
  if (before.length !== after.length) return 0;
  return [...after].findIndex((digit, place) => digit !== before[place]);
}
