import type { DisplayObject } from '#engine/display/DisplayObject';
import { haveOverlap } from '#engine/geometry';
import { type Live, ui } from '#engine/ui/ui';
import { Global } from '../clock/Global';
import type { GameLayer } from '../layers/GameLayer';
import { resizeMgr } from '../stage/ResizeMgr';

type TipKind = 'system' | 'item';
type Line = Live<'errortips', 'ErrorTips'>;

const LINES = 4;
const LINE_HEIGHT = 42;
/** Width in pixels that a message leaves free beside its text. Longer texts are scaled down. */
const MARGIN = 80;
/** Distance in pixels by which the first message rises from the middle of the stage. */
const RISE_DISTANCE = 120;
const WAY_ABOVE_GAINS = 230;
const RISE_MS = 500;
const REST_MS = 500;
/**
 * Scale and background opacity of system messages and of messages about received items and values. The latter come with
 * every fight, so they are small and nearly transparent.
 */
const LOOKS = { system: { scale: 1, ground: 0.88 }, item: { scale: 0.8, ground: 0.3 } } as const;

/**
 * Short messages that rise in the middle of the screen, one below the other. Half a second after the last one has
 * arrived, all disappear, and the next waiting messages follow.
 */
export class ErrorTips {
  readonly lines: readonly Line[];
  private shown = 0;
  private kind: TipKind = 'system';
  private readonly holders = new Set<object>();
  private readonly waiting: Record<TipKind, string[]> = { system: [], item: [] };

  constructor(private readonly parent: GameLayer) {
    ui.addPackage('errortips');
    this.lines = Array.from({ length: LINES }, () => ui.create('errortips', 'ErrorTips'));
    for (const line of this.lines) {
      line.touchable = false;
      line.pivot = [0.5, 0.5];
    }
  }

  /** Shows a message. A system message replaces all visible messages about received items. */
  show(text: string, kind: TipKind = 'system'): void {
    if (kind === 'system' && this.kind === 'item') this.removeLines();
    if (this.shown === LINES || (kind === 'item' && this.holders.size > 0)) {
      this.waiting[kind].push(text);
      return;
    }
    this.kind = kind;
    this.showLine(text, this.shown++, kind);
  }

  removeItemTips(): void {
    this.waiting.item.length = 0;
    if (this.kind === 'item') this.removeLines();
  }

  /** Hides messages about received items until the same holder calls this method again with `hold` set to false. */
  holdItemTips(holder: object, hold: boolean): void {
    if (hold) this.holders.add(holder);
    else this.holders.delete(holder);
    if (hold && this.kind === 'item') this.removeLines();
    else if (hold) this.makeRoom();
    if (this.holders.size === 0 && this.isEmpty) this.clear();
  }

  /** Moves the visible messages above the new items, whose title they would cover. */
  private makeRoom(): void {
    for (const [place, line] of this.lines.slice(0, this.shown).entries()) {
      Global.removeTweens(line);
      this.raise(line, place);
    }
  }

  /** Lets a message rise to its place in the upper half of the stage. */
  private raise(line: Line, place: number): void {
    const middle = (resizeMgr.stage.height - line.height) >> 1;
    const way = this.holders.size > 0 ? WAY_ABOVE_GAINS : RISE_DISTANCE;
    Global.getTween(line).to({ y: middle - way + place * LINE_HEIGHT }, RISE_MS);
  }

  get isEmpty(): boolean {
    return this.shown === 0;
  }

  /** Returns whether one of the messages covers a part of the display object. */
  covers(display: DisplayObject): boolean {
    const { stage } = display;
    if (this.isEmpty || !stage) return false;
    const area = display.getBounds(stage);
    return this.parent.children.some((line) => haveOverlap(line.getBounds(stage), area));
  }

  private showLine(text: string, place: number, kind: TipKind): void {
    const line = this.lines[place]!;
    const { width, height } = resizeMgr.stage;
    const { m_txtTips, m_bg } = line;
    m_txtTips.text = text;
    m_txtTips.width = Math.min(m_txtTips.measure().width, width - MARGIN);
    line.x = (width - line.width) >> 1;
    line.y = (height - line.height) >> 1;
    // Starts above the new items, instead of crossing their title.
    if (this.holders.size > 0) line.y += (place + 1) * LINE_HEIGHT - WAY_ABOVE_GAINS;
    line.scale = LOOKS[kind].scale;
    m_bg.alpha = LOOKS[kind].ground;
    this.parent.addChild(line.display);
    if (kind === 'item') this.fadeIn(line);
    else line.alpha = 1;
    this.raise(line, place);
    // Each new message restarts the time after which all disappear.
    Global.callLater(this.clear, RISE_MS + REST_MS, this);
  }

  /** Fades a message in after it has risen above the hero, who is in the middle of the stage. */
  private fadeIn(line: Line): void {
    line.alpha = 0;
    Global.getTween(line)
      .wait(RISE_MS / 2)
      .to({ alpha: 1 }, RISE_MS / 2);
  }

  private clear(): void {
    this.removeLines();
    const kind = this.waiting.system.length > 0 ? 'system' : 'item';
    if (kind === 'item' && this.holders.size > 0) return;
    for (const text of this.waiting[kind].splice(0, LINES)) this.show(text, kind);
  }

  private removeLines(): void {
    for (const line of this.lines) {
      Global.removeTweens(line);
      line.display.removedFromParent();
    }
    this.shown = 0;
  }
}
