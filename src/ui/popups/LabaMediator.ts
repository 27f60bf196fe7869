import { ticker } from '#engine/time/ticker';
import { Global } from '#framework/clock/Global';
import { Events } from '#framework/core/Events';
import { d_interest } from '#framework/core/interests';
import type { ScreenId } from '#framework/core/ScreenId';
import { screen } from '#framework/modules/screen';
import { MapType } from '#tables/map/MapType';
import { MapManager } from '#world/map/MapManager';
import { eventRows } from '../main/eventRows';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.LABA]: LabaMediator;
  }
}

const MS_PER_PIXEL = 10;

/** Strip in which the server's announcements run past, one after another. */
export class LabaMediator extends screen('mainui', 'Laba') {
  private readonly waiting: string[] = [];
  private isPlaying = false;

  override afterAllReady(): void {
    const { skin } = this;
    const { width, height } = skin.m_laba;
    skin.touchable = false;
    skin.m_laba.display.mask = { x: 0, y: 0, width, height };
  }

  /** Places the strip below the icons of events, or below the bar of a boss. */
  @d_interest(Events.MAP_ENTERED)
  @d_interest(Events.EVENT_ROWS_CHANGED)
  protected findPlace(): void {
    const isOnField = MapManager.mapType === MapType.FIELD;
    const inFight = MapManager.rules.hasHighBossBar ? 'two' : 'fight';
    this.skin.m_place.page = isOnField ? eventRows() : inFight;
  }

  showNotice(text: string): void {
    if (this.isPlaying) this.waiting.push(text);
    else this.play(text);
  }

  private play(text: string): void {
    const { m_laba } = this.skin;
    const { m_txtNotice } = m_laba;
    this.isPlaying = true;
    this.findPlace();
    m_txtNotice.text = text;
    m_txtNotice.x = m_laba.width;
    const way = m_laba.width + m_txtNotice.width;
    Global.getTween(m_txtNotice)
      .to({ x: -m_txtNotice.width }, way * MS_PER_PIXEL)
      .call(this.ended, this);
  }

  private ended(): void {
    const next = this.waiting.shift();
    this.isPlaying = next !== undefined;
    if (next === undefined) this.close();
    else ticker.callAtFrameEnd(this.play, this, next);
  }
}
