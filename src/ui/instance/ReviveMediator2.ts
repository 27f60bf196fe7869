import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { UBB } from '#framework/text/UBB';
import { mapsWhere } from '#world/map/mapRules';
import type { Fight } from './Fight';
import { Revival } from './Revival';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.REVIVE_2]: ReviveMediator2;
  }
}

const SETTINGS = {
  hasMaskShape: true,
  includeIn: mapsWhere(({ sellsRevival }) => sellsRevival),
};
const RED = 0xff2217;

/** Popup after the hero's death in a fight that goes on without it. */
export class ReviveMediator2 extends screen('revive', 'Revive2', SETTINGS) {
  private readonly revival = new Revival((seconds) => {
    this.skin.m_txtTime.text = `复活倒计时：${UBB.color(String(seconds), RED)}`;
  });

  override afterAllReady(): void {
    this.skin.m_btnOk.onClick(() => this.revival.pay());
  }

  showData(fight: Fight, cost: number, time: number): void {
    this.skin.m_txtNum.text = String(cost);
    this.revival.start(fight, cost, time);
  }

  override sleep(): void {
    this.revival.stop();
  }
}
