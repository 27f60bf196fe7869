import { mediatorExec, toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { $DD } from '#tables/DD';
import { getResUrl } from '#tables/getResUrl';
import type { SpiritPetChangeCfg } from '#tables/pet/SpiritPetChangeCfg';
import { showItemWayByPanel } from '#tables/screens/showItemWayByPanel';
import { tabbedScreen } from '#ui/tabbedScreen';
import { figure } from '#world/units/figures';
import type { ImageUnit } from '#world/units/ImageUnit';
import { FatePage } from './FatePage';
import { KindsPage } from './KindsPage';
import { LevelPage } from './LevelPage';
import { SpiritPetProxy } from './SpiritPetProxy';
import type { SpiritPetService } from './SpiritPetService';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.LINGCHONG]: LingchongMediator;
  }
}

/** Screen of the spirit pets, with tabs for their level, their kinds and their groups. */
export class LingchongMediator extends tabbedScreen('lingchong', 'Lingchong') {
  @d_dependProxy(ServiceId.SPIRIT_PET) service!: SpiritPetService;
  override neverRecycle = true;
  private fatePage!: FatePage;
  private figure: ImageUnit | undefined;
  private shown: SpiritPetChangeCfg | undefined;

  override afterAllReady(): void {
    const { m_btn1, m_btn2, m_btn3, m_btnShuxing, m_btn_way, m_btnLevelUp } = this.skin;
    const { service } = this;
    this.fatePage = new FatePage(this, service);
    this.unlocking.vavezReg('btn_close', this.skin.m_panelTop.m_btnClose);
    this.unlocking.vavezReg('btn_levelup', m_btnLevelUp);
    m_btnShuxing.onClick(this.showAttributes, this);
    m_btn_way.onClick(() => showItemWayByPanel(ScreenId.LINGCHONG, 0));
    const pages = [new LevelPage(this, service), new KindsPage(this, service), this.fatePage];
    this.setPages(this.skin.m_c1, [m_btn1, m_btn2, m_btn3], pages);
  }

  override sleep(): void {
    super.sleep();
    this.skin.m_panelBg.m_loaderBg.url = '';
    toggle(ScreenId.LINGCHONG_TUNSHI, -1);
    this.showFigure();
  }

  protected override showPage(): void {
    super.showPage();
    const ground = this.page === this.fatePage ? 'bg2.png' : 'bg.jpg';
    this.skin.m_panelBg.m_loaderBg.url = getResUrl(`p/lingchong/${ground}`);
  }

  /** Shows the figure of a kind of spirit pet. If it is already shown, its animation continues. */
  showFigure(kind?: SpiritPetChangeCfg): void {
    const { m_nameIcon, m_roleCon } = this.skin;
    if (kind === this.shown) return;
    this.shown = kind;
    this.figure?.recycle();
    this.figure = undefined;
    m_nameIcon.visible = Boolean(kind?.nameRes);
    if (!kind) return;
    this.figure = figure(lookOf(kind));
    this.figure.addToContainer(m_roleCon.display, 0, kind.deviant);
    m_nameIcon.url = getResUrl(`p/lingchong/${kind.nameRes}.png`);
  }

  private showAttributes(): void {
    const attributes = singleton(SpiritPetProxy).getLingchongAllProperty();
    // Rounds the attributes, because groups increase them by percentages.
    for (const name in attributes) {
      if (attributes[name]! > 1) attributes[name] = Math.round(attributes[name]!);
    }
    mediatorExec(ScreenId.SHUXING_INFO, true, 'updateShuxing', true, attributes, '灵宠属性');
  }
}

/**
 * Returns the name of the figure for a spirit pet's stage. Later stages look different if there are pictures for them.
 */
function lookOf({ pak, level }: SpiritPetChangeCfg): string {
  const grown = `${pak}_${level}_ui`;
  return grown in $DD.pst ? grown : `${pak}_ui`;
}
