import { platformFlags } from '#framework/core/platform';
import { ScreenId } from '#framework/core/ScreenId';
import { BaseDB } from '../BaseDB';
import { groupBy } from '../grouping';
import { MenuIconCfg } from './MenuIconCfg';

const EVENT_BAR = 1;

/** Index of the icons on the main screen, including those that only some channels have. */
export class GongNengDB extends BaseDB {
  private readonly icons = this.table('MenuIcon');
  private readonly _iconMap;

  constructor() {
    super();
    this.addChannelIcons();
    const shown = this.rows('MenuIcon').filter(({ isshow }) => isshow);
    this._iconMap = groupBy(shown, ({ type }) => type);
  }

  getIconGroupByType(bar: number): MenuIconCfg[] {
    return this._iconMap[bar] ?? [];
  }

  /** Returns the icon that opens a screen, whether it is visible or not. */
  getMenuIconbyID(screen: number | string): MenuIconCfg | undefined {
    return this.rows('MenuIcon').find(({ panel }) => panel === String(screen));
  }

  private addChannelIcons(): void {
    const { isWebKFO, isDev, isTovexgame, showFollow, showInvite } = platformFlags();
    if (isWebKFO || isDev || isTovexgame)
      this.addIcon(1001, 'm_authenticate', '实名认证', ScreenId.AUTHENTICATE_PANEL);
    if (showFollow) this.addIcon(1002, 'm_follow', '关注有礼', ScreenId.FOLLOW);
    if (showInvite) this.addIcon(1003, 'm_invite', '分享豪礼', ScreenId.INVITE);
  }

  private addIcon(id: number, icon: string, name: string, screen: number): void {
    const row = new MenuIconCfg();
    row.decode([id, EVENT_BAR, 0, name, icon, String(screen), '', 1, '', 0, 0, 1]);
    this.icons[id] = row;
  }
}
