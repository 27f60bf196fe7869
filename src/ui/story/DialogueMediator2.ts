import type { Point } from '#engine/geometry';
import { Global } from '#framework/clock/Global';
import { tickMgr } from '#framework/clock/tickMgr';
import type { ScreenId } from '#framework/core/ScreenId';
import { singleton } from '#framework/core/singleton';
import { screen } from '#framework/modules/screen';
import { resizeMgr } from '#framework/stage/ResizeMgr';
import { FightController } from '#world/units/FightController';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.DIALOGUE_2]: DialogueMediator2;
  }
}

/** Distance in pixels between the left edge of the bubble and its tail. A mirrored bubble uses `TURNED_TAIL`. */
const TAIL = 35;
const TURNED_TAIL = 215;
const ROOM = 290;

/** Speech bubble above a unit, visible for a limited time. */
export class DialogueMediator2 extends screen('dialogue', 'Dialogue2') {
  private guid = 0;
  private onEnd: (() => void) | undefined;
  private readonly spot: Point = { x: 0, y: 0 };

  override sleep(): void {
    tickMgr.remove(this.follow, this);
    Global.clearCallLater(this.close, this);
    const { onEnd } = this;
    this.onEnd = undefined;
    onEnd?.();
  }

  /** Shows a text. The callback runs as soon as the bubble is gone, however it is closed. */
  startDialogue(
    text: string,
    guid: number,
    callback: Function,
    receiver: unknown,
    ms: number,
  ): void {
    this.skin.m_txtTalk.text = text;
    this.guid = guid;
    this.onEnd = () => callback.call(receiver);
    Global.callLater(this.close, ms, this);
    tickMgr.add(this.follow, this);
    this.follow();
  }

  private follow(): void {
    const unit = singleton(FightController).getEntity(this.guid);
    if (!unit) {
      this.close();
      return;
    }
    const { view, skin, spot } = this;
    unit.ui.localToGlobal(0, unit.headY * unit.scale, spot);
    view.parent!.globalToLocal(spot.x, spot.y, spot);
    const isTurned = spot.x > resizeMgr.screenWidth - ROOM;
    skin.m_bg.scaleX = isTurned ? -1 : 1;
    view.x = spot.x - (isTurned ? TURNED_TAIL : TAIL);
    view.y = spot.y - skin.height;
  }
}
