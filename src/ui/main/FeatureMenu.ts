import type { Live } from '#engine/ui/ui';
import { Global } from '#framework/clock/Global';
import { toggle } from '#framework/core/Facade';
import type { Mediator } from '#framework/modules/Mediator';
import { BadgeIcon } from '../badges/BadgeIcon';
import { Bar, IconBar } from './IconBar';
import { badgesOf, Tray } from './Tray';

/** Number of icons in a row of the menu, and the distances between icons. The first icon is at the right end. */
const GRID = { across: 5, dx: -65, dy: 82 };
/** Space around the icons. */
const PAD = 8;
/** Milliseconds for which the menu stays open after a new icon has flown to its place. */
const NEW_ICON_MS = 6000;

/**
 * Menu with the icons of the features. A few icons fit into one row. If there are more, the row only contains mail,
 * friends and rankings, and a button that opens all others, because several rows would cover the hero.
 */
export class FeatureMenu {
  private readonly row: IconBar<'ActivityBtn'>;
  private readonly features: IconBar<'ActivityBtn'>;
  /** Red dot of the button that opens the features. */
  private readonly dot = new BadgeIcon([]);
  private isOpen = false;
  private isFolded = false;

  constructor(
    owner: Mediator<any>,
    private readonly skin: Live<'mainui', 'QuitViewBtn'>,
  ) {
    const { m_vavezContainer, m_bottorContainer, m_btn_more, m_btn_down, m_btn_up } = skin;
    this.row = new IconBar(owner, Bar.FOLDABLE, 'ActivityBtn', m_vavezContainer, GRID);
    this.features = new IconBar(owner, Bar.BLOCK, 'ActivityBtn', m_bottorContainer, GRID);
    this.features.tapped = ({ row }) => {
      this.open(false);
      toggle(Number(row.panel));
    };
    for (const { button } of this.features.icons) button.on('awaited', this.showNewIcon, this);
    this.dot.addParent(m_btn_more, true, 0, 0, false);
    m_btn_more.onClick(() => this.open(!this.isOpen));
    new Tray([this.row, this.features], { fold: m_btn_down, unfold: m_btn_up }, (isFolded) => {
      this.isFolded = isFolded;
      this.arrange();
    });
  }

  private open(isOpen: boolean): void {
    Global.clearCallLater(this.close, this);
    this.isOpen = isOpen;
    this.arrange();
  }

  close(): void {
    if (this.isOpen) this.open(false);
  }

  private showNewIcon(): void {
    this.open(true);
    Global.callLater(this.close, NEW_ICON_MS, this);
  }

  private arrange(): void {
    const { row, features, isFolded, skin } = this;
    const { m_vavezContainer, m_bottorContainer, m_btn_more, m_mailbg } = skin;
    const isShort = row.length + features.length <= GRID.across;
    const areAllShown = isShort || this.isOpen;
    const start = isShort ? 0 : 1;
    row.arrange(start);
    features.arrange(start + row.length);
    const length = start + row.length + (areAllShown ? features.length : 0);
    m_vavezContainer.visible = !isFolded;
    m_bottorContainer.visible = !isFolded && areAllShown;
    m_btn_more.visible = !isFolded && !isShort;
    m_mailbg.visible = !isFolded && length > 0;
    m_mailbg.width = 2 * PAD - GRID.dx * Math.min(length, GRID.across);
    m_mailbg.x = m_btn_more.x + m_btn_more.width + PAD - m_mailbg.width;
    m_mailbg.height = GRID.dy * Math.ceil(length / GRID.across) + 2 * PAD;
    Global.callLater(this.bindDot, 0, this);
  }

  private bindDot(): void {
    this.dot.add(badgesOf([this.features]));
  }
}
