import { Global } from '#framework/clock/Global';
import { Core } from '#framework/core/Core';
import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { holdGainTips } from '#framework/tips/SystemTips';
import { formatBriefly } from '#framework/values/numberTexts';
import { $DD } from '#tables/DD';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.GUAJI]: GuajiMediator;
  }
}

const WIDTH = 650;
const PAUSE_MS = 500;
const OPEN_MS = 500;
const REST_MS = 3000;
const FADE_MS = 300;

const MINUTES = 60;
const PER_HOUR = '<font color="#2A343F">/h</font>';

/** Banner that shows the higher income when the hero has reached a better field. */
export class GuajiMediator extends screen('guaji', 'Guaji', { hideByClieckOutSelf: true }) {
  private shownWidth = 0;

  override afterAllReady(): void {
    this.skin.onClick(this.close, this);
  }

  override awake(): void {
    holdGainTips(this, true);
  }

  override sleep(): void {
    holdGainTips(this, false);
    Global.removeTweens(this);
    Global.removeTweens(this.skin);
    this.clipWidth = 0;
  }

  /** Shows how much higher the income is than on the field where the hero was before. */
  setData(oldMap: number): void {
    const before = $DD.OfflineIncome[oldMap];
    const now = $DD.OfflineIncome[Core.mapId];
    if (!before || !now || now.noShow) {
      this.close();
      return;
    }
    const { m_txtCoin, m_txtExp, m_txtNewCoin, m_txtNewExp } = this.skin;
    m_txtCoin.text = anHour(before.coin);
    m_txtExp.text = anHour(before.exp);
    m_txtNewCoin.text = anHour(now.coin) + PER_HOUR;
    m_txtNewExp.text = anHour(now.exp) + PER_HOUR;
    this.unroll();
  }

  private unroll(): void {
    this.skin.alpha = 1;
    this.clipWidth = 0;
    Global.getTween(this, undefined, true)
      .wait(PAUSE_MS)
      .to({ clipWidth: WIDTH }, OPEN_MS)
      .wait(REST_MS)
      .call(this.fade, this);
  }

  private fade(): void {
    Global.getTween(this.skin).to({ alpha: 0 }, FADE_MS).call(this.close, this);
  }

  /** Visible width of the banner while it unrolls. */
  get clipWidth(): number {
    return this.shownWidth;
  }
  set clipWidth(width: number) {
    this.shownWidth = width;
    this.skin.display.mask = { x: 0, y: 0, width, height: this.skin.height };
  }
}

const anHour = (aMinute: number): string => formatBriefly(Math.round(MINUTES * aMinute));
