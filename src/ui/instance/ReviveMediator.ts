import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { mapsWhere } from '#world/map/mapRules';
import type { Fight } from './Fight';
import { Revival } from './Revival';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.REVIVE]: ReviveMediator;
  }
}

const SETTINGS = {
  hasMaskShape: true,
  includeIn: mapsWhere(({ sellsRevival, keepsFallen }) => sellsRevival && !keepsFallen),
};

/** Popup after the hero's death: the player waits, pays or leaves the fight. */
export class ReviveMediator extends screen('revive', 'Revive', SETTINGS) {
  private readonly revival = new Revival((seconds) => {
    this.skin.m_txtTime.text = `${seconds}秒后复活`;
  });

  override afterAllReady(): void {
    const { m_btnOk, m_btnExit } = this.skin;
    m_btnOk.onClick(() => this.revival.pay());
    m_btnExit.onClick(() => this.revival.fight?.exit());
  }

  showData(fight: Fight, cost: number, time: number): void {
    this.skin.m_txtNum.text = `花费${cost}元宝可以立即复活`;
    this.revival.start(fight, cost, time);
  }

  override sleep(): void {
    this.revival.stop();
  }
}
