import { Global } from '#framework/clock/Global';
import { screen } from '#framework/modules/screen';
import { beginFight } from '#world/map/beginFight';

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
