import { Core } from '#framework/core/Core';
import { mediatorExec, toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import { showItemWayByPanel } from '#tables/screens/showItemWayByPanel';
import { tabbedScreen } from '#ui/tabbedScreen';
import { figure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';
import { getmountClothUI } from '#world/units/looks';
import { FlyPage } from './FlyPage';
import { LevelPage } from './LevelPage';
import { MountProxy } from './MountProxy';
import type { MountService } from './MountService';
import { SkinPage } from './SkinPage';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.MOUNT]: MountMediator;
  }
}

/** Pictures of the mounts that live in a stable. All others are shown on a terrace in the clouds. */
const animals: readonly string[] = ['mount_04', 'mount_05', 'mount_06'];

/** Screen of the mounts, with tabs for their level, their stars and their flight tier. */
export class MountMediator extends tabbedScreen('mount', 'Mount') {
  @d_dependProxy(ServiceId.MOUNT) service!: MountService;
  override neverRecycle = true;
  private figure: ImageUnit | undefined;

  override afterAllReady(): void {
    const { m_btn1, m_btn2, m_btn3, m_btnShuxing, m_btn_way, m_btnLevelup, m_btnAuto } = this.skin;
    this.unlocking.vavezReg('btn_close', this.skin.m_panelTop.m_btnClose);
    this.unlocking.vavezReg('btn_levelup', m_btnLevelup);
    this.unlocking.vavezReg('btn_auto', m_btnAuto);
    m_btnShuxing.onClick(this.showAttributes, this);
    m_btn_way.onClick(() => showItemWayByPanel(ScreenId.MOUNT, 0));
    const { service } = this;
    const pages = [
      new LevelPage(this, service),
      new SkinPage(this, service),
      new FlyPage(this, service),
    ];
    this.setPages(this.skin.m_c1, [m_btn1, m_btn2, m_btn3], pages);
  }

  override sleep(): void {
    super.sleep();
    toggle(ScreenId.MOUNT_TUNSHI, -1);
    this.removeFigure();
  }

  // ---- the mount shown in the middle

  showFigure(id = 0): void {
    const { m_nameIcon } = this.skin;
    this.removeFigure();
    this.showPlace(id || Core.hero!.curMountID);
    const row = $DD.MountChange[id];
    if (!row) return;
    this.figure = figure(getmountClothUI(id));
    this.figure.addToContainer(this.skin.m_figure.display);
    m_nameIcon.visible = row.nameRes !== '';
    m_nameIcon.url = getResUrl(`p/mount/${row.nameRes}.png`);
  }

  private removeFigure(): void {
    this.figure?.recycle();
    this.figure = undefined;
  }

  private showPlace(id: number): void {
    const { pak = '' } = $DD.MountChange[id] ?? {};
    const place = animals.includes(pak) ? 'mountbg' : 'roost';
    this.skin.m_bg.url = getResUrl(`p/mount/${place}.jpg`);
  }

  private showAttributes(): void {
    const attributes = singleton(MountProxy).getMountAllProperty();
    mediatorExec(ScreenId.SHUXING_INFO, true, 'updateShuxing', true, attributes, '坐骑属性');
  }
}
