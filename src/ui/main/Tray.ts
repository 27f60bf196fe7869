import type { Button } from '#engine/ui/Button';
import { Global } from '#framework/clock/Global';
import { BadgeIcon } from '../badges/BadgeIcon';
import { getBadgeDic } from '../badges/badges';
import type { IconBar } from './IconBar';

/** So long its icons show after a new one has come, or after the player has asked for them. */
const REST_MS = 6000;
/** After the login all icons come one after another: they show so long, and are no news. */
const ARRIVAL_MS = 8000;

interface TrayButtons {
  /** Has the icons come back, and a red dot while one of them has something to tell. */
  unfold: Button;
  fold: Button;
}

/** Icons that make way for the fight: after a while they fold behind one button. */
export class Tray {
  private isFolded = false;
  private hasSettled = false;
  /** Icons that a fight has hidden are no news either when they come back. */
  private most = 0;
  /** Red dot of the unfold button. */
  private readonly dot = new BadgeIcon([]);

  constructor(
    private readonly bars: readonly IconBar<'ActivityBtn'>[],
    private readonly buttons: TrayButtons,
    /** Shows what there is. */
    private readonly changed: (isFolded: boolean) => void,
    /** So few are no crowd, and stay. */
    private readonly few = 0,
  ) {
    const { unfold, fold } = buttons;
    unfold.onClick(() => this.fold(false));
    fold.onClick(() => this.fold(true));
    this.dot.addParent(unfold, true, 0, 0, false);
    for (const bar of bars) {
      bar.changed = () => this.iconsChanged();
      for (const { button } of bar.icons) button.on('awaited', () => this.fold(false));
    }
    Global.callLater(this.settle, ARRIVAL_MS, this);
    this.iconsChanged();
  }

  private settle(): void {
    this.hasSettled = true;
    this.fold(true);
  }

  private get length(): number {
    return this.bars.reduce((sum, { length }) => sum + length, 0);
  }

  private iconsChanged(): void {
    const { length, most } = this;
    this.most = Math.max(length, most);
    if (length > most && this.hasSettled) this.fold(false);
    else this.show();
    Global.callLater(this.bindDot, 0, this);
  }

  /** Binds the dot to the badges of the visible icons: those of locked features and ended events don't count. */
  private bindDot(): void {
    const visible = this.bars.flatMap(({ icons }) => icons.filter(({ button }) => button.visible));
    this.dot.add(visible.flatMap(({ row }) => getBadgeDic(row.panel) ?? []));
  }

  private fold(isFolded: boolean): void {
    this.isFolded = isFolded;
    Global.clearCallLater(this.fold, this);
    if (!isFolded) Global.callLater(this.fold, REST_MS, this, true);
    this.show();
  }

  private show(): void {
    const isCrowded = this.length > this.few;
    const isFolded = this.isFolded && isCrowded;
    this.buttons.unfold.visible = isFolded;
    this.buttons.fold.visible = isCrowded && !isFolded;
    this.changed(isFolded);
  }
}
