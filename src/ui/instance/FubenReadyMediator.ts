import { Global } from '#framework/clock/Global';
import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { beginFight } from '#world/map/beginFight';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.FUBEN_READY]: FubenReadyMediator;
  }
}

const BOSS = 1;
const LENGTH_MS = 1500;

/** The breath before a fight. The hero waits until it is over. */
export class FubenReadyMediator extends screen('fubenwait', 'FubenWait') {
  startFubenReady(kind: number): void {
    this.skin.m_bossfuben.visible = kind === BOSS;
    this.skin.m_tiaozhan.visible = kind !== BOSS;
    Global.callLater(this.close, LENGTH_MS, this);
  }

  override sleep(): void {
    Global.clearCallLater(this.close, this);
    beginFight();
  }
}
