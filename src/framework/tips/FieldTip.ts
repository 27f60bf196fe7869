import { ui } from '#engine/ui/ui';
import { Global } from '../clock/Global';
import type { GameLayer } from '../layers/GameLayer';
import { resizeMgr } from '../stage/ResizeMgr';

/** Position of the message, below the hero: `share` of the stage's width, and distance in pixels from its bottom. */
const PLACE = { share: 0.57, bottom: 460 };
const SCALE = 0.85;
const FADE_MS = 200;
const REST_MS = 1600;

/**
 * A small message at the bottom of the main screen. Open screens cover it. Showing the same text again only extends the
 * time.
 */
export class FieldTip {
  private readonly line = ui.create('errortips', 'ErrorTips');

  constructor(private readonly layer: GameLayer) {
    this.line.touchable = false;
    this.line.scale = SCALE;
  }

  show(text: string): void {
    const { line, layer } = this;
    const { width, height } = resizeMgr.stage;
    const isNew = line.display.parent === null;
    line.m_txtTips.text = text;
    line.x = width * PLACE.share - (SCALE * line.width) / 2;
    line.y = height - PLACE.bottom;
    layer.addChild(line.display);
    Global.removeTweens(line);
    if (isNew) line.alpha = 0;
    Global.getTween(line)
      .to({ alpha: 1 }, FADE_MS)
      .wait(REST_MS)
      .to({ alpha: 0 }, FADE_MS)
      .call(() => line.display.removedFromParent());
  }
}
