import type { GameEvent } from '#engine/EventDispatcher';
import { Events } from '#framework/core/Events';
import { mediatorExec, toggle } from '#framework/core/Facade';
import { d_dependProxy } from '#framework/core/FHost';
import { d_interest } from '#framework/core/interests';
import { ScreenId } from '#framework/core/ScreenId';
import { ServiceId } from '#framework/core/ServiceId';
import { singleton } from '#framework/core/singleton';
import { tabbedScreen } from '#framework/modules/tabbedScreen';
import { getResUrl } from '#tables/getResUrl';
import type { SpiritPetChangeCfg } from '#tables/pet/SpiritPetChangeCfg';
import { showItemWayByPanel } from '#tables/screens/showItemWayByPanel';
import { Badge } from '#ui/badges/badges';
import { figure } from '#ui/showcase/figures';
import { ModuleStateHelp } from '#ui/unlocking/ModuleStateHelp';
import type { ImageUnit } from '#world/units/ImageUnit';
import { FateTab } from './FateTab';
import { KindsTab } from './KindsTab';
import { LevelTab } from './LevelTab';
import { SpiritPetProxy } from './SpiritPetProxy';
import type { SpiritPetService } from './SpiritPetService';

declare module '#framework/core/ScreenClasses' {
  interface ScreenClasses {
    [ScreenId.LINGCHONG]: LingchongMediator;
  }
}

/** The small spirit beside the hero: its level, its kinds, and the groups that these form. */
export class LingchongMediator extends tabbedScreen('lingchong', 'Lingchong') {
  @d_dependProxy(ServiceId.SPIRIT_PET) service!: SpiritPetService;
  override neverRecycle = true;
  private levelTab!: LevelTab;
  private kindsTab!: KindsTab;
  private fateTab!: FateTab;
  private figure: ImageUnit | undefined;
  private shown: SpiritPetChangeCfg | undefined;

  override afterAllReady(): void {
    const { m_btn1, m_btn2, m_btn3, m_btnShuxing, m_btn_way, m_btnLevelUp } = this.skin;
    this.levelTab = new LevelTab(this, this.service);
    this.kindsTab = new KindsTab(this, this.service);
    this.fateTab = new FateTab(this, this.service);
    const help = new ModuleStateHelp(this.name as number);
    this.moduleHelp = help;
    help.vavezReg('btn_close', this.skin.m_panelTop.m_btnClose);
    help.vavezReg('btn_levelup', m_btnLevelUp);
    this.registBadgeIcon(m_btn1, [Badge.LINGCHONG_LEVEL]);
    this.registBadgeIcon(m_btn2, [Badge.LINGCHONG_HUANHUA]);
    this.registBadgeIcon(m_btn3, [Badge.LINGCHONG_SHENXING]);
    m_btnShuxing.onClick(this.showAttributes, this);
    m_btn_way.onClick(() => showItemWayByPanel(ScreenId.LINGCHONG, 0));
    this.setPages(this.skin.m_c1, [this.levelTab, this.kindsTab, this.fateTab]);
  }

  override sleep(): void {
    super.sleep();
    this.skin.m_panelBg.m_loaderBg.url = '';
    toggle(ScreenId.LINGCHONG_TUNSHI, -1);
    this.showFigure();
  }

  protected override showPage(): void {
    super.showPage();
    const ground = this.page === this.fateTab ? 'bg2.png' : 'bg.jpg';
    this.skin.m_panelBg.m_loaderBg.url = getResUrl(`p/lingchong/${ground}`);
  }

  /** One that stands there already goes on as it is. */
  showFigure(kind?: SpiritPetChangeCfg): void {
    const { m_nameIcon, m_roleCon } = this.skin;
    if (kind === this.shown) return;
    this.shown = kind;
    this.figure?.recycle();
    this.figure = undefined;
    m_nameIcon.visible = Boolean(kind?.nameRes);
    if (!kind) return;
    this.figure = figure(`${kind.pak}_ui`);
    this.figure.addToContainer(m_roleCon.display, 0, kind.deviant);
    m_nameIcon.url = getResUrl(`p/lingchong/${kind.nameRes}.png`);
  }

  private showAttributes(): void {
    const attributes = singleton(SpiritPetProxy).getLingchongAllProperty();
    // Shares of groups leave fractions.
    for (const name in attributes) {
      if (attributes[name]! > 1) attributes[name] = Math.round(attributes[name]!);
    }
    mediatorExec(ScreenId.SHUXING_INFO, true, 'updateShuxing', true, attributes, '灵宠属性');
  }

  // ---- what happens: replies may come after their tab was left

  /** The first one may come while the screen is open. */
  @d_interest(Events.SPIRIT_PET_LOADED)
  protected loaded(): void {
    if (this.page === this.levelTab) this.levelTab.show();
  }

  @d_interest(Events.SPIRIT_PET_LEVEL_CHANGED)
  protected fed({ data }: GameEvent<number>): void {
    if (this.page === this.levelTab) this.levelTab.fed(data);
  }

  @d_interest(Events.SPIRIT_PET_LEVEL_FAILED)
  @d_interest(Events.SOCKET_CLOSED)
  protected stopRun(): void {
    this.levelTab.stopRun();
  }

  @d_interest(Events.SPIRIT_PET_SKIN_ACTIVATED)
  @d_interest(Events.SPIRIT_PET_DAN_USED)
  @d_interest(Events.SPIRIT_PET_SKIN_ADVANCED)
  protected kindChanged(): void {
    if (this.page === this.kindsTab) this.kindsTab.refresh();
  }

  @d_interest(Events.SPIRIT_PET_SKIN_SHOWN)
  protected followerChanged(): void {
    if (this.page === this.kindsTab) this.kindsTab.showFollower();
  }

  @d_interest(Events.SPIRIT_PET_FATE_UPGRADED)
  protected fateChanged(): void {
    if (this.page === this.fateTab) this.fateTab.refresh();
  }

  @d_interest(Events.BAG_CHANGED)
  protected bagChanged(): void {
    this.page?.bagChanged?.();
  }
}
