import { Global } from '#framework/clock/Global';
import { dispatch } from '#framework/core/Facade';
import { Mediator } from '#framework/modules/Mediator';
import type { ItemVO } from '#tables/items/ItemVO';

const SHOW_MS = 2000;

/** Base class of popups that show a single rare card. They close after a while or with any tap. */
export abstract class RareCardMediator<Skin> extends Mediator<Skin> {
  /** Event that tells the screen with all results to reveal the next card. */
  protected abstract readonly closed: number;

  protected abstract showCard(item: ItemVO): void;

  override awake(): void {
    this.view.stage?.on('tap', this.close, this);
  }

  override sleep(): void {
    this.view.stage?.off('tap', this.close, this);
    Global.clearCallLater(this.close, this);
    dispatch(this.closed);
  }

  /** Shows a card. Another card restarts the time until the popup closes. */
  setData(item: ItemVO): void {
    this.showCard(item);
    Global.clearCallLater(this.close, this);
    Global.callLater(this.close, SHOW_MS, this);
  }
}
