import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { beginFight } from '#world/map/beginFight';
import { MapEffect } from '#world/map/MapEffect';
import { FightController } from '#world/units/FightController';
import { figure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.FUBEN_READY]: FubenReadyMediator;
  }
}

const BOSS = 1;
const LENGTH_MS = 1500;
const PORTRAIT = 0.78;

/** Countdown before a fight. The hero waits until it is over. */
export class FubenReadyMediator extends screen('fubenwait', 'FubenWait') {
  private lord: ImageUnit | undefined;

  startFubenReady(kind: number): void {
    this.skin.m_bossfuben.visible = kind === BOSS;
    this.skin.m_tiaozhan.visible = kind !== BOSS;
    this.skin.m_lord.visible = false;
    this.greetLord();
    Global.callLater(this.close, LENGTH_MS, this);
  }

  /**
   * Announces the boss of a stage with its figure and name. Also called when monsters arrive, because the boss may
   * enter the map a little later than the hero.
   */
  @d_interest(Events.MONSTERS_ENTERED)
  protected greetLord(): void {
    const { m_bossfuben, m_lord } = this.skin;
    const boss = m_bossfuben.visible && !this.lord && singleton(FightController).findBoss();
    if (!boss) return;
    boss.gestures.dropIn(singleton(MapEffect).timeLeft);
    const { name, pak } = boss.monsterCfg!;
    m_lord.visible = true;
    m_lord.m_txtName.text = name;
    this.lord = figure(`${pak}_ui`);
    this.lord.scale = PORTRAIT;
    this.lord.addToContainer(m_lord.m_figure.display);
  }

  override sleep(): void {
    Global.clearCallLater(this.close, this);
    this.lord?.recycle();
    this.lord = undefined;
    beginFight();
  }
}
