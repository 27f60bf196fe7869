import type { UIComponent } from '#engine/ui/UIComponent';
import { type Live, ui } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { facade, toggle } from '#framework/core/Facade';
import { singleton } from '#framework/core/singleton';
import type { Mediator } from '#framework/modules/Mediator';
import { GongNengDB } from '#tables/screens/GongNengDB';
import type { MenuIconCfg } from '#tables/screens/MenuIconCfg';
import { getBadgeDic } from '../badges/badges';
import type { ModuleStateVO } from '../unlocking/ModuleStateVO';

/** Ids of the bars in the menu table. */
export const Bar = { EVENTS: 1, COLUMN: 2, BOTTOM: 3, FOLDABLE: 4, BLOCK: 5 } as const;

type ButtonName = 'ActivityBtn' | 'CenterBtn' | 'QuitBtn';

interface Grid {
  /** Number of buttons in a row. */
  across: number;
  /** Horizontal distance between buttons, and vertical distance between rows. */
  dx: number;
  dy: number;
}

export interface BarIcon<Name extends ButtonName = ButtonName> {
  row: MenuIconCfg;
  button: Live<'mainui', Name>;
  state: ModuleStateVO;
}

/** One of the main screen's bars, with a button for each registered screen. Hidden buttons leave no gap. */
export class IconBar<Name extends ButtonName> {
  readonly icons: BarIcon<Name>[];
  /** Called when icons were added or removed. */
  changed: (() => void) | undefined;
  /** Returns the picture of a button. */
  pictureOf: (row: MenuIconCfg) => string = ({ icon }) => icon;
  /** Handles a tap on a button. */
  tapped: (icon: BarIcon<Name>) => void = ({ row }) => toggle(Number(row.panel));

  constructor(
    private readonly owner: Mediator<any>,
    bar: number,
    private readonly component: Name,
    private readonly place: UIComponent,
    private readonly grid: Grid,
  ) {
    this.icons = singleton(GongNengDB)
      .getIconGroupByType(bar)
      .filter(({ panel }) => facade.hasMediator(Number(panel)))
      .map((row) => this.add(row));
    this.layOut();
  }

  find(screen: number): BarIcon<Name> | undefined {
    return this.icons.find(({ row }) => Number(row.panel) === screen);
  }

  /** Number of visible buttons. */
  get length(): number {
    return this.icons.filter(({ button }) => button.visible).length;
  }

  layOut(): void {
    this.arrange();
    this.changed?.();
    Global.callLater(this.showSigns, 0, this);
  }

  /** Arranges the visible buttons in the grid, from position `place` on. */
  arrange(place = 0): void {
    const { across, dx, dy } = this.grid;
    for (const { button } of this.icons) {
      if (!button.visible) continue;
      button.x = dx * (place % across);
      button.y = dy * Math.floor(place / across);
      place++;
    }
  }

  /**
   * Loads the pictures of the visible buttons only, because a new player would otherwise wait for those of locked
   * features.
   */
  showSigns(): void {
    for (const { row, button } of this.icons) {
      if (button.visible) button.m_tt.url = `ui://mainui/${this.pictureOf(row)}`;
    }
  }

  private add(row: MenuIconCfg): BarIcon<Name> {
    const { owner, place } = this;
    const button = ui.create('mainui', this.component);
    // Buttons further left are on top, because the red dot at their right edge covers the neighbour.
    place.display.addChildAt(button.display, 0);
    const state = owner.moduleHelp!.vavezReg(row.icon, button, this.layOut, this);
    const badges = getBadgeDic(row.panel);
    if (badges) owner.registBadgeIcon(button, badges, true, 0, 0, false, row.icon);
    const icon = { row, button, state };
    button.onClick(() => this.tapped(icon));
    button.on('awaited', this.layOut, this);
    return icon;
  }
}
