import type { Button } from '#engine/ui/Button';
import { Global } from '#framework/clock/Global';
import { BadgeIcon } from '../badges/BadgeIcon';
import { getBadgeDic } from '../badges/badges';
import type { IconBar } from './IconBar';

interface TrayButtons {
  /** Button that shows the folded icons again. It has a red dot while one of these icons has one. */
  unfold: Button;
  fold: Button;
}

/** Icons that the player can fold behind one button. A new icon that flies to its place unfolds them. */
export class Tray {
  private isFolded = false;
  /** Red dot of the unfold button. */
  private readonly dot = new BadgeIcon([]);

  constructor(
    private readonly bars: readonly IconBar<'ActivityBtn'>[],
    private readonly buttons: TrayButtons,
    /** Called after the tray was folded or unfolded. */
    private readonly changed: (isFolded: boolean) => void,
    /** The player can fold the icons only if there are more than this number. */
    private readonly maxUnfolded = 0,
  ) {
    const { unfold, fold } = buttons;
    unfold.onClick(() => this.fold(false));
    fold.onClick(() => this.fold(true));
    this.dot.addParent(unfold, true, 0, 0, false);
    for (const bar of bars) {
      bar.changed = () => this.iconsChanged();
      for (const { button } of bar.icons) button.on('awaited', () => this.fold(false));
    }
    this.iconsChanged();
  }

  private get length(): number {
    return this.bars.reduce((sum, { length }) => sum + length, 0);
  }

  private iconsChanged(): void {
    this.show();
    Global.callLater(this.bindDot, 0, this);
  }

  /**
   * Shows a red dot on the unfold button while one of the icons behind it has a red dot. Icons that are hidden, because
   * they are locked or their event is over, do not count.
   */
  private bindDot(): void {
    this.dot.add(badgesOf(this.bars));
  }

  private fold(isFolded: boolean): void {
    this.isFolded = isFolded;
    this.show();
  }

  private show(): void {
    const isCrowded = this.length > this.maxUnfolded;
    const isFolded = this.isFolded && isCrowded;
    this.buttons.unfold.visible = isFolded;
    this.buttons.fold.visible = isCrowded && !isFolded;
    this.changed(isFolded);
  }
}

/** Returns the badges of all visible icons. */
export const badgesOf = (bars: readonly IconBar<'ActivityBtn'>[]): number[] =>
  bars
    .flatMap(({ icons }) => icons.filter(({ button }) => button.visible))
    .flatMap(({ row }) => getBadgeDic(row.panel) ?? []);
