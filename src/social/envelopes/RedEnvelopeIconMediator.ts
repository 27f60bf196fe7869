import { Events } from '#framework/core/Events';
import { toggle } from '#framework/core/Facade';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { MapType } from '#tables/map/MapType';
import { eventRows } from '#ui/main/eventRows';
import { RedEnvelopeModel } from './RedEnvelopeModel';

/** Icon on the main screen while there is a red envelope to open. */
export class RedEnvelopeIconMediator extends screen('redenvelope', 'RedEnvelopeIcon', {
  includeIn: [MapType.FIELD],
}) {
  override afterAllReady(): void {
    this.skin.m_btn.onClick(() => toggle(ScreenId.RED_ENVELOPE, 1));
  }

  override awake(): void {
    this.eventRowsChanged();
  }

  @d_interest(Events.EVENT_ROWS_CHANGED)
  protected eventRowsChanged(): void {
    this.skin.m_eventRows.page = eventRows();
  }

  @d_interest(Events.RED_ENVELOPES_CHANGED)
  protected refresh(): void {
    if (!singleton(RedEnvelopeModel).hasUpdateBadge()) this.close();
  }
}
